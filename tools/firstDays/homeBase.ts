/** How the player builds up the home base, and what is learnt there. */
import { ActivityConst } from '#data/const/ActivityConst';
import { BuildConst } from '#data/const/BuildConst';
import { COIN } from '#data/const/items';
import { mostCopies } from '#rules/conditions/techniques';
import { techniqueGroups } from '../../data/tables/build/techniques.ts';
import type { TaskCount } from '../../data/tables/shop/Aims.ts';
import { levelOf } from '../../server/build/buildings.ts';
import { isFree } from '../../server/hero/HeroRoster.ts';
import { readRow, rowsOf } from '../../server/world/TableRows.ts';
import { leftOf } from './chapter.ts';
import { ID, type Player } from './Player.ts';

const BUILDINGS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13];
const { TASK_COUNT } = ActivityConst;
const { BUILD_KIND } = BuildConst;
/** What tasks ask for to the building that they mean. */
const ASKED: Partial<Record<TaskCount, number>> = {
  [TASK_COUNT.HALL]: BUILD_KIND.MAIN,
  [TASK_COUNT.GARRISON]: BUILD_KIND.HIRE,
};
/** From the first mine on, all that brings something. */
const MINES = BUILDINGS.slice(5);
const SPIRIT_STEPS = [1, 2, 3, 4, 5, 6, 7];
/** The product of the workshop that formations take. */
const FLAGS = 1;
const POSTS = [1, 2, 3, 4];
/** Terms of the first workshop: the long one ends before the next visit, and costs ten times as much. */
const [SHORT_TERM, LONG_TERM] = [1, 2];
const RICH = 500_000;

export async function buildUp(player: Player): Promise<void> {
  const { state } = player;
  if (!player.isOpen('BUILD')) return;
  for (const build_id of MINES) await player.ask(ID.CS_BUILD_REAP, { build_id });
  // There is one place to build at, so what the main line waits for comes first.
  const wanted = leftOf(player).flatMap(({ counts }) => (counts && ASKED[counts]) ?? []);
  for (const build_id of [...wanted, ...BUILDINGS]) await player.ask(ID.CS_BUILD_LVLUP, { build_id });
  for (const type of SPIRIT_STEPS) await player.askOften(ID.CS_JULINGCHI_UPSTEP_REQUEST, { type });
  await player.ask(ID.CS_SHUGE_UPREQUEST, {
    type: 1,
    year: player.owns(COIN) > RICH ? LONG_TERM : SHORT_TERM,
  });
  for (const pos of POSTS) {
    const guard = state.garrison[pos] ? undefined : state.heroes.all.find(hero => isFree(player.role, hero));
    if (guard) await player.ask(ID.CS_HERO_SHANG_ZHEN, { id: guard.instanceId, pos });
  }
}

export const brew = (player: Player, num: number): Promise<boolean> =>
  player.ask(ID.CS_START_REFINE_REQUEST, { dl_item_tid: 0, df_item_tid: FLAGS, dy_item_tid: 0, num });

/** Flags come from the workshop. */
export async function raiseFormation(player: Player): Promise<void> {
  const { all, current } = player.state.formations;
  const [formation] = all;
  if (!formation) return;
  if (!current) await player.ask(ID.CS_FORMATION_USE, { id: formation.id });
  while (player.canSpend) {
    const { cost } = readRow('HERO_TACTICAL_TRAIN_FIG', `${formation.id}_${formation.level}`) ?? {};
    const [flag, needed] = cost?.[0] ?? [0, 0];
    const num = needed - player.owns(flag);
    if (num > 0) await brew(player, num);
    if (!(await player.ask(ID.CS_FORMATION_LEVEL_UP, { id: formation.id }))) return;
  }
}

/** The cheapest step first: all of them grow alike. */
export async function studyTechniques(player: Player): Promise<void> {
  const open = techniqueGroups.flatMap(({ type, items }) => items.map(item_tid => ({ type, item_tid })));
  for (let hasLearnt = true; hasLearnt && player.canSpend; ) {
    hasLearnt = false;
    for (const technique of open)
      if (player.canSpend && (await player.ask(ID.CS_GONGFA_UPSTEP_REQUEST, technique))) hasLearnt = true;
  }
}

/** One copy of each that the workshop can make by now and the academy has room for, as long as there are coins for it. */
export async function studyBooks(player: Player): Promise<void> {
  const { techniques } = player.state;
  const most = mostCopies(levelOf(player.role, BUILD_KIND.ACADEMY));
  const books = rowsOf('DONGFU_SHUGELIANDIAN_FIG').flatMap(([entry, { productId }]) => {
    const type = techniqueGroups.find(({ items }) => items.includes(productId))?.type;
    return type ? { entry, item: productId, type } : [];
  });
  for (let hasStudied = true; hasStudied && player.canSpend; ) {
    hasStudied = false;
    for (const { entry, item, type } of books) {
      const order = { dl_item_tid: 0, df_item_tid: entry, dy_item_tid: 0, num: 1 };
      if (!player.canSpend || (techniques[item]?.count ?? 0) >= most) continue;
      if (!player.owns(item) && !(await player.ask(ID.CS_START_REFINE_REQUEST, order))) continue;
      if (await player.ask(ID.CS_GONGFA_TUPO_REQUEST, { type, item_tid: item })) hasStudied = true;
    }
  }
}

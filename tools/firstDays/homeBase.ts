/** How the player builds up the home base, and what is learnt there. */
import { techniqueGroups } from '../../data/tables/build/techniques.ts';
import { isFree } from '../../server/hero/HeroRoster.ts';
import { ID, type Player } from './Player.ts';

const BUILDINGS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13];
/** From the first mine on, all that brings something. */
const MINES = BUILDINGS.slice(5);
const SPIRIT_STEPS = [1, 2, 3, 4, 5, 6, 7];
const POSTS = [1, 2, 3, 4];

export async function buildUp(player: Player): Promise<void> {
  const { state } = player;
  if (!player.isOpen('BUILD')) return;
  for (const build_id of MINES) await player.ask(ID.CS_BUILD_REAP, { build_id });
  for (const build_id of BUILDINGS) await player.ask(ID.CS_BUILD_LVLUP, { build_id });
  for (const type of SPIRIT_STEPS) await player.askOften(ID.CS_JULINGCHI_UPSTEP_REQUEST, { type });
  const [formation] = state.formations.all;
  if (formation) {
    await player.askOften(ID.CS_FORMATION_LEVEL_UP, { id: formation.id });
    if (!state.formations.current) await player.ask(ID.CS_FORMATION_USE, { id: formation.id });
  }
  for (const { type, items } of techniqueGroups)
    for (const item_tid of items) await player.askOften(ID.CS_GONGFA_UPSTEP_REQUEST, { type, item_tid });
  for (const pos of POSTS) {
    const guard = state.garrison[pos] ? undefined : state.heroes.all.find(hero => isFree(player.role, hero));
    if (guard) await player.ask(ID.CS_HERO_SHANG_ZHEN, { id: guard.instanceId, pos });
  }
}

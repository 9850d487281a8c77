/** Whoever follows the hand does every kind of task of the main line, and comes back for its reward and the chapter's. */
import { expect, test, vi } from 'vitest';
import { activityCtrl, common } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ActivityConst } from '#data/const/ActivityConst';
import { BuildConst } from '#data/const/BuildConst';
import { JumpConst } from '#data/const/JumpConst';
import { SystemConst } from '#data/const/SystemConst';
import { MINUTE } from '#data/const/time';
import { type DisplayNode, TextInput } from '#engine';
import { barrierToTask } from '#game/ctrl/jump/barrierToTask';
import { HeroModel } from '#game/model/HeroModel';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { fingertip } from '#tests/players/fingertip';
import { GONE_WITH_A_TAP } from '#tests/players/followHand';
import { NEWCOMER } from '#tests/players/newcomer';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { tables as targets } from '../../data/tables/activity/newcomer/targetTasks.ts';
import { tables } from '../../data/tables/shop/tasks.ts';
import type { RowOf } from '../../data/tables/Tables.ts';
import { openMore } from '../../server/account/openFeatures.ts';
import { newHero } from '../../server/hero/HeroRoster.ts';
import { taskRecord } from '../../server/shop/TaskProgress.ts';
import type { RoleState } from '../../server/world/Role.ts';

const { TASK_COUNT } = ActivityConst;
const { UNIVERSE } = SystemConst.FEATURE_ID;
const MOST_TAPS = 90;
/** Milliseconds in which a fight or a building goes on. */
const FIGHT = 10_000;

type Gear = keyof RoleState['gear'];
/**
 * The pieces are moved to the spare ones before the gear is emptied, so the veteran still owns
 * them and can put them on again. The other way round there would be nothing left to move.
 */
const bare = (kind: Gear) => (state: RoleState) => {
  state.pieces.all.push(...Object.values(state.gear[kind]));
  state.gear[kind] = {};
};
const plain = (step: 'level' | 'refine' | 'star') => (state: RoleState) => {
  for (const { info } of Object.values(state.equipment.worn)) info[step] = 0;
};

const heroesAt = (step: 'level' | 'star' | 'breakLevel', value: number) => (state: RoleState) => {
  for (const hero of state.heroes.all) hero[step] = value;
};

/** What the veteran has to forget of it first. */
const FORGET: Record<string, (state: RoleState) => void> = {
  HERO_LEVEL: heroesAt('level', 1),
  PLACED_LEVELS: heroesAt('level', 1),
  STARS: heroesAt('star', 0),
  BREAKS: heroesAt('breakLevel', 0),
  // Cuts the line-up to two entries; the heroes themselves stay in heroes.all and can be placed
  // again.
  PLACED: state => {
    state.heroes.lineup.length = 2;
  },
  HALL: state => {
    Object.assign(state.buildings[BuildConst.BUILD_KIND.MAIN] ?? {}, { level: 1 });
  },
  STAGE: state => {
    state.campaign.stage = 8;
  },
  TALISMANS: bare('talisman'),
  FATE_STARS: bare('fateStar'),
  SOULS: bare('soul'),
  WEAPONS: bare('artifact'),
  MOUNTS: bare('mount'),
  EQUIPMENT: plain('level'),
  REFINED: plain('refine'),
  CAST: plain('star'),
  GEMS: state => {
    for (const { info } of Object.values(state.equipment.worn)) info.gems = [];
  },
  TECHNIQUES: state => {
    state.techniques = {};
  },
  FORMATIONS: state => {
    for (const formation of state.formations.all) formation.level = 1;
  },
  TOWER: state => {
    state.tower.floor = 3;
  },
  POSTED: state => {
    state.garrison = {};
  },
  GARRISON: state => {
    Object.assign(state.buildings[BuildConst.BUILD_KIND.HIRE] ?? {}, { level: 1 });
  },
  ARRAYED: state => {
    state.formations.current = 0;
  },
  RELIC: state => {
    state.relicSites.site = null;
  },
  MINE: state => {
    Object.assign(state.mine, { station: 0, income: [] });
  },
  PREVIEWS: state => {
    state.features.claimed = [];
  },
  DISMISS: state => {
    state.heroes.all.push(...Array.from({ length: 20 }, (_, i) => newHero(9000 + i, 54_002)));
  },
  JOURNEYS: state => {
    state.deeds[DEED.JOURNEY] = 0;
  },
};

/**
 * Finds the name by looking up the value backwards: in TASK_COUNT if the row has a count,
 * otherwise in DEED. The result is also the key into FORGET, so the keys there must match these
 * names. No match gives an empty string.
 */
const nameOf = ({ counts, deed }: RowOf<'TASK_FIG'>): string => {
  const [names, value] = counts ? [TASK_COUNT, counts] : [DEED, deed];
  return Object.entries(names).find(([, one]) => one === value)?.[0] ?? '';
};
const kinds = new Map<string, number>();
// Keeps the first task of each name past chapter 1. Whole-number keys come in rising order, so
// that is the one with the lowest id. A kind that occurs in chapter 1 alone gets no test.
for (const [id, row] of Object.entries(tables.TASK_FIG)) {
  const name = nameOf(row as never);
  if ((row.chapter ?? 0) > 1 && !kinds.has(name)) kinds.set(name, Number(id));
}

/**
 * Nodes without a name drop out, and the first two names left are joined: a, an empty name, b and
 * c give 'a of b'. No node gives an empty string.
 */
const pathOf = (node: DisplayNode | null | undefined): string =>
  (node?.lineage() ?? [])
    .flatMap(({ name }) => name || [])
    .slice(0, 2)
    .join(' of ');

/** The veteran on the battle screen, after `prepare`. */
async function begin(prepare: (state: RoleState) => void) {
  // With such a purse, or such earnings, the hand would lead to what makes stronger first.
  vi.spyOn(HeroModel.prototype, 'hasHeroTabRedDot').mockReturnValue(false);
  const play = await startInWorld({
    windows,
    frameTime: 250,
    role: world => {
      const [veteran] = world.rolesOf('veteran');
      if (!veteran) throw new Error('There is no veteran');
      veteran.state.idle.takenAt = world.clock.now - 10 * MINUTE;
      // Runs after the ten minutes of idle time are set, so that a case can still override them.
      prepare(veteran.state);
      return veteran;
    },
  });
  const { viewer } = GameGlobal;
  // Another window may be on top after one is closed, so the top is read again each time, until
  // the battle screen or nothing is left.
  for (let top = viewer.topViewId(); top && top !== 'BATTLE_UI'; top = viewer.topViewId())
    viewer.close(top, true);
  return play;
}

type Play = Awaited<ReturnType<typeof begin>>;

/** The next thing that whoever follows the hand does. */
function goOn({ game }: Play, taps: string[]): void {
  const { viewer } = GameGlobal;
  const hand = fingertip()?.toStage();
  const top = viewer.topViewId();
  if (viewer.getView('BATTLE_UI')?.screenMode !== 'idle' && top === 'BATTLE_UI') game.wait(FIGHT);
  else if (GONE_WITH_A_TAP.includes(top)) game.tapAt(375, 1250);
  else if (hand) {
    // Looked up before the tap, which may change the screen. The log thus names what really lies
    // under the hand, which need not be the control it is meant for.
    const hit = game.stage.nodeAt(hand.x, hand.y);
    taps.push(`${top}: ${pathOf(hit)}`);
    if (hit instanceof TextInput) {
      hit.text = '诸位道友好';
      hit.emit('change');
    } else game.tapAt(hand.x, hand.y);
  } else if (top === 'BATTLE_UI') {
    taps.push('task bar');
    game.tap(viewer.getView('BATTLE_UI')?.mainTaskButton as DisplayNode);
  } else taps.push(`${top}: nothing`);
}

test.each([...kinds])('%s', async (name, id) => {
  const row = tables.TASK_FIG[id] as RowOf<'TASK_FIG'>;
  const play = await begin(state => {
    const others = Object.entries(tables.TASK_FIG).filter(([, one]) => one.chapter === row.chapter);
    state.tasks.chapter = row.chapter ?? 1;
    // With all other tasks of the chapter claimed, only this one stands between the veteran and
    // the chapter's box.
    state.tasks.claimed = others.map(([other]) => Number(other)).filter(other => other !== id);
    // A deed that the row counts starts again from zero; FORGET then undoes what else the role's
    // state holds of this kind. Kinds without an entry there skip that step.
    if (row.deed) state.deeds[row.deed] = 0;
    FORGET[name]?.(state);
  });
  const { game, role, settle } = play;
  const taps: string[] = [];
  // Guards the preparation: with a task already fulfilled, the loop below would prove nothing
  // about the way to it.
  expect(taskRecord(role, id, false).taskState).toBe(ActivityConst.TASK_STATE.TASK_NEXT);
  // The other tasks are done: the chapter's box follows.
  const isClaimed = () => role.state.tasks.chapter !== row.chapter;
  // Only a change of chapter ends the loop early, so taking the task's reward without the
  // chapter's box is not enough.
  for (let i = 0; i < MOST_TAPS && !isClaimed(); i++) {
    await settle();
    // Builders take their time.
    while (['GARRISON', 'HALL'].includes(name) && barrierToTask(id)) {
      game.wait(FIGHT);
      await settle();
    }
    goOn(play, taps);
  }
  expect(isClaimed(), taps.join('\n')).toBe(true);
});

const BACK = ['CARBON_WIN: tabBtn0', 'BATTLE_UI: mainTaskButton'];

test.each([
  ['a fight', 'TOWER', ['TOWER_VIEW: challengeBtn', 'TOWER_VIEW: closeBtn', ...BACK]],
  [
    'a harvest on the page itself',
    'BUILD',
    ['BUILD_VIEW: collectBtn', 'BUILD_VIEW: tabBtn0', ...BACK.slice(1)],
  ],
  [
    'a journey that begins in a second window',
    'BOAT',
    ['BOAT_VIEW: mainBtn', 'BOAT_CHARTER: charterBtn', 'BOAT_VIEW: closeBtn', ...BACK],
  ],
] as const)(
  'after %s, where something has just opened, the hand leads back to the task',
  async (_, place, way) => {
    const play = await begin(state => {
      state.tower.floor = 3;
    });
    const { game, settle } = play;
    const news = GameGlobal.viewer.open('FEATURE_UNLOCK', [{ name: place, jump: JumpConst.TYPE[place] }]);
    game.wait(1000);
    game.tap(news?.panelGrp.goBtn as DisplayNode);
    const taps: string[] = [];
    for (let i = 0; i < MOST_TAPS && !taps.at(-1)?.includes('mainTaskButton'); i++) {
      await settle();
      goOn(play, taps);
    }
    // Only window and control are compared: 'CARBON_WIN: tabBtn0 of x' becomes 'CARBON_WIN:
    // tabBtn0'. Rounds that found nothing to tap are dropped in the next step, so waiting for a
    // window does no harm.
    const places = taps.map(tap => tap.replace(/ of .*/, ''));
    expect(places.filter(one => !one.endsWith('nothing'))).toEqual(way);
  },
);

test('what has opened while the player was away is greeted on his return', async () => {
  const seen: string[] = [];
  const { game, settle } = await startInWorld({
    windows,
    role: world => {
      world.clock.set({ day: 13 });
      const role = world.createRole(NEWCOMER);
      openMore(role);
      // Emptied after openMore() and before the clock moves, so that nothing opened up to then
      // counts as news.
      role.state.features.news = [];
      world.clock.set({ time: '00:01' });
      return role;
    },
  });
  const { viewer } = GameGlobal;
  // Other news of the day come before it.
  for (let i = 0; i < 10; i++) {
    const top = viewer.topViewId();
    // The name is read before the window is closed below. A greeting shown twice would be noted
    // twice and fail the comparison with a single name.
    if (top === 'FEATURE_UNLOCK') seen.push(viewer.getView(top)?.panelGrp.nameLbl.text ?? '');
    if (top && top !== 'BATTLE_UI') viewer.close(top, true);
    game.wait(1000);
    await settle();
  }
  expect([seen, common().isSystemOpen(UNIVERSE)]).toEqual([['天界'], true]);
});

test('with the new comrade among the rewards, the tutorial goes on at the heroes', async () => {
  const COMRADE = 1246;
  const { chapter = 0 } = tables.TASK_FIG[COMRADE] ?? {};
  const { game, role, settle } = await startInWorld({
    windows,
    frameTime: 250,
    role: world => {
      world.clock.set({ day: 1 });
      const one = world.createRole({
        account: 'new',
        server: 24,
        name: '初来乍到',
        sex: 1,
        camp: 1,
        faction: 1,
      });
      one.state.tasks.chapter = chapter;
      one.state.campaign.stage = 20;
      return one;
    },
  });
  const { viewer } = GameGlobal;
  // Taken before the claim, since the reward adds the new hero to this same list.
  const before = role.state.heroes.all.length;
  viewer.open('NEW_TASK_UI');
  await settle();
  activityCtrl().claimTasks([COMRADE], ActivityConst.TASK_KIND.MAIN_TASK);
  for (let i = 0; i < 12 && viewer.topViewId() !== 'HREO_WIN'; i++) {
    await settle();
    const hand = fingertip()?.toStage();
    // A step of the tutorial may take no tap but the one on its control, so there the hand is
    // followed. Without a hand, or with another window on top, a fixed point is tapped.
    if (viewer.topViewId() === 'GUIDE_UTIL_UI' && hand) game.tapAt(hand.x, hand.y);
    else game.tapAt(375, 1250);
  }
  expect([role.state.heroes.all.length, viewer.topViewId()]).toEqual([before + 1, 'HREO_WIN']);
});

test('the tutorial that waits for the main screen keeps no hand from the chest of a chapter', async () => {
  const COMRADE = 1246;
  const { chapter = 0 } = tables.TASK_FIG[COMRADE] ?? {};
  const play = await begin(state => {
    const all = Object.entries(tables.TASK_FIG).filter(([, one]) => one.chapter === chapter);
    state.tasks.chapter = chapter;
    // The comrade's task is the only one of its chapter not yet claimed, so its reward, which sets
    // off the tutorial, and the chest follow closely on each other.
    state.tasks.claimed = all.map(([id]) => Number(id)).filter(id => id !== COMRADE);
  });
  const taps: string[] = [];
  for (let i = 0; i < 12 && play.role.state.tasks.chapter === chapter; i++) {
    await play.settle();
    goOn(play, taps);
  }
  expect(play.role.state.tasks.chapter, taps.join('\n')).toBe(chapter + 1);
});

test.each([
  ['the rewards of long-running aims', [], '角色达到5级'],
  ["the day's contests", Object.keys(targets.TASK_FIG).map(Number), '挑战世界首领'],
])('behind the last chest, the button goes on with %s', async (_, claimed, text) => {
  const play = await begin(state => {
    // The chest number equals the chapter, and every task is claimed below, so the main line has
    // nothing left for the button to show.
    Object.assign(state.tasks, { isFinished: true, chest: state.tasks.chapter });
    state.tasks.claimed = Object.keys(tables.TASK_FIG).map(Number);
    // This alone tells the two cases apart: with no target claimed the button names a long-running
    // aim, with all of them claimed it goes on to the day's contests.
    state.targets.claimed = claimed;
  });
  const { game, settle } = play;
  const button = GameGlobal.viewer.getView('BATTLE_UI')?.mainTaskButton;
  expect([button?.visible, button?.textLbl.text]).toEqual([true, text]);
  game.tap(button as DisplayNode);
  await settle();
  // Which window opens is not fixed here; it only has to be another than the battle screen.
  expect(GameGlobal.viewer.topViewId()).not.toBe('BATTLE_UI');
});

/**
 * Players without money go where the hand points, newcomers through the chapters of the first day, others when they cannot get
 * on: nothing is refused to them twice, nobody asks whether they want to pay, and the hand leads neither in a circle nor a third
 * time to the same lost fight. All the while they are told how strong they are.
 */
import { expect, test } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import { battles, chat, player, tasks } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { BuildConst } from '#data/const/BuildConst';
import { COIN, GUILD_MERIT, HERO_EXP, MOUNT_HERB, SPIRIT_WATER, STAR_PILL } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { DAY } from '#data/const/time';
import { bestStep } from '#game/model/hero/bestStep';
import { TARGETS } from '#game/scene/tabs';
import { leadToSpend } from '#game/view/battle/waysOn/leadToStrength';
import type { Battle } from '#rules/battle/Battle';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { COMPANIONS, dressed, followHand, goOn, handOf, leave, type Play } from '#tests/players/followHand';
import { NEWCOMER } from '#tests/players/newcomer';
import { techniqueGroups } from '../../data/tables/build/techniques.ts';
import { sendMail } from '../../server/chat/mail.ts';
import { powerOf } from '../../server/hero/HeroRoster.ts';
import { grownRoster } from '../../server/hero/heroes.ts';
import { newPiece } from '../../server/shop/BagChange.ts';
import { claimedBefore } from '../../server/shop/stageTasks.ts';
import { enterGuild } from '../../server/union/UnionMembers.ts';
import { guildsOn } from '../../server/union/Unions.ts';
import type { Role } from '../../server/world/Role.ts';
import { readRow } from '../../server/world/TableRows.ts';

const { ACADEMY } = BuildConst.BUILD_KIND;
const { CS_SHOP_BUY } = ServerConst.MESSAGE_ID;

const LAST_CHAPTER = 5;
/**
 * An upper limit, not a goal: the walk ends earlier once the last chapter is done.
 */
const MOST_TAPS = 800;
/** Taps from one thing that is done to the next, through all windows on the way. */
const LONGEST_WAY = 16;
/** Bad luck, and pills to which the same tap leads. */
const EXPECTED = /^渡劫失败|^(摘星丹|破障丹)不足$/;
/** Looks without a hand after which players look around by themselves. */
const PATIENCE = 4;

/** Fights that were lost twice and then begun once more, by heroes who were no stronger. */
function hopelessFights(): string[] {
  // Keeps, for each fight, the number of losses in a row and the strength at the latest one. Two
  // losses at strength 1000 give a count of 2; a third end at 1000 is hopeless, even if that fight
  // is won. Had the strength risen to 1100, a loss would start again at 1.
  const lost = new Map<string, { count: number; power: number }>();
  const hopeless: string[] = [];
  const onEnd = ({ battleType, isIdleFight, targetId }: Battle, code?: number) => {
    const fight = `${battleType} ${targetId}`;
    const power = player().profileValue;
    const { count, power: then } = lost.get(fight) ?? { count: 0, power };
    // Idle fights run by themselves, without a tap, so they neither count as lost nor clear what
    // was lost before.
    if (isIdleFight) return;
    if (count >= 2 && power <= then) hopeless.push(fight);
    // Code 0 is a victory and wipes out the earlier losses of this fight.
    if (code === 0) lost.delete(fight);
    else lost.set(fight, power > then ? { count: 1, power } : { count: count + 1, power });
  };
  GameGlobal.messager.addListener(MessageConst.BATTLE_END, onEnd, lost);
  // Still empty at this point: the listener fills the same array later, so it may be judged only
  // after the taps. Each call starts with a fresh memory, and losses from an earlier `follow` are
  // not carried over.
  return hopeless;
}

/** Until so many taps are done, or the player has come far enough. */
async function follow(play: Play, most: number, isThere = () => false): Promise<void> {
  const { game, role, settle } = play;
  const { viewer } = GameGlobal;
  const hopeless = hopelessFights();
  // A fingerprint of what the player owns and has done. If it is the same at two looks in a row,
  // the taps between them were only steps on a way.
  const gains = () => {
    const { dayCounts, equipment, gear, heroes, shop, tasks } = role.state;
    return JSON.stringify([dayCounts, equipment, gear, heroes, shop, tasks, player().profileValue]);
  };
  let [before, idle] = ['', 0];
  let way: string[] = [];
  // The counter is raised at the end of the body and not in the loop's head, since looks that
  // merely wait for a hand do not count as taps.
  for (let taps = 0; taps < most && !isThere(); ) {
    await settle();
    // The strength that the client shows must equal the one the server works out, at every single
    // look.
    expect(player().profileValue).toBe(powerOf(role));
    expect(viewer.topViewId()).not.toBe('CHARGE_WIN');
    // At most one of the main screen's tab windows may be visible at a time.
    expect(TARGETS.filter(({ window }) => viewer.getView(window)?.visible).length).toBeLessThan(2);
    expect(viewer.getView('ALERT_UI')?.contentLab.text).not.toBe(getText('NO_JADE_RECHARGE'));
    const now = gains();
    // The way starts anew when something was gained, or when there is no hand to follow.
    if (now !== before || !handOf(play)) way = [];
    else way.push(`${viewer.topViewId()} ${handOf(play)?.parent?.name}`);
    before = now;
    // The 16th look in a row with a hand but without any gain fails, and the message lists the
    // windows and buttons passed, which makes a circle easy to spot.
    expect(way.length, way.join(', ')).toBeLessThan(LONGEST_WAY);
    // `goOn` tells whether there was something to do. If not, a second passes before the next
    // look.
    idle = goOn(play) ? 0 : idle + 1;
    if (idle) game.wait(1000);
    // The first four idle looks only wait. From the fifth on, each one leaves a window and counts
    // as a tap, so the loop ends even if no hand ever comes back.
    if (idle > PATIENCE) leave();
    if (idle === 0 || idle > PATIENCE) taps++;
  }
  expect(hopeless).toEqual([]);
}

test.each([1, 3])('a newcomer of camp %i', async camp => {
  const play = await startInWorld({
    windows,
    frameTime: 250,
    // Runs while the world is being set up, so the clock is right before the role is created.
    role: world => {
      world.clock.set({ day: 1 });
      // Others have other luck.
      for (let i = 0; i < camp; i++) Math.random();
      return world.createRole({ ...NEWCOMER, camp });
    },
  });
  const { game, role } = play;
  await follow(play, MOST_TAPS, () => role.state.tasks.chapter > LAST_CHAPTER);
  const refusals = game.tips().filter(tip => !EXPECTED.test(tip));
  // Keeps each tip that has come up before: of 'a', 'b', 'a' the second 'a' remains. Being refused
  // once is allowed, the same refusal twice is not.
  expect(refusals.filter((tip, i) => refusals.indexOf(tip) < i)).toEqual([]);
  // The walk aims beyond chapter 5, but reaching it within the limit of taps is enough.
  expect(role.state.tasks.chapter).toBeGreaterThanOrEqual(LAST_CHAPTER);
  // Nor does he leave behind what waits along the campaign.
  expect(tasks().waiting).toBeLessThan(4);
});

interface Stay {
  readonly day: number;
  readonly stage: number;
  readonly level: number;
  readonly chapter: number;
}

/**
 * Item ids with the amount of each.
 */
type Purse = Readonly<Record<number, number>>;

/**
 * Builds a role in the middle of the game: equipment and heroes fit the level, and the rewards of
 * the campaign so far count as claimed. `prepare` runs last, so it can change anything that was
 * set up before it.
 */
async function startLater(
  { chapter, day, level, stage }: Stay,
  purse: Purse,
  prepare: (role: Role) => void = () => {},
) {
  return startInWorld({
    windows,
    frameTime: 250,
    role: world => {
      world.clock.set({ day });
      const role = world.createRole({
        ...NEWCOMER,
        equipment: dressed(level),
        heroes: grownRoster(level, COMPANIONS),
        player: { level },
        campaign: { stage },
        stageTasks: { claimed: claimedBefore(stage) },
        tasks: { chapter },
      });
      const { bag, stageTasks } = role.state;
      // Has to come before the loop, because assigning overwrites while the loop adds. The bag may
      // therefore hold more than the purse names.
      Object.assign(bag, purse);
      // What was waiting along the campaign has been taken, and lies in the purse.
      for (const id of stageTasks.claimed)
        for (const [item, count] of readRow('SHOW_TARGET_FIG', id)?.rewards ?? [])
          bag[item] = (bag[item] ?? 0) + count;
      // If the server has no guild, the role stays without one.
      const [guild] = guildsOn(world, role.state.server);
      if (guild) enterGuild(role, guild);
      prepare(role);
      return role;
    },
  });
}

const THIRD_DAY: Stay = { day: 3, stage: 100, level: 34, chapter: 9 };

test.each([THIRD_DAY, { day: 8, stage: 200, level: 66, chapter: 16 }])(
  'who has come to stage $stage on day $day and cannot get on',
  async stay => {
    // Enough for a few small steps but not for getting far. The test has no checks of its own;
    // those inside `follow` are made at every look.
    const purse = { [COIN]: 2000, [HERO_EXP]: 2000, [GUILD_MERIT]: 600, [SPIRIT_WATER]: 80_000 };
    await follow(await startLater(stay, purse), 200);
  },
);

test.each<[string, Purse, (role: Role) => void]>([
  ['a full purse', { [COIN]: 500_000, [HERO_EXP]: 500_000 }, () => {}],
  ['what the heroes have earned', {}, () => {}],
  [
    'a hall of techniques that is being raised',
    { [COIN]: 300_000 },
    ({ state, world }) => {
      // Finished only a day from now, so the hall cannot be raised further during the test.
      state.buildings[ACADEMY] = { level: 5, doneAt: world.clock.now + DAY };
    },
  ],
])('who comes back to %s is led to what makes stronger first', async (_, purse, prepare) => {
  let left = 0;
  const play = await startLater(THIRD_DAY, purse, role => {
    // The world's clock can be reached only in here, so the time is carried out through `left` for
    // the check below. The idle income was last taken a day ago.
    left = role.world.clock.now - DAY;
    role.state.idle.takenAt = left;
    prepare(role);
  });
  await play.settle();
  const before = player().profileValue;
  // Their window has opened by itself, and the journeys that cost nothing take no way of their own.
  await follow(play, 8);
  // The time has moved on, so the income that was waiting has been collected.
  expect(play.role.state.idle.takenAt).toBeGreaterThan(left);
  expect(battles().idleInfo?.quickIdleUsed).toBe(2);
  await follow(play, 32);
  // Measured over both walks, 40 taps in all: the strength has to grow by more than 2 percent.
  expect(player().profileValue / before).toBeGreaterThan(1.02);
});

test('coins that lie idle buy at once what all heroes need for their stars', async () => {
  const secondDay = { day: 2, stage: 77, level: 24, chapter: 7 };
  const play = await startLater(secondDay, { [COIN]: 600_000 }, ({ state, world }) => {
    state.idle.takenAt = world.clock.now - DAY;
  });
  const { game, role } = play;
  const stars = () => role.state.heroes.all.reduce((sum, { star }) => sum + star, 0);
  const before = stars();
  // Purchases whose row in the shop gives star pills as its item, read from the messages the
  // client has sent.
  const bought = () =>
    game.sent(CS_SHOP_BUY).filter(({ id }) => readRow('SHOP_FIG', id)?.item[0] === STAR_PILL);
  // Stops as soon as at least four stars have been gained, so 80 taps are only the limit.
  await follow(play, 80, () => stars() > before + 3);
  expect(stars()).toBeGreaterThan(before + 3);
  // Four stars or more out of a single purchase: the pills must be bought in one go and not star
  // by star.
  expect(bought()).toHaveLength(1);
  expect(role.state.bag[COIN]).toBeGreaterThan(100_000);
});

test('letters are opened once the purse is spent, wherever that was', async () => {
  const gift = 50_000;
  const play = await startLater(THIRD_DAY, { [HERO_EXP]: 30_000 }, role =>
    sendMail(role, '奖励', '请查收', [[COIN, gift]]),
  );
  const { role, settle } = play;
  await settle();
  // The game may have opened windows by itself; the way to the letters has to begin on the battle
  // screen.
  while (GameGlobal.viewer.topViewId() !== 'BATTLE_UI') leave();
  const before = player().profileValue;
  expect(leadToSpend()).toBe(true);
  const way: string[] = [];
  await followHand(play, { steps: 200, patience: 6, isThere: () => !chat().hasGifts(), way });
  // The letter's coins must still be there in full when the walk ends, which is as soon as no gift
  // is left to open.
  expect(role.state.bag[COIN], way.join(', ')).toBeGreaterThanOrEqual(gift);
  expect(player().profileValue).toBeGreaterThan(before);
});

const MOUNT = 320_001;
const FOURTH_DAY: Stay = { day: 4, stage: 110, level: 35, chapter: 10 };

test('what a mount gives for its levels is known before they are paid', async () => {
  const mount = newPiece(MOUNT, 10_009_001);
  const play = await startLater(FOURTH_DAY, { [COIN]: 300_000, [MOUNT_HERB]: 500 }, ({ state }) => {
    state.gear.mount = { 101: mount };
    // Nothing else is left to grow.
    state.buildings[ACADEMY] = { level: 0, doneAt: 0 };
    for (const hero of state.heroes.all) Object.assign(hero, { star: 30, breakLevel: 10 });
  });
  let [before, promised] = [0, 0];
  // `follow` asks this before every look. As long as the mount is at level 0, it notes the present
  // strength and what the best step promises, so both values date from the last look before the
  // mount grew.
  const hasGrown = () => {
    const isGrown = (play.role.state.gear.mount[101]?.info.level ?? 0) > 0;
    if (!isGrown) [before, promised] = [player().profileValue, bestStep()?.power ?? 0];
    return isGrown;
  };
  await follow(play, 40, hasGrown);
  await play.settle();
  // What was really gained as a share of what was promised. With a promise of 1000 the gain has to
  // lie between 900 and 1500. A promise of 0 gives Infinity or NaN and fails one of the two
  // checks.
  const share = (player().profileValue - before) / promised;
  expect(share).toBeGreaterThan(0.9);
  expect(share).toBeLessThan(1.5);
});

test('a new hero in the line-up catches up within an evening', async () => {
  const play = await startLater(THIRD_DAY, { [COIN]: 300_000, [HERO_EXP]: 300_000 }, ({ state }) => {
    // The second hero starts over from level 1 while the others keep theirs; more than level 17,
    // half of 34, is expected after 80 taps.
    Object.assign(state.heroes.all[1] ?? {}, { level: 1, star: 0, breakLevel: 0 });
  });
  await follow(play, 80);
  expect(play.role.state.heroes.all[1]?.level).toBeGreaterThan(THIRD_DAY.level / 2);
});

test('half of what an evening brings comes within the first taps', async () => {
  const purse = { [COIN]: 300_000, [HERO_EXP]: 300_000, [MOUNT_HERB]: 500 };
  const play = await startLater(FOURTH_DAY, purse, ({ state }) => {
    state.buildings[ACADEMY] = { level: 0, doneAt: 0 };
    state.gear.mount = { 101: newPiece(MOUNT, 10_009_001), 201: newPiece(MOUNT, 10_009_002) };
    // Six levels below what fits the player leaves the heroes something to catch up on.
    for (const hero of state.heroes.all) hero.level -= 6;
  });
  const gained = async (taps: number) => {
    const before = player().profileValue;
    await follow(play, taps);
    await play.settle();
    return player().profileValue - before;
  };
  // The two awaits run one after the other, so the 90 taps follow on the first 30. If the first
  // part gains more than the second, a quarter of the taps has brought over half of the strength.
  const [first, later] = [await gained(30), await gained(90)];
  expect(first).toBeGreaterThan(later);
});

test('an evening of the fourth week still makes stronger, and finds a use for insight', async () => {
  const purse = { [COIN]: 2_000_000, [HERO_EXP]: 2_000_000 };
  const play = await startLater(
    { day: 25, stage: 380, level: 126, chapter: 19 },
    purse,
    ({ state, world }) => {
      state.idle.takenAt = world.clock.now - DAY;
      state.buildings[ACADEMY] = { level: 18, doneAt: 0 };
      // Each technique already stands at level 9, so the evening does not begin with cheap first
      // levels.
      for (const item of techniqueGroups.flatMap(({ items }) => items))
        state.techniques[item] = { level: 9, count: 0 };
    },
  );
  await play.settle();
  const before = player().profileValue;
  await follow(play, 40);
  expect(player().profileValue / before).toBeGreaterThan(1.03);
  // Less than 1,000,000 may be left, whatever came in along the way. An evening that gains
  // strength through coins alone would fail here.
  expect(play.role.state.bag[HERO_EXP]).toBeLessThan(purse[HERO_EXP] / 2);
});

/** Draws that favour a hero whom the player has chosen. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { rateGroupsOf } from '#rules/prices/rateGroups';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import { DEED } from '../../../data/tables/activity/Deeds.ts';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { BagChange } from '../../shop/BagChange.ts';
import { showGains } from '../../shop/bag.ts';
import { DailyDraws, takeDraws } from '../../shop/FreeDraws.ts';
import { tellOfHero } from '../../shop/luck.ts';
import { draw } from '../../world/Draws.ts';
import type { Feature } from '../../world/Feature.ts';
import { NOT_POSSIBLE, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { countDeed } from '../deeds.ts';
import { claimRows, unclaimedRewards } from './ClaimedRows.ts';

/**
 * Draws heroes for an activity and makes sure that the chosen one comes after a set number of
 * tries. Each draw raises two counters: `drawn` opens the boxes, while `cycle` measures the way to
 * the sure hero and starts again when a hero of the list comes. Requests change the notes of the
 * activity and then send them back through `tell`, which is also what players get on entering and
 * on a new day.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;

interface Recruits {
  /**
   * It only grows within these notes, and a box is reached once its `count` is no higher than
   * this.
   */
  drawn: number;
  /** Since the chosen hero has come last. */
  cycle: number;
  /**
   * 0 means that the player hasn't chosen; `chosenIn` then falls back on the first hero of the
   * list.
   */
  chosen: number;
  claimed: number[];
}

const recruits = new ActivityNotes<Recruits>(
  [ActivityConst.KIND.ELITE_RECRUIT_TYPE],
  () => ({
    drawn: 0,
    cycle: 0,
    chosen: 0,
    claimed: [],
  }),
  {
    left: (notes, activity) => unclaimedRewards(reachedBoxes(activity, notes), notes.claimed),
    // The choice and the way to the sure hero are named here, but not `drawn` and `claimed`. Those
    // two belong together, since a claimed box is one that `drawn` had reached.
    kept: ({ chosen, cycle }) => ({ chosen, cycle }),
  },
);
const freeDraws = new DailyDraws('eliteRecruit');

const choicesOf = (activity: number): number[] =>
  Object.values(readTable('UP_DRAW_FIG')).flatMap(({ actId, hero }) => (actId === activity ? hero : []));

/** The first one stands in the middle until the player chooses another. */
const chosenIn = (activity: number, { chosen }: Recruits): number => chosen || (choicesOf(activity)[0] ?? 0);

function ruleOf(activity: number) {
  const rule = readRow('TREASURE_PARAM_FIG', activity);
  if (!rule) throw new Refusal(NOT_POSSIBLE);
  return rule;
}

const reachedBoxes = (activity: number, { drawn }: Recruits) =>
  rowsOfActivity(readTable('ACT_BOX_FIG'), activity)
    .filter(([, row]) => row.count <= drawn)
    .map(([id, { rewards }]) => ({ id, rewards }));

function tell(role: Role, actId: number, notes: Recruits): void {
  // With `sureAfter` at 50 and a `cycle` of 48, two draws are left and 2 is sent. At 49 the next
  // draw is the sure one, so 1 becomes 0.
  const toSure = ruleOf(actId).sureAfter - notes.cycle;
  role.send(ID.SC_ELITE_RECRUIT_DATA, {
    actId,
    // 0 stands for the very next draw.
    headlineCount: toSure > 1 ? toSure : 0,
    freeDraws: freeDraws.left(role, actId),
    drawCount: notes.drawn,
    upId: chosenIn(actId, notes),
    claimedIds: notes.claimed,
  });
}

function tellAll(role: Role): void {
  for (const [activity, notes] of recruits.all(role)) tell(role, activity, notes);
}

/** The chosen hero comes for all of those whom players may choose. */
function drawOnce(activity: number, notes: Recruits): ItemCount {
  const { rates, sureAfter } = ruleOf(activity);
  const choices = choicesOf(activity);
  notes.drawn++;
  notes.cycle++;
  const prize = draw(rateGroupsOf(rates));
  // `cycle` already includes this draw, so with `sureAfter` at 50 the fiftieth draw in a row
  // without a hero fails the first test and gives the chosen one. Earlier on, any hero of the list
  // that is drawn is swapped for the chosen one, and the cycle starts again.
  if (notes.cycle < sureAfter && !choices.includes(prize[0])) return prize;
  notes.cycle = 0;
  return [chosenIn(activity, notes), 1];
}

export const eliteRecruit = {
  enter: tellAll,
  newDay: tellAll,
  requests: {
    [ID.CS_ELITE_RECRUIT_DRAW](role, { actId, drawType }) {
      const notes = recruits.of(role, actId);
      const free = freeDraws.of(role, actId, () => tell(role, actId, notes));
      const { draws, price } = takeDraws(role, drawType, {
        kinds: ActivityConst.DRAW,
        rule: ruleOf(actId),
        free,
      });
      // `drawOnce` changes the notes with each call, so the draws of one request follow on from
      // each other: the sure hero can come in the middle of ten, and the rest count from zero.
      const prizes = Array.from({ length: draws }, () => drawOnce(actId, notes));
      new BagChange(role, SOURCE_ALL_ACTIVITY).take(price).add(prizes).tell();
      countDeed(role, DEED.RECRUIT, draws);
      tell(role, actId, notes);
      for (const [item] of prizes) if (choicesOf(actId).includes(item)) tellOfHero(role, item);
      showGains(role, prizes, SOURCE_ALL_ACTIVITY);
    },
    [ID.CS_ELITE_RECRUIT_CHANGE](role, { actId, upId }) {
      const notes = recruits.of(role, actId);
      if (!choicesOf(actId).includes(upId)) throw new Refusal(NOT_POSSIBLE);
      // `cycle` is left alone, so changing the hero loses no progress towards the sure one.
      notes.chosen = upId;
      tell(role, actId, notes);
    },
    [ID.CS_ELITE_RECRUIT_REWARD](role, { actId, ids }) {
      const notes = recruits.of(role, actId);
      claimRows(role, ids, reachedBoxes(actId, notes), notes.claimed);
      tell(role, actId, notes);
    },
  },
} satisfies Feature;

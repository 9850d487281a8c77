/** The devils' coming: all servers fight one boss after the other, on five sides, and each is stronger than the last. */
import { ArenaConst } from '#data/const/ArenaConst';
import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { isOpen } from '../account/openFeatures.ts';
import { sendMail } from '../chat/mail.ts';
import { award } from '../shop/bag.ts';
import { hasRisen } from '../universe/MapInfo.ts';
import type { Feature } from '../world/Feature.ts';
import { isCount } from '../world/isCount.ts';
import { checkClaim, NONE_LEFT, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role, RoleParts } from '../world/Role.ts';
import type { World } from '../world/World.ts';
import { attack, battles, comeBack, STRIKES, strikeAsResident } from './DevilFights.ts';
import { attacks, hearers, sales, tellInfo, tellPeople } from './DevilNews.ts';
import { bests, payRanks, SIDES, tellRank, totals } from './DevilRanks.ts';
import { stateOfTask, taskIds, taskRow } from './DevilTasks.ts';
import { devilsOf, fresh, hours, settings, stateOf } from './TheDevil.ts';

/**
 * Ties the event to the world's clock and to the clients' requests. The devil itself belongs to
 * the world, while side, attacks, claimed tasks and own log belong to each role. Closing pays the
 * ranks but leaves the roles' records in place; they are reset at the next opening, so tasks can
 * still be claimed in between.
 */
const ID = ServerConst.MESSAGE_ID;
const { DEVIL_COMES: FIGHT } = BattleConst.BATTLE_TYPE;
const { DEVIL_COMES: FEATURE } = SystemConst.FEATURE_ID;
const { SOURCE_TARGET } = CommonConst.ITEM_SOURCE;
const { READY } = CommonConst.REWARD_STATE;
const [priceItem, price] = settings.buy;

/**
 * Made anew by each call, because claimed is changed in place and roles must not share one array
 * through a reset.
 */
const nothingDone = (): RoleParts['devils'] => ({ side: 0, attacks: 0, claimed: [], log: [] });

function open(world: World): void {
  // Has to come before the devil is replaced: forget judges tasks by the last count and health.
  // With count 4 and health 0 four devils were beaten; after fresh() the count is 1 with a devil
  // standing, and those rewards would be lost.
  for (const role of world.players) forget(role);
  for (const board of [...totals, ...bests]) board.clear(world);
  world.state.devils = fresh();
  world.agenda.inTurn(hearers(world), tellInfo);
}

function close(world: World): void {
  payRanks(world);
  world.agenda.inTurn(hearers(world), tellInfo);
}

/** What was reached last time and not fetched comes by mail. */
function forget(role: Role): void {
  // Only READY tasks count, so what was already claimed is not sent twice. The reset below must
  // follow, as it empties the attacks and claims read here.
  const left = taskIds.filter(id => stateOfTask(role, id) === READY).flatMap(id => taskRow(id).rewards);
  if (left.length > 0) sendMail(role, '天魔来袭奖励', '上次天魔来袭时您还有任务奖励未领取，请查收。', left);
  role.state.devils = nothingDone();
}

function tellAll(role: Role): void {
  role.send(ID.SC_DEVIL_COMES_LOGS, { logA: devilsOf(role.world).log, logB: role.state.devils.log });
  tellInfo(role);
}

export const devilComes = {
  beginner: { devils: nothingDone() },

  /** The client adds to the log what comes later, line by line. */
  enter(role) {
    if (isOpen(role, FEATURE)) tellAll(role);
  },
  opened: { [FEATURE]: tellAll },

  regularly: [...hours.inWorld(open, close), { when: hours.every(STRIKES), happens: strikeAsResident }],
  due: { devilReturns: comeBack },

  battles: { [FIGHT]: battles },

  requests: {
    [ID.CS_DEVIL_COMES_INFO](role) {
      tellInfo(role);
      if (role.state.devils.side) tellPeople(role);
    },

    [ID.CS_DEVIL_COMES_CHOOSETYPE](role, { group }) {
      const { state, world } = role;
      // A side is chosen once and stays until the next opening sets it back to 0.
      const canChoose = isOpen(role, FEATURE) && hasRisen(role) && state.devils.side === 0;
      // The group comes from the client; a number outside SIDES would have no board to score on.
      if (!canChoose || stateOf(world) === ArenaConst.DEVIL_STATE.CLOSED || !SIDES.includes(group))
        throw new Refusal(NOT_NOW);
      state.devils.side = group;
      tellInfo(role);
      tellPeople(role);
    },

    [ID.CS_DEVIL_COMES_BATTLE]: (role, request) => attack(role, request.bossId),

    [ID.CS_DEVIL_COMES_BUYCOUNT](role, { num }) {
      // Checked first, since the price is multiplied by it.
      if (!isCount(num)) throw new Refusal(NONE_LEFT);
      if (!role.state.devils.side) throw new Refusal(NOT_NOW);
      // Paying comes before adding: if buy throws, the role gets no attacks.
      sales.buy(role, [[priceItem, price * num]], SOURCE_TARGET, num);
      attacks.add(role, num);
      tellInfo(role);
    },

    [ID.CS_DEVIL_COMES_TASK](role, { type, id }) {
      const { kind, rewards } = taskRow(id);
      // The type sent must match the kind of the row, and the task must be reached and not yet
      // claimed.
      checkClaim(kind === type && stateOfTask(role, id) === READY, role.state.devils.claimed.includes(id));
      // Noted before the award, so that stateOfTask gives TAKEN from here on, also in the tellInfo
      // below.
      role.state.devils.claimed.push(id);
      award(role, rewards, SOURCE_TARGET);
      tellInfo(role);
    },

    [ID.CS_DEVIL_COMES_RANK]: (role, { type }) => tellRank(role, type),
  },
} satisfies Feature;

/** What waits to be taken: earnings, letters, gifts of the day, and what tasks bring. */
import { ActivityConst } from '#data/const/ActivityConst';
import { JADE } from '#data/const/items';
import { PackageConst } from '#data/const/PackageConst';
import { dateOf } from '#data/const/time';
import { readRow, rowsOf } from '../../server/world/TableRows.ts';
import { ID, type Player } from './Player.ts';

const { BOX_TASK, TASK_KIND } = ActivityConst;
/** Activities of a new server whose tasks pay, and those that give something each day. */
const PASS = 22_001;
const DAILY_GIFTS = [27_001, 28_002];
/** How the items are used that hold others; of the second kind the player takes one. */
const [CHEST, CHOICE] = [1, 13];

export async function claimEarnings(player: Player): Promise<void> {
  await player.ask(ID.CS_GET_GUAJI_REWARD, {});
  // The jade is counted after the first request is answered. With 401 the player asks up to four
  // times, with exactly 400 only up to twice.
  await player.askOften(ID.CS_GET_QUICK_GUAJI_REWARD, {}, player.owns(JADE) > 400 ? 4 : 2);
}

/** The main line with its chapters and chests, and the long-running aims. */
export async function claimTasks(player: Player): Promise<void> {
  const { state } = player;
  // Sends a single id, so that a refusal concerns just that task. The result tells whether it was
  // granted, which the loops below rely on.
  const claim = (taskType: number, id: number) =>
    player.ask(ID.CS_GET_TASK_REWARD, { taskType, taskIds: [id] });
  // Claims the tasks of the present chapter, then the chapter's own box. If the box is granted the
  // chapter may have moved on, so the tasks are gone through again; the first refusal of the box
  // ends it. The chapter is read from the state each time and must not be kept in a constant.
  for (let isNew = true; isNew; ) {
    for (const [id, { chapter }] of rowsOf('TASK_FIG'))
      if (chapter === state.tasks.chapter && !state.tasks.claimed.includes(id))
        await claim(TASK_KIND.MAIN_TASK, id);
    isNew = await claim(BOX_TASK.TOP_BOX_TASK, state.tasks.chapter);
  }
  // Only chapters strictly between the two numbers: with the chest at 3 and the present chapter 6,
  // those are 4 and 5.
  for (const [chapter, { chest }] of rowsOf('TASK_STAGE_FIG'))
    if (chest && chapter > state.tasks.chest && chapter < state.tasks.chapter)
      await claim(BOX_TASK.BOTTOM_BOX_TASK, chapter);
  // Once a task of a group is refused, the later rows of that group are not asked for. Rows
  // without a group share one entry, undefined, and so count as a single group.
  const refused = new Set<number | undefined>();
  for (const [id, { group, taskType }] of rowsOf('TASK_FIG'))
    if (taskType === TASK_KIND.ACHIEVE_TASK && !refused.has(group) && !state.targets.claimed.includes(id))
      if (!(await claim(taskType, id))) refused.add(group);
  // The stage must be beyond the need: a row that needs 10 is asked for from stage 11 on.
  for (const [id, { need }] of rowsOf('SHOW_TARGET_FIG'))
    if (need < state.campaign.stage && !state.stageTasks.claimed.includes(id))
      await player.ask(ID.CS_REQUEST_TASK_AWARD, { id });
}

/** Tasks of the day bring experience. */
export async function claimPass(player: Player): Promise<void> {
  // Asks for each task of the pass without looking whether it is done or already claimed; a
  // refusal is ignored and the next one follows.
  for (const [id, { activity }] of rowsOf('TASK_FIG'))
    if (activity === PASS) await player.ask(ID.CS_GET_ACT_TASK_REWARD, { act_id: PASS, task_ids: [id] });
  // Comes after the tasks, so that the experience they bring already counts for this request.
  await player.ask(ID.CS_ZHAN_LING_GET_REWARD, { actId: PASS, lv: 0, type: 0, oneKey: 1 });
}

async function claimGifts(player: Player): Promise<void> {
  const { state } = player;
  const [, month, day] = dateOf(player.role.world.clock.now);
  // Month and day in one number: the 7th of March gives 307.
  await player.ask(ID.CS_GET_SIGN_REWARD, { id: month * 100 + day });
  // On the third day of login this is [1, 2, 3], and from the seventh on it stays at all seven.
  // The inner day hides the day of the month above.
  const days = [1, 2, 3, 4, 5, 6, 7].filter(day => day <= state.player.loginDays);
  for (const id of days) await player.ask(ID.CS_GET_SEVEN_LOGIN_REWARD, { id });
  for (const actId of DAILY_GIFTS) await player.ask(ID.CS_GET_SEVEN_LOGIN_REWARD_INFO, { actId, ids: days });
  for (const [id] of rowsOf('ONLINE_GIFT_FIG')) await player.ask(ID.CS_GET_ONLINE_REWARD, { id });
  for (const [sysId] of rowsOf('FEATURE_PREVIEW'))
    if (!state.features.claimed.includes(sysId)) await player.ask(ID.CS_FEATURE_GET_REWARD, { sysId });

  // Days the player has not reached yet give an empty list, so their tasks are never asked for.
  for (const [day, { tasks }] of rowsOf('ACTIVITY_TYPE_70_FIG'))
    for (const taskId of days.includes(day) ? tasks : [])
      if (!state.sevenDays.tasks.includes(taskId))
        await player.ask(ID.CS_SEVEN_REWARD_GET, { id: day, type: 1, taskId });
  for (const type of [1, 2, 3]) await player.ask(ID.CS_SEVEN_REWARD_GET, { id: 1, type, taskId: 0 });
  // Takes only what costs nothing: the count in the price has to be 0, no VIP level may be asked,
  // and the gift must not be noted as taken.
  for (const [id, { cost, vipLevel }] of rowsOf('LIMITBUY_FIG'))
    if (cost[1] === 0 && !vipLevel && !state.sevenDays.gifts[id])
      await player.ask(ID.CS_BUY_FLASHSALEGOODS, { id });
  await claimPass(player);
}

/** Chests of the bag, also those whose contents are chosen. */
async function openChests(player: Player): Promise<void> {
  // The ids are listed before the first chest is opened. A new kind of item that comes out of a
  // chest is therefore left for the next call, while the count of each is read when its turn
  // comes.
  for (const item of Object.keys(player.state.bag).map(Number)) {
    const row = readRow('ITEM', item);
    const count = player.owns(item);
    if (row?.type !== PackageConst.ITEM_TYPE.TYPE_PROP || !row.usable || count === 0) continue;
    // Where the row allows a batch the whole stack goes in one request, so 7 chests send a count
    // of 7; otherwise one is opened per call.
    if (row.useKind === CHEST)
      await player.ask(ID.CS_BAG_USE_BY_SYSID, { sysId: item, count: row.batch ? count : 1, pos: 0 });
    if (row.useKind === CHOICE) await player.ask(ID.CS_BAG_USE_BY_SYSID, { sysId: item, count: 1, pos: 1 });
  }
}

/**
 * The chests come last, so that those which letters, gifts and tasks have just brought are opened
 * in the same round.
 */
export async function claimAll(player: Player): Promise<void> {
  // Letters without goods are left out, and if none remains no request is sent.
  const letters = player.state.mail.all.filter(({ goods, state }) => goods.length > 0 && state !== 2);
  if (letters.length > 0)
    await player.ask(ID.CS_RECEIVE_MAIL_AWARD, { mailIdList: letters.map(({ id }) => id) });
  await claimEarnings(player);
  await claimGifts(player);
  await claimTasks(player);
  await openChests(player);
}

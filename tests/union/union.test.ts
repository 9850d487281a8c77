/** The guild as its members and those who want to be some see it. */
import { expect, test, vi } from 'vitest';
import { activities, player, union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import { UnionConst } from '#data/const/UnionConst';
import { unionMember, unionRecord } from '#data/messages/union/union';
import { OWN_ROLE, startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';

const ID = ServerConst.MESSAGE_ID;
const { MEMBER_ACTION, MEMBER_ACTION_TEXT, POSITION, RESULT } = UnionConst;
const { LEGION_CAPTAIN, LEGION_CAPTAIN_ASSITANT, LEGION_ELILE, LEGION_NORMAL } = POSITION;
const { ENTER_TO_CAPTAIN, IMPEACH_CAPTAIN, MANAGE_MEMBER, QUIT_LEGION } = MEMBER_ACTION;

type Game = ReturnType<typeof startPlay>;
type Guild = Partial<ReturnType<typeof guild>>;
/**
 * The given record is spread last, so its values win over the id, name and level set here.
 */
const guild = (record = {}) => blank(unionRecord, { id: 3, name: '听雨轩', level: 1, ...record });
const member = (id: number, position: number, record = {}) =>
  blank(unionMember, { id, position, name: `盟友${id}`, level: 30, ...record });

/**
 * Plays the message by which the server tells a player about the own guild. The record is built
 * anew at each call: a field that an earlier call set and this one leaves out falls back to its
 * default.
 */
const tellGuild = (game: Game, ownPosition: number, record: Guild = {}) =>
  game.reply(ID.SC_RECEIVE_UNION_INFO, { ownPosition, personalUnionCurrency: 0, union: guild(record) });

// ---- joining

test.each([
  ['that has room', { joinLevel: 20 }, [], '申请', '20级可加入', true],
  ['that is full', { memberCount: 20 }, [], '申请', '', false],
  ['that is full, but was asked', { memberCount: 20 }, [3], '撤回', '已申请，等待答复', true],
])('a guild %s', (_, record, appliedUnionIds, label, status, hasButton) => {
  const game = startPlay();
  const window = game.open('UNION_WIN');
  game.reply(ID.SC_RECEIVE_UNION_LIST, { appliedUnionIds, unions: [guild(record)] });
  // The list hands out its cells under a general type, so the cast names the skin with the parts
  // that are read below.
  const row = window.unionList.cellAt(0) as never as Skin<'UnionItemSkin'>;
  // The button and the sign for a full guild exclude each other. A guild that was asked keeps its
  // button even when full, as the request can still be taken back. The label is checked on a
  // hidden button, too.
  expect([row.actionBtn.label, row.statusLbl.text, row.actionBtn.visible, row.fullGrp.visible]).toEqual([
    label,
    status,
    hasButton,
    !hasButton,
  ]);
});

test('a sixth question, and one too soon after leaving, stay at home', () => {
  const game = startPlay();
  const window = game.open('UNION_WIN');
  // Tells which guilds were asked already, then taps the button of guild 3. The cell is looked up
  // after the reply, so that the tap meets the row as it is now.
  const ask = (appliedUnionIds: number[]) => {
    game.reply(ID.SC_RECEIVE_UNION_LIST, { appliedUnionIds, unions: [guild({ joinMode: 1 })] });
    game.tap((window.unionList.cellAt(0) as never as Skin<'UnionItemSkin'>).actionBtn);
  };
  // Five other guilds have been asked. Guild 3 isn't among them, so its button asks and doesn't
  // withdraw.
  ask([11, 12, 13, 14, 15]);
  // In seconds, not milliseconds. Sixty of the 3600 seconds to wait are over, which leaves 3540,
  // the 59 minutes of the tip.
  union().lastQuitTime = Date.now() / 1000 - 60;
  ask([]);
  expect(game.tips()).toEqual(['最多同时申请五个仙盟', '退出仙盟不久，59分钟后才能申请']);
  // One second past the hour, so this third tap is the one that gets through.
  union().lastQuitTime = Date.now() / 1000 - 3601;
  ask([]);
  expect(game.sent(ID.CS_REQUEST_JOIN_UNION)).toEqual([{ unionList: [3] }]);
});

test('whoever is taken in goes on to the hall, and comes back when the guild is left', () => {
  const game = startPlay({ open: [23] });
  game.frames();
  game.open('MAIN_BOTTOM_UI').showMainWindow('UNION_WIN');
  // The new id is all the player hears, and it has to be enough to swap the list of guilds for the
  // hall.
  game.reply(ID.SC_UNION_ID_CHANGE, { id: 3 });
  game.wait(2000);
  expect(GameGlobal.viewer.getView('UNION_WIN')).toBeFalsy();
  expect(GameGlobal.viewer.getView('UNION_NEW_VIEW')).toBeTruthy();
  // A player who leaves by choice lands at the list again, with the id back at 0. Being sent away
  // goes another way, as the last test shows.
  game.reply(ID.SC_UNION_RET_CODE, { code: RESULT.LANG_LEGION_QUIT_SUCCEED });
  game.frames();
  expect([player().unionId, Boolean(GameGlobal.viewer.getView('UNION_WIN'))]).toEqual([0, true]);
});

test.each([
  ['who has the month card', true, '贵宾创建仙盟，无需仙玉'],
  ['nobody else, whatever he can pay', false, undefined],
])('founds a guild: %s', (_, hasMonthCard, price) => {
  // Both have the same 300 jade, so the card alone makes the difference.
  const game = startPlay({ role: { vipLevel: hasMonthCard ? 1 : 0, resource1001: 300 } });
  vi.spyOn(activities().monthCard, 'hasMonthCard', 'get').mockReturnValue(hasMonthCard);
  game.tap(game.open('UNION_WIN').createBtn);
  const { viewer } = GameGlobal;
  // Without the card the window for founding doesn't open at all, and the missing view gives the
  // undefined that the table expects as price.
  expect(viewer.getView('UNION_CREATE_WIN')?.priceLbl.text).toBe(price);
  // Whoever has no card is asked first, and a yes leads to the window of the card. With a card
  // there is no question to answer.
  const question = viewer.getView('ALERT_UI');
  if (question) game.tap(question.confirmBtn);
  expect(viewer.getView('MONTH_CARD_WIN') !== undefined).toBe(price === undefined);
});

test('the founder of a guild says who may join', () => {
  const game = startPlay({ role: { resource1001: 300 } });
  const { createBtn, nameInput, plusBtn } = game.open('UNION_CREATE_WIN');
  nameInput.type('云深处');
  // One step up brings the level limit to the 20 in the form. The flag, the settings and the empty
  // announcement are what the window sends when they are left alone.
  game.tap(plusBtn);
  game.tap(createBtn);
  const form = { name: '云深处', announcement: '', flagModelId: 1, limitParam: 20, settings: 1 };
  expect(game.sent(ID.CS_REQUEST_CREATE_UNION)).toEqual([form]);
});

// ---- members

const labelOf = (action: keyof typeof MEMBER_ACTION_TEXT | null) =>
  action ? MEMBER_ACTION_TEXT[action] : '';

// The last column lists the button in the row of the player, then those of members 1, 2 and 3. A
// null stands for a row without a button: a deputy, for instance, can do nothing with another
// deputy.
test.each([
  ['the captain', LEGION_CAPTAIN, 0, [QUIT_LEGION, MANAGE_MEMBER, MANAGE_MEMBER, MANAGE_MEMBER]],
  ['a deputy', LEGION_CAPTAIN_ASSITANT, 0, [QUIT_LEGION, IMPEACH_CAPTAIN, null, MANAGE_MEMBER]],
  ['a member', LEGION_NORMAL, 0, [QUIT_LEGION, IMPEACH_CAPTAIN, null, null]],
  ['a member in an election', LEGION_NORMAL, 1, [QUIT_LEGION, ENTER_TO_CAPTAIN, null, null]],
])('%s can do with the others what the position allows', (_, own, electionFlag, actions) => {
  const game = startPlay();
  tellGuild(game, own, { electionFlag });
  // Member 1 is the captain, unless the player is, so that the guild has just one.
  const captain = own === LEGION_CAPTAIN ? LEGION_ELILE : LEGION_CAPTAIN;
  const window = game.open('UNION_BASEINFO_VIEW');
  const others = [member(1, captain), member(2, LEGION_CAPTAIN_ASSITANT), member(3, LEGION_NORMAL)];
  game.reply(ID.SC_RECEIVE_MEMBER_INFO, { electionEntries: [], members: [member(OWN_ROLE, own), ...others] });
  // The cells stand in the order of sortedMembers, so the index there finds the row that belongs
  // to an id.
  const shown = union()
    .sortedMembers()
    .map(({ id }, i) => {
      const { firstBtn } = window.memberList.cellAt(i) as never as Skin<'PersonRowSkin'>;
      return [id, firstBtn.visible ? firstBtn.label : ''];
    });
  const positions = union()
    .sortedMembers()
    .map(({ position }) => position);
  // The copy matters: sort works in place, and without it the list would be compared with itself
  // and pass in any order.
  expect(positions).toEqual([...positions].sort());
  const expected = [OWN_ROLE, 1, 2, 3].map((id, i) => [id, labelOf(actions[i] ?? null)]);
  // Compared by id, as the expected pairs aren't in the order of the rows.
  expect(Object.fromEntries(shown)).toEqual(Object.fromEntries(expected));
});

test.each([
  [2, 0],
  [3, 1],
])('a captain who has been away for %i days', (days, sent) => {
  const game = startPlay();
  tellGuild(game, LEGION_NORMAL);
  const window = game.open('UNION_BASEINFO_VIEW');
  // A minute more than full days, so that the result doesn't hang on the edge: two days and a
  // minute are too short to impeach the captain, three days and a minute are enough.
  const lastOnlineTime = Math.floor(Date.now() / 1000) - days * 86_400 - 60;
  const members = [member(1, LEGION_CAPTAIN, { lastOnlineTime })];
  game.reply(ID.SC_RECEIVE_MEMBER_INFO, { electionEntries: [], members });
  game.tap((window.memberList.cellAt(0) as never as Skin<'PersonRowSkin'>).firstBtn);
  expect(game.sent(ID.CS_IMPEACH_CAPTAIN)).toHaveLength(sent);
});

test('a full position is refused, and the dialog stays for another choice', () => {
  const game = startPlay();
  tellGuild(game, LEGION_CAPTAIN);
  // Two deputies fill the position, so the third member can't become one.
  const deputies = [member(1, LEGION_CAPTAIN_ASSITANT), member(2, LEGION_CAPTAIN_ASSITANT)];
  game.reply(ID.SC_RECEIVE_MEMBER_INFO, {
    electionEntries: [],
    members: [...deputies, member(3, LEGION_NORMAL)],
  });
  // The members stay in the order of the message, so index 2 is member 3.
  const dialog = game.open('MANAGE_MEMBER_ALERT', union().members[2] as never);
  game.tap(dialog.actionGrp.actionBtn2);
  expect(game.tips()).toEqual(['这个职位已满员']);
  // The dialog is the same one as before the refusal. This choice is sent, and now it closes.
  game.tap(dialog.actionGrp.actionBtn3);
  expect(game.sent(ID.CS_APPOINT_SOMEONE)).toEqual([{ type: 1, id: 3, official: LEGION_ELILE }]);
  expect(GameGlobal.viewer.getView('MANAGE_MEMBER_ALERT')).toBeFalsy();
});

test.each([
  ['the captain', LEGION_CAPTAIN, true],
  ['a deputy, who has no way to them', LEGION_CAPTAIN_ASSITANT, false],
])('applicants are a red dot for %s', (_, position, hasWay) => {
  const game = startPlay();
  tellGuild(game, position);
  game.reply(ID.SC_RECEIVE_ASK_INFO, { applicants: [member(1, LEGION_NORMAL)] });
  const { applicantsBtn } = game.open('UNION_BASEINFO_VIEW');
  // The red dot is up for the deputy, too. What differs is the button, which isn't on the stage
  // for him.
  expect([union().hasApplicantRedDot(), applicantsBtn.stage !== null]).toEqual([true, hasWay]);
});

// ---- the notice

test('a notice is shown as it was typed, and news do not take the pen from who writes it', () => {
  const game = startPlay();
  // The text arrives escaped, and the input has to show the plain sign.
  tellGuild(game, LEGION_CAPTAIN, { announcement: '一 &lt; 二' });
  const window = game.open('UNION_NOTICE_WIN');
  expect(window.noticeInput.text).toBe('一 < 二');
  game.tap(window.editBtn);
  window.noticeInput.type('<b>三</b>');
  // News that come during the writing must not replace the draft.
  tellGuild(game, LEGION_CAPTAIN, { announcement: '四' });
  expect(window.noticeInput.text).toBe('<b>三</b>');
  game.tap(window.saveBtn);
  const [sent] = game.sent(ID.CS_MODIFY_ANNOUNCEMENT);
  // The tags that were typed must not go out as tags, so no opening bracket may be left in what is
  // sent.
  expect(sent?.announcement).not.toContain('<');
  const settings = game.open('UNION_UPDATELIMIT_VIEW', 2);
  // Emptying the notice is a change like any other, and has to be sent.
  settings.noticeGrp.noticeInput.type('');
  game.tap(settings.saveBtn);
  expect(game.sent(ID.CS_MODIFY_ANNOUNCEMENT).at(-1)).toEqual({ announcement: '' });
  // What can't be sent isn't lost.
  const again = game.open('UNION_UPDATELIMIT_VIEW', 2);
  again.noticeGrp.noticeInput.type('五');
  // Closed before the tap, so the saving has no connection to use. The window must then stay open
  // with its text.
  GameGlobal.socket.close();
  game.tap(again.saveBtn);
  expect([again.stage !== null, again.noticeGrp.noticeInput.text]).toEqual([true, '五']);
});

test('settings that were not changed are not sent', () => {
  const game = startPlay();
  tellGuild(game, LEGION_CAPTAIN, { announcement: '早睡早起', flagImageId: 2, joinLevel: 40, joinMode: 1 });
  // Each of the three forms is opened and saved untouched. None of them may send what the guild
  // already has.
  for (const mode of [1, 2, 3] as const) game.tap(game.open('UNION_UPDATELIMIT_VIEW', mode).saveBtn);
  const { limitGrp, saveBtn } = game.open('UNION_UPDATELIMIT_VIEW', 3);
  // One step raises the limit from 40 to 50, and the box turns the mode from 1 to 0. Each change
  // has a request of its own, while flag and notice stay silent.
  game.tap(limitGrp.plusBtn);
  game.tap(limitGrp.openBox);
  game.tap(saveBtn);
  const requests = [ID.CS_UPDATE_FLAG, ID.CS_MODIFY_ANNOUNCEMENT, ID.CS_UPDATE_LIMITLV, ID.CS_UPDATE_SETTING];
  expect(requests.map(id => game.sent(id))).toEqual([[], [], [{ limitParam: 50 }], [{ settings: 0 }]]);
});

test('whoever is sent away reads so, and stays in the hall', () => {
  const game = startPlay({ open: [23], role: { unionId: 3 } });
  game.open('MAIN_BOTTOM_UI').showMainWindow('UNION_NEW_VIEW');
  game.reply(ID.SC_UNION_RET_CODE, { code: RESULT.LANG_LEGION_BE_TICK });
  game.frames();
  // The id is gone, yet the hall remains open, unlike after leaving by choice.
  expect([player().unionId, Boolean(GameGlobal.viewer.getView('UNION_NEW_VIEW'))]).toEqual([0, true]);
  expect(game.tips()).toEqual(['你已被请离仙盟']);
});

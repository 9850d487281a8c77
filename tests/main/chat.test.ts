/** The chat: what is heard on the channels and among friends, and what goes out. */
import { expect, test, vi } from 'vitest';
import { carbon, chat, player, recruit } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ChatConst } from '#data/const/ChatConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { chatLine, chat as messages, person, privateLine } from '#data/messages/main/chat';
import type { Button, DisplayNode, List } from '#engine';
import type { RawLine } from '#game/model/ChatLine';
import { segmentsOf } from '#game/model/ChatLine';
import { linkMarker, readLink } from '#rules/chat/links';
import { recruitNews } from '#rules/chat/recruitNews';
import { stickerText } from '#rules/chat/stickers';
import { OWN_ROLE, type PlayOptions, startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';

const ID = ServerConst.MESSAGE_ID;
const { CHANNEL_SYSTEM, CHANNEL_WORLD, CHANNEL_UNION, CHANNEL_CROSS } = ChatConst.CHANNEL;
const { TAB } = ChatConst;
const { RED_BAG, UNION_CREATE, BUZHEN_INFO, TEAM_FUEBN_JOIN } = ChatConst.NOTICE_KIND;
const { CHAT, CHAT_CROSS, GUILD } = SystemConst.FEATURE_ID;

type Game = ReturnType<typeof startPlay>;

/**
 * A test's own open list replaces this one instead of adding to it: with CHAT and GUILD given,
 * CHAT_CROSS stays closed.
 */
const play = (options: PlayOptions = {}): Game => startPlay({ open: [CHAT, CHAT_CROSS], ...options });

/**
 * The fields not named here are left to blank, and filled comes last so that a test can replace
 * the defaults. Sender 5 and the 8 before the name match the playerId and serverId that a line-up
 * link asks for.
 */
const line = (filled: Partial<RawLine>): RawLine =>
  blank(chatLine, { channel: CHANNEL_WORLD, senderId: 5, name: '8服 云中君', time: 100, ...filled });
const hear = (game: Game, filled: Partial<RawLine>) =>
  game.reply(ID.SC_CHAT_ITEM_DATA, { line: line(filled) });
const texts = (channel: number) =>
  chat()
    .getChannelLines(channel)
    .map(({ content }) => content);

interface Talk {
  id: number;
  /** Times of the friend's lines. */
  said?: number[];
}
/**
 * Sends friends, blocked players and conversations as one whole, which takes the place of what was
 * known: whoever is left out of a later call is a friend no longer. A friend without said gets a
 * conversation with time 0 and no lines. For id 1 and said [50] the line reads 1/50.
 */
const befriend = (game: Game, friends: Talk[], blocked: number[] = []) =>
  game.reply(
    ID.SC_GET_FRIEND_INFO,
    blank(messages.SC_GET_FRIEND_INFO, {
      friends: friends.map(({ id }) => blank(person, { id, name: `友${id}` })),
      blacklist: blocked.map(id => blank(person, { id })),
      conversations: friends.map(({ id, said = [] }) => ({
        id,
        time: said.at(-1) ?? 0,
        lines: said.map(time => blank(privateLine, { direction: 1, content: `${id}/${time}`, time })),
      })),
    }),
  );

const cell = <Cell = DisplayNode>(list: List, index: number) => list.cellAt(index) as unknown as Cell;

const hasDot = (node: DisplayNode | undefined): boolean =>
  (node as Button | undefined)?.children.some(({ name }) => name === 'redDot') ?? false;

// ---- what is heard

test('a channel keeps its newest thirty lines, none twice and none of blocked players', () => {
  const game = play();
  befriend(game, [], [66]);
  game.reply(ID.SC_CHAT_DATA, { lines: [line({ content: '旧' }), line({ senderId: 66, content: '屏蔽' })] });
  expect(texts(CHANNEL_WORLD)).toEqual(['旧']);
  // The last two share their time and are alike in all else, so one of them is dropped. The first
  // differs by its time alone and stays. Order is that of arrival: the line with time 100 still
  // stands before those with 1 and 2.
  for (const time of [1, 2, 2]) hear(game, { time, content: '再来' });
  hear(game, { senderId: 66, content: '屏蔽' });
  expect(texts(CHANNEL_WORLD)).toEqual(['旧', '再来', '再来']);
  // Forty lines join the three that are there. Thirty remain, up to 39, so the oldest one kept is
  // 10.
  for (let time = 0; time < 40; time++) hear(game, { time, content: `${time}` });
  expect([texts(CHANNEL_WORLD).length, texts(CHANNEL_WORLD).at(-1)]).toEqual([30, '39']);
  game.reply(ID.SC_CHAT_DATA, { lines: [line({ senderId: 66 })] });
  expect(texts(CHANNEL_WORLD)).toEqual([]);

  hear(game, { channel: CHANNEL_UNION, unionId: 9, content: '旧盟' });
  // Lines keep the guild they were said in, and reading goes by the guild of the moment: as a
  // member of 9 the player sees the line, and with 0, no guild, he sees none.
  const readIn = (unionId: number) => {
    player().unionId = unionId;
    return texts(CHANNEL_UNION);
  };
  expect([9, 0].map(readIn)).toEqual([['旧盟'], []]);
});

test('news of the server run across the screen and are kept; the own luck waits for its show', () => {
  const game = play();
  const marquee = vi.spyOn(GameGlobal.tips, 'marquee');
  const tellOf = (name: string, time: number) =>
    hear(game, { channel: CHANNEL_SYSTEM, senderId: 0, content: recruitNews(name, '哪吒'), time });
  tellOf('云中君', 1);
  tellOf('叶凡', 2);
  expect(marquee).toHaveBeenCalledTimes(1);
  // The second name is the player's own, so this news is held instead of running across the
  // screen, where it would give the result away before the show. With skipAnimation on there is no
  // show to wait for, and the next one brings the marquee to 2.
  expect(recruit().heldRecruitBroadcast?.time).toBe(2);
  recruit().skipAnimation = true;
  tellOf('叶凡', 3);
  expect(marquee).toHaveBeenCalledTimes(2);
  expect(chat().notices.map(({ time }) => time)).toEqual([1, 2, 3]);
  // Times 4 to 69 add 66 notices to the first 3. Of these 69 the last 50 stay, from time 20 on.
  for (let time = 4; time < 70; time++) tellOf('云中君', time);
  expect([chat().notices.length, chat().notices.at(-1)?.time]).toEqual([50, 69]);
});

test('each link of a line leads to its own place', () => {
  const content = `<font color="#f4d58a">快来</font>${linkMarker(RED_BAG, '抢', 3, 99)}${linkMarker(UNION_CREATE, '入盟')}`;
  const segments = segmentsOf(content, { unionId: 12, channel: CHANNEL_UNION });
  expect(segments.map(({ text }) => text)).toEqual(['快来', '抢', '入盟']);
  expect(segments.map(({ style }) => style?.href && readLink(style.href))).toEqual([
    undefined,
    { kind: RED_BAG, params: [3, 99] },
    { kind: UNION_CREATE, params: [] },
  ]);
});

// ---- the window

/** The window with what is sent from it, as `[channel, text]`. */
function openChat(game: Game, tab: (typeof TAB)[keyof typeof TAB] = TAB.WORLD, friend?: number) {
  const view = game.open('CHAT_WIN', tab, friend);
  game.frames(2);
  const sent = () => game.sent(ID.CS_CHAT).map(({ channel, content }) => [channel, content]);
  const say = (text: string) => {
    view.speechGrp.textInput.type(text);
    game.tap(view.speechGrp.sendBtn);
  };
  return { view, say, sent };
}

test('what players type is sent as plain text, and only every four seconds', () => {
  const game = play();
  const { view, say, sent } = openChat(game);
  say('  ');
  // The opening brackets and quotation marks become entities, and the closing brackets stay. The
  // question mark before link turns into its full-width form, while the one at the end is left, as
  // are the percent signs. The blank line before was refused and did not start the four seconds.
  say(`<b>"大"</b>?link %26% 1 link?`);
  expect(sent()).toEqual([[CHANNEL_WORLD, '&lt;b>&quot;大&quot;&lt;/b>？link %26% 1 link?']]);
  expect(view.speechGrp.textInput.text).toBe('');
  say('再说');
  // A sticker goes past the input field, yet shares the four seconds with typed text. Both
  // attempts are refused, and the typed words stay in the field for another try.
  view.sendText(stickerText(3), true);
  expect([sent().length, view.speechGrp.textInput.text]).toEqual([1, '再说']);
  expect(game.tips()).toEqual(['请输入内容', ...Array(2).fill('请4秒后再发言')]);
  game.wait(4000);
  view.sendText(stickerText(3), true);
  expect(sent().at(-1)).toEqual([CHANNEL_WORLD, '#[3]']);
});

test.each<[string, PlayOptions, (typeof TAB)[keyof typeof TAB], string]>([
  ['below the level', { role: { level: 4 } }, TAB.WORLD, '角色达到5级后才能在此频道发言'],
  ['without a guild', {}, TAB.FAIRY_AU, '你还没有加入仙盟'],
  ['to nobody', {}, TAB.FRIEND, '请先选择一位好友'],
])('nobody speaks %s, and the empty line says why', (_, options, tab, tip) => {
  const game = play(options);
  const { say, sent, view } = openChat(game, tab);
  // The placeholder and the tip after an attempt have to be the same sentence. Both kinds of
  // message are checked below, since a refused line must go out by neither way.
  expect(view.speechGrp.textInput.placeholder).toBe(tip);
  say('在吗');
  expect([game.tips(), sent(), game.sent(ID.CS_SEND_PRIVATE_MESSAGE)]).toEqual([[tip], [], []]);
});

test('the tab of the guild leads whoever has none to one', () => {
  const game = play({ open: [CHAT, GUILD] });
  game.frames();
  const { view } = openChat(game, TAB.FAIRY_AU);
  const { emptyGrp } = view.pageGrp.childAt(0) as never as Skin<'ChatLinesSkin'>;
  expect(emptyGrp.emptyLbl.text).toBe('你还没有加入仙盟');
  game.tap(emptyGrp.joinBtn);
  const isOpen = (['CHAT_WIN', 'UNION_WIN'] as const).map(id => Boolean(GameGlobal.viewer.getView(id)));
  expect(isOpen).toEqual([false, true]);
});

test('a closed channel leaves the player where he is', () => {
  const game = play({ open: [CHAT] });
  const { view } = openChat(game);
  // Tab values serve as positions in the bar. The bar has to go back along with currentTab, or it
  // would mark a tab whose page is not shown.
  game.tap(cell(view.tabBar, TAB.CROSS));
  expect([view.currentTab, view.tabBar.selectedIndex, game.tips().length]).toEqual([TAB.WORLD, TAB.WORLD, 1]);
});

test('a tab has a red dot until its lines were seen, and the button while any has', () => {
  const game = play();
  const button = GameGlobal.viewer.getView('CHAT_BUTTON_VIEW')?.chatBtn;
  expect(hasDot(button)).toBe(false);
  hear(game, { channel: CHANNEL_CROSS });
  expect(hasDot(button)).toBe(true);
  const { view } = openChat(game);
  const dots = () => Object.values(TAB).filter(tab => hasDot(view.tabBar.cellAt(tab)));
  // The window opened on the world tab, so this line is seen as it arrives and leaves no dot,
  // unlike the earlier cross line and the friend's.
  hear(game, { time: 200 });
  befriend(game, [{ id: 1, said: [50] }]);
  expect(dots()).toEqual([TAB.FRIEND, TAB.CROSS]);
  for (const tab of dots()) game.tap(cell(view.tabBar, tab));
  expect(dots()).toEqual([]);
  view.close();
  game.frames();
  expect(hasDot(button)).toBe(false);
});

test('the newest line stays in sight, unless the reader has scrolled up', () => {
  const game = play();
  for (let time = 1; time < 20; time++) hear(game, { time, content: `${time}` });
  const { view } = openChat(game);
  const page = view.pageGrp.childAt(0) as DisplayNode & { linesScr: Skin<'ChatLinesSkin'>['linesScr'] };
  const { lineList } = page.linesScr;
  const toEnd = () => lineList.contentHeight - lineList.height - lineList.scrollY;
  expect([toEnd(), lineList.scrollY > 0]).toEqual([0, true]);
  hear(game, { time: 20 });
  game.frames(2);
  expect(toEnd()).toBe(0);
  // The list was at its end, so 300 points up plus the height of the new line makes more than 300.
  // A jump to the end would give 0.
  lineList.scrollY -= 300;
  hear(game, { time: 21 });
  game.frames(2);
  expect(toEnd()).toBeGreaterThan(300);
});

const soon = () => Math.floor(Date.now() / 1000) + 3600;

test.each<[string, string, (game: Game) => unknown, unknown]>([
  [
    'an open envelope is grabbed',
    linkMarker(RED_BAG, '抢', 3, soon()),
    game => game.sent(ID.CS_SNATCH_REDBAG),
    [{ channel: 1, index: 3 }],
  ],
  ['one that is over is not', linkMarker(RED_BAG, '抢', 3, 99), game => game.tips(), ['红包已过期']],
  [
    'a line-up shows with its profile',
    linkMarker(BUZHEN_INFO, '阵容'),
    game => game.sent(ID.CS_LOOK_OTHER_PLAYER),
    [{ playerId: 5, serverId: 8 }],
  ],
  [
    'a guild is asked to take the player in',
    linkMarker(UNION_CREATE, '入盟'),
    game => game.sent(ID.CS_REQUEST_JOIN_UNION),
    [{ unionList: [12] }],
  ],
  [
    'a team at the next level is joined',
    linkMarker(TEAM_FUEBN_JOIN, '组队', 3, 6, 77),
    game => [game.sent(ID.CS_ASK_TEAM_FUBEN_INFO), GameGlobal.viewer.getView('CHAT_WIN')],
    [[{ chapter: 3, chapterLevel: 6, kind: 2, room: 77 }], undefined],
  ],
  [
    'one further on is not',
    linkMarker(TEAM_FUEBN_JOIN, '组队', 3, 7, 77),
    game => [game.tips(), game.sent(ID.CS_ASK_TEAM_FUBEN_INFO)],
    [['先通关前面的章节，才能加入这支队伍'], []],
  ],
])('by a link, %s', (_, content, result, expected) => {
  const game = play({ open: [CHAT, GUILD] });
  // With the player at level 5 of chapter 3, level 6 is the next and may be joined, while level 7
  // is one too far.
  carbon().progressRecord = { chapter: 3, level: 5, action: 0, counter: 3 };
  // The invitation link has no params of its own; the guild 12 in the request comes from the line
  // that carries it.
  hear(game, { content, unionId: 12 });
  const { view } = openChat(game);
  const page = view.pageGrp.childAt(0) as DisplayNode & Skin<'ChatLinesSkin'>;
  const { speechGrp } = cell<Skin<'ChatLineSkin'>>(page.linesScr.lineList, 0);
  game.tap(speechGrp.bubbleGrp.textGrp.contentLbl);
  expect(result(game)).toEqual(expected);
});

// ---- friends

test('a line among friends reaches the one who was chosen when it was said', () => {
  let pass = () => {};
  const game = play({
    sdk: {
      // Keeps the answer of the text check back, so that the test decides when the line passes.
      // Until then it is not sent, and the field still shows it.
      checkText: (_, done) => {
        pass = done;
      },
    },
  });
  befriend(game, [{ id: 1 }, { id: 2 }, { id: 3 }]);
  const { view, say } = openChat(game, TAB.FRIEND, 2);
  say('在吗');
  expect(view.speechGrp.textInput.text).toBe('在吗');
  // The choice moves to friend 3 while the check is still pending. The line must go to 2 all the
  // same, so its receiver has to be settled when it is said.
  view.onOpen(TAB.FRIEND, 3);
  pass();
  expect(game.sent(ID.CS_SEND_PRIVATE_MESSAGE)).toEqual([{ id: 2, content: '在吗' }]);
  expect(view.speechGrp.textInput.text).toBe('');
});

test('what was typed for somebody waits for him, and for nobody else', () => {
  const game = play();
  befriend(game, [{ id: 1 }, { id: 2 }]);
  const { view, say } = openChat(game, TAB.FRIEND, 1);
  view.onOpen(TAB.FRIEND, 2);
  const { textInput } = view.speechGrp;
  textInput.type('只给你看');
  // Friend 2 is missing from this list, so the choice falls back to 0, nobody, and the field is
  // cleared. The typed words are set aside for him and come back once he is chosen again.
  befriend(game, [{ id: 1 }]);
  expect([view.privateTarget, textInput.text, game.tips()]).toEqual([0, '', ['友2已不在你的好友之列']]);
  say('在吗');
  expect(game.sent(ID.CS_SEND_PRIVATE_MESSAGE)).toEqual([]);
  view.onOpen(TAB.WORLD);
  textInput.type('大家好');
  befriend(game, [{ id: 1 }, { id: 2 }]);
  view.onOpen(TAB.FRIEND, 2);
  expect(textInput.text).toBe('只给你看');

  // What the server refuses comes back to the one for whom it was.
  game.tap(view.speechGrp.sendBtn);
  // The refusal arrives while another tab is open. Its request field names the private message, so
  // the text returns to friend 2, and the words meant for the world stay as they are.
  view.onOpen(TAB.WORLD);
  game.reply(ID.SC_SYS_ERROR, { kind: 1, code: 4160, request: ID.CS_SEND_PRIVATE_MESSAGE, args: [] });
  expect(textInput.text).toBe('大家好');
  view.onOpen(TAB.FRIEND, 2);
  expect(textInput.text).toBe('只给你看');
});

test('each tab that is closed leads to the place before, and the chosen friend leaves with the friendship', () => {
  const game = play();
  befriend(game, [{ id: 1, said: [10] }, { id: 2, said: [20] }, { id: 3, said: [30] }, { id: 4 }]);
  const { view } = openChat(game, TAB.FRIEND, 2);
  const page = view.pageGrp.childAt(0) as DisplayNode & Skin<'ChatFriendSkin'>;
  const state = () => {
    // Checked at each reading: the bar and the window must agree on the chosen friend, with 0 for
    // nobody when the bar has no selection.
    expect(page.friendsGrp.friendBar.selectedItem ?? 0).toBe(view.privateTarget);
    return [chat().privateChatTabs, view.privateTarget, page.linesScr.lineList.items.length];
  };
  expect(state()).toEqual([[1, 2, 3], 2, 1]);
  const tabOf = (index: number) => cell<Skin<'ChatFriendTabSkin'>>(page.friendsGrp.friendBar, index);
  expect([0, 1, 2].filter(index => hasDot(tabOf(index).headGrp))).toEqual([0, 2]);
  game.tap(tabOf(2).closeBtn);
  game.reply(ID.SC_RECEIVE_FRIEND_MESSAGE, { id: 4 });
  // Closing a tab moves the choice one place to the left, even when another tab was closed: it was
  // on friend 2 at index 1 and comes to friend 1 at index 0. The message from 4 adds a tab at the
  // end without taking the choice.
  expect(state()).toEqual([[1, 2, 4], 1, 1]);
  view.onOpen(TAB.FRIEND, 3);
  expect(state()).toEqual([[1, 2, 4, 3], 3, 1]);
  game.wait(200);
  game.tap(tabOf(3).closeBtn);
  expect(state()).toEqual([[1, 2, 4], 4, 0]);
  befriend(game, [{ id: 4 }]);
  expect(state()).toEqual([[4], 4, 0]);
  befriend(game, []);
  expect(state()).toEqual([[], 0, 0]);
});

test('news of friends are asked for once, whoever wants them', () => {
  const game = play();
  openChat(game, TAB.FRIEND);
  // Opening the window may have asked already, so only requests after this point count.
  const before = game.sent(ID.CS_REQUEST_FRIEND_INFO).length;
  for (const id of [1, 2, 3]) game.reply(ID.SC_RECEIVE_FRIEND_MESSAGE, { id });
  expect(game.sent(ID.CS_REQUEST_FRIEND_INFO).length - before).toBe(1);
  befriend(game, [{ id: 1 }]);
  game.wait(5000);
  expect(game.sent(ID.CS_REQUEST_FRIEND_INFO).length - before).toBe(1);
});

test('players who were asked to be friends are marked as their list comes anew, and a full list takes nobody', () => {
  const game = play();
  const view = game.open('FRIENDS_VIEW');
  game.tap(cell(view.tabBar, 1));
  const recommend = (applied: number) => {
    const players = [4, OWN_ROLE, 5].map(id => blank(person, { id, applied: id === 4 ? applied : 0 }));
    game.reply(ID.SC_RESPON_RECOMMEND_FRIEND, { players });
    game.frames(2);
  };
  recommend(0);
  const panel = view.panelGrp.childAt(1) as DisplayNode & Skin<'FriendAddSkin'>;
  const button = (row: number) => cell<Skin<'PersonRowSkin'>>(panel.personList, row).firstBtn;
  game.tap(button(0));
  recommend(1);
  expect([button(0).label, button(0).enabled, button(1).visible]).toEqual(['已申请', false, false]);
  befriend(
    game,
    Array.from({ length: 50 }, (_, i) => ({ id: 100 + i })),
  );
  game.tap(button(2));
  expect([game.tips(), game.sent(ID.CS_ADD_FRIEND)]).toEqual([['好友已满'], [{ ids: [4] }]]);

  game.reply(ID.SC_NOTIFY_ADD_FRIEND, { player: blank(person, { id: 6 }) });
  game.tap(cell(view.tabBar, 2));
  game.frames(2);
  const applications = view.panelGrp.childAt(2) as DisplayNode & Skin<'FriendInfoSkin'>;
  const { firstBtn, secondBtn } = cell<Skin<'PersonRowSkin'>>(applications.personList, 0);
  for (const answer of [firstBtn, secondBtn]) game.tap(answer);
  // With the list full, one of the two answers is stopped and adds a second tip to the one from
  // before. The other, a refusal with agree 0, needs no room and still goes out.
  expect([game.tips().length, game.sent(ID.CS_ADD_FRIEND_REPLY)]).toEqual([2, [{ ids: [6], agree: 0 }]]);
});

// ---- the button, and envelopes

test('the chat button can be dragged within the screen, and then opens nothing', () => {
  const game = play();
  const { chatBtn } = GameGlobal.viewer.getView('CHAT_BUTTON_VIEW') ?? {};
  if (!chatBtn) throw new Error('There is no button');
  const { touches } = game.stage;
  const { x, y } = chatBtn.toStage(40, 40);
  touches.begin(0, x, y);
  // Far beyond the right edge of a screen 750 wide, so the button has to stop inside it: its right
  // side ends at 750 - 13 = 737.
  touches.move(0, x + 900, y - 300);
  touches.end(0, x + 900, y - 300);
  game.wait(60);
  expect([chatBtn.x + chatBtn.width, GameGlobal.viewer.getView('CHAT_WIN')]).toEqual([750 - 13, undefined]);
  game.wait(100);
  game.tap(chatBtn);
  expect(GameGlobal.viewer.getView('CHAT_WIN')).toBeDefined();
});

test('the chat button hangs over pages, but not over windows with a frame', () => {
  const game = play();
  const isShown = () => {
    game.frames(2);
    return GameGlobal.viewer.getView('CHAT_BUTTON_VIEW')?.chatBtn.visible;
  };
  game.open('HREO_WIN');
  expect(isShown()).toBe(true);
  for (const id of ['PACKAGE_WIEW', 'FORMATION_VIEW'] as const) {
    const window = game.open(id);
    expect([id, isShown()]).toEqual([id, false]);
    window.close();
    expect(isShown()).toBe(true);
  }
});

test('only envelopes that are open can be grabbed, and those of the guild by its members', () => {
  const game = play({ open: [GUILD] });
  const view = game.open('REDBAG_POP');
  const soon = Math.floor(Date.now() / 1000) + 600;
  const envelope = (index: number, state: number, expireTime: number) => ({
    index,
    state,
    expireTime,
    senderName: '8服 云中君',
  });
  game.reply(ID.SC_REDBAG_LIST, {
    kind: 1,
    envelopes: [envelope(1, 2, soon), envelope(2, 0, soon + 60), envelope(3, 0, soon), envelope(4, 1, soon)],
  });
  game.frames(2);
  const { envelopeList } = view.envelopeScr;
  // The taps go down the list as it is shown, and index 3 is asked for before 2: both can be
  // grabbed, and 3 expires a minute sooner. Envelopes 1 and 4, with states 2 and 1, send nothing.
  for (let i = 0; i < 4; i++) game.tap(cell(envelopeList, i));
  expect(game.sent(ID.CS_SNATCH_REDBAG)).toEqual([
    { channel: 1, index: 3 },
    { channel: 1, index: 2 },
  ]);
  game.tap(cell(view.tabBar, 1));
  // Two tips come from the envelopes that cannot be grabbed and the third from the guild tab,
  // which a player without a guild cannot enter; the first tab stays selected.
  expect([game.tips().length, view.tabBar.selectedIndex]).toEqual([3, 0]);

  // Two shares that come at once are shown for as long as one.
  for (const amount of [5, 8]) {
    game.reply(ID.SC_RED_SNATCH_REDBAG, { senderName: '8服 云中君', amount });
    game.wait(600);
  }
  const share = GameGlobal.viewer.getView('REDBAG_RECIEVE_ALERT');
  // The text is read 3.6 seconds after the second share. Two countdowns running side by side would
  // be further down by then.
  game.wait(3000);
  expect(share?.contentGrp.timeLbl.text).toBe('2秒后自动关闭');
});

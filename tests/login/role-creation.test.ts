/*
 * Plays the windows in which a new player gets a role, and the prologue, in a simulated game. A
 * test starts a game, opens a window by its id, taps, types, feeds in server replies and moves the
 * time on by hand. The outcome is read from the CS_CREATE_ROLE messages sent, the tips and the
 * state of the view. Names, sensitive words and the automatic flag are set after the game starts
 * and before a window opens.
 */
import { expect, test, vi } from 'vitest';
import { loginCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { LoginConst } from '#data/const/LoginConst';
import { ServerConst } from '#data/const/ServerConst';
import { assets, FrameClip } from '#engine';
import { GameCtrl } from '#game/ctrl/GameCtrl';
import { LoginCtrl } from '#game/ctrl/LoginCtrl';
import { AlertUI } from '#game/view/alert/AlertUI';
import { windows } from '#game/view/login/windows';
import { jsonBytes } from '#tests/bench/files';
import { type GameOptions, startGame } from '#tests/bench/game';

const { CS_CREATE_ROLE, SC_CREATE_ROLE } = ServerConst.MESSAGE_ID;
const { ERR_EXSITNAME, ERR_FULL, SUCCESS } = LoginConst.CREATE_RESULT;

/**
 * One part per list leaves the dice no choice: a male name is 青衫 + 听雨 = 青衫听雨 and a female one
 * 红袖听雨, so tests can expect exact names.
 */
const NAMES = { shared: '听雨', male: '青衫', female: '红袖' };

interface Options extends GameOptions {
  /** The host wants a role without asking. */
  automatic?: boolean;
  names?: typeof NAMES;
}

function start({ automatic = false, names = NAMES, ...options }: Options = {}) {
  const game = startGame({ windows, road: { LoginCtrl, GameCtrl, AlertUI }, ...options });
  GameGlobal.config.setNameConfig(names);
  GameGlobal.config.setSensitiveWords({ words: ['魔头'] });
  loginCtrl().autoCreateRole = automatic;
  return game;
}

// ---- the window that all new players see

test.each([
  [1, { sex: 1, camp: 1, zhenying: 1 }],
  [2, { sex: 1, camp: 2, zhenying: 2 }],
  [3, { sex: 1, camp: 3, zhenying: 2 }],
  [4, { sex: 2, camp: 3, zhenying: 1 }],
])('figure %s is asked for as %o', (number, role) => {
  const game = start();
  const view = game.open('CREATE_ROLE_6_UI');
  game.tap([view.choice1, view.choice2, view.choice3, view.choice4][number - 1] as never);
  game.tap(view.createBtn);
  // Figure 4 is female, yet the name is still the male one, because choosing a figure draws no new
  // name. The one-element list also proves that a single request went out.
  expect(game.sent(CS_CREATE_ROLE)).toEqual([{ name: '青衫听雨', ...role }]);
});

test('the name stays when another figure is taken, and the dice give one that fits', () => {
  const game = start();
  const view = game.open('CREATE_ROLE_6_UI');
  game.tap(view.choice4);
  expect([view.nameInput.text, view.titleLbl.text]).toEqual(['青衫听雨', '魔族']);
  game.tap(view.diceBtn);
  expect(view.nameInput.text).toBe('红袖听雨');
});

test.each([
  ['   ', '名字不能为空'],
  ['', '名字不能为空'],
  ['大 魔.头真的很坏', '名字中含有不可用的字词，请换一个'],
  ['一二三四五六', '名字最多五个字'],
  ['一 三 五', null],
])('the name "%s" leads to: %s', (name, tip) => {
  const game = start();
  const view = game.open('CREATE_ROLE_6_UI');
  // The sensitive word 魔头 is found even with a dot between its two characters. That name is also
  // longer than five, so the word check wins over the length check. In 一 三 五 the two spaces count
  // as characters, which makes exactly five and passes.
  view.nameInput.type(name);
  game.tap(view.createBtn);
  expect(game.tips()).toEqual(tip ? [tip] : []);
  expect(game.sent(CS_CREATE_ROLE).map(role => role.name)).toEqual(tip ? [] : [name]);
});

test('a role is asked for once, and again only after a refusal', () => {
  const game = start();
  const view = game.open('CREATE_ROLE_6_UI');
  game.tap(view.createBtn);
  game.tap(view.createBtn);
  expect(game.sent(CS_CREATE_ROLE)).toHaveLength(1);
  game.reply(SC_CREATE_ROLE, { code: ERR_EXSITNAME });
  // A minute without a tap shows that a refusal alone does not send again when the automatic flag
  // is off.
  game.wait(60_000);
  expect([game.tips(), view.nameInput.text]).toEqual([['这个名字已有人使用'], '青衫听雨']);
  game.tap(view.createBtn);
  expect(game.sent(CS_CREATE_ROLE)).toHaveLength(2);
});

test('a tap beside everything closes nothing', () => {
  const game = start();
  const view = game.open('CREATE_ROLE_6_UI');
  game.tapAt(375, 20);
  view.onMaskTap();
  expect(GameGlobal.viewer.getView('CREATE_ROLE_6_UI')).toBe(view);
});

test('of several figures, the one that was chosen last comes and dances', async () => {
  const game = start({ frameTime: 20 });
  const view = game.open('CREATE_ROLE_6_UI');
  await game.loaded();
  const voices = vi.spyOn(GameGlobal.sound, 'playByName');
  game.tap(view.choice2);
  // Comes before the second figure can have loaded, so two loads overlap. If a finished load were
  // shown without regard to the current choice, the earlier figure could appear or a second voice
  // could sound.
  game.tap(view.choice3);
  await game.loaded();
  const figure = view.figureGrp.childAt(0) as FrameClip;
  expect(figure).toBeInstanceOf(FrameClip);
  expect([figure.source, figure.visible]).toEqual(['create_52031_png', true]);
  expect(voices.mock.calls).toEqual([['voice_52031', true]]);
  const frames = new Set<number>();
  // 100 steps of 20 ms, the same as `frameTime`, note the frame after each step. The set keeps
  // distinct numbers, so its size reaches `frameCount` only if the dance runs through the whole
  // clip.
  for (let time = 0; time < 2000; time += 20) {
    game.wait(20);
    frames.add(figure.currentFrame);
  }
  expect(frames.size).toBe(figure.frameCount);
});

test('a host may bring a painting of its own, if there is one of that name', () => {
  const painting = (createRoleArtKey: string) => {
    const game = start({ settings: { createRoleArtKey } });
    return game.open('CREATE_ROLE_6_UI').bgImg.source;
  };
  expect([painting('2'), painting('none')]).toEqual(['bg_create_2_png', 'bg_create_png']);
});

// ---- roles that make themselves

test('refused names are followed by others, with pauses, until the player has to choose', () => {
  const game = start({ automatic: true });
  const view = game.open('CREATE_ROLE_6_UI');
  view.hide();
  const refuse = () => game.reply(SC_CREATE_ROLE, { code: ERR_EXSITNAME });
  refuse();
  // No time has passed since the refusal, so the next try must still be waiting; an immediate
  // retry would make this 2.
  expect(game.sent(CS_CREATE_ROLE)).toHaveLength(1);
  for (let second = 0; second < 60; second++) {
    game.wait(1000);
    refuse();
  }
  expect(game.sent(CS_CREATE_ROLE).length).toBeLessThanOrEqual(10);
  expect([view.visible, view.createBtn.state]).toEqual([true, 'up']);
});

test('names that the client itself refuses do not freeze it', () => {
  // The drawn name becomes 魔头听雨, which holds the sensitive word, so it fails before anything is
  // sent. As no server reply will come, the client itself has to stop drawing names and hand over
  // to the player.
  const game = start({ automatic: true, names: { ...NAMES, male: '魔头' } });
  const view = game.open('CREATE_ROLE_6_UI');
  view.hide();
  game.wait(60_000);
  expect([game.sent(CS_CREATE_ROLE), game.tips(), view.visible]).toEqual([[], [], true]);
});

test.each([
  [
    'the server refuses the role',
    (game: ReturnType<typeof start>) => game.reply(SC_CREATE_ROLE, { code: ERR_FULL }),
  ],
  ['the server does not answer', () => {}],
])('the player gets the window when %s', (_, happen) => {
  const game = start({ automatic: true });
  const view = game.open('CREATE_ROLE_6_UI');
  view.hide();
  happen(game);
  game.wait(10_000);
  // The count of 1 holds for both rows: neither ERR_FULL nor silence leads to another try, unlike
  // a name that is taken.
  expect([view.visible, game.sent(CS_CREATE_ROLE).length]).toEqual([true, 1]);
});

test('success ends the tries', () => {
  const game = start({ automatic: true });
  game.open('CREATE_ROLE_6_UI');
  game.reply(SC_CREATE_ROLE, { code: SUCCESS });
  game.wait(5000);
  expect(game.sent(CS_CREATE_ROLE)).toHaveLength(1);
});

test('a role that makes itself waits for the names', async () => {
  const game = start({ automatic: true });
  GameGlobal.config.init();
  assets.add({ name: 'names', type: 'json', url: 'names' });
  const { fetch } = assets;
  // Answers just the addresses that begin with `names` and passes the others to the fetch kept
  // above.
  assets.fetch = async address => (address.startsWith('names') ? jsonBytes(NAMES) : fetch(address));
  game.open('CREATE_ROLE_6_UI');
  expect(game.sent(CS_CREATE_ROLE)).toEqual([]);
  await game.loaded();
  expect(game.sent(CS_CREATE_ROLE)).toEqual([{ name: '青衫听雨', sex: 1, camp: 1, zhenying: 1 }]);
  expect(game.tips()).toEqual([]);
});

// ---- the prologue

const startPrologue = (options: Options = {}) => {
  const game = start(options);
  const lead = vi.fn();
  const view = game.open('CREATE_DIALOG_UI', lead);
  return { game, lead, view };
};

test.each<[string, Options, (prologue: ReturnType<typeof startPrologue>) => void]>([
  ['its text has been told', {}, ({ game }) => game.wait(60_000)],
  [
    'the player skips it',
    {},
    ({ game, view }) => {
      game.wait(1500);
      game.tap(view.grp.skipBtn);
    },
  ],
  ['the host does not want it', { settings: { autoCreate: true } }, ({ game }) => game.wait(3000)],
])('the prologue leads on once, when %s', (_, options, end) => {
  const prologue = startPrologue(options);
  end(prologue);
  // Another minute for text or timers that were still running when the end came. If skipping did
  // not stop them, `lead` could be called twice.
  prologue.game.wait(60_000);
  expect(prologue.lead).toHaveBeenCalledOnce();
  expect(GameGlobal.viewer.getView('CREATE_DIALOG_UI')).toBeUndefined();
});

test('while the story is told, the paintings of the next windows come', async () => {
  const { game } = startPrologue();
  await game.loaded();
  // The story's own pictures go first.
  game.wait(1500);
  await game.loaded();
  expect(['bg_create_png', 'bg_loading_png'].map(name => assets.get(name))).not.toContain(undefined);
});

test('the prologue goes on where it was when a lost connection opens it again', () => {
  const { game, view, lead } = startPrologue();
  const told = () => view.grp.upLbl.text.trim().length;
  game.wait(1300);
  const before = told();
  const again = vi.fn();
  game.open('CREATE_DIALOG_UI', again);
  game.wait(700);
  // 700 ms add five letters to those told in the first 1300 ms. A story begun anew would have lost
  // the earlier ones.
  expect(told()).toBe(before + 5);
  game.wait(60_000);
  expect([lead.mock.calls.length, again.mock.calls.length]).toEqual([0, 1]);
});

// ---- the windows that no host asks for today

test.each([
  ['CREATE_ROLE_2_UI', 1, [11, 22, 41, 32]],
  ['CREATE_ROLE_2_UI', 2, [11, 22, 31, 42]],
  ['CREATE_ROLE_4_UI', 1, [11, 22, 41, 32]],
  ['CREATE_ROLE_5_UI', 2, [11, 22, 31, 42]],
] as const)('%s: the figures of school %s', (id, school, roles) => {
  const game = start();
  const view = game.open(id);
  game.tap(school === 1 ? view.schools.school1 : view.schools.school2);
  game.tap(view.confirmBtn);
  game.wait(1000);
  for (const slot of [view.slot1, view.slot2, view.slot3, view.slot4]) {
    game.tap(slot);
    game.tap(view.createBtn);
    // Without a refusal the request would count as open, and the tap for the next slot would send
    // nothing.
    game.reply(SC_CREATE_ROLE, { code: ERR_EXSITNAME });
  }
  const sent = game.sent(CS_CREATE_ROLE);
  // Packs camp and sex into one number: 41 is camp 4, sex 1. The schools differ in the last two
  // slots, where camps 3 and 4 swap.
  expect(sent.map(({ camp, sex }) => 10 * camp + sex)).toEqual(roles);
  expect(sent.every(({ zhenying }) => zhenying === school)).toBe(true);
});

test('no school can be chosen any more while they shake', () => {
  const game = start({ random: [0] });
  const view = game.open('CREATE_ROLE_2_UI');
  game.tap(view.confirmBtn);
  game.wait(100);
  game.tap(view.schools.school2);
  game.wait(1000);
  game.tap(view.createBtn);
  expect(game.sent(CS_CREATE_ROLE)).toMatchObject([{ zhenying: 1 }]);
});

test('a school window makes the role of its own choice at once', () => {
  const game = start({ automatic: true, random: [0.9, 0.1] });
  game.open('CREATE_ROLE_2_UI');
  // Sent with no tap and no waiting. The name is the female one because the role has sex 2, so the
  // role must be settled before the name is made.
  expect(game.sent(CS_CREATE_ROLE)).toEqual([{ name: '红袖听雨', sex: 2, camp: 2, zhenying: 2 }]);
});

test.each([
  [0, { sex: 1, camp: 4, zhenying: 1 }, '昆仑灵修'],
  [1, { sex: 1, camp: 2, zhenying: 2 }, '蓬莱符修'],
  [2, { sex: 2, camp: 2, zhenying: 1 }, '昆仑灵修'],
  [3, { sex: 2, camp: 3, zhenying: 2 }, '蓬莱符修'],
])('class %s of the scroll is asked for as %o', (index, role, text) => {
  const game = start();
  const view = game.open('CREATE_ROLE_UI');
  game.wait(600);
  game.tap(view.panel.classList.cellAt(index) as never);
  game.tap(view.createBtn);
  expect(view.panel.schoolLbl.text + view.panel.classLbl.text).toBe(text);
  expect(game.sent(CS_CREATE_ROLE)).toMatchObject([role]);
});

test('on the scroll a long name passes if it came by chance, but not if the player wrote it', () => {
  // Both sexes get the same five-character part, so the dice give 5 + 2 = 7 characters whatever
  // figure is chosen. The typed name below has seven too, but the limit of five stops that one
  // alone.
  const game = start({ names: { shared: '听雨', male: '沧海孤舟客', female: '沧海孤舟客' } });
  const view = game.open('CREATE_ROLE_3_UI');
  view.nameInput.type('沧海孤舟客听风');
  game.tap(view.createBtn);
  expect([game.tips(), game.sent(CS_CREATE_ROLE)]).toEqual([['名字最多五个字'], []]);
  game.tap(view.diceBtn);
  game.tap(view.createBtn);
  expect(game.sent(CS_CREATE_ROLE)).toMatchObject([{ name: '沧海孤舟客听雨' }]);
});

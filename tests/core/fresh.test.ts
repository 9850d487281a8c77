/** What the screen says is true: whatever shows something is shown anew in the frame after a change. */
import { expect, test, vi } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { changed, keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { Util } from '#core/utils/Util';
import { ServerConst } from '#data/const/ServerConst';
import { Group, Label, TextInput } from '#engine';
import { startGame } from '#tests/bench/game';

const { CS_QUERY_ROLE_LIST, SC_ROLE_LIST } = ServerConst.MESSAGE_ID;

/** Seconds from its opening on, in which there is something to see. */
const TIME = 90;

class Sign extends BaseView {
  readonly shown = vi.fn();
  readonly endLbl = this.addChild(new Label('0'));
  readonly nameInput = this.addChild(new TextInput());
  /**
   * In seconds, while the server's time is in milliseconds. It is set before the constructor
   * registers `refresh`, which reads it.
   */
  private readonly end = Util.serverNow() / 1000 + TIME;

  constructor() {
    super();
    keepFresh(this, this.refresh);
  }

  private refresh(): void {
    this.shown();
    this.endLbl.text = Util.remainingMs(this.end) > 0 ? 'on' : 'over';
  }
}

function openSign() {
  // Half a minute before a full one, so that the turn of the minute comes 30 s after opening and
  // the end after 90 s.
  const game = startGame({ windows: { RANK_UI: Sign }, now: '2024-05-20T12:00:30' });
  const sign = game.open('RANK_UI');
  // Lets the refreshes caused by the opening itself pass, so that later counts start from rest.
  game.frames(3);
  sign.shown.mockClear();
  /** How often it is shown in the next frames. */
  const times = () => {
    // Cleared first, so the result covers the next three frames only and not what happened before
    // the call.
    sign.shown.mockClear();
    game.frames(3);
    return sign.shown.mock.calls.length;
  };
  return { game, sign, times };
}

test('several changes at once are shown in one go, in the next frame', () => {
  const { game, sign, times } = openSign();
  expect(times()).toBe(0);
  // Each of these counts as a change by itself, without a call of `changed`.
  const changes: Record<string, () => void> = {
    message: () => GameGlobal.socket.dispatchMessage(SC_ROLE_LIST, { roles: [] }),
    tap: () => game.tapAt(10, 10),
    letter: () => sign.nameInput.type(`${sign.nameInput.text}a`),
    'kept value': () => LocalDataUtil.setGlobalValue('lastUser', 'a'),
    news: () => GameGlobal.messager.dispatch('PLAYER_DATA_CHANGE'),
  };
  for (const [name, change] of Object.entries(changes)) {
    change();
    change();
    // Two changes give one refresh over three frames. The name is compared along with the count so
    // that a failure tells which change it was.
    expect([name, times()]).toEqual([name, 1]);
  }
  // After closing, even an explicit change must not refresh the view.
  sign.close();
  changed();
  expect(times()).toBe(0);
});

test('time changes things by itself, on the minute and when something ends', () => {
  const { game, sign, times } = openSign();
  // This stops just short of the full minute, and the next second crosses it. That brings exactly
  // one refresh, with the end still 60 s away.
  game.wait(29_000);
  expect(times()).toBe(0);
  game.wait(1000);
  expect([sign.shown.mock.calls.length, sign.endLbl.text]).toEqual([1, 'on']);
  game.wait(1000 * (TIME - 30));
  expect(sign.endLbl.text).toBe('over');
});

test('what is hidden is left alone, and right when it comes back', () => {
  const { game, sign, times } = openSign();
  sign.hide();
  changed();
  expect(times()).toBe(0);
  sign.show();
  // The change made while hidden was not shown, so coming back has to bring a refresh of its own.
  expect(times()).toBe(1);
  game.frames();
});

test('one that fails takes no other along, and nobody asks the server without end', () => {
  const { game, sign, times } = openSign();
  const [broken, asking] = [new Group(), new Group()].map(group => GameGlobal.stage.addChild(group, 0)) as [
    Group,
    Group,
  ];
  // Registered with a group that lies on the stage beside the sign, so both are due in the same
  // frame. The error is reported once and the sign is still refreshed.
  keepFresh(broken, () => {
    throw new Error('broken');
  });
  changed();
  expect([times(), game.errors()]).toEqual([1, [new Error('broken')]]);
  broken.removeFromParent();
  // A message from the server counts as a change, so a refresh that sends a request could set off
  // the next one by its answer. A single round is accepted, and the second one is reported as an
  // error.
  keepFresh(asking, () => GameGlobal.socket.send(CS_QUERY_ROLE_LIST, {}));
  changed();
  game.frames();
  expect(game.errors()).toEqual([]);
  changed();
  game.frames();
  expect(game.errors()).toHaveLength(1);
  expect(sign.stage).not.toBeNull();
});

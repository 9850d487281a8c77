/** Taps every button that looks ready, window by window, and notes those that are refused. */

import type { ViewId } from '#core/const/ViewConst';
import { heroes, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { sendTap } from '#core/utils/ui/sendTap';
import { ServerConst } from '#data/const/ServerConst';
import { Button, type DisplayNode, TabBar } from '#engine';
import { actButtons } from '#game/view/main/act/actButtons';
import { tables } from '../../../data/tables/main/jumps.ts';
import { FakeWebSocket } from '../bench/sockets.ts';
import { seenBelow } from './below.ts';
import type { startOnDay } from './newcomer.ts';

const { CS_HEART_BEAT, SC_SYS_ERROR } = ServerConst.MESSAGE_ID;

/** What the player has to say or to choose first. */
const MAY_SAY = /^请/;
/** Steps that have failed by chance are no refusals, nor are teams that others have filled meanwhile. News name no request. */
const BAD_LUCK: readonly number[] = [4127, 4128, 4156];
/** Of buttons that do something, and of those that take something away or back. */
const DOES = /(Gold|Jade)Button$/;
const TAKES = /RedButton$/;
/** Windows that a button opens one above the other, each of which asks something. */
const DEPTH = 3;
/** What stays while windows come and go. */
const SCREEN: readonly ViewId[] = ['BATTLE_UI', 'MAIN_UI', 'MAIN_BOTTOM_UI', 'CHAT_BUTTON_VIEW'];

const looksReady = (node: DisplayNode): node is Button =>
  node instanceof Button &&
  (DOES.test(node.skinName) || TAKES.test(node.skinName)) &&
  node.enabled &&
  node.state !== 'disabled' &&
  !node.lineage().some(({ filters }) => filters?.length);

/** Opens something, or can't by now. */
type Door = () => void;

const jumps: readonly Door[] = Object.values(tables.JUMP).map(({ param, type }) => () => {
  if (jumpCtrl().canJumpToSystem(type, false, param)) jumpCtrl().jumpToSystem(type, '', undefined, param);
});

/** Activities come and go: nothing else leads there. */
export const entranceOf =
  (id: string): Door =>
  () => {
    GameGlobal.viewer.getView('MAIN_BOTTOM_UI')?.showMainWindow('BATTLE_UI');
    const button = GameGlobal.viewer.getView('BATTLE_UI')?.activityButtonLayer.find(id);
    if (button?.isShown) sendTap(button);
  };

/** The first hero of the line-up is the player's own, and grows by other rules than those beside it. */
export const secondHero: Door = () => {
  GameGlobal.viewer.getView('MAIN_BOTTOM_UI')?.showMainWindow('HREO_WIN');
  const companion = heroes().getLineupHeroAt(2);
  if (companion) GameGlobal.viewer.open('HREO_WIN', companion.id);
};

/** Wherever the game leads. */
export const ways: readonly Door[] = [...jumps, secondHero, ...Object.keys(actButtons).map(entranceOf)];

/** Milliseconds after which somebody taps again when nothing seems to happen, and in which a button sends what it asks. */
const IMPATIENCE = 500;
const MOVEMENT = 250;

/** What the server tells by itself, such as what others have done. */
const UNASKED: readonly number[] = [SC_SYS_ERROR, 0];

/** A request and what it says, without its place in the line. */
const meaningOf = (frame: Uint8Array): string => frame.subarray(5).join();

const isHeartbeat = (frame: Uint8Array) => 256 * (frame[5] ?? 0) + (frame[6] ?? 0) === CS_HEART_BEAT;

export class ButtonWalk {
  readonly faults: string[] = [];
  /** Taps made again before the server had answered, on a slow line, and those of them that asked for the same twice. */
  readonly repeated: string[] = [];
  readonly doneTwice: string[] = [];
  private readonly inWorld: Awaited<ReturnType<typeof startOnDay>>;
  private tried = new Set<string>();
  /** What is tapped first in a window. */
  private wanted = DOES;
  /** Ways to where something can be taken away. */
  private readonly losses = new Set<Door>();
  private refusals = 0;
  private requests = 0;

  constructor(inWorld: Awaited<ReturnType<typeof startOnDay>>) {
    this.inWorld = inWorld;
    const { socket } = GameGlobal;
    socket.addListener(
      SC_SYS_ERROR,
      ({ code, request }) => {
        if (code && !UNASKED.includes(request) && !BAD_LUCK.includes(code)) this.refusals++;
      },
      this,
    );
    const { send } = socket;
    socket.send = ((id, record) => {
      if (id !== CS_HEART_BEAT) this.requests++;
      return send.call(socket, id, record);
    }) as typeof send;
  }

  /** Each button once, on all pages. What the taps have begun is under way in the next round. */
  async round(doors: readonly Door[]): Promise<void> {
    this.tried = new Set();
    this.losses.clear();
    await this.walk(doors, DOES);
    // Others need what is gone then, such as the guild.
    await this.walk([...this.losses], TAKES);
  }

  private async walk(doors: readonly Door[], wanted: RegExp): Promise<void> {
    this.wanted = wanted;
    for (const door of doors) {
      let page = 0;
      while (await this.go(door, page)) {
        const view = GameGlobal.viewer.getView(this.top);
        if (view && seenBelow(view).some(node => looksReady(node) && TAKES.test(node.skinName)))
          this.losses.add(door);
        if (!(await this.tapNext())) page++;
      }
    }
  }

  private get top(): ViewId {
    return GameGlobal.viewer.topViewId() as ViewId;
  }

  private async go(door: Door, page: number): Promise<boolean> {
    const { viewer } = GameGlobal;
    for (let top = this.top; top && !SCREEN.includes(top); top = this.top) {
      // Some end what has begun in them.
      sendTap(viewer.getView(top)?.find('closeBtn'));
      viewer.close(top, true);
    }
    const before = this.top;
    door();
    await this.inWorld.settle();
    const view = viewer.getView(this.top);
    const bar = view && seenBelow(view).find(node => node instanceof TabBar && node.items.length > 1);
    if (bar instanceof TabBar && page < bar.items.length) {
      bar.selectedIndex = page;
      bar.emit('change');
      await this.inWorld.settle();
    } else if (page > 0) return false;
    return this.top !== before && Boolean(view?.stage);
  }

  /** And what the windows ask that it opens. */
  private async tapNext(): Promise<boolean> {
    let path = '';
    for (let depth = 0; depth < DEPTH; depth++) {
      const id = this.top;
      const view = GameGlobal.viewer.getView(id);
      const nameOf = (button: Button) => `${id}.${button.name} ${button.label}`;
      const button =
        view &&
        seenBelow(view)
          .filter(looksReady)
          .find(one => (depth > 0 || this.wanted.test(one.skinName)) && !this.tried.has(nameOf(one)));
      if (!button) return depth > 0;
      const name = nameOf(button);
      this.tried.add(name);
      await this.tap(button, path + name);
      if (this.top === id) return true;
      path += `${name} > `;
    }
    return true;
  }

  private async tap(button: Button, name: string): Promise<void> {
    const { game, settle } = this.inWorld;
    const { viewer } = GameGlobal;
    UIUtil.bringIntoSight(button);
    game.frames(2);
    const place = button.toStage(button.width / 2, button.height / 2);
    // Such as below a window that has opened by itself.
    if (!game.stage.nodeAt(place.x, place.y)?.lineage().includes(button)) return;
    const [id, told, refused, asked] = [this.top, game.tips().length, this.refusals, this.requests];
    const { sent } = FakeWebSocket.last;
    const { length } = sent;
    game.tap(button);
    // Whatever comes later may be news.
    const answer = game.tips().slice(told).join(' ');
    const isSilent = this.requests === asked && this.top === id;
    game.wait(IMPATIENCE);
    if (GameGlobal.socket.isAsking && this.top === id) {
      const asked = new Set(sent.slice(length).map(meaningOf));
      const since = sent.length;
      this.repeated.push(name);
      game.tapAt(place.x, place.y);
      game.wait(MOVEMENT);
      if (sent.slice(since).some(frame => asked.has(meaningOf(frame)) && !isHeartbeat(frame)))
        this.doneTwice.push(name);
    }
    await settle();
    const said = game.tips().slice(told).join(' ');
    const asks = viewer.getView('ALERT_UI')?.contentLab.text ?? '';
    if (this.refusals > refused || (answer && !MAY_SAY.test(answer) && isSilent) || asks.includes('充值'))
      this.faults.push(`${name}: ${said}${asks}`);
  }
}

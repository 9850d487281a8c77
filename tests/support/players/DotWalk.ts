/** Follows red dots through the game as a player does, down to what can be done there, and does it. */

import type { ViewId } from '#core/const/ViewConst';
import { battles } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { isDot } from '#core/utils/ui/redDot';
import { ServerConst } from '#data/const/ServerConst';
import { Button, type DisplayNode, ItemRenderer, Label, List, Scroller, TabBar } from '#engine';
import { Tab } from '#game/scene/tabs';
import type { startInWorld } from '../bench/inWorld.ts';
import { seenBelow } from './below.ts';

type InWorld = Awaited<ReturnType<typeof startInWorld>>;

const { CS_HEART_BEAT, SC_SYS_ERROR } = ServerConst.MESSAGE_ID;

/** What stays while windows come and go; dots there are followed from the whole screen. */
const SCREEN: readonly string[] = ['', 'BATTLE_UI', 'MAIN_UI', 'MAIN_BOTTOM_UI', 'CHAT_BUTTON_VIEW'];
/** The heroes ask them by themselves, for the next fight of the campaign. */
const OWN_REQUESTS: readonly number[] = [CS_HEART_BEAT, 16000, 16003];
/** What only has to be taken. The rest may be kept for later, and then its entrance is quiet. */
const CLAIM = /claim|领取|签到/i;
/** The home base only repeats this sign of the battle screen, and isn't marked for it. */
const NEXT_FEATURE = /^featureBtn/;
/** Windows below windows. */
const DEPTH = 6;
/** So much of a window without dots is tried. */
const MOST_TAPS = 24;

/** What wears a dot. */
const dotted = (node: DisplayNode): DisplayNode[] =>
  seenBelow(node).flatMap(one => (isDot(one) ? (one.parent ?? []) : []));

const isTab = (node: DisplayNode) => node.lineage().some(one => one instanceof TabBar);
/** What it stands for is shown by the rest of the window. */
const chooses = (node: DisplayNode) => isTab(node) || node instanceof ItemRenderer;
const listOf = (node: DisplayNode) => node.lineage().find(one => one instanceof List) ?? node.parent;

export class DotWalk {
  /** By the way that has led there. */
  readonly faults: string[] = [];

  private readonly world: InWorld;
  private readonly tried = new Set<string>();
  private readonly triedAgain = new Set<string>();
  private requests = 0;
  private refusals = 0;

  constructor(world: InWorld) {
    this.world = world;
    const { socket } = GameGlobal;
    const { send } = socket;
    socket.send = ((id: number, record: never) => {
      if (!OWN_REQUESTS.includes(id)) this.requests++;
      return send.call(socket, id as never, record);
    }) as typeof send;
    socket.addListener(SC_SYS_ERROR, ({ code }) => code && this.refusals++, this);
  }

  async fromMainScreen(): Promise<void> {
    await this.closeTo('');
    await this.walk('', '', 0);
  }

  /** What is marked on the main screen. */
  async marked(): Promise<string[]> {
    await this.closeTo('');
    return dotted(GameGlobal.stage).map(nameOf);
  }

  private async walk(id: string, path: string, depth: number): Promise<void> {
    for (let view = this.viewOf(id); view; view = this.viewOf(id)) {
      const next = dotted(view)
        .filter(one => !this.tried.has(keyOf(id, one)))
        .sort((a, b) => Number(chooses(a)) - Number(chooses(b)))[0];
      if (!next) return;
      this.tried.add(keyOf(id, next));
      const fault = await this.follow(id, next, `${path} ${nameOf(next)}`, depth);
      if (fault) this.faults.push(`${path} ${nameOf(next)}: ${fault}`);
      if (SCREEN.includes(id)) await this.closeTo('');
    }
  }

  /** Answers what is wrong with the dot. */
  private async follow(
    id: string,
    node: DisplayNode,
    path: string,
    depth: number,
  ): Promise<string | undefined> {
    const { viewer } = GameGlobal;
    const { refusals, requests } = this;
    const tips = this.world.game.tips().length;
    if (!(await this.tap(node))) {
      // What an earlier one has brought may be told only now.
      await this.closeTo(id);
      if (!(await this.tap(node))) return 'out of reach';
    }
    await this.answer();
    const said = this.world.game.tips().slice(tips);
    const isRefused = this.refusals > refusals || (said.length > 0 && this.requests === requests);
    await this.finishBattle();
    const top = viewer.topViewId();
    if (top !== id && !SCREEN.includes(top)) return this.lookInto(top as ViewId, id, node, path, depth);
    if (isRefused) return `refused, ${said}`;
    if (this.requests > requests) return;
    if (!this.isStillMarked(id, node) || this.leadsOn(id, node)) return;
    // Some games ask only when they are over.
    for (let i = 0; i < 20 && this.requests === requests; i++) await this.settle();
    return this.requests > requests ? undefined : 'nothing happens';
  }

  private async lookInto(
    window: ViewId,
    id: string,
    node: DisplayNode,
    path: string,
    depth: number,
  ): Promise<string | undefined> {
    const view = this.viewOf(window);
    const key = keyOf(id, node);
    if (view && dotted(view).length > 0) {
      if (depth < DEPTH) await this.walk(window, `${path} > ${window}`, depth + 1);
      // One tap may have claimed all that waited.
      await this.world.settle();
      const now = this.viewOf(window);
      const left = now ? dotted(now) : [];
      const claims = left.map(nameOf).filter(name => CLAIM.test(name) && !NEXT_FEATURE.test(name));
      await this.closeTo(id);
      if (claims.length > 0 && node.stage && node.isShown && !this.isStillMarked(id, node))
        return `leads no more to ${window}, where ${claims} waits`;
      // With everything done, it has to go.
      if (left.length === 0 && !this.triedAgain.has(key)) {
        this.triedAgain.add(key);
        this.tried.delete(key);
      }
      return;
    }
    const { requests } = this;
    const canAct = window === 'GET_REWARDS' || (await this.canAct(window));
    await this.closeTo(id);
    if (canAct || this.requests > requests) return;
    if (this.isStillMarked(id, node) && !this.leadsOn(id, node)) return `nothing to do in ${window}`;
  }

  /** The next dot is on what it has chosen. */
  private leadsOn(id: string, node: DisplayNode): boolean {
    const view = this.viewOf(id);
    const others = view ? dotted(view).filter(one => one !== node) : [];
    return others.some(one =>
      chooses(node) ? listOf(one) !== listOf(node) : one instanceof Button || isTab(one),
    );
  }

  private isStillMarked(id: string, node: DisplayNode): boolean {
    const view = this.viewOf(id);
    return view !== undefined && dotted(view).some(one => keyOf(id, one) === keyOf(id, node));
  }

  /** Taps what stands in a window without dots, until the server grants something. */
  private async canAct(id: ViewId): Promise<boolean> {
    const tapped = new Set<DisplayNode>();
    while (tapped.size < MOST_TAPS) {
      const view = this.viewOf(id);
      const node = (view ? seenBelow(view) : [])
        .filter(one => one instanceof ItemRenderer || (one instanceof Button && one.enabled))
        .filter(({ name }) => !/close|back|help|rule/i.test(name))
        .sort((a, b) => Number(a instanceof Button) - Number(b instanceof Button))
        .find(one => !tapped.has(one));
      if (!node) return false;
      tapped.add(node);
      const { refusals, requests } = this;
      if (!(await this.tap(node))) continue;
      await this.answer();
      if (this.requests > requests && this.refusals === refusals) return true;
      if (GameGlobal.viewer.topViewId() !== id) await this.closeTo(id);
    }
    return false;
  }

  // ---- the player's hand

  async tap(node: DisplayNode): Promise<boolean> {
    for (const one of node.lineage()) if (one instanceof Scroller) bringIntoMiddle(one, node);
    this.world.game.frames(2);
    // Some places on maps hold their dot beside the button.
    const button = node.parent?.nodes.find(({ name }) => node.name === 'dotGrp' && name === 'entryBtn');
    const ways = [button ?? node, node.parent ?? node];
    for (let patience = 0; patience < 2; patience++) {
      for (const way of ways) {
        try {
          this.world.game.tap(way);
          return true;
        } catch {}
      }
      // A show may be under way.
      for (let i = 0; i < 8; i++) await this.settle();
    }
    return false;
  }

  /** Yes to whatever is asked. */
  async answer(): Promise<void> {
    await this.settle();
    for (let i = 0; i < 3 && GameGlobal.viewer.topViewId() === 'ALERT_UI'; i++) {
      const alert = GameGlobal.viewer.getView('ALERT_UI');
      if (alert) this.world.game.tap(alert.confirmBtn);
      await this.settle();
    }
  }

  private async finishBattle(): Promise<void> {
    for (let i = 0; i < 100 && !battles().isIdleBattle; i++) {
      await new Promise(setImmediate);
      this.world.game.frames(10);
    }
  }

  /** Also what opens by itself meanwhile. */
  async closeTo(id: string): Promise<void> {
    const { viewer } = GameGlobal;
    for (let i = 0; i < 30; i++) {
      // Those of a battle lie above the window that comes back after it.
      if (id !== 'GET_REWARDS') viewer.close('GET_REWARDS', true);
      const top = viewer.topViewId();
      if (top && top !== id && !SCREEN.includes(top)) {
        viewer.close(top, true);
        this.world.game.frames();
      } else if (SCREEN.includes(id) && !viewer.getView('BATTLE_UI')?.visible) {
        // Pages between the bars hide it, and leave nothing in their place.
        viewer.getView('MAIN_BOTTOM_UI')?.selectTab(Tab.BATTLE);
        this.world.game.frames();
      } else {
        await this.settle();
        if (viewer.topViewId() === top) return;
      }
    }
  }

  private async settle(): Promise<void> {
    for (let i = 0; i < 3; i++) {
      await new Promise(setImmediate);
      this.world.game.frames(2);
    }
  }

  private viewOf(id: string): DisplayNode | undefined {
    const view = SCREEN.includes(id) ? GameGlobal.stage : GameGlobal.viewer.getView(id as ViewId);
    return view?.stage ? view : undefined;
  }
}

const textOf = (node: DisplayNode): string =>
  seenBelow(node)
    .flatMap(one => (one instanceof Label && one.text ? one.text : []))
    .join(' ')
    .slice(0, 20);

const nameOf = (node: DisplayNode): string => `${node.name || node.constructor.name} ${textOf(node)}`.trim();

/** Rows of a list are alike; tabs are not. */
function keyOf(id: string, node: DisplayNode): string {
  const hasPlace = (one: DisplayNode) => isTab(node) || !(one instanceof ItemRenderer);
  const places = node.lineage().map(one => {
    const place = hasPlace(one) ? one.parent?.nodes.indexOf(one) : '';
    return `${one.name || one.constructor.name}${place}`;
  });
  return `${SCREEN.includes(id) ? '' : id} ${places.join(' ')}`;
}

/** There nothing lies above it. */
function bringIntoMiddle(scroller: Scroller, node: DisplayNode): void {
  const place = node.toStage(node.width / 2, node.height / 2);
  const middle = scroller.toStage(scroller.width / 2, scroller.height / 2);
  if (scroller.direction !== 'horizontal') scroller.scrollY += place.y - middle.y;
  if (scroller.direction !== 'vertical') scroller.scrollX += place.x - middle.x;
  scroller.stop();
}

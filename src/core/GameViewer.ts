/** The window manager: it opens, raises, shows, hides and closes windows by their ids, each on its layer. */
import { arena } from '#core/features';
import { filled } from '#core/utils/filled';
import { ArtConst } from '#data/const/ArtConst';
import type { SystemConst } from '#data/const/SystemConst';
import { assets, type DisplayNode, Group, reportError, type Stage } from '#engine';
import type { BaseView } from './base/BaseView.ts';
import { SingletonClass } from './base/SingletonClass.ts';
import { MessageConst } from './const/MessageConst.ts';
import {
  type LayerId,
  type RuleAction,
  ViewConst,
  type ViewEvent,
  type ViewId,
  type ViewRules,
} from './const/ViewConst.ts';
import { GameGlobal } from './GameGlobal.ts';
import type { ModelOf } from './GameSystem.ts';
import { LogUtil } from './utils/LogUtil.ts';
import { UIUtil } from './utils/UIUtil.ts';
import { lighten } from './viewer/darkness.ts';
import { awaitAnswer } from './viewer/reading.ts';
import { TouchGuard } from './viewer/TouchGuard.ts';
import { type MaskHandler, TouchMask } from './viewer/TouchMask.ts';

export type ViewClass = typeof BaseView;
/** What the file `windows.ts` of a feature exports as `windows`: the ids of its windows and their classes. */
export type WindowClasses = Readonly<Partial<Record<ViewId, ViewClass>>>;

/**
 * Window id to window. Each feature adds its own below its `windows`, so that `open` and `getView` know them:
 * `declare module '#core/GameViewer' { interface Views extends ViewsOf<typeof windows> {} }`
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface Views {}
export type ViewsOf<Windows extends WindowClasses> = {
  [Id in keyof Windows]-?: Windows[Id] extends new () => infer View ? View : never;
};

export type ViewOf<Id extends ViewId> = Id extends keyof Views ? Views[Id] : BaseView;
export type ArgumentsOf<View> = View extends BaseView ? Parameters<View['onOpen']> : never;
export type OpenArguments<Id extends ViewId> = ArgumentsOf<ViewOf<Id>>;
type SystemIds = typeof SystemConst.SYSTEM_ID;
/** The models of the running game, by their names in `SystemConst.SYSTEM_ID`. */
export type Models = { readonly [Name in keyof SystemIds]: ModelOf<SystemIds[Name]> };
/**
 * What the `.sample.ts` files beside the skins export as `args`: arguments that show a window at its best. What the player
 * owns comes from the models, as in `({ HERO }) => [HERO.gods[0]]`.
 */
export type WindowArguments = {
  readonly [Id in ViewId]?: OpenArguments<Id> | ((models: Models) => OpenArguments<Id>);
};

interface Registration {
  readonly viewClass: ViewClass;
  readonly layer: LayerId;
  readonly rules: ViewRules | undefined;
}

/** Two windows that open each other must not go on for ever. */
const MOST_WINDOWS = 500;

/** Of the stage's child that holds all windows. */
export const ROOT_NAME = 'windows';

const ACTIONS: Record<RuleAction, (viewer: GameViewer, view: BaseView, id: ViewId) => void> = {
  CLOSE_ALL: viewer => viewer.closeAll(),
  CLOSE_OTHER: (viewer, _, id) => viewer.closeAll(null, [id]),
  SHOW_ALL: viewer => viewer.showAll(),
  SHOW_OTHER: (viewer, _, id) => viewer.showAll(null, [id]),
  HIDE_ALL: viewer => viewer.hideAll(),
  HIDE_OTHER: (viewer, _, id) => viewer.hideAll(null, [id]),
  MOVE_TOP: (_, view) => view.parent?.addChild(view),
  MOVE_BOTTOM: (_, view) => view.parent?.addChild(view, 0),
};

export class GameViewer extends SingletonClass {
  /** The alert window lies with the game and not with the core, so the start-up hands its class over. */
  alertClass: ViewClass | null = null;

  /** Keeps touches from what the player has not seen yet. Windows that put another question in place tell it. */
  guard!: TouchGuard;

  private rootGroup!: Group;
  private readonly layers: Group[] = [];
  private registry = new Map<ViewId, Registration>();
  /** Built for their next opening. */
  private readonly prepared = new Map<ViewId, BaseView>();
  /** The open windows, in the order in which they came on the stage. */
  private instances: BaseView[] = [];
  /** An id for every opening, the latest last. */
  private readonly openStack: ViewId[] = [];
  private readonly historyList: ViewId[] = [];
  /** Told to close: whoever opens their id now, such as the next of several news, gets a new one. */
  private readonly leaving = new WeakSet<BaseView>();
  /** Calls of `closeAll` under way. */
  private clearing = 0;

  private readonly fullMask = new TouchMask({ top: 0, bottom: 0 });
  /** Over the two bars of the main screen; a battle's own buttons stay free. */
  private readonly edgeMask = new TouchMask({ top: 0, height: 100 }, { bottom: 0, height: 180 });

  init(): void {
    const known = this.stage.children.find(child => child.name === ROOT_NAME);
    this.rootGroup = known instanceof Group ? known : this.stage.addChild(coverGroup(ROOT_NAME));
    this.guard = new TouchGuard(this.rootGroup);
    this.stage.touches.filter = (node, touch) => this.guard.accepts(node, touch);
    this.registry = new Map();
    this.prepared.clear();
    this.instances = [];
    this.registerDefaults();
  }

  registerDefaults(): void {
    if (this.alertClass) this.register('ALERT_UI', this.alertClass);
  }

  get stage(): Stage {
    return GameGlobal.stage;
  }

  get root(): Group {
    return this.rootGroup;
  }

  /** What may come back after a battle: the list itself, which changes with every opening and closing. */
  history(): readonly ViewId[] {
    return this.historyList;
  }

  // ---- layers

  /** A scene begins with empty layers: every window leaves. */
  initLayers(): void {
    for (const [name, id] of Object.entries(ViewConst.LAYER)) {
      const layer = this.layers[id];
      if (layer) layer.removeChildren();
      else this.layers[id] = filled(coverGroup(`layer ${name}`), { touchable: false });
    }
    for (const layer of this.layers) {
      // Whoever draws on a layer by itself hears that the scene is over.
      layer.removeFromParent();
      this.rootGroup.addChild(layer);
    }
  }

  /** There are none before the first scene. */
  getLayer(id: LayerId): Group | undefined {
    return this.layers[id];
  }

  // ---- registrations

  /** Layer and rules are those of `ViewConst` unless others are given. */
  register(id: ViewId, viewClass: ViewClass, layer?: LayerId | null, rules?: ViewRules | null): void {
    this.prepared.delete(id);
    this.registry.set(id, {
      viewClass,
      layer: layer ?? ViewConst.VIEW_LAYER[id] ?? ViewConst.ROLE.DEFAULT,
      rules: rules ?? ViewConst.VIEW_RULES[id],
    });
  }

  /** The windows of a feature. */
  registerAll(windows: WindowClasses): void {
    for (const [id, viewClass] of Object.entries(windows)) this.register(id as ViewId, viewClass);
  }

  /** Windows of the id that are open stay. */
  unregister(id: ViewId): void {
    this.registry.delete(id);
  }

  getViewLayer(id: ViewId): LayerId | undefined {
    return this.registry.get(id)?.layer;
  }

  getViewRules(id: ViewId): ViewRules | undefined {
    return this.registry.get(id)?.rules;
  }

  // ---- single windows

  /**
   * Opens a window, or raises the one that is open, and hands it the arguments. Nothing comes back when none opened,
   * when it closed itself at once, or when it failed to show them.
   */
  open<Id extends ViewId>(id: Id, ...args: OpenArguments<Id>): ViewOf<Id> | null {
    if (GameGlobal.settings.restricted && ViewConst.NOT_IN_RESTRICTED.includes(id)) return null;
    const registration = this.registry.get(id);
    if (!registration?.viewClass.canOpen()) {
      log(registration ? `${id} may not open now` : `${id} is not registered`);
      return null;
    }
    const open = registration.viewClass.singleton()
      ? this.getViews(id).findLast(view => !this.leaving.has(view))
      : undefined;
    let view!: BaseView;
    const questions = GameGlobal.socket.sentBy(() => {
      view = open ? this.raise(open) : this.create(id, registration);
      if (view.stage && !opens(view, args)) view.close();
    });
    if (questions.length > 0) view.questions = questions.filter(({ isOrder }) => !isOrder);
    if (!view.stage) return null;
    view.about = args;
    view.show();
    this.guard.onChange(view);
    if (questions.some(({ isOrder }) => !isOrder)) awaitAnswer(view);
    this.stack(id);
    GameGlobal.messager.dispatch(MessageConst.JUMP_GUIDE, id);
    GameGlobal.messager.dispatch(MessageConst.GAME_UI_OPEN, id);
    return view as ViewOf<Id>;
  }

  /** Builds a window that is about to open, in a frame that has less to do than the one in which it does. */
  prepare<Id extends ViewId>(id: Id): ViewOf<Id> | null {
    const viewClass = this.registry.get(id)?.viewClass;
    if (!viewClass) return null;
    const view = this.prepared.get(id) ?? new viewClass();
    this.prepared.set(id, view);
    return view as ViewOf<Id>;
  }

  /** Closes the newest window of the id, or all of them. */
  close(id: ViewId, all = false): void {
    log(`close ${id}`);
    const views = this.getViews(id).reverse();
    if (views.length === 0) return;
    this.unstack(id);
    const closed = all ? views : views.slice(0, 1);
    for (const view of closed) this.leaving.add(view);
    GameGlobal.messager.dispatch(MessageConst.GAME_UI_CLOSE, id);
    for (const view of closed) {
      lighten(view);
      UIUtil.removeDisplay(view);
    }
  }

  toggle<Id extends ViewId>(id: Id, ...args: OpenArguments<Id>): void {
    log(`toggle ${id}`);
    const view = this.getView(id);
    if (view) view.close();
    else this.open(id, ...args);
  }

  hide(id: ViewId): void {
    this.getView(id)?.hide();
  }

  /** It opened by itself, and the player looks elsewhere: it goes on unseen, and what he has opened stays the top window. */
  sendBack(id: ViewId): void {
    this.hide(id);
    this.unstack(id);
  }

  /** Makes an open window visible again, as it is; opens one when there is none. */
  show<Id extends ViewId>(id: Id, ...args: OpenArguments<Id>): void {
    const view = this.getView(id);
    if (view) {
      view.show();
      GameGlobal.messager.dispatch(MessageConst.JUMP_GUIDE, id);
    } else this.open(id, ...args);
  }

  /** The newest open window of the id. */
  getView<Id extends ViewId>(id: Id): ViewOf<Id> | undefined {
    return this.getViews(id).at(-1);
  }

  /** The oldest first. */
  getViews<Id extends ViewId>(id: Id): ViewOf<Id>[] {
    return this.instances.filter(view => view.viewId === id) as ViewOf<Id>[];
  }

  isHidden(id: ViewId): boolean {
    return !this.getView(id)?.visible;
  }

  /** The open window that the node lies in. */
  windowOf(node: DisplayNode): BaseView | undefined {
    const line = new Set(node.lineage());
    return this.instances.find(view => line.has(view));
  }

  /** What the player opened last and has not closed. */
  topViewId(): ViewId | '' {
    return this.openStack.at(-1) ?? '';
  }

  /** A feature covers the main screen, so pop-ups wait. */
  hasFullScreenView(): boolean {
    return this.openStack.some(id => ViewConst.VIEW_LAYER[id] === ViewConst.ROLE.FEATURE);
  }

  /** What windows asked the server as they opened has other answers on a new day. Orders are not given again. */
  askAnew(): void {
    const { socket } = GameGlobal;
    const questions = this.instances.flatMap(view => view.questions);
    const asked = questions.map(({ again, id, record }) => again ?? (() => socket.send(id, record)));
    for (const ask of new Set(asked)) ask();
  }

  /** Another window that fills the screen lies above it. */
  isCovered(view: BaseView, except: readonly ViewId[] = []): boolean {
    const siblings = view.parent?.nodes ?? [];
    const above = new Set<unknown>(siblings.slice(siblings.indexOf(view) + 1));
    return this.instances.some(
      other =>
        above.has(other) && other.visible && !other.hasMask && !except.includes(other.viewId as ViewId),
    );
  }

  raise(view: BaseView): BaseView {
    log(`raise ${view.viewId}`);
    view.parent?.addChild(view);
    return view;
  }

  private create(id: ViewId, { viewClass, layer }: Registration): BaseView {
    log(`open ${id}`);
    const view = this.prepared.get(id) ?? new viewClass();
    this.prepared.delete(id);
    view.viewId = id;
    this.getLayer(this.liesInMiniGame(layer) ? ViewConst.ROLE.MINIGAME : layer)?.addChild(view);
    for (const name of ViewConst.VIEW_RESOURCES[id] ?? []) {
      if (assets.has(name + ArtConst.IMAGE)) view.resources.push(name + ArtConst.IMAGE);
    }
    if (view.resetOnOpen) view.resetPosition();
    view.setCloseHandler(() => this.close(id, true));
    return view;
  }

  /** Whatever covers the main screen would open unseen below a small game. The screen itself, and its pages, stay there. */
  private liesInMiniGame(layer: LayerId): boolean {
    const { FEATURE, MINIGAME } = ViewConst.ROLE;
    const hasGame = Boolean(GameGlobal.settings.restricted) || this.listViews(MINIGAME).length > 0;
    return layer === FEATURE && hasGame;
  }

  private stack(id: ViewId): void {
    if (ViewConst.NEVER_STACKED.includes(id)) return;
    this.openStack.push(id);
    if (!ViewConst.NO_HISTORY.includes(id)) this.historyList.push(id);
  }

  private unstack(id: ViewId): void {
    for (const list of [this.openStack, this.historyList]) {
      list.splice(0, list.length, ...list.filter(other => other !== id));
    }
  }

  // ---- all windows, or those of one layer

  /** By the layer that they are registered for, the lowest first, and then in the order in which they came. */
  listViews(layer: LayerId | null = null, excluded: readonly ViewId[] = []): BaseView[] {
    const layerOf = ({ viewId }: BaseView) => (viewId && this.getViewLayer(viewId)) ?? ViewConst.ROLE.DEFAULT;
    return this.instances
      .filter(({ viewId }) => viewId && !excluded.includes(viewId))
      .filter(view => layer === null || layerOf(view) === layer)
      .sort((a, b) => layerOf(a) - layerOf(b));
  }

  /** Also what windows open as they leave: the cards of a draw that they have broken off. */
  closeAll(layer: LayerId | null = null, excluded: readonly ViewId[] = []): void {
    const kept = [...excluded, ...ViewConst.NEVER_STACKED];
    const closed = new Set<BaseView>();
    const next = () => this.listViews(layer, kept).find(view => !closed.has(view));
    this.clearing++;
    try {
      for (let view = next(); view && closed.size < MOST_WINDOWS; view = next()) {
        closed.add(view);
        view.close();
      }
    } finally {
      this.clearing--;
    }
  }

  /** Windows are being closed to make room: whatever opens by itself now would go with them. */
  get isClearing(): boolean {
    return this.clearing > 0;
  }

  showAll(layer: LayerId | null = null, excluded: readonly ViewId[] = []): void {
    for (const view of this.listViews(layer, excluded)) view.show();
  }

  hideAll(layer: LayerId | null = null, excluded: readonly ViewId[] = []): void {
    for (const view of this.listViews(layer, excluded)) view.hide();
  }

  applyRules(view: BaseView, event: ViewEvent): void {
    const { viewId } = view;
    if (!viewId) return;
    const actions = this.getViewRules(viewId)?.[event] ?? [];
    for (const action of typeof actions === 'string' ? [actions] : actions)
      ACTIONS[action](this, view, viewId);
  }

  // ---- what windows tell; those without an id are not the manager's

  onViewAdded(view: BaseView): void {
    if (!view.viewId) return;
    log(`${view.viewId} has come`);
    this.instances.push(view);
    this.applyRules(view, 'OPEN');
  }

  /** However it came to leave: with the last window of its id, the id goes from the lists. */
  onViewRemoved(view: BaseView): void {
    if (!view.viewId) return;
    log(`${view.viewId} has left`);
    this.guard.onLeave(view);
    this.instances = this.instances.filter(other => other !== view);
    if (!this.getView(view.viewId)) this.unstack(view.viewId);
    this.applyRules(view, 'CLOSE');
  }

  /** It is about to be hidden, or to be seen again. */
  onViewTurns(view: BaseView): void {
    if (view.visible) this.guard.onLeave(view);
    else this.guard.onChange(view);
  }

  onViewShown(view: BaseView): void {
    log(`${view.viewId} shows`);
    view.onShow();
    this.applyRules(view, 'SHOW');
  }

  onViewHidden(view: BaseView): void {
    log(`${view.viewId} is hidden`);
    this.applyRules(view, 'HIDE');
  }

  // ---- touch masks

  /** Nothing on the screen can be touched. */
  get isMasked(): boolean {
    return this.fullMask.isShown;
  }

  /** Keeps touches from the whole screen, mostly while an animation plays. */
  setTouchMask2(show: boolean, handler: MaskHandler | null = null): void {
    this.fullMask.set(this.getLayer(ViewConst.ROLE.MASK), show, handler);
  }

  /**
   * Keeps touches from the bars above and below a battle. Whoever takes it away also says that no battle on the arena's maps
   * goes on.
   */
  setTouchMask(show: boolean, handler: MaskHandler | null = null): void {
    this.edgeMask.set(this.getLayer(ViewConst.ROLE.MASK), show, handler);
    if (!show) arena()?.setBattleFlags(false);
  }
}

/** A window that can't show what it was opened for would stay half empty, and lock the screen. */
function opens(view: BaseView, args: readonly unknown[]): boolean {
  try {
    view.onOpen(...args);
    return true;
  } catch (error) {
    reportError(error);
    return false;
  }
}

/** Fills its parent on every screen. */
function coverGroup(name: string): Group {
  return filled(new Group(), { name, left: 0, right: 0, top: 0, bottom: 0 });
}

function log(text: string): void {
  LogUtil.info('GameViewer', text);
}

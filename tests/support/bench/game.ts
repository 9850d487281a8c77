/**
 * The test bench: the whole game without a browser. Services, skins, tables and texts are the real ones, the test
 * plays the server, and time stands still until the test moves it.
 */
import { type RenderGroup, updateRenderGroupTransforms } from 'pixi.js';
import { onTestFinished, vi } from 'vitest';
import { BaseCtrl } from '#core/base/BaseCtrl';
import { BaseScene } from '#core/base/BaseScene';
import { BaseView } from '#core/base/BaseView';
import { SingletonClass } from '#core/base/SingletonClass';
import type { ViewId } from '#core/const/ViewConst';
import { forgetShown, showChanged } from '#core/fresh';
import { GameEngine, type LoginRoad } from '#core/GameEngine';
import { GameGlobal } from '#core/GameGlobal';
import type { ArgumentsOf, OpenArguments, ViewOf, ViewsOf, WindowClasses } from '#core/GameViewer';
import type { CustomProtoParser } from '#core/network/CustomProtoParser';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { LogLevel, LogUtil } from '#core/utils/LogUtil';
import { ResUtil } from '#core/utils/ResUtil';
import { Util } from '#core/utils/Util';
import { ServerConst } from '#data/const/ServerConst';
import type { Replies, Requests } from '#data/messages/Messages';
import { assets, Component, clock, type DisplayNode, onHandlerError, Stage } from '#engine';
import { ServerParser } from '../../../server/world/ServerParser.ts';
import { serveFiles } from './files.ts';
import { ART_FOLDER, resources, tables, texts } from './gameData.ts';
import { giveLuckBack, openPage, type PageOptions } from './page.ts';
import { schema, schemaFile } from './schema.ts';
import { FakeWebSocket } from './sockets.ts';

const { CS_HEART_BEAT, SC_SERVER_TIME } = ServerConst.MESSAGE_ID;
/** In the frame of a request, behind its length and number. */
const ID_PLACE = 5;

export interface GameOptions<Windows extends WindowClasses = WindowClasses> extends PageOptions {
  /** Windows to register: those of a feature, or some that the test has made. */
  windows?: Windows;
  /** Classes of the login road; where none is given the game begins with an empty screen. */
  road?: Partial<LoginRoad>;
  /** Milliseconds from frame to frame: a sixtieth of a second, unless the phone is slow. */
  frameTime?: number;
  /** Names of resources whose files cannot be loaded. */
  lostFiles?: readonly string[];
  /** What the server sends arrives in pieces of so many bytes. */
  pieces?: number;
  /** Milliseconds until the server answers a heartbeat, and so is done with what was sent before. */
  delay?: number;
  /** The server does not even answer heartbeats. */
  silent?: boolean;
  /** Off: nothing has asked for a connection yet. */
  connected?: boolean;
}

const { error: printError } = console;
let current: { end(): void } | null = null;

/** Starts a game of its own for the test, and ends it with the test. */
export function startGame<Windows extends WindowClasses = Nothing>(
  options: GameOptions<Windows> = {},
): Game<Windows> {
  current?.end();
  const game = new Game(options);
  current = game;
  onTestFinished(() => current?.end());
  return game;
}

type Nothing = Record<never, never>;
type Opened<Windows extends WindowClasses, Id extends ViewId> = Id extends keyof Windows
  ? ViewsOf<Windows>[Id]
  : ViewOf<Id>;

class Game<Windows extends WindowClasses = Nothing> {
  readonly stage = new Stage(750, 1334);
  /** What the device keeps. */
  readonly storage: Map<string, string>;

  private readonly options: GameOptions;
  private readonly tipLines: string[] = [];
  private unexpected: unknown[] = [];
  private hidden = false;
  /** What the frames so far have left of a millisecond. */
  private fraction = 0;

  constructor(options: GameOptions<Windows>) {
    this.options = options;
    this.storage = openPage(options);
    // Not a spy: the test runner keeps these for ever, and the whole game with them.
    console.error = error => this.unexpected.push(error);
    vi.stubGlobal('WebSocket', FakeWebSocket);
    FakeWebSocket.made = [];
    FakeWebSocket.heard = options.silent ? null : message => this.answerHeartbeat(message);
    serveFiles(ART_FOLDER);
    for (const item of resources) assets.add(item);
    for (const name of options.lostFiles ?? []) {
      const info = assets.pictureInfo(name);
      assets.add({ name, type: 'bytes', url: `lost/${name}`, ...(info && { info }) });
    }

    GameGlobal.stage = this.stage;
    this.stage.display.isRenderGroup = true;
    GameEngine.getInstance().start({ ...EMPTY_ROAD, ...options.road });
    // Files for later come as soon as the others.
    assets.loadPause = 0;
    const { config, language, socket, tips, viewer } = GameGlobal;
    // A test may replace rows.
    for (const [name, table] of Object.entries(tables)) config.merge({ [name]: { ...table } });
    language.merge(texts);
    (socket as unknown as { parser: CustomProtoParser }).parser.loadSchema(schemaFile);
    const { addTipLine } = tips;
    tips.addTipLine = line => {
      this.tipLines.push(line.map(({ text }) => text).join(''));
      addTipLine.call(tips, line);
    };
    if (options.windows) viewer.registerAll(options.windows);
    if (options.connected !== false) this.connect();
  }

  // ---- time

  frames(count = 1): void {
    for (let i = 0; i < count; i++) this.pass(this.nextFrameTime());
  }

  /** Milliseconds, with all their frames. */
  wait(duration: number): void {
    for (let left = duration; left > 0; ) {
      const time = Math.min(left, this.nextFrameTime());
      this.pass(time);
      left -= time;
    }
  }

  /** Lets the files that were asked for arrive. */
  async loaded(): Promise<void> {
    await new Promise(setImmediate);
    this.frames();
  }

  /** The player looks at another page, or comes back. */
  setHidden(hidden: boolean): void {
    this.hidden = hidden;
    this.stage.emit(hidden ? 'deactivate' : 'activate');
  }

  /** The clock of the bench knows whole milliseconds only. */
  private nextFrameTime(): number {
    const time = (this.options.frameTime ?? 1000 / 60) + this.fraction;
    this.fraction = time % 1;
    return Math.floor(time);
  }

  private pass(time: number): void {
    vi.advanceTimersByTime(time);
    if (this.hidden) return;
    this.stage.runFrame();
    letGo(this.stage.display.renderGroup);
  }

  // ---- the player

  /** Opens a window as game code does, with its first frame. The player has seen it by then. */
  open<Id extends ViewId>(id: Id, ...args: ArgumentsOf<Opened<Windows, Id>>): Opened<Windows, Id> {
    const view = GameGlobal.viewer.open(id, ...(args as OpenArguments<Id>));
    if (!view) throw new Error(`${id} did not open`);
    this.frames();
    GameGlobal.viewer.guard.settle();
    return view as Opened<Windows, Id>;
  }

  /** An empty component on the stage, in that skin. */
  wear<Name extends keyof Skins>(skin: Name): Component & Skin<Name> {
    const component = new Component();
    component.skinName = skin;
    return this.stage.addChild(component) as Component & Skin<Name>;
  }

  /** A finger on the middle of the node, wherever that is now. */
  tap(node: DisplayNode): void {
    this.hold(node, 0);
  }

  /** The finger comes down again at the same place, whatever lies there by then. */
  doubleTap(node: DisplayNode, gap = 100): void {
    const { x, y } = node.toStage(node.width / 2, node.height / 2);
    this.tap(node);
    this.wait(gap);
    this.touch(x, y);
  }

  tapAt(x: number, y: number): void {
    this.look();
    this.touch(x, y);
  }

  private touch(x: number, y: number): void {
    this.stage.touches.begin(0, x, y);
    this.stage.touches.end(0, x, y);
  }

  /** This player looks before each tap: the server has answered by then, and what has opened or gone was seen. */
  private look(): void {
    GameGlobal.viewer.guard.settle();
    if (!this.options.delay) GameGlobal.socket.beat();
  }

  hold(node: DisplayNode, duration: number): void {
    this.look();
    const { x, y } = node.toStage(node.width / 2, node.height / 2);
    const hit = this.stage.contains(x, y) ? this.stage.nodeAt(x, y) : null;
    // A disabled button leaves the touch to what holds it.
    if (!hit || !(hit.lineage().includes(node) || node.lineage().includes(hit))) {
      const reason = hit ? `${nameOf(hit)} lies above it` : 'it is not on the screen';
      throw new Error(`The finger does not reach ${nameOf(node)}: ${reason}`);
    }
    this.stage.touches.begin(0, x, y);
    this.wait(duration);
    this.stage.touches.end(0, x, y);
  }

  /** The texts of all tips so far. */
  tips(): readonly string[] {
    return this.tipLines;
  }

  // ---- the server

  connect(): void {
    GameGlobal.socket.connect('ws://game.test/');
    FakeWebSocket.last.open();
  }

  /** The records of all requests with that id. */
  sent<Id extends keyof Requests>(id: Id): Requests[Id][] {
    const server = new ServerParser(schema);
    return FakeWebSocket.made
      .flatMap(socket => socket.sent)
      .flatMap(frame => [...server.read(frame)])
      .filter(request => request.id === id)
      .map(request => request.record as Requests[Id]);
  }

  private answerHeartbeat(message: Uint8Array): void {
    const id = new DataView(message.buffer, message.byteOffset).getUint16(ID_PLACE);
    if (id !== CS_HEART_BEAT) return;
    const answer = () => this.reply(SC_SERVER_TIME, { time: Math.floor(Util.serverNow() / 1000) });
    if (this.options.delay) setTimeout(answer, this.options.delay);
    else answer();
  }

  /** Windows are right afterwards, as they are in the next frame. */
  reply<Id extends keyof Replies>(id: Id, record: Replies[Id]): void {
    FakeWebSocket.last.receive(new ServerParser(schema).write(id, record), this.options.pieces);
    showChanged();
  }

  // ---- the end

  /** The errors that game code did not catch. Whoever asks has expected them; others fail the test. */
  errors(): unknown[] {
    const errors = this.unexpected;
    this.unexpected = [];
    return errors;
  }

  /** Puts everything back that outlives a test. */
  end(): void {
    current = null;
    GameGlobal.socket.close();
    for (const service of Object.values(GameGlobal)) {
      if (service instanceof SingletonClass) Reflect.deleteProperty(service.constructor, 'instance');
    }
    Object.assign(GameGlobal, PAGE_VALUES);
    Object.assign(LocalDataUtil, { loaded: false, roles: {}, globals: {} });
    Object.assign(LogUtil, { level: LogLevel.DEBUG, recordBuffer: '' });
    ResUtil.counts.clear();
    ResUtil.setAutoRelease(true);
    onHandlerError(null);
    forgetShown();
    clock.reset();
    assets.reset();
    Object.assign(assets, ASSET_SETTINGS);
    FakeWebSocket.heard = null;
    vi.useRealTimers();
    vi.unstubAllGlobals();
    vi.unstubAllEnvs();
    vi.restoreAllMocks();
    giveLuckBack();
    console.error = printError;
    const [error] = this.errors();
    if (error) throw error;
  }
}

/** Keeps the server's clock until the login road does. */
class ClockCtrl extends BaseCtrl {
  serverTime = () => Date.now();
}

/** PixiJS remembers each node that changes until it is drawn. Here nothing is, and all of them would stay in memory. */
function letGo(group: RenderGroup): void {
  updateRenderGroupTransforms(group);
  group.childrenRenderablesToUpdate.list.length = 0;
  group.childrenRenderablesToUpdate.index = 0;
  for (const child of group.renderGroupChildren) letGo(child);
}

const EMPTY_ROAD: LoginRoad = {
  LoginScene: BaseScene,
  LoadingScene: BaseScene,
  LoginCtrl: BaseCtrl,
  GameCtrl: ClockCtrl,
  AlertUI: BaseView,
};

const { topInset, hasTopInset, bottomInset, hasBottomInset, errorReportCount, campaignResultOpen } =
  GameGlobal;
const PAGE_VALUES = {
  topInset,
  hasTopInset,
  bottomInset,
  hasBottomInset,
  errorReportCount,
  campaignResultOpen,
};

const { maxLoads, loadPause, crossOrigin } = assets;
const ASSET_SETTINGS = { maxLoads, loadPause, crossOrigin };

function nameOf(node: DisplayNode): string {
  return `${node.constructor.name} "${node.name}"`;
}

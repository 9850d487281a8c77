/** Short messages above everything: tips, gains, news of the server, and red packets that the player can catch. */
import { codeText, getText } from '#core/getText';
import { ArtConst } from '#data/const/ArtConst';
import { AudioConst } from '#data/const/AudioConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemRow } from '#data/tables/Tables';
import { type Group, Image, type NodeEvent, stopTweens, tween } from '#engine';
import { SingletonClass } from './base/SingletonClass.ts';
import type { TextKey } from './const/LanguageConst.ts';
import { MessageConst } from './const/MessageConst.ts';
import { ViewConst } from './const/ViewConst.ts';
import { GameGlobal } from './GameGlobal.ts';
import type { OpenArguments } from './GameViewer.ts';
import { addedUp } from './tips/addedUp.ts';
import { Marquee } from './tips/Marquee.ts';
import { MEANING, type Meaning, TIP_RED } from './tips/meanings.ts';
import { type Line, RisingLines } from './tips/RisingLines.ts';
import { ConfigUtil } from './utils/ConfigUtil.ts';
import { UIUtil } from './utils/UIUtil.ts';

const NAMED_GAIN_COLOR = 0xffffff;

/** The parameter with the number of news that may wait. */
const MARQUEE_LIMIT = 149;

/** They tell of gains themselves; no second window opens above them. */
const REWARD_WINDOWS = ['GET_REWARDS', 'RECRUIT_GET_HERO_UI'] as const;
type Text = string | Line | null | undefined;
type Rewards = NonNullable<OpenArguments<'GET_REWARDS'>[0]>;
const rewardWindow = () => REWARD_WINDOWS.map(id => GameGlobal.viewer.getView(id)).find(Boolean);

const PACKET_IMAGE = `${ArtConst.ICON}red_packet${ArtConst.IMAGE}`;
/** Points that stay free at both sides of the screen. */
const PACKET_MARGIN = 50;
const FALL_TIME = 8000;
/** Degrees and the ms that each turn takes. */
const PACKET_SHAKE = [
  [-15, 50],
  [15, 100],
  [-10, 100],
  [10, 100],
  [-5, 100],
  [5, 100],
  [0, 50],
] as const;

/** The tip layer leaves with every scene, and everything on it with it; the next message attaches again. */
export class GameTips extends SingletonClass {
  private layer: Group | null = null;
  private readonly news = new Marquee();
  private readonly gains = new RisingLines({
    above: 300,
    way: 150,
    limit: height => Math.floor((Math.floor(height / 2) + 4) / 40),
  });
  private readonly tips = new RisingLines({ above: 0, way: 100, limit: () => 5 });
  /** Before the feet of whoever has grown: higher up stands his name. */
  private readonly strength = new RisingLines({ above: 40, way: 100, limit: () => 1 });
  /** Wheels that turn, gates that open: what they bring is told afterwards. */
  private readonly shows = new Set<object>();
  private heldRewards: Rewards = [];
  private heldKind: number | undefined;
  /** What has come before the main screen stood: a fight was settled as the player came back. */
  private early: (() => void)[] = [];
  /** They wait for the server to say what they hold, the first caught first. */
  private caughtBonuses: Image[] = [];

  init(): void {
    this.onRemoved();
    this.caughtBonuses = [];
    this.early = [];
  }

  /** The main scene calls it, so that gains show from its first moment on. Before the first scene there is no layer. */
  attach(): void {
    const layer = GameGlobal.viewer.getLayer(ViewConst.ROLE.TIP);
    if (this.layer || !layer) return;
    this.layer = layer;
    layer.on('removed', this.onRemoved, this);
    layer.on('frame', this.onFrame, this);
    const { messager } = GameGlobal;
    messager.addListener(MessageConst.GAME_UI_OPEN, this.raise, this);
    messager.addListener(MessageConst.SHOW_GET_TIPS, this.tipGain, this);
    messager.addListener(MessageConst.SHOW_GET_REWARDS, this.showRewards, this);
    messager.addListener(MessageConst.MC_RECIEVE_HONGBAO_SHOW, this.dropBonus, this);
    messager.addListener(MessageConst.GET_PACKET_GOLD, this.onBonusResult, this);
    messager.addListener(MessageConst.SHOW_PROP_GET_TIPS, this.tipNamedGain, this);
    if (!this.isLoading) for (const tell of this.early.splice(0)) tell();
  }

  /** Nothing on the layer outlives that screen. */
  private get isLoading(): boolean {
    return GameGlobal.viewer.getView('LOADING_UI') !== undefined;
  }

  private onRemoved(): void {
    for (const part of [this.news, this.gains, this.tips, this.strength]) part.clear();
    this.shows.clear();
    this.heldRewards = [];
    this.layer?.off('removed', this.onRemoved, this);
    this.layer?.off('frame', this.onFrame, this);
    this.layer = null;
    GameGlobal.messager.removeListenersOf(this);
  }

  /** Some windows open on the layer of the lines. */
  private raise(): void {
    for (const lines of [this.gains, this.tips, this.strength]) lines.raise();
  }

  private onFrame(): void {
    this.gains.isHeld = this.strength.isHeld = this.shows.size > 0;
    for (const lines of [this.gains, this.tips, this.strength]) lines.update();
  }

  // ---- news

  /** All look alike, whoever tells them. */
  marquee(text: Text, _module?: number, _force = false): void {
    if (!text?.length) return;
    this.attach();
    const limit = ConfigUtil.getField('SYSTEM_PARAM_FIG', MARQUEE_LIMIT, 'value', null)?.[0];
    if (this.layer) this.news.add(lineOf(text), Number(limit ?? Number.POSITIVE_INFINITY), this.layer);
  }

  // ---- gains

  /** Of an item, or of a hero by its id. */
  tipGain(id: number, count: number, hero = false): void {
    const row = ConfigUtil.getRow(hero ? 'HERO' : 'ITEM', id);
    if (row) this.addGainLine(gainLine('获得 ', row, count, MEANING.GAINED.color), id);
  }

  /** Whoever shows gains says so as they arrive; no line repeats them. */
  leaveGains(items: readonly number[]): void {
    this.gains.takeBack(items);
  }

  /** Among the tips, after a word of its own: 额外获得：灵石 ×10. */
  tipNamedGain(prefix: string, id: number, count: number): void {
    const row = ConfigUtil.getRow('ITEM', id);
    if (row) this.say(gainLine(`${prefix}：`, row, count, NAMED_GAIN_COLOR));
  }

  /** Of `kind`, one of `CommonConst.REWARD_SOURCE`. What comes while others are read has no window. */
  showRewards(rewards?: Rewards, kind?: number): void {
    if (!Array.isArray(rewards) || rewards.length === 0) return;
    if (this.isLoading) this.early.push(() => this.showRewards(rewards, kind));
    else if (this.shows.size === 0) this.openRewardWindow(rewards, kind);
    else {
      this.heldRewards = addedUp([...this.heldRewards, ...rewards]);
      this.heldKind = kind;
    }
  }

  openRewardWindow(rewards: Rewards, kind?: number): void {
    if (rewards.length > 0 && !rewardWindow()) GameGlobal.viewer.open('GET_REWARDS', rewards, kind);
  }

  /**
   * While a show runs, gains wait for its end, those that rise and those that have a window, which tells all in one list: until
   * the returned function is called.
   */
  holdGains(): () => void {
    const show = {};
    this.shows.add(show);
    return () => {
      if (!this.shows.delete(show) || this.shows.size > 0) return;
      const rewards = this.heldRewards;
      this.heldRewards = [];
      this.openRewardWindow(rewards, this.heldKind);
    };
  }

  addGainLine(line: Line, item = 0): void {
    this.rise(this.gains, line, item);
  }

  /** How strong the player has become. */
  addStrengthLine(line: Line): void {
    this.rise(this.strength, line);
  }

  private rise(lines: RisingLines, line: Line, item?: number): void {
    if (this.isLoading) {
      this.early.push(() => this.rise(lines, line, item));
      return;
    }
    this.attach();
    if (this.layer) lines.add(line, this.layer, item);
  }

  // ---- tips

  /** What the player wants can't be, not yet, or has failed. */
  refuse(text: Text): void {
    this.tell(text, MEANING.REFUSED);
  }

  /** Likewise, in red: nothing is there, it is over, or something else stands against it. */
  warn(text: Text): void {
    this.tell(text, MEANING.WARNED);
  }

  /** What is wrong with what he has typed or ticked: known once he says that he is done, so no button can look like it. */
  refuseEntry(text: Text): void {
    this.refuse(text);
  }

  /** What he has done, or what has happened without him. */
  say(text: Text, color: number = MEANING.TOLD.color): void {
    this.tell(text, { color });
  }

  /** Rich text keeps its own colours; an empty one shows nothing. */
  private tell(text: Text, { color, sound }: Meaning): void {
    if (!text?.length) return;
    this.addTipLine(lineOf(text, color));
    if (sound) GameGlobal.sound.playByName(sound);
  }

  addTipLine(line: Line): void {
    this.attach();
    if (this.layer) this.tips.add(line, this.layer);
  }

  // ---- the same by colour, as agreed with others: whoever works in here says what he means

  tip(text: Text, color?: number): void {
    this.say(text, color || undefined);
  }

  /** An empty text is an empty line. */
  tipAlt(text: string | Line, color?: number): void {
    this.addTipLine(lineOf(text, color || TIP_RED));
  }

  tipLang(key: TextKey): void {
    this.tip(getText(key));
  }

  tipLangAlt(key: TextKey): void {
    this.tipAlt(getText(key));
  }

  /** What an error code of the server means. */
  tipCode(code: number): void {
    this.tip(codeText(code));
  }

  tipCodeAlt(code: number): void {
    this.tipAlt(codeText(code));
  }

  /** What it takes to open the feature. */
  tipFeatureLocked(feature: number, color?: number): void {
    this.tip(ConfigUtil.featureLockText[feature], color);
  }

  // ---- red packets

  dropBonus(): void {
    if (GameGlobal.settings.restricted || !this.layer) return;
    const image = new Image(PACKET_IMAGE);
    image.pivotX = image.width / 2;
    image.pivotY = image.height / 2;
    image.x = PACKET_MARGIN + Math.random() * (UIUtil.stageWidth - 2 * PACKET_MARGIN);
    image.y = -image.pivotY;
    image.on('tap', this.onBonusTap, this);
    const { viewer } = GameGlobal;
    const below = viewer.topViewId();
    // It falls behind what opens meanwhile.
    image.on('frame', () => {
      image.visible = viewer.topViewId() === below;
    });
    this.layer.addChild(image);
    tween(image)
      .to({ y: UIUtil.stageHeight + image.pivotY }, FALL_TIME)
      .call(() => image.removeFromParent());
  }

  /** One packet is claimed once. */
  private onBonusTap({ currentTarget }: NodeEvent): void {
    const image = currentTarget as Image;
    image.off('tap', this.onBonusTap, this);
    GameGlobal.sound.playEffect(AudioConst.EFFECT_ID.HONGBAO);
    stopTweens(image);
    this.caughtBonuses.push(image);
    GameGlobal.socket.send(ServerConst.MESSAGE_ID.CS_RANDOM_RED_PACKET_GET, {});
  }

  /** Answers come in the order of the claims. A packet that held something shakes before it goes. */
  onBonusResult(_: unknown, amount: number): void {
    const image = this.caughtBonuses.shift();
    if (!image) return;
    if (amount > 0) {
      const motion = tween(image);
      for (const [rotation, time] of PACKET_SHAKE) motion.to({ rotation }, time);
      motion.to({ alpha: 0 }, 300).call(() => image.removeFromParent());
    } else image.removeFromParent();
  }
}

function lineOf(text: string | Line, textColor?: number): Line {
  return typeof text === 'string' ? [{ text, style: { textColor } }] : text;
}

function gainLine(
  prefix: string,
  { name, quality }: Pick<ItemRow, 'name' | 'quality'>,
  count: number,
  textColor: number,
): Line {
  return [
    { text: prefix, style: { textColor } },
    { text: `${name} `, style: UIUtil.qualityStyleOnDark(quality) },
    { text: `×${count}`, style: { textColor } },
  ];
}

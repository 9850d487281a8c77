/**
 * A fighter as the battle screen shows it: the figure, its name and its bars. What the steps of a battle tell of it is
 * shown in `fighter/`, by topic. A view that leaves the screen is used again for another fighter.
 */

import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl, battles, heroes, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { HIDDEN_FIGURES, STAND_IN } from '#data/const/hiddenFigures';
import type { RowOf } from '#data/tables/Tables';
import { type Armature, Component, clock, type FrameClip, type Group, stopTweens, tween } from '#engine';
import { frameKey } from '#rules/battle/BattleFrame';
import type { CombatantRecord } from '#rules/battle/BattleRecord';
import { joinTopics } from '#rules/battle/joinTopics';
import { HeroGHcompItem } from '../hero/HeroGHcompItem.ts';
import { figureOf } from '../per/figureOf.ts';
import type { HeadBuffItem } from './buffs/HeadBuffItem.ts';
import { FighterFigure } from './fighter/FighterFigure.ts';
import { type Methods, topics } from './fighter/methods.ts';
import { prepareImage } from './fighter/momentaryImage.ts';
import { prepareClip } from './fighter/playClip.ts';
import { LifeProgress } from './LifeProgress.ts';
import { LivethingFilterCtrl } from './LivethingFilterCtrl.ts';

type Place = readonly [x: number, y: number];

const { ATTR } = HeroConst;
const { BUFF, BOSS_FIGURE_SCALE, EFFECT_ANIM_RATE, FIGURE_SCALE } = BattleConst;
const { IDLE } = ArtConst.ACTION;

/** Places 1 to 3 stand in front, 4 to 6 behind them; the two sides mirror each other. */
const OWN_SLOTS: readonly Place[] = [
  [260, 130],
  [260, 370],
  [260, 610],
  [100, 80],
  [100, 320],
  [100, 560],
];
const ENEMY_SLOTS: readonly Place[] = OWN_SLOTS.map(([x, y]) => [760 - x, y]);
/** A boss stands in the middle, whatever its place. */
const BOSS_SLOTS: readonly Place[] = ENEMY_SLOTS.map(() => [580, 370]);

/** Where the table does not know the energy skill. */
const ENERGY = 100;

/** A wheel that lies on the ground, around the feet. */
const AURA = { scaleX: 0.9, scaleY: 0.36 };
const GLOW = [1, 0, 0, 0, 40, 0, 1, 0, 0, 60, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0];

export interface BattleHeroUI extends Skin<'BattleHeroSkin'>, Methods {}
export class BattleHeroUI extends Component {
  record!: CombatantRecord;
  /** 1 to 6: where it stands. */
  slot = 0;
  pos = 0;
  /** Under which the steps of the battle tell of it. */
  frameKey = frameKey(false, 0);
  /** 1 on a side of heroes. */
  sideKind = 0;
  isEnemy = false;
  isMonster = false;
  configId = 0;
  configRow: RowOf<'HERO'> | RowOf<'MONSTER_FIG'> | undefined;
  isBossFigure = false;
  /** It is the one opponent of a boss battle. */
  bossFight = false;
  deadFlag = false;
  homeX = 0;
  homeY = 0;
  facing: 1 | -1 = 1;
  attackerSlots = OWN_SLOTS;
  defenderSlots = ENEMY_SLOTS;

  readonly battleModel = battles();
  /** Everything that it shows takes so much less time. */
  playerSpeed = 1;
  readonly figure = new FighterFigure();
  readonly aura = new HeroGHcompItem();
  readonly lifeBar: LifeProgress;
  readonly tints: LivethingFilterCtrl;
  /** Both by the id of the buff. */
  readonly buffItems = new Map<number, HeadBuffItem>();
  readonly buffStacks = new Map<number, number>();
  /** What surrounds the figure, by the code of its cause. */
  readonly effects = new Map<number, FrameClip>();

  /** The god beside it; 0 for none. */
  godId = 0;
  deityArmature: Armature | null = null;
  /** A skill of the god is being shown; what the battle tells meanwhile is not. */
  deityBusy = false;

  lastFlashTime = 0;
  hitEffectTimer = 0;
  idleRestoreTimer = 0;
  /** Runs while the fighter holds the battle. */
  pauseTimer = 0;
  skillBanner: Group | null = null;
  /** Where what it throws begins. */
  readonly projectileHome: Place;
  private readonly timers = new Set<number>();
  private shownHp = Number.NaN;

  constructor() {
    super();
    this.skinName = 'BattleHeroSkin';
    this.lifeBar = new LifeProgress(this.barGroup);
    this.tints = new LivethingFilterCtrl([this.nameText, this.lifeBar]);
    this.projectileHome = [this.projectileGroup.x, this.projectileGroup.y];
    this.figure.onMoment = moment => this.onSkeletonFrameEvent(moment);
    Object.assign(this.aura, AURA);
    prepareImage(this);
    this.on('removed', this.onRemoved, this);
    listen(this, { [MessageConst.BATTLE_NEXT_ROUND]: () => this.bossFight && this.glowName() });
  }

  // ---- coming and going

  /**
   * Becomes another fighter. `bossConfigId` is the boss of the battle; `ownerRoleId` the player whose side it is, 0 for
   * monsters.
   */
  setup(
    record: CombatantRecord,
    slot: number,
    sideKind: number,
    isEnemy: boolean,
    bossConfigId = 0,
    ownerRoleId = 0,
  ): void {
    this.reset();
    this.record = record;
    this.slot = slot;
    this.sideKind = sideKind;
    this.isEnemy = isEnemy;
    this.pos = record.pos;
    this.frameKey = frameKey(isEnemy, record.pos);
    this.configId = record.id;
    this.facing = isEnemy ? -1 : 1;
    this.playerSpeed = this.battleModel.playerSpeed;
    this.lifeBar.isEnemy = isEnemy;
    this.maxHp = record.attrs[ATTR.HP] ?? 0;
    this.hp = record.attrs[ATTR.CUR_HP] ?? 0;
    this.deadFlag = this.hp <= 0;
    this.visible = !this.deadFlag;
    const hero = ConfigUtil.getRow('HERO', record.id);
    this.isMonster = !hero;
    this.configRow = hero ?? ConfigUtil.getRow('MONSTER_FIG', record.id);
    this.isBossFigure = bossConfigId === record.id;
    this.bossFight = this.isBossFigure && this.battleModel.isBossFightType();
    this.defenderSlots = this.bossFight ? BOSS_SLOTS : ENEMY_SLOTS;
    [this.homeX, this.homeY] = this.slotPlace(isEnemy, slot);
    this.resetHome();
    if (!this.configRow) {
      this.visible = false;
      return;
    }

    const isOwn = ownerRoleId !== 0 && ownerRoleId === player().roleId;
    const isCharacter = isOwn && this.configId === heroes().getMainHeroConfigId();
    this.nameText.text = isCharacter ? player().roleName : this.configRow.name;
    this.maxEnergy = ConfigUtil.getField('SKILL_FIG', this.configRow.skillId2, 'energy', ENERGY);
    const startEnergy = this.configRow.startEnergy ?? 0;
    this.energy = sideKind === 1 ? (record.attrs[ATTR.ENERGY_INIT] ?? 0) : startEnergy;
    this.shadow.bossGround.visible = this.bossMark.visible = this.isBossFigure;
    this.setBossScale(this.bossFight);
    if (this.bossFight) {
      this.glowName();
    } else if (isOwn) this.setAura(heroes().bkModelId || -1);
    this.godId = record.god?.id ?? 0;
    this.figureGroup.addChild(this.aura);
    this.showFigure(figureOf({ modelId: this.configRow.model }, isCharacter ? player().figureKind : 1));
    prepareClip(this.figureGroup);
    prepareImage(this.projectileGroup);
  }

  private stop(): void {
    this.releaseBattle();
    for (const timer of this.timers) clock.cancel(timer);
    this.timers.clear();
    stopTweens(this);
    stopTweens(this.figure);
    Util.stopEffect(this.nameText);
  }

  /** Nothing of the last fighter stays. */
  reset(): void {
    this.stop();
    this.tints.reset();
    this.clearBuffs();
    this.figure.release();
    this.figureGroup.removeChildren();
    this.projectileGroup.removeChildren();
    this.deityArmature = Util.removeSkeleton(this.deityArmature);
    this.deityBusy = false;
    this.deityName.text = '';
    this.setAura(-1);
    this.showDeity(false);
    this.alpha = 1;
    this.ghostMark.visible = this.shieldBar.visible = false;
    this.infoGroup.visible = true;
    this.infoGroup.alpha = 1;
    this.shieldTotalStrip.width = 0;
  }

  onRemoved(): void {
    this.stop();
    battleCtrl().releaseHeroView(this);
  }

  showFigure(figure: number): void {
    const { hideActivities, restricted } = GameGlobal.settings;
    const isHidden = (hideActivities || restricted) && HIDDEN_FIGURES.includes(figure);
    this.figure.y = 0;
    this.figure.alpha = 1;
    this.figure.scaleX = this.facing;
    this.figureGroup.addChild(this.figure);
    this.figure.appear(isHidden ? STAND_IN : figure, this.playerSpeed * EFFECT_ANIM_RATE, () =>
      this.playIdle(),
    );
  }

  // ---- time

  /** Milliseconds at the speed of the battle; what waits ends with the fighter. */
  after(delay: number, callback: () => void): number {
    return this.afterReal(delay / this.playerSpeed, callback);
  }

  afterReal(delay: number, callback: () => void): number {
    const timer = clock.after(delay, () => {
      this.timers.delete(timer);
      callback();
    });
    this.timers.add(timer);
    return timer;
  }

  cancel(timer: number): void {
    clock.cancel(timer);
    this.timers.delete(timer);
  }

  setSpeed(speed: number): void {
    this.playerSpeed = speed;
    this.figure.setPace(speed);
    if (this.deityArmature) this.deityArmature.timeScale = speed * EFFECT_ANIM_RATE;
  }

  // ---- place

  /** Where the fighter of that place stands. */
  slotPlace(isEnemy: boolean, slot: number): Place {
    const slots = isEnemy ? this.defenderSlots : this.attackerSlots;
    return slots[Math.min(slot, slots.length) - 1] ?? [0, 0];
  }

  /** Also in the middle of its coming. */
  resetHome(): void {
    this.x = this.homeX;
    this.y = this.homeY;
    this.alpha = 1;
  }

  get atHome(): boolean {
    return this.x === this.homeX && this.y === this.homeY;
  }

  get lineupPosition(): number {
    return this.slot;
  }

  private setBossScale(on: boolean): void {
    this.scaleX = this.scaleY = on ? BOSS_FIGURE_SCALE : FIGURE_SCALE;
  }

  /** All that hangs above its head. */
  get infoGroup(): Group {
    return this.nameText.parent as Group;
  }

  // ---- looks

  /** -1 takes it away. */
  setAura(appearance: number): void {
    this.aura.setImage(ConfigUtil.getField('DECORATE_FIG', appearance, 'image', ''));
    if (appearance === -1) this.aura.stop();
    else this.aura.start();
  }

  /** The name may bear the player's server. */
  setPlayerName(name: string): void {
    this.nameText.text = ToolUtil.namePart(name);
  }

  get isFrozenPose(): boolean {
    return this.effects.has(BUFF.FROZEN);
  }

  playIdle(): void {
    if (this.deadFlag) return;
    if (this.isFrozenPose) this.figure.hold(IDLE);
    else this.figure.playIdle();
  }

  /** A boss's, as each round begins. */
  glowName(): void {
    const time = 300 / this.playerSpeed;
    Util.stopEffect(this.nameText);
    tween(this.nameText)
      .set({ filters: [GLOW] })
      .to({ scaleX: 1.3, scaleY: 1.3 }, time)
      .set({ filters: null })
      .to({ scaleX: 0.9, scaleY: 0.9 }, time);
  }

  // ---- bars

  // Both are set in points of the battle, and show what those stand for.

  set maxHp(value: number) {
    this.lifeBar.maxLife = this.battleModel.toldLife(value);
  }

  get hp(): number {
    return this.lifeBar.life;
  }
  set hp(points: number) {
    const value = this.battleModel.toldLife(points);
    if (value === this.shownHp) return;
    this.shownHp = value;
    this.lifeBar.life = value;
    const isRun = this.battleModel.battleType === BattleConst.BATTLE_TYPE.ROUGE;
    const format = isRun ? Util.formatDecimalUnits : Util.formatUnits;
    this.hpText.text = format(Math.floor(Math.max(0, value)));
    this.hpText.visible = this.shieldTotalStrip.visible = value > 0;
    if (value <= 0) this.removeEffect(BUFF.HUDUN);
  }

  set maxEnergy(value: number) {
    this.lifeBar.maxEnergy = value;
  }
  set energy(value: number) {
    this.lifeBar.energy = value;
  }
}
joinTopics(BattleHeroUI, topics);

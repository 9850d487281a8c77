/** A fight of the boss game: heroes and boss fight by themselves, against time. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { miniGameCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { AudioConst, type MusicId } from '#data/const/AudioConst';
import { MiniGameConst } from '#data/const/MiniGameConst';
import { SECOND } from '#data/const/time';
import { clock, ease, Group, tween } from '#engine';
import { moveBetweenBars } from '../../main/barInsets.ts';
import { BlowLabel } from './BlowLabel.ts';
import { adviceFor, type BossHero, type BossLevel, GAME, MOST_HEROES } from './bossLevels.ts';
import { heroSlots } from './heroSlots.ts';
import { type HeroStatus, MiniGameBossBattleHeroInfoItem } from './MiniGameBossBattleHeroInfoItem.ts';
import { FULL_ENERGY, MiniGameBossBattleHeroItem } from './MiniGameBossBattleHeroItem.ts';

/**
 * Stages one boss fight from opening to result. onOpen builds the fighters and lets one step of no
 * time pass; after that each frame measures the elapsed time and hands it to the clock, the boss
 * and the heroes in turn. Each of the three can call end, which accepts the first result and moves
 * the phase to RESULT. A victory celebrates, claims the reward and closes by timer; a defeat opens
 * the result window with advice. Blows reach showBlow as news from the fighters.
 */
const { INIT, RESULT, RUN } = MiniGameConst.STATE;

/** Where the level's row has no limit. */
const TIME_LIMIT = 20;
/** A won fight closes so much later. */
const AFTER_VICTORY = 1000;

/** The number of a blow: points above the fighter's place, and how far it rises. */
const BLOW = { above: 150, rise: 80 };

export interface MiniGameBossBattleView extends Skin<'BossBattleSkin'> {}
export class MiniGameBossBattleView extends BaseView {
  override hasMask = false;

  private level: BossLevel | null = null;
  private team: readonly BossHero[] = [];
  private fighters: readonly MiniGameBossBattleHeroItem[] = [];
  /**
   * One boss object serves every opening, while the heroes are made anew each time.
   */
  private readonly boss = new MiniGameBossBattleHeroItem();
  private phase: number = INIT;
  private endTime = 0;
  /** 0 before the first frame. */
  private lastFrame = 0;
  private closeTimer = 0;
  /** What the victory brings is told when the window has closed. */
  private tellRewards = (): void => {};
  private lastMusic: MusicId | null = null;

  constructor() {
    super();
    this.skinName = 'BossBattleSkin';
    this.statusGrp.statusList.itemRenderer = MiniGameBossBattleHeroInfoItem;
    listen(this, { [MessageConst.MINI_GAME_BOSS_DAMAGE]: this.showBlow });
  }

  override applySafeArea(): void {
    moveBetweenBars([this.topGrp], [this.statusGrp]);
  }

  override onOpen(level: BossLevel, team: readonly BossHero[]): void {
    // The view may be opened again with fighters still in place.
    this.endFighters();
    this.level = level;
    this.team = team;
    this.phase = INIT;
    this.lastFrame = 0;
    this.wonGrp.visible = false;
    // `||` also replaces a limit of 0, which would end the fight at once.
    this.endTime = Util.serverNow() + SECOND * (level.timeLimit || TIME_LIMIT);
    this.setUpFighters(level);
    // Fills the bars and the status list before the first frame. It can already end the fight, for
    // instance with an empty team, and then the phase must stay RESULT.
    this.advance(0);
    // Whoever has no life was beaten before it began.
    if (this.phase === INIT) this.phase = RUN;
    const { sound } = GameGlobal;
    // Kept if already set, so a second opening does not remember the fight's own music as the one
    // to return to.
    this.lastMusic ??= sound.currentMusic;
    sound.playMusic(AudioConst.MUSIC_ID.FIGHTING);
  }

  override onExit(): void {
    clock.cancel(this.closeTimer);
    // Called once and then emptied, so a later exit does not tell the same gains again.
    this.tellRewards();
    this.tellRewards = () => {};
    this.endFighters();
    if (this.lastMusic !== null) GameGlobal.sound.playMusic(this.lastMusic);
    this.lastMusic = null;
  }

  private setUpFighters({ boss: id }: BossLevel): void {
    const row = ConfigUtil.getRow('MONSTER_FIG', id);
    // The interval is 0 because a boss strikes by energy alone.
    this.boss.init(false, id, 0, row?.attrs ?? []);
    this.fieldGrp.bossGrp.addChild(this.boss);
    this.topGrp.portraitImg.source = UIUtil.itemIconPath(row?.model);
    this.topGrp.nameLbl.text = row?.name ?? '';
    const slots = heroSlots(this.fieldGrp);
    // Fighters keep the order of the team; advanceHeroes pairs the two lists by index.
    this.fighters = this.team.map((hero, i) => {
      const fighter = new MiniGameBossBattleHeroItem();
      fighter.init(true, hero.hero, hero.attackInterval, hero.attrs);
      fighter.setTargets([this.boss]);
      // A hero for whom there is no slot still fights, but is not shown.
      return slots[i]?.addChild(fighter) ?? fighter;
    });
    // Each hero aims at the boss, and the boss hits all heroes with one blow.
    this.boss.setTargets(this.fighters);
  }

  private endFighters(): void {
    for (const fighter of [this.boss, ...this.fighters]) fighter.destroy();
    this.fighters = [];
  }

  // ---- the fight

  override update(): void {
    if (this.phase !== RUN) return;
    const now = Util.serverNow();
    // Without the check the first frame would count the whole server time as elapsed.
    const elapsed = this.lastFrame > 0 ? now - this.lastFrame : 0;
    this.lastFrame = now;
    this.advance(elapsed);
  }

  /** The first end that is found counts. */
  private advance(elapsed: number): void {
    // The order decides ties. Time comes first, and the boss before the heroes, so a boss found
    // dead is a victory even if no hero is left. After an end the remaining steps return.
    this.advanceTime();
    this.advanceBoss(elapsed);
    this.advanceHeroes(elapsed);
  }

  private advanceTime(): void {
    const left = this.endTime - Util.serverNow();
    // The last blow may have fallen since the last frame.
    if (left <= 0) this.end(this.boss.isDead);
    else this.topGrp.timeLbl.text = String(Math.round(left / SECOND));
  }

  private advanceBoss(elapsed: number): void {
    if (this.phase === RESULT) return;
    const { boss, topGrp } = this;
    boss.update(elapsed);
    // The maximum belongs to the boss of this level and is set before the value that is measured
    // against it.
    topGrp.lifeBar.max = boss.maxHp;
    topGrp.lifeBar.value = Math.floor(boss.hp);
    topGrp.energyBar.value = (boss.energy / FULL_ENERGY) * 100;
    if (boss.isDead) this.end(true);
  }

  private advanceHeroes(elapsed: number): void {
    if (this.phase === RESULT) return;
    for (const fighter of this.fighters) fighter.update(elapsed);
    this.statusGrp.statusList.items = this.team.flatMap((row, i): HeroStatus[] => {
      const fighter = this.fighters[i];
      return fighter ? [{ row, hp: fighter.hp, maxHp: fighter.maxHp, energy: fighter.energy }] : [];
    });
    // True for an empty team as well, which therefore loses.
    if (this.fighters.every(({ isDead }) => isDead)) this.end(false);
  }

  private end(won: boolean): void {
    if (this.phase === RESULT) return;
    // Set first, so the steps that follow in the same frame cannot end the fight a second time.
    this.phase = RESULT;
    const { level } = this;
    if (won) {
      // Before the claim, so that the gains are already being held when the reward is asked for.
      this.celebrate();
      // A level passed earlier can be fought again but brings no second claim.
      if (level && !level.passed) miniGameCtrl().claimGameReward(GAME, level.level);
      this.closeTimer = clock.after(AFTER_VICTORY, this.close, this);
    } else {
      const result = GameGlobal.viewer.open('MINI_GAME_RESULT', false, null, -1, () => this.close());
      if (level) result?.advise(this.adviceAfter(level));
    }
    // Whoever came for this game goes on to the main one.
    if (miniGameCtrl().playing) miniGameCtrl().closeMiniGameLayer();
  }

  private adviceAfter(level: BossLevel): string {
    // With two places left in the team, the advice begins by saying that 2 more heroes may be
    // sent.
    const free = MOST_HEROES - this.team.length;
    return free > 0 ? `还可再派${free}名英雄；${adviceFor(level)}` : adviceFor(level);
  }

  private celebrate(): void {
    // The returned function tells the held gains; onExit calls it.
    this.tellRewards = GameGlobal.tips.holdGains();
    const { lightGrp, titleGrp } = this.wonGrp;
    this.wonGrp.visible = true;
    titleGrp.scaleX = titleGrp.scaleY = 2.6;
    lightGrp.rotation = 0;
    tween(titleGrp).to({ scaleX: 1, scaleY: 1 }, 180, ease.quadIn);
    // The light turns exactly as long as the window stays open after a victory.
    tween(lightGrp).to({ rotation: 40 }, AFTER_VICTORY);
    GameGlobal.sound.playEffect(AudioConst.EFFECT_ID.WIN);
  }

  private showBlow(fighter: MiniGameBossBattleHeroItem, amount: number, bySkill: boolean): void {
    const holder = fighter.parent;
    // A fighter outside the stage, such as a hero without a slot, gets no number.
    if (!holder?.parent) return;
    const label = new BlowLabel(amount, bySkill);
    const place = new Group();
    place.addChild(label);
    // The label is centred in its group, so the shrinking from 2 to 1 goes towards its middle.
    label.x = -label.width / 2;
    label.y = -label.height / 2;
    place.x = holder.x;
    place.y = holder.y - BLOW.above * holder.scaleY;
    place.scaleX = place.scaleY = 2;
    holder.parent.addChild(place);
    tween(place)
      .to({ scaleX: 1, scaleY: 1 }, 50)
      .wait(400)
      .to({ y: place.y - BLOW.rise }, 300)
      .call(() => place.removeFromParent());
  }
}

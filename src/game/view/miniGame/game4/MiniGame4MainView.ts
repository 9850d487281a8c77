/** The lane runner: the hero runs up two lanes, shooting, past enemies and over boosts, towards the boss at their end. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { miniGames } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ArtConst } from '#data/const/ArtConst';
import { MiniGameConst } from '#data/const/MiniGameConst';
import { type NodeEvent, stopTweens, type Touch, tween } from '#engine';
import type { RunnerLevel } from '#game/model/miniGame/LevelState';
import { playClip } from '../../battle/fighter/playClip.ts';
import { FrameSteps } from '../FrameSteps.ts';
import { lowerHead, setUpHead } from '../gameHead.ts';
import { MiniGameHeroItem } from '../MiniGameHeroItem.ts';
import { showPurses } from '../purses.ts';
import { MiniGame4BulletItem } from './MiniGame4BulletItem.ts';
import { MiniGame4NpcItem } from './MiniGame4NpcItem.ts';
import { offerBoost } from './offerBoost.ts';

/**
 * Takes a run through its phases: INIT under the menu, START during the countdown, RUN while the
 * hero moves, and RESULT once he is caught or the boss is dead. Only in RUN does advance do its
 * work: it moves hero and camera, looks for contact, fires, and lets the bullets hit. Both endings
 * set RESULT and tell the result; showResult then opens the result view, whose callback leads back
 * to prepareRun. Hero, boss, cells and bullets are reused from run to run.
 */
const { ATTR, FIGURE_ID, GAME, STATE } = MiniGameConst;
const { INIT, RESULT, RUN, START } = STATE;
const RULE = 3204;

const [LEFT, RIGHT] = [217, 532];
const MIDDLE = 375;
const SCALE = 0.8;
const BOSS_SCALE = 2;
/** Where the hero stays on the screen, from above. */
const CAMERA = 0.85;
/** Points in a frame. */
const SPEED = 3;
const SWIPE = 50;
/** Points below the boss: where the hero stops, and where it is caught. */
const BEFORE_BOSS = { stop: 100, caught: 150 };
/** An enemy strikes so many points down its lane. */
const ENEMY_REACH = 100;
/**
 * Pause and time are milliseconds, gap, above and way are points: a bullet starts 100 above the
 * hero and flies 700 in one second.
 */
const VOLLEY = { pause: 200, most: 6, gap: 30, above: 100, way: 700, time: 1000 };
/** What a boost of each kind is worth that was switched on before the run. */
const START_BOOSTS = { 1: 100, 2: 10 } as const;
type BoostKind = keyof typeof START_BOOSTS;
/**
 * Written out because the keys of an object come back as strings; a new kind in START_BOOSTS has
 * to be added here too.
 */
const KINDS: readonly BoostKind[] = [1, 2];

const ADVICE = '左右滑动避开妖兵，沿路拾取强化；碎银可升级英雄';
const COUNTDOWN = ['准备', '3', '2', '1', '出发'];
const HIT = `${ArtConst.HIT_CLIP}slash`;
const PICKED_UP = `${ArtConst.HIT_CLIP}light`;

export interface MiniGame4MainView extends Skin<'RunnerGameMainSkin'> {}
export class MiniGame4MainView extends BaseView {
  override hasMask = false;

  private readonly steps = new FrameSteps();
  private readonly hero = new MiniGameHeroItem();
  private readonly boss = new MiniGameHeroItem();
  /**
   * Grows to the longest level met so far; a shorter level hides the cells it has no use for.
   */
  private readonly cells: MiniGame4NpcItem[] = [];
  private bullets: readonly MiniGame4BulletItem[] = [];
  private readonly spareBullets: MiniGame4BulletItem[] = [];
  private level: RunnerLevel | null = null;
  private phase: number = INIT;
  private isOver = false;
  /**
   * Server time of the last volley. At 0, the first step of a run fires at once.
   */
  private lastVolley = 0;
  private touchStart = 0;
  /** Switched on for the next run. */
  private switches: readonly BoostKind[] = [];
  /** Picked up or switched on, in this run. */
  private boosts: Record<BoostKind, number> = { 1: 0, 2: 0 };

  constructor() {
    super();
    this.skinName = 'RunnerGameMainSkin';
    const { viewer } = GameGlobal;
    const { boostGrp1, boostGrp2, exchangeBtn, heroBtn, rechargeBtn, ruleBtn, startBtn } = this.menuGrp;
    // The boss is added before the hero, so the hero is drawn over him. addCell relies on this
    // order when it slips cells in under the boss.
    this.fieldGrp.addChild(this.boss).scaleX = this.boss.scaleY = BOSS_SCALE;
    this.fieldGrp.addChild(this.hero).scaleX = this.hero.scaleY = SCALE;
    this.fieldGrp.on('touchBegin', this.onTouch, this);
    setUpHead(this.topGrp);
    UIUtil.onTap(startBtn, this.startRun, this);
    UIUtil.onTap(rechargeBtn, () => viewer.open('CHARGE_WIN'));
    UIUtil.onTap(ruleBtn, () => Util.showRuleText(RULE, '规则'));
    UIUtil.onTap(exchangeBtn, () => viewer.open('MINI_GAME_EXCHANGE'));
    UIUtil.onTap(heroBtn, () => viewer.open('MINI_GAME_4_HERO'));
    UIUtil.onTap(boostGrp1, () => this.toggleBoost(1));
    UIUtil.onTap(boostGrp2, () => this.toggleBoost(2));
    keepFresh(this, this.refresh);
    listen(this, { [MessageConst.MINI_GAME_RESULT]: this.showResult });
  }

  override applySafeArea(): void {
    lowerHead(this.topGrp, this.menuGrp);
  }

  override onEnter(): void {
    setShown(this.menuGrp.rechargeBtn, !GameGlobal.settings.simpleMode);
  }

  override onOpen(): void {
    this.prepareRun();
  }

  override onExit(): void {
    this.phase = INIT;
    this.endBullets();
    // Comes after endBullets, which puts the bullets still flying among the spare ones.
    this.spareBullets.length = 0;
  }

  private refresh(): void {
    showPurses(this.topGrp, GAME.GAME4);
    for (const kind of KINDS) {
      const part = kind === 1 ? this.menuGrp.boostGrp1 : this.menuGrp.boostGrp2;
      part.countLbl.text = `拥有 ${miniGames().boostCount(kind)}`;
      part.chosenImg.visible = this.switches.includes(kind);
    }
  }

  // ---- before a run

  private prepareRun(): void {
    // fall runs its delays on the view itself, so this ends one that is still pending.
    stopTweens(this);
    this.endBullets();
    this.phase = INIT;
    this.isOver = false;
    this.switches = [];
    this.boosts = { 1: 0, 2: 0 };
    this.countGrp.visible = false;
    this.shadeRect.visible = this.menuGrp.visible = true;
    // placeCells and setupHero both need the level, so it is built before them.
    this.level = miniGames().buildRunnerLevel();
    this.topGrp.levelLbl.text = `第${this.level.level}关`;
    this.placeCells(this.level);
    // The hero is hidden right after, but placing him also moves the camera to the start of the
    // lanes. startRun sets him up again, since he may have been changed or raised from the menu.
    this.setupHero();
    this.hero.visible = false;
    this.refresh();
  }

  private placeCells({ boss, items }: RunnerLevel): void {
    this.boss.x = MIDDLE;
    this.boss.y = boss?.posY ?? 0;
    this.boss.setUnit({ ...boss, hp: boss?.hp ?? 0, attack: 0 });
    for (const [i, { param, posY, type }] of items.entries()) {
      const cell = this.cells[i] ?? this.addCell(i);
      // The place in the list decides the lane: even items stand on the left, odd ones on the
      // right.
      const isLeft = i % 2 === 0;
      cell.setup(type, param);
      cell.face(isLeft);
      // x is the left edge of the cell: one 100 wide in the left lane gets 217 - 50 = 167.
      cell.x = (isLeft ? LEFT : RIGHT) - cell.width / 2;
      cell.y = posY;
    }
    for (const cell of this.cells.slice(items.length)) cell.visible = false;
  }

  private addCell(i: number): MiniGame4NpcItem {
    const cell = new MiniGame4NpcItem();
    this.cells[i] = cell;
    // Below the hero.
    return this.fieldGrp.addChild(cell, this.fieldGrp.indexOf(this.boss));
  }

  /** With all that coins and quality have made of it by now. */
  private setupHero(): void {
    const { hero } = this;
    const model = miniGames();
    const id = model.selectedHeroId();
    const bonus = model.heroQualityBonus(id);
    const worthOf = (attr: number) => model.attributeValue(attr, model.heroAttributeLevel(id, attr));
    // Attack and HP grow by a share: 200 with a bonus of 0.5 becomes 300. Attack speed takes no
    // bonus.
    hero.setUnit({
      model: ConfigUtil.getField('HERO', id, 'model', FIGURE_ID),
      attack: worthOf(ATTR.ATTACK) * (1 + bonus[ATTR.ATTACK_PER]),
      hp: worthOf(ATTR.HP) * (1 + bonus[ATTR.HP_PER]),
      attack_speed: worthOf(ATTR.ATTACK_SPEED),
      is_hero: true,
    });
    hero.x = LEFT;
    hero.y = this.level?.hero.posY ?? 0;
    this.switchLane(true);
  }

  /**
   * Switching on spends nothing yet; startRun takes one of each kind that is on. With none owned,
   * the boost is offered, and it goes on only if the callback runs.
   */
  private toggleBoost(kind: BoostKind): void {
    if (this.switches.includes(kind)) this.switches = this.switches.filter(other => other !== kind);
    else if (miniGames().boostCount(kind) > 0) this.switches = [...this.switches, kind];
    else
      offerBoost(kind, () => {
        this.switches = [...this.switches, kind];
      });
    this.refresh();
  }

  private startRun(): void {
    this.phase = START;
    this.menuGrp.visible = false;
    this.setupHero();
    this.hero.visible = true;
    for (const kind of this.switches) {
      // Replaces the 0 from prepareRun; what is picked up on the way is added on top.
      this.boosts[kind] = START_BOOSTS[kind];
      miniGames().addBoosts(kind, -1);
    }
    tell(MessageConst.MINI_GAME_ITEM_CHANGE);
    // Until the countdown is over the phase stays START, so update moves nothing.
    this.countDown(() => {
      this.shadeRect.visible = this.countGrp.visible = false;
      this.hero.startWalk(0, -1);
      this.phase = RUN;
    });
  }

  private countDown(done: () => void): void {
    const { countGrp } = this;
    const [first = '', ...others] = COUNTDOWN;
    countGrp.countLbl.text = first;
    countGrp.visible = true;
    countGrp.scaleX = countGrp.scaleY = 1;
    countGrp.centerX = -600;
    stopTweens(countGrp);
    // The first word slides through in 800 ms, the four others take 700 each and the last swell
    // 100: 3.7 seconds before the run begins.
    const motion = tween(countGrp)
      .to({ centerX: 0 }, 200)
      .wait(300)
      .to({ centerX: 600 }, 200)
      .wait(100)
      .set({ centerX: 0 });
    // Each word is hung on the same tween, so they follow one another and do not overlap.
    for (const word of others)
      motion
        .call(() => {
          countGrp.countLbl.text = word;
        })
        .set({ scaleX: 1.5, scaleY: 1.5 })
        .to({ scaleX: 0.8, scaleY: 0.8 }, 100)
        .to({ scaleX: 1, scaleY: 1 }, 100)
        .wait(500);
    motion.to({ scaleX: 5, scaleY: 5 }, 100).call(done);
  }

  // ---- lanes

  private onTouch({ data: { stageX } }: NodeEvent<Touch>): void {
    this.touchStart = stageX;
    // Listened for only after a touch has begun on the field. Both ways for it to end take off
    // both listeners, so none pile up.
    this.fieldGrp.on('touchEnd', this.onSwipe, this);
    this.fieldGrp.on('releaseOutside', this.forgetTouch, this);
  }

  private forgetTouch(): void {
    this.fieldGrp.off('touchEnd', this.onSwipe, this);
    this.fieldGrp.off('releaseOutside', this.forgetTouch, this);
  }

  private onSwipe({ data: { stageX } }: NodeEvent<Touch>): void {
    this.forgetTouch();
    const way = stageX - this.touchStart;
    // From 400 to 340 is -60 and goes left; a move of 50 or less either way is taken for a tap and
    // ignored.
    if (Math.abs(way) > SWIPE) this.switchLane(way < 0);
  }

  private switchLane(toLeft: boolean): void {
    const { hero } = this;
    // A second swipe within the 100 ms takes over from where the hero is. Only x is tweened here;
    // advance moves y.
    stopTweens(hero);
    tween(hero)
      .to({ x: toLeft ? LEFT : RIGHT }, 100)
      .call(() => hero.face(toLeft));
    this.moveCamera();
  }

  private moveCamera(): void {
    // On a screen 1000 high with the hero at 3000, the field goes to -2150 and he is seen at 850.
    // Near the top, at 600, the sum would be 250; the 0 keeps the field from sliding down and
    // leaving a gap above.
    this.fieldGrp.y = Math.min(0, CAMERA * this.height - this.hero.y);
  }

  // ---- the run

  override update(): void {
    this.steps.take(() => this.advance());
  }

  private advance(): void {
    const { boss, hero } = this;
    if (this.phase !== RUN || hero.isDead) return;
    // Up the lane means a smaller y, so max is what holds the hero 100 points below the boss.
    hero.y = Math.max(hero.y - SPEED, boss.y + BEFORE_BOSS.stop);
    this.moveCamera();
    this.meet();
    // The phase is asked again because meet may just have ended the run.
    if (this.phase === RUN && Util.serverNow() - this.lastVolley > VOLLEY.pause) this.shoot();
    // Ending a bullet assigns a new list, so this loop still goes through all that were flying
    // when it began.
    for (const bullet of this.bullets) this.hitWith(bullet);
  }

  /** The first thing that the hero runs into counts. */
  private meet(): void {
    const { boss, hero } = this;
    for (const cell of this.cells) {
      // Enemies get 100 points of extra reach, while a boost has to be touched itself.
      if (!cell.checkHit(hero, cell.isEnemy ? ENEMY_REACH : 0)) continue;
      if (cell.isEnemy) this.fall(() => cell.playAttack(() => {}));
      else this.pickUp(cell);
      return;
    }
    // A boss at y 200 who is still alive catches the hero once he is at 350 or less.
    if (!boss.isDead && hero.y <= boss.y + BEFORE_BOSS.caught) this.fall(() => boss.playAttack());
  }

  private pickUp(cell: MiniGame4NpcItem): void {
    cell.visible = false;
    // Kind 0 has no boost to add to. The others count from the next volley on, as bullets already
    // flying keep their attack.
    if (cell.kind !== 0) this.boosts[cell.kind] += cell.gain;
    playClip(PICKED_UP, this.hero, { y: -80, scaleX: 1.5, scaleY: 1.5 });
  }

  private fall(strike: () => void): void {
    // Set before the strike, so that advance stops moving and shooting during the second that the
    // fall takes.
    this.phase = RESULT;
    this.hero.stand();
    strike();
    tween(this)
      .wait(500)
      .call(() => playClip(HIT, this.hero, { y: -80, scaleX: 1.5, scaleY: 1.5 }))
      .wait(500)
      .call(() => {
        this.hero.die();
        tell(MessageConst.MINI_GAME_RESULT, false);
      });
  }

  private shoot(): void {
    const { boosts, hero } = this;
    this.lastVolley = Util.serverNow();
    // One bullet, and one more for every full 10 of speed: 12 with a boost of 10 makes 22, so
    // three. From 50 on it stays at six.
    const count = Math.min(VOLLEY.most, 1 + Math.floor((hero.attackSpeed + boosts[2]) / 10));
    for (let i = 0; i < count; i++) {
      const bullet = this.spareBullets.pop() ?? new MiniGame4BulletItem();
      bullet.data = { attack: hero.attack + boosts[1] };
      // Spreads the volley evenly about the hero: three bullets stand at -30, 0 and 30, two at -15
      // and 15.
      bullet.x = hero.x + VOLLEY.gap * (i - (count - 1) / 2);
      bullet.y = hero.y - VOLLEY.above;
      this.fieldGrp.addChild(bullet);
      this.bullets = [...this.bullets, bullet];
      tween(bullet)
        .to({ y: bullet.y - VOLLEY.way }, VOLLEY.time)
        .call(() => this.endBullet(bullet));
    }
  }

  private hitWith(bullet: MiniGame4BulletItem): void {
    const { boss } = this;
    if (this.phase !== RUN) return;
    // A bullet harms every enemy it touches in this step, and is then used up.
    const hit = this.cells.filter(cell => cell.isEnemy && cell.checkHit(bullet));
    for (const cell of hit) cell.takeDamage(bullet.attack);
    // Only the height counts for the boss, so he can be hit from either lane.
    const reachesBoss = !boss.isDead && bullet.y <= boss.y;
    if (hit.length > 0 || reachesBoss) this.endBullet(bullet);
    if (!reachesBoss) return;
    // The bullet has already gone back to the spare ones, but its data stays until shoot takes it
    // out again.
    boss.changeHp(-bullet.attack);
    if (!boss.isDead) return;
    // The bullets left in the loop of advance see this phase and do nothing, so the win is told
    // once.
    this.phase = RESULT;
    this.hero.stand();
    tell(MessageConst.MINI_GAME_RESULT, true);
  }

  private endBullet(bullet: MiniGame4BulletItem): void {
    // Without this, the flight's closing call could end a bullet already in use again, or put it
    // among the spare ones twice.
    stopTweens(bullet);
    bullet.removeFromParent();
    this.bullets = this.bullets.filter(other => other !== bullet);
    this.spareBullets.push(bullet);
  }

  private endBullets(): void {
    // endBullet filters into a new list and leaves this one whole; removing in place would make
    // the loop skip bullets.
    for (const bullet of this.bullets) this.endBullet(bullet);
  }

  // ---- the end

  /** A hero who has died tells of it once more. */
  private showResult(won: boolean): void {
    // Only the first result of a run passes; prepareRun clears isOver for the next.
    if (this.isOver || this.phase !== RESULT) return;
    this.isOver = true;
    const rewards = won ? (this.level?.reward ?? []) : [];
    const leaves = !GameGlobal.settings.restricted;
    // Runs when the result view calls back. Rewards and level come first, since prepareRun builds
    // the next level from the model; after a loss the level is not raised.
    const goOn = () => {
      if (won) {
        miniGames().addRewards(rewards);
        miniGames().levelUp();
      }
      this.prepareRun();
    };
    const result = GameGlobal.viewer.open('MINI_GAME_RESULT', won, rewards, 0, goOn, leaves);
    if (!won) result?.advise(ADVICE);
  }
}

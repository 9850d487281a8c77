/** The idle shooter: the hero runs about a field and shoots in all directions by itself, while enemies close in. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { miniGames } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { MiniGameConst } from '#data/const/MiniGameConst';
import type { ItemCount } from '#data/tables/Tables';
import { ease, stopTweens, tween } from '#engine';
import type { GuajiLevel } from '#game/model/miniGame/LevelState';
import { within } from '#game/view/common/map/steps';
import { FrameSteps } from '../FrameSteps.ts';
import { lowerHead, setUpHead } from '../gameHead.ts';
import { showPurses } from '../purses.ts';
import { Joystick } from './Joystick.ts';
import { MiniGuaJiBulletItem } from './MiniGuaJiBulletItem.ts';
import { MiniGuaJiHeroItem } from './MiniGuaJiHeroItem.ts';

/**
 * Runs a level in three phases: INIT for the menu and the first banner, RUN for the fight, RESULT
 * for the result window. During RUN, update moves the hero, fires and tests the bullets, while
 * tick sends the enemies after the hero. removeEnemy notices an empty field and brings the boss or
 * finishes the level, and endLevel answers the result message. reset has to run before start,
 * since it builds the level that start fights. Enemies and bullets that leave the field wait in
 * spare lists for their next use.
 */
const { GAME, STATE } = MiniGameConst;
const { INIT, RESULT, RUN } = STATE;

/** The hero swings first; in the third to the sixth step it shoots. Milliseconds between the steps. */
const SHOTS = { pause: 1000, step: 100, first: 2, steps: 6 };
/**
 * Each bullet flies 400 points in a second, starting 20 points above the hero's position.
 */
const VOLLEY = { bullets: 8, way: 400, time: 1000, above: 20 };
/** Points in a frame. */
const SPEED = 2.5;
/**
 * The whole passage takes 500 + 2000 + 500 = 3000 milliseconds, and only then does the banner's
 * callback run.
 */
const BANNER = { from: -1000, middle: 375, to: 1000, glide: 500, wait: 2000 };
/** Enemies come from four sides, not all from one spot. */
const SPREAD = 400;
const BOSS = { above: 700, scale: 2 };

export interface MiniGuaJiMainView extends Skin<'GuajiGameMainSkin'> {}
export class MiniGuaJiMainView extends BaseView {
  override hasMask = false;

  private readonly steps = new FrameSteps();
  private readonly hero = new MiniGuaJiHeroItem();
  /**
   * Replaced by a new array at each change, never altered in place. Loops over enemies or bullets
   * can therefore go on while destroy, end or a hit takes members out.
   */
  private enemies: readonly MiniGuaJiHeroItem[] = [];
  private readonly spareEnemies: MiniGuaJiHeroItem[] = [];
  private bullets: readonly MiniGuaJiBulletItem[] = [];
  private readonly spareBullets: MiniGuaJiBulletItem[] = [];
  private readonly joystick: Joystick;
  /**
   * Server time of the last step in the shooting cycle; shotStep counts from 0 to 5.
   */
  private lastShot = 0;
  private shotStep = 0;
  private level: GuajiLevel | null = null;
  private phase: number = INIT;
  private hasBossCome = false;

  constructor() {
    super();
    this.skinName = 'GuajiGameMainSkin';
    this.joystick = new Joystick(this.padGrp, () => this.hero.stand());
    const { viewer } = GameGlobal;
    const { rechargeGrp, stopBtn } = this.topGrp;
    setUpHead(this.topGrp);
    UIUtil.onTap(this.menuGrp.startBtn, this.start, this);
    UIUtil.onTap(this.menuGrp.recruitBtn, () => viewer.open('MINI_GAME_GUAJI_RECRUIT'));
    UIUtil.onTap(this.menuGrp.attrBtn, () => viewer.open('MINI_GAME_GUAJI_ATTR'));
    UIUtil.onTap(stopBtn, this.reset, this);
    UIUtil.onTap(rechargeGrp.rechargeBtn, () => viewer.open('CHARGE_WIN'));
    keepFresh(this, this.showMoney);
    listen(this, {
      [MessageConst.MINI_GAME_RESULT]: this.endLevel,
      [MessageConst.MINI_GAME_CHANGE_HERO]: this.reset,
      [MessageConst.MINI_GAME_ATTR_CHANGE]: this.reset,
    });
  }

  override applySafeArea(): void {
    lowerHead(this.topGrp);
  }

  override onOpen(): void {
    this.topGrp.rechargeGrp.visible = !GameGlobal.settings.simpleMode;
    this.showMoney();
    this.reset();
  }

  override onExit(): void {
    this.phase = INIT;
    this.clearField();
    // Emptied after clearField, which itself puts the enemies and bullets into these lists.
    this.spareEnemies.length = this.spareBullets.length = 0;
  }

  private showMoney(): void {
    showPurses(this.topGrp, GAME.GUAJI);
    UIUtil.setRedDot(this.menuGrp.attrBtn, miniGames().canUpgrade());
  }

  // ---- a level

  private reset(): void {
    // Has to come before clearField: each enemy destroyed there passes through removeEnemy, which
    // in RUN would take the emptied field for a victory.
    this.phase = INIT;
    this.clearField();
    this.showMenu(true);
    const model = miniGames();
    this.level = model.buildGuajiLevel(model.guajiLevel);
    this.hasBossCome = false;
    this.topGrp.levelLbl.text = `第${this.level.level}关`;
    const field = this.fieldGrp;
    // The hero gets no onGone, so its fall never puts it among the spare enemies.
    field.addChild(this.hero).setUnit(this.level.hero);
    this.hero.x = field.width / 2;
    this.hero.y = field.height / 2;
    // A move by nothing still works out the field's offset, which brings the hero into view.
    this.moveHero(0, 0);
  }

  private get fieldGrp() {
    return this.viewGrp.fieldGrp;
  }

  private clearField(): void {
    this.joystick.release();
    // Stops a banner on its way, so that its callback does not bring enemies into a field that has
    // been reset.
    stopTweens(this.bannerGrp);
    this.bannerGrp.x = BANNER.from;
    for (const enemy of this.enemies) enemy.destroy();
    for (const bullet of this.bullets) bullet.end();
  }

  private showMenu(on: boolean): void {
    this.menuGrp.visible = on;
    this.padGrp.visible = this.topGrp.stopBtn.visible = false;
  }

  private start(): void {
    this.showMenu(false);
    this.showBanner('妖兵来袭', () => {
      this.spawnEnemies();
      this.phase = RUN;
      // Counting starts now, so the first swing comes a full pause after the enemies.
      this.lastShot = Util.serverNow();
      this.shotStep = 0;
      this.padGrp.visible = this.topGrp.stopBtn.visible = true;
    });
  }

  private showBanner(text: string, done: () => void): void {
    const { bannerGrp } = this;
    bannerGrp.bannerLbl.text = text;
    bannerGrp.x = BANNER.from;
    tween(bannerGrp)
      .to({ x: BANNER.middle }, BANNER.glide, ease.backOut)
      .wait(BANNER.wait)
      .to({ x: BANNER.to }, BANNER.glide)
      .call(done);
  }

  private endLevel(won: boolean, rewards: readonly ItemCount[] = []): void {
    // A result that arrives outside a fight is ignored, so one level cannot open two result
    // windows.
    if (this.phase !== RUN) return;
    this.phase = RESULT;
    this.joystick.release();
    this.padGrp.visible = false;
    GameGlobal.viewer.open('MINI_GAME_GUAJI_RESULT', won, rewards, (goesOn: boolean) => {
      // Both answers rebuild the level. After a victory the model's level has already been raised,
      // so this prepares the next one.
      this.reset();
      if (goesOn) this.start();
    });
  }

  // ---- enemies

  private addEnemy(scale: number): MiniGuaJiHeroItem {
    const enemy = this.spareEnemies.pop() ?? new MiniGuaJiHeroItem();
    // Set on every use, because a spare enemy may have been a boss and would keep its double size.
    enemy.scaleX = enemy.scaleY = scale;
    this.enemies = [...this.enemies, enemy];
    // Behind the hero, who must not get lost in a crowd.
    return this.fieldGrp.addChild(enemy, this.fieldGrp.indexOf(this.hero));
  }

  private spawnEnemies(): void {
    const { hero } = this;
    const high = this.viewGrp.height / 2;
    const sides = [
      [-SPREAD, 0],
      [SPREAD, 0],
      [0, -high],
      [0, high],
    ] as const;
    for (const [i, unit] of (this.level?.list ?? []).entries()) {
      // The sides take turns: units 0 to 3 come from left, right, above and below, and unit 4 from
      // the left again.
      const [x, y] = sides[i % sides.length] ?? [0, 0];
      const enemy = this.addEnemy(1);
      enemy.setUnit(unit, this.removeEnemy.bind(this));
      // The random part runs from -200 to just under 200, so an enemy from the left starts 200 to
      // 600 points left of the hero.
      enemy.x = hero.x + x + SPREAD * (Math.random() - 0.5);
      enemy.y = hero.y + y + SPREAD * (Math.random() - 0.5);
    }
    this.chase();
  }

  private spawnBoss(): void {
    const { hero } = this;
    if (!this.level?.boss) return;
    // Without this flag the boss's own fall would call for the boss again instead of finishing the
    // level.
    this.hasBossCome = true;
    const boss = this.addEnemy(BOSS.scale);
    boss.x = hero.x;
    // Kept within the field's upper edge: with the hero at 500 the boss starts at 0, not at -200.
    boss.y = Math.max(0, hero.y - BOSS.above);
    boss.setUnit(this.level.boss, this.removeEnemy.bind(this));
    boss.moveTo(hero.x, hero.y);
  }

  private removeEnemy(enemy: MiniGuaJiHeroItem): void {
    enemy.removeFromParent();
    this.enemies = this.enemies.filter(other => other !== enemy);
    this.spareEnemies.push(enemy);
    // Goes on only when the last enemy has fallen in a running fight; clearing the field ends
    // here.
    if (this.phase !== RUN || this.enemies.length > 0 || !this.level) return;
    const { boss, level, reward } = this.level;
    if (boss && !this.hasBossCome) this.showBanner('首领现身', () => this.spawnBoss());
    else {
      // Rewards and the new level are stored before the message goes out, because the reset after
      // the result window reads the level from the model.
      for (const [item, count] of reward) miniGames().addCurrency(GAME.GUAJI, item, count);
      miniGames().setGuajiLevel(level + 1);
      GameGlobal.messager.dispatch(MessageConst.MINI_GAME_RESULT, true, reward);
    }
  }

  override tick(): void {
    if (this.phase === RUN) this.chase();
  }

  /** Whoever is near enough strikes; the others go to where the hero is now. */
  private chase(): void {
    const { hero } = this;
    // fight both tests the distance and strikes, so it is called once for each living enemy, and a
    // false answer sends that enemy walking.
    for (const enemy of this.enemies) if (!enemy.isDead && !enemy.fight(hero)) enemy.moveTo(hero.x, hero.y);
  }

  // ---- the hero

  override update(): void {
    this.steps.take(() => this.advance());
  }

  private advance(): void {
    if (this.phase !== RUN || this.hero.isDead) return;
    this.advanceShots();
    const { x, y } = this.joystick.direction;
    // The longer side of the direction is 1: a finger 30 right and 15 down gives (1, 0.5), a move
    // of 2.5 and 1.25. An exact diagonal moves 2.5 on both axes and so covers more ground.
    if (x !== 0 || y !== 0) this.moveHero(SPEED * x, SPEED * y);
    for (const bullet of this.bullets) bullet.hitFirst(this.enemies);
  }

  /** The field moves under the hero, as far as it goes. */
  private moveHero(dx: number, dy: number): void {
    const { fieldGrp: field, hero } = this;
    const { height, width } = this.viewGrp;
    hero.startWalk(dx, dy);
    hero.x = within(hero.x + dx, 0, field.width);
    hero.y = within(hero.y + dy, 0, field.height);
    // Centres the hero but never shows anything past the field's edge. In a view 750 wide over a
    // field of 2000, a hero at 1000 gives -625; at 100 the 275 is cut to 0.
    field.x = within(width / 2 - hero.x, width - field.width, 0);
    field.y = within(height / 2 - hero.y, height - field.height, 0);
  }

  private advanceShots(): void {
    const now = Util.serverNow();
    // One round is a wait of over a second, the swing at step 0, an idle step 1 and a volley at
    // each of steps 2 to 5, which makes 32 bullets.
    if (now - this.lastShot <= (this.shotStep === 0 ? SHOTS.pause : SHOTS.step)) return;
    if (this.shotStep === 0) this.hero.playAttack();
    else if (this.shotStep >= SHOTS.first) this.shootVolley();
    this.lastShot = now;
    this.shotStep = (this.shotStep + 1) % SHOTS.steps;
  }

  private shootVolley(): void {
    const { hero } = this;
    for (let i = 0; i < VOLLEY.bullets; i++) {
      // Eight bullets lie 45 degrees apart. The third has 90 degrees and flies down, since y grows
      // downwards.
      const rotation = (360 / VOLLEY.bullets) * i;
      const angle = (rotation * Math.PI) / 180;
      const bullet = this.spareBullets.pop() ?? new MiniGuaJiBulletItem();
      bullet.shoot(hero.attack, hero, this.removeBullet.bind(this));
      bullet.rotation = rotation;
      bullet.x = hero.x;
      bullet.y = hero.y - VOLLEY.above;
      // Bullets are children of the field, so they share coordinates with the enemies and scroll
      // along with them.
      this.fieldGrp.addChild(bullet);
      this.bullets = [...this.bullets, bullet];
      const end = { x: bullet.x + VOLLEY.way * Math.cos(angle), y: bullet.y + VOLLEY.way * Math.sin(angle) };
      // A bullet that meets nobody ends here. One that hits ends earlier, and end stops this tween
      // and drops its callback, so no bullet returns to the spare list twice for one shot.
      tween(bullet).to(end, VOLLEY.time).call(bullet.end, bullet);
    }
  }

  private removeBullet(bullet: MiniGuaJiBulletItem): void {
    bullet.removeFromParent();
    this.bullets = this.bullets.filter(other => other !== bullet);
    this.spareBullets.push(bullet);
  }
}

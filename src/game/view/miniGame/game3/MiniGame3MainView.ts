/** The wave battle: one hero against waves from the right. The boss comes when the player calls it. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { miniGames } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { MiniGameConst } from '#data/const/MiniGameConst';
import type { ItemCount } from '#data/tables/Tables';
import { clock, stopTweens, tween } from '#engine';
import type { WaveLevel } from '#game/model/miniGame/LevelState';
import { lowerHead, setUpHead } from '../gameHead.ts';
import { MiniGameHeroItem } from '../MiniGameHeroItem.ts';
import { MiniGuaJiAttrItem } from '../MiniGuaJiAttrItem.ts';
import { purseItems, showPurses } from '../purses.ts';

/**
 * Plays a level as a chain of waves. startLevel builds the level and places the hero and the first
 * wave, update lets both sides fight, and each death is counted by onEnemyDead, which brings the
 * next wave or, after the last, the chest. The chest opens the rewards, and closing those sends
 * the result message. showResult answers it with a banner, raises the level after a win and calls
 * startLevel again, so the view stays open between levels.
 */
const { ATTR, DIRECTION, FIGURE_ID, GAME } = MiniGameConst;

const SCALE = 0.8;
const BOSS_SCALE = 0.3;
const HERO = { from: 100, to: 350, hp: 10_000, attack: 100, reach: 150 };
const LANES = 3;
const ENEMIES = { from: 800, gap: 80, spread: 100 };
/** The boss comes in the last one. */
const WAVES = 3;
const BANNER = { pop: 100, stay: 3000 };
const CHEST = { wait: 800, fly: 100, x: 375, y: 500, scale: 2, turn: 10_000 };
/** The host lays a button of its own over the game, so many ms later and points below the exchange. */
const HOST_BUTTON = { delay: 500, below: 80 };

export interface MiniGame3MainView extends Skin<'WaveGameMainSkin'> {}
export class MiniGame3MainView extends BaseView {
  override hasMask = false;

  private readonly hero = new MiniGameHeroItem();
  private enemies: readonly MiniGameHeroItem[] = [];
  /**
   * Counted apart from the list, because the dead stay in enemies until the next wave replaces
   * them.
   */
  private enemiesLeft = 0;
  private level: WaveLevel | null = null;
  private wave = 0;
  private isBossCalled = false;
  private hostButtonTimer = 0;

  constructor() {
    super();
    this.skinName = 'WaveGameMainSkin';
    const { viewer } = GameGlobal;
    const { exchangeBtn, rechargeBtn, recruitBtn, sideBarBtn } = this.menuGrp;
    this.hero.scaleX = this.hero.scaleY = SCALE;
    this.attrList.itemRenderer = MiniGuaJiAttrItem;
    setUpHead(this.topGrp);
    UIUtil.onTap(rechargeBtn, () => viewer.open('CHARGE_WIN'));
    UIUtil.onTap(exchangeBtn, () => viewer.open('MINI_GAME_EXCHANGE'));
    UIUtil.onTap(recruitBtn, () => viewer.open('MINI_GAME_3_RECRUIT'));
    UIUtil.onTap(sideBarBtn, () =>
      viewer.open('TT_SIDEBAR_REWARD_VIEW', rewards => miniGames().addRewards(rewards)),
    );
    UIUtil.onTap(this.bossBtn, this.callBoss, this);
    keepFresh(this, this.refresh);
    listen(this, { [MessageConst.MINI_GAME_RESULT]: this.showResult });
  }

  override applySafeArea(): void {
    lowerHead(this.topGrp);
  }

  override onEnter(): void {
    const { platform, settings } = GameGlobal;
    setShown(this.menuGrp.rechargeBtn, !settings.simpleMode);
    setShown(this.menuGrp.sideBarBtn, platform.hostTestB());
    // The place is read when the timer fires and not when it is set, so the button follows where
    // the exchange button stands by then.
    this.hostButtonTimer = clock.after(HOST_BUTTON.delay, () => {
      const { x, y } = this.menuGrp.exchangeBtn.toStage(0, 0);
      GameGlobal.callSdk('placeHostButton', true, x, y + HOST_BUTTON.below);
    });
  }

  override onOpen(): void {
    this.startLevel();
    this.refresh();
  }

  override onExit(): void {
    // Cancelled before the button is taken away: a view closed within 500 ms would otherwise still
    // have it laid down afterwards.
    clock.cancel(this.hostButtonTimer);
    GameGlobal.callSdk('placeHostButton', false, 0, 0);
    this.removeEnemies();
    this.level = null;
  }

  private refresh(): void {
    showPurses(this.topGrp, GAME.GAME3);
    // Object.entries gives the keys as strings, hence Number for the type.
    this.attrList.items = Object.entries(miniGames().attributeLevels()).map(([type, level]) => ({
      type: Number(type),
      level,
      callback: () => UIUtil.celebrateIn(this.hero, { y: -90 }),
    }));
  }

  // ---- a level

  private startLevel(): void {
    this.level = miniGames().buildWaveLevel();
    this.wave = 0;
    this.isBossCalled = false;
    // A level can follow straight on another, so whatever the last one left showing is hidden
    // here.
    for (const part of [this.bossBtn, this.bannerGrp, this.chestGrp]) part.visible = false;
    this.topGrp.levelLbl.text = `第${this.level.level}关`;
    this.placeHero();
    this.spawnEnemies();
  }

  /** What coins have bought counts from here on. */
  private placeHero(): void {
    const { fieldGrp, hero } = this;
    const model = miniGames();
    fieldGrp.addChild(hero);
    hero.x = HERO.from;
    hero.y = fieldGrp.height / 2;
    hero.setUnit({
      model: ConfigUtil.getField('HERO', model.selectedHeroId(), 'model', FIGURE_ID),
      hp: HERO.hp,
      attack: HERO.attack,
      distance_type: DIRECTION.HORIZONTAL,
      atk_distance: HERO.reach,
      is_hero: true,
    });
    hero.moveTo(HERO.to, hero.y);
    // These come after setUnit, which was given only the fixed figures from HERO, so that the
    // values from the model stand.
    hero.attack = model.attributeValue(ATTR.ATTACK);
    hero.maxHp = model.attributeValue(ATTR.HP);
    hero.critRate = model.attributeValue(ATTR.CRIT_RATE);
  }

  private removeEnemies(): void {
    // The tweens are stopped as well as the nodes removed, so that none goes on moving an enemy
    // that has left the field.
    for (const enemy of this.enemies) {
      stopTweens(enemy);
      enemy.removeFromParent();
    }
    this.enemies = [];
  }

  private spawnEnemies(): void {
    this.removeEnemies();
    const { waveImg1, waveImg2, waveImg3 } = this.topGrp;
    // Marks the waves reached so far: wave 0 shows the first mark, wave 2 all three.
    for (const [i, mark] of [waveImg1, waveImg2, waveImg3].entries()) mark.visible = this.wave >= i;
    const units = this.level?.enemys[this.wave] ?? [];
    const lane = this.fieldGrp.height / LANES;
    // Set anew for each wave. Only a death moves the level on, so a wave needs at least one enemy.
    this.enemiesLeft = units.length;
    this.enemies = units.map((unit, i) => {
      const enemy = this.fieldGrp.addChild(new MiniGameHeroItem());
      // Enemies fill the three lanes in turn, while a boss takes the middle one.
      const place = unit.is_boss ? 1 : i % LANES;
      enemy.scaleX = enemy.scaleY = SCALE + (unit.is_boss ? BOSS_SCALE : 0);
      // Every three enemies form a rank, 80 points behind the one before, with up to 100 points of
      // scatter. Enemy 4 is in rank 1 and starts between 880 and 980.
      enemy.x = ENEMIES.from + ENEMIES.gap * Math.floor(i / LANES) + ENEMIES.spread * Math.random();
      // The middle of the lane: on a field 600 high, lanes are 200 high and their middles lie at
      // 100, 300 and 500.
      enemy.y = (place + 0.5) * lane;
      enemy.setUnit(unit, this.onEnemyDead.bind(this));
      enemy.moveTo(HERO.to, enemy.y);
      return enemy;
    });
  }

  /** All hit at the same time; the hero only one of them. */
  override update(): void {
    // A death may bring the next wave during this loop. spawnEnemies assigns a new list, so the
    // loop finishes over the old one, whose dead are skipped.
    for (const enemy of this.enemies) {
      if (enemy.isDead) continue;
      enemy.fight(this.hero);
      this.hero.fight(enemy);
    }
  }

  /**
   * Only notes the wish. The wave on the field has to be beaten first; onEnemyDead then moves on
   * to the boss.
   */
  private callBoss(): void {
    this.isBossCalled = true;
    this.bossBtn.visible = false;
  }

  private onEnemyDead(enemy: MiniGameHeroItem): void {
    this.enemiesLeft--;
    // Paid for each enemy at once, even when the hero has fallen or the level is lost later.
    miniGames().addRewards(enemy.reward);
    if (this.enemiesLeft > 0 || this.hero.isDead) return;
    // The last wave before the boss comes again and again.
    if (this.wave + 2 >= WAVES && !this.isBossCalled) this.bossBtn.visible = true;
    else this.wave++;
    if (this.wave >= WAVES) this.flyChest(enemy);
    else this.spawnEnemies();
  }

  // ---- the end

  private flyChest({ x, y }: MiniGameHeroItem): void {
    const { chestGrp } = this;
    const { lightImg } = chestGrp;
    chestGrp.visible = true;
    // The enemy's place counts from the field, so the field's own offset is added to put the chest
    // where the last enemy fell.
    chestGrp.x = x + this.fieldGrp.x;
    chestGrp.y = y + this.fieldGrp.y;
    chestGrp.scaleX = chestGrp.scaleY = lightImg.scaleX = lightImg.scaleY = 1;
    lightImg.rotation = 0;
    stopTweens(lightImg);
    // Turns without end, so it has to be stopped by hand once the chest is hidden.
    tween(lightImg, { loop: true }).to({ rotation: -360 }, CHEST.turn);
    // Waits 800 ms, flies for 100, rests for 500 and gives the light 400 to swell, so the rewards
    // open 1.8 seconds after the last death.
    tween(chestGrp)
      .wait(CHEST.wait)
      .to({ x: CHEST.x, y: CHEST.y, scaleX: CHEST.scale, scaleY: CHEST.scale }, CHEST.fly)
      .wait(500)
      .call(() => tween(lightImg).to({ scaleX: 2, scaleY: 2 }, 200).set({ scaleX: 1, scaleY: 1 }))
      .wait(400)
      .set({ visible: false })
      .call(() => {
        stopTweens(lightImg);
        this.giveReward(this.level?.reward ?? []);
      });
  }

  private giveReward(reward: readonly ItemCount[]): void {
    // The reward is credited in the callback, before the result is sent. The level itself rises
    // later, when the banner has gone.
    GameGlobal.viewer.open('GET_REWARDS', purseItems(reward), 0, () => {
      miniGames().addRewards(reward);
      GameGlobal.messager.dispatch(MessageConst.MINI_GAME_RESULT, true);
    });
  }

  private showResult(won: boolean): void {
    const { bannerGrp } = this;
    // A banner still running would call startLevel at its own end as well; stopping it leaves one
    // restart.
    stopTweens(bannerGrp);
    bannerGrp.bannerLbl.text = won ? '大获全胜' : getText('KEEP_TRYING');
    bannerGrp.visible = true;
    bannerGrp.scaleX = bannerGrp.scaleY = bannerGrp.alpha = 0;
    tween(bannerGrp)
      .to({ scaleX: 1, scaleY: 1, alpha: 1 }, BANNER.pop)
      .wait(BANNER.stay)
      .to({ alpha: 0 }, BANNER.pop)
      .call(() => {
        // The level must rise before startLevel builds the next one. After a loss it is left
        // alone, and the level begins again at its first wave.
        if (won) miniGames().levelUp();
        this.startLevel();
      });
  }
}

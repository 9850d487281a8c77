/** The auto battle: the player only says who fights, and where. */
import { BaseView } from '#core/base/BaseView';
import { miniGames } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { MiniGameConst } from '#data/const/MiniGameConst';
import type { AttrPair } from '#data/tables/Tables';
import { type DisplayNode, type NodeEvent, type Touch, tween } from '#engine';
import { FrameSteps } from '../FrameSteps.ts';
import { lowerHead, setUpHead } from '../gameHead.ts';
import { showPurses } from '../purses.ts';
import { type AutoUnit, MiniAutoBattleHeroItem } from './MiniAutoBattleHeroItem.ts';

/**
 * Runs one level of the auto battle. onOpen places the level's monsters and lines up the player's
 * heroes on the bench; the player drags heroes onto the field, and each accepted drop moves a unit
 * from the bench list to the team list. The phase guards the rest: start turns INIT into RUN, and
 * advance does nothing outside RUN. When a side has no living unit left, the phase becomes RESULT
 * and the result window opens after a wait. Its callback runs onOpen again, which reads the
 * current level anew.
 */
const { ATTR, GAME, STATE } = MiniGameConst;
const { INIT, RESULT, RUN } = STATE;
const RULE = 3207;
const ADVICE = '英雄卡可添新将、升等级，强些再来';

/** Seconds. */
const GOES_ON_AFTER = 5;
/** Points. */
const REACH = { near: 150, far: 250 };
/**
 * The rangeClass that gets the far reach of 250; another value, or none, gets the near one of 150.
 */
const FAR = 2;
/**
 * The bench grows to the right: the third hero stands at x = 30 + 120 * 2 = 270.
 */
const BENCH = { x: 30, gap: 120, y: 40 };
/** From this level on, a second hero fights. */
const SECOND = 10;
/**
 * A drag can end in each of these ways, so beginDrag and endDrag must go through the same list, or
 * a listener stays behind.
 */
const RELEASES = ['touchEnd', 'releaseOutside', 'touchCancel'] as const;

interface Fighter {
  readonly model: number;
  readonly rangeClass?: number;
}

/**
 * The first pair with the wanted attribute counts; without one the worth is 0.
 */
const worthOf = (attrs: readonly AttrPair[], wanted: number) =>
  attrs.find(([attr]) => attr === wanted)?.[1] ?? 0;

/**
 * `times` is the hero's level, or 1 for monsters. A base attack of 20 at level 3 gives 60; the
 * reach does not grow.
 */
const unitOf = ({ model, rangeClass }: Fighter, attrs: readonly AttrPair[], times = 1): AutoUnit => ({
  model,
  attack: worthOf(attrs, ATTR.ATTACK) * times,
  hp: worthOf(attrs, ATTR.HP) * times,
  atk_dis: rangeClass === FAR ? REACH.far : REACH.near,
});

export interface MiniAutoBattleMainView extends Skin<'AutoBattleMainSkin'> {}
export class MiniAutoBattleMainView extends BaseView {
  override hasMask = false;

  private readonly steps = new FrameSteps();
  private phase: number = INIT;
  private bench: readonly MiniAutoBattleHeroItem[] = [];
  private team: readonly MiniAutoBattleHeroItem[] = [];
  private enemies: readonly MiniAutoBattleHeroItem[] = [];
  /**
   * The unit under the finger. It stays in the bench list until drop accepts it.
   */
  private dragged: MiniAutoBattleHeroItem | null = null;

  constructor() {
    super();
    this.skinName = 'AutoBattleMainSkin';
    const { viewer } = GameGlobal;
    setUpHead(this.topGrp);
    this.mainGrp.on('touchBegin', this.beginDrag, this);
    UIUtil.onTap(this.menuGrp.startBtn, this.start, this);
    UIUtil.onTap(this.menuGrp.ruleBtn, () => Util.showRuleText(RULE, '规则'));
    UIUtil.onTap(this.menuGrp.shopBtn, () => viewer.open('MINI_AUTO_BATTLE_SHOP', () => this.buildBench()));
    UIUtil.onTap(this.topGrp.rechargeGrp.rechargeBtn, () => viewer.open('CHARGE_WIN'));
    keepFresh(this, this.showMoney);
  }

  override applySafeArea(): void {
    lowerHead(this.topGrp, this.mainGrp, this.menuGrp);
  }

  /**
   * Also the way to the next round, called by the result window, so everything of the last round
   * is cleared before anything new is placed.
   */
  override onOpen(): void {
    this.phase = INIT;
    this.clear();
    this.topGrp.rechargeGrp.visible = !GameGlobal.settings.simpleMode;
    this.topGrp.levelLbl.text = `第${miniGames().currentLevel}关`;
    this.spawnEnemies();
    this.buildBench();
    this.showMoney();
    this.showCount();
  }

  override onExit(): void {
    this.phase = INIT;
    this.clear();
  }

  private clear(): void {
    // First, because a dragged unit hangs in mainGrp with listeners on it.
    this.endDrag();
    for (const unit of [...this.bench, ...this.team, ...this.enemies]) unit.removeFromParent();
    // All three share one empty array. That works because the lists are replaced and not changed
    // in place.
    this.bench = this.team = this.enemies = [];
  }

  private showMoney(): void {
    showPurses(this.topGrp, GAME.AUTOBATTLE);
  }

  private get mostDeployed(): number {
    return miniGames().currentLevel < SECOND ? 1 : 2;
  }

  private showCount(): void {
    this.benchGrp.countLbl.text = `上阵 ${this.team.length}/${this.mostDeployed}`;
  }

  private get benchGrp() {
    return this.mainGrp.benchGrp;
  }

  private get fieldGrp() {
    return this.mainGrp.fieldGrp;
  }

  // ---- who stands where

  private spawnEnemies(): void {
    const { placeGrp1, placeGrp2, placeGrp3, placeGrp4, placeGrp5, placeGrp6 } = this.fieldGrp;
    const places = [placeGrp1, placeGrp2, placeGrp3, placeGrp4, placeGrp5, placeGrp6];
    const model = miniGames();
    const monsters = model.levelMonsters(model.currentLevel);
    // Places count from 1, so place 1 takes the first mark. A monster whose place has no mark is
    // left out.
    this.enemies = [...monsters].flatMap(([place, monster]) => {
      const mark = places[place - 1];
      if (!mark) return [];
      const unit = this.fieldGrp.addChild(new MiniAutoBattleHeroItem());
      // The mark is where the feet stand: for a unit 100 wide and 160 high, a mark at (300, 400)
      // gives the corner (250, 240).
      const [x, y] = [mark.x - unit.width / 2, mark.y - unit.height];
      unit.init(unitOf(monster, monster.attrs), true, x, y);
      return [unit];
    });
  }

  /** All heroes of the player who are not on the field. */
  private buildBench(): void {
    // A unit still being dragged is discarded here and made anew below, which is how a refused
    // drop brings it back to the bench.
    this.endDrag();
    for (const unit of this.bench) unit.removeFromParent();
    const waiting = miniGames()
      .autoBattleHeroes()
      .flatMap(({ id, level }) => {
        const hero = ConfigUtil.getRow('HERO', id);
        // The team's units are matched by id, so a hero on the field does not appear on the bench
        // a second time.
        const isDeployed = this.team.some(unit => unit.id === id);
        return hero && !isDeployed ? [{ ...unitOf(hero, hero.baseAttrs, level), id, level }] : [];
      });
    this.bench = waiting.map((hero, i) => {
      const unit = this.benchGrp.unitGrp.addChild(new MiniAutoBattleHeroItem());
      unit.init(hero, false, BENCH.x + BENCH.gap * i, BENCH.y);
      return unit;
    });
  }

  // ---- dragging

  private beginDrag({ data }: NodeEvent<Touch>): void {
    // Only the bench is searched, so a hero who stands on the field cannot be picked up again.
    const unit = this.bench.find(one => holds(one, data));
    if (!unit) return;
    this.dragged = unit;
    this.mainGrp.on('touchMove', this.drag, this);
    for (const type of RELEASES) this.mainGrp.on(type, this.drop, this);
    // In mainGrp the unit can leave the bench's group, and moveUnder reckons in mainGrp's
    // coordinates.
    this.mainGrp.addChild(unit);
    unit.dress();
    this.moveUnder(data);
  }

  private drag({ data }: NodeEvent<Touch>): void {
    this.moveUnder(data);
  }

  private moveUnder({ stageX, stageY }: Touch): void {
    const unit = this.dragged;
    if (!unit) return;
    const corner = this.mainGrp.toStage(0, 0);
    // The unit's middle follows the finger: touch at 400, corner at 20 and width 100 give x = 330.
    unit.x = stageX - corner.x - unit.width / 2;
    unit.y = stageY - corner.y - unit.height / 2;
  }

  private endDrag(): void {
    this.mainGrp.off('touchMove', this.drag, this);
    for (const type of RELEASES) this.mainGrp.off(type, this.drop, this);
    // An accepted or refused drop ends here alike; drop puts the unit into the field afterwards.
    if (this.dragged?.parent === this.mainGrp) this.dragged.removeFromParent();
    this.dragged = null;
  }

  private drop({ data, type }: NodeEvent<Touch>): void {
    // Kept in a local, since endDrag sets the field to null.
    const unit = this.dragged;
    const mayStay = type !== 'touchCancel' && !holds(this.benchGrp, data);
    // A cancelled touch, a release over the bench or a full team sends the hero back.
    if (!unit || !mayStay || this.team.length >= this.mostDeployed) {
      this.buildBench();
      return;
    }
    const corner = this.fieldGrp.toStage(0, 0);
    this.endDrag();
    // Were the unit still listed here, the next buildBench would take it off the field.
    this.bench = this.bench.filter(other => other !== unit);
    this.team = [...this.team, unit];
    this.fieldGrp.addChild(unit);
    unit.x = data.stageX - corner.x - unit.width / 2;
    unit.y = data.stageY - corner.y - unit.height / 2;
    unit.setDeployed(true);
    unit.dress();
    this.showCount();
  }

  // ---- the fight

  private start(): void {
    // An empty team must not start: it has no one alive, so the first step would count as a
    // defeat.
    if (this.phase === INIT && this.team.length > 0) this.phase = RUN;
  }

  override update(): void {
    this.steps.take(() => this.advance());
  }

  private advance(): void {
    if (this.phase !== RUN) return;
    const now = Util.serverNow();
    const { enemies, team } = this;
    // Runs to the longer list. With 2 heroes and 5 enemies, the last three rounds move enemies
    // alone.
    for (let i = 0; i < Math.max(team.length, enemies.length); i++) {
      team[i]?.step(now, enemies);
      enemies[i]?.step(now, team);
    }
    if (team.some(isAlive) && enemies.some(isAlive)) return;
    // Set before the wait, so later steps return at once and the result is scheduled a single
    // time.
    this.phase = RESULT;
    tween(this).wait(1000).call(this.showResult, this);
  }

  private showResult(): void {
    const model = miniGames();
    // If both sides fall in the same step, no hero is alive and the fight is lost.
    const won = this.team.some(isAlive);
    const rewards = won ? model.levelReward(model.currentLevel) : [];
    const result = GameGlobal.viewer.open('MINI_GAME_RESULT', won, rewards, GOES_ON_AFTER, () =>
      this.onOpen(),
    );
    if (won) {
      model.addRewards(rewards);
      // Last, because the rewards above belong to the level just won. The window's callback later
      // opens the next level, or the same one after a defeat.
      model.levelUp();
    } else result?.advise(ADVICE);
  }
}

const isAlive = ({ isDead }: MiniAutoBattleHeroItem) => !isDead;

function holds(node: DisplayNode, { stageX, stageY }: Touch): boolean {
  const { x, y } = node.fromStage(stageX, stageY);
  return node.contains(x, y);
}

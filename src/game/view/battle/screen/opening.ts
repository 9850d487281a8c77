/** Before a wave is fought: the heroes come, then their enemies, and those who change their shape or bring a god do so. */
import { battleCtrl, player } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { BattleConst } from '#data/const/BattleConst';
import { clock, ease, tween } from '#engine';
import { battlePlan } from '#game/ctrl/battle/battlePlans';
import type { BattleSideRecord, CombatantRecord } from '#rules/battle/BattleRecord';
import { Presentation } from '#rules/battle/battleTypes';
import type { BattleHeroUI } from '../BattleHeroUI.ts';
import type { BattleUI } from '../BattleUI.ts';

const { MoShenJianLin } = BattleConst.BATTLE_TYPE;

/**
 * Passed in this order, one change a step at most; an idle fight goes from HEROES straight to
 * FIGHT. The phases do not wait for the party: enemies come on the second step, even while heroes
 * are still entering, and only the way out of READY needs everybody.
 */
export const Phase = { HEROES: 0, ENEMIES: 1, READY: 2, FIGHT: 3 } as const;

/** Milliseconds. */
const BETWEEN_HEROES = 10;
const LEAST_LOOK = 300;
const TRANSFORM = 1200;
const SLIDE = 200;
const LATER = 80;
/** Points that they come from, seen from their place. */
const FROM = { x: 180, y: 100 };

export const opening = {
  // The clock starts now, so outside the plain presentation the first hero comes only after
  // BETWEEN_HEROES has passed.
  beginOpening(this: BattleUI): void {
    this.phase = Phase.HEROES;
    this.ownEnteredCount = 0;
    this.lastFrameTime = this.lastEntryTime = clock.now;
    this.openingWait = false;
  },

  /** One step, at the given time. */
  runOpening(this: BattleUI, time: number): void {
    const { battleData: battle } = this;
    if (!battle) return;
    if (battle.isIdleFight) {
      this.idleMap.setBattle(battle);
      this.phase = Phase.FIGHT;
      return;
    }
    const heroes = battle.ownSide.waves[0]?.heros ?? [];
    // Taken before the next hero enters, so the step that brings the last one cannot end the
    // opening as well.
    const hasAll = this.ownEnteredCount >= heroes.length;
    if (!hasAll) this.enterNextOwnHero(time);
    if (this.phase === Phase.HEROES) this.phase = Phase.ENEMIES;
    else if (this.phase === Phase.ENEMIES) {
      this.spawnEnemyWave();
      this.phase = Phase.READY;
      this.enemyWaveTime = time;
    } else if (hasAll && !this.openingWait) {
      if (time - this.enemyWaveTime >= LEAST_LOOK) this.endOpening();
    }
  },

  // At most one hero a step. The count doubles as the index of the next record, so it may grow
  // only once that hero's view is in the list.
  enterNextOwnHero(this: BattleUI, time: number): void {
    const isPlain = this.screenKind === Presentation.PLAIN;
    if (time - this.lastEntryTime < BETWEEN_HEROES && !isPlain) return;
    const side = this.battleData?.ownSide;
    const record = side?.waves[0]?.heros[this.ownEnteredCount];
    if (!side || !record) return;
    const { type, roleId } = side;
    const view = this.bringFighter(record, side, false);
    const name = battlePlan(this.battleData?.battleType ?? 0).fighterName?.(record.pos);
    if (name) view.setPlayerName(name);
    this.ownHeroViews.push(view);
    this.ownEnteredCount++;
    this.lastEntryTime = time;
    if (!isPlain) {
      view.alpha = 0.2;
      slideIn(view, -FROM.x, FROM.y, this.ownEnteredCount);
    }
    this.registerBuffEntry(record, false, type);
    // Passed only with the last hero, so sorting and asking for the lineup happen once for the
    // whole side.
    if (this.ownEnteredCount < (side.waves[0]?.heros.length ?? 0)) return;
    this.sortByDepth();
    this.requestOpponentLineup(roleId);
  },

  spawnEnemyWave(this: BattleUI): void {
    const { battleData: battle } = this;
    if (!battle) return;
    // The views of the wave before are still on the screen, and the list that knows them is
    // replaced below.
    for (const view of this.enemyHeroViews) view.removeFromParent();
    const { type, roleId, waves } = battle.enemySide;
    const fighters = waves[this.shownWaveIndex]?.heros ?? [];
    this.refreshHeading();

    this.enemyHeroViews = fighters.map((record, i) => {
      const view = this.bringFighter(record, battle.enemySide, true);
      if (this.screenKind !== Presentation.PLAIN) slideIn(view, FROM.x, -FROM.y, i + 1);
      this.registerBuffEntry(record, true, type);
      return view;
    });
    this.sortByDepth();
    this.requestOpponentLineup(roleId);
  },

  /** Whoever stands there already only has to be shown. */
  bringFighter(
    this: BattleUI,
    record: CombatantRecord,
    side: BattleSideRecord,
    isEnemy: boolean,
  ): BattleHeroUI {
    const view = this.placed.get(record);
    if (!view) return this.placeFighter(record, side, isEnemy);
    // Taken out, so that a view set up beforehand is handed over only once.
    this.placed.delete(record);
    view.alpha = 1;
    if (view.bossFight) view.glowName();
    return view;
  },

  placeFighter(
    this: BattleUI,
    record: CombatantRecord,
    { roleId, type }: BattleSideRecord,
    isEnemy: boolean,
  ): BattleHeroUI {
    const boss = isEnemy ? this.bossOfWave() : 0;
    const view = battleCtrl().acquireHeroView(record, type, isEnemy, boss, roleId);
    this.combatantLayer.addChild(view);
    view.expectDeity();
    return view;
  },

  /** The id of the monster that is shown as one; 0 for none. */
  bossOfWave(this: BattleUI): number {
    // Goes by the wave that is shown, so `shownWaveIndex` must be set before its fighters are
    // placed. The plan is asked for a boss only in the last wave, unless it has bosses in each: of
    // three waves, index 2 asks and index 1 does not. Without a name from there, an enemy who
    // stands alone counts as the boss in a boss fight.
    const { battleData: battle, shownWaveIndex: index } = this;
    if (!battle) return 0;
    const { waves } = battle.enemySide;
    const { boss, hasWaveBosses } = battlePlan(battle.battleType);
    const named = index === waves.length - 1 || hasWaveBosses ? boss?.(battle, index) : 0;
    if (named) return named;
    const [first, ...others] = waves[index]?.heros ?? [];
    return first && others.length === 0 && this.battleModel.isBossFightType() ? first.id : 0;
  },

  /** Names and looks of another player's heroes come by themselves. */
  requestOpponentLineup(this: BattleUI, roleId: number): void {
    if (!roleId || roleId === player().roleId || !this.battleData) return;
    battleCtrl().requestLineup(roleId, this.battleData.battleType);
  },

  endOpening(this: BattleUI): void {
    const { battleData: battle } = this;
    // Of a fight that is decided already, only the end is awaited.
    if (this.skipped) {
      this.beginFight();
      return;
    }
    this.openingWait = true;
    // Between the waves of the devils there is no time for it.
    const isTime = battle?.waveIndex === 0 || battle?.battleType !== MoShenJianLin;
    // `filter` calls `playTransform` on every view, so all changes start here together; the count
    // only tells whether to wait. At double speed the wait is 1200 / 2 = 600 ms.
    const changes = isTime ? this.heroViews.filter(view => view.playTransform()).length : 0;
    clock.after(changes > 0 ? TRANSFORM / this.battleModel.playerSpeed : 0, () => {
      // Meanwhile another battle may have come, or the fight may have begun; a late call must not
      // start it again.
      if (this.battleData !== battle || this.phase !== Phase.READY) return;
      this.openingWait = this.startDeityEntrances();
      if (!this.openingWait) this.beginFight();
    });
  },

  /** All of them together and side by side, those in front last. The battle waits for the first; tells whether any comes. */
  startDeityEntrances(this: BattleUI): boolean {
    const views = [...this.heroViews].sort((a, b) => a.y - b.y);
    const come = views.filter(view => view.playDeityEntrance());
    if (come.length === 0) return false;
    // Held under this screen as the key; `beginFight` releases it with the same one.
    this.battleModel.hold(this);
    if (come.length > 1) {
      const room = UIUtil.stageWidth / come.length;
      // Each gets the middle of an equal strip, from left to right as they stand: with two on a
      // width of 640, at 160 and 480.
      come.sort((a, b) => a.x - b.x).forEach((view, i) => void view.placeDeity(room * (i + 0.5)));
    }
    return true;
  },

  onSkillShown(this: BattleUI): void {
    // With several gods the first one begins the fight, and the calls after it end here.
    if (this.phase !== Phase.READY) return;
    this.sortByDepth();
    this.beginFight();
  },

  beginFight(this: BattleUI): void {
    this.phase = Phase.FIGHT;
    this.openingWait = false;
    this.battleModel.release(this);
  },
};

/**
 * Starts off its place and ends exactly on it. Later places take longer, so a side arrives one
 * after another: the first in 200 + 80 = 280 ms, the fifth in 600 ms.
 */
function slideIn(view: BattleHeroUI, x: number, y: number, place: number): void {
  const { homeX, homeY } = view;
  view.x = homeX + x;
  view.y = homeY + y;
  tween(view).to({ x: homeX, y: homeY, alpha: 1 }, SLIDE + LATER * place, ease.cubicOut);
}

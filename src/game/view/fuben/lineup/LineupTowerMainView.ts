/** The line-up tower: its three maps, and the next level of the one that the player looks at. */

import { battles, carbon, carbonCtrl, jumpCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { ON_PAPER } from '#data/const/colours';
import { JumpConst } from '#data/const/JumpConst';
import { PARAMETER } from '#data/const/parameters';
import { SHOP } from '#data/const/shops';
import { type Barrier, isFree, unless } from '#game/model/common/Barrier';
import { lineupMaps, lineupRow } from '#game/model/fuben/LineupTowerState';
import { beginsFight } from '#game/view/common/parts/beginsFight';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { DungeonView } from '../../common/bases/DungeonView.ts';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { showLamps } from '../showLamps.ts';
import { LineupTopRender } from './LineupTopRender.ts';
import { type LineupTab, LineupTowerTabRender } from './LineupTowerTabRender.ts';

/**
 * Shows one map of the tower at a time and starts fights, sweeps and the automatic series on it.
 * The field map holds the selection: onOpen and onTab set it, and the drawing methods combine it
 * with the state in carbon(). refresh rebuilds the tabs and goes on to refreshMap, which ends in
 * refreshAuto, while tick runs refreshAuto alone. Requests leave through carbonCtrl(), so the view
 * keeps no copy of the progress it draws.
 */
const { LINEUP_TOWER } = BattleConst.BATTLE_TYPE;
const { FIGHT, SWEEP } = CarbonConst.LINEUP_TOWER_ACT;
const RULES = 247;
const SWEEPS = { textColor: 0xc0440d };
const UNIT = { size: 21, textColor: ON_PAPER.soft };
/** Of the best. */
const PLACES = [0, 1, 2];

const CLOSED = '这处阵列今日未开放';
const NO_SWEEPS = '今日扫荡次数已用完';
const ENEMY_RANKS = '敌阵';

export interface LineupTowerMainView extends Skin<'LineupTowerSkin'> {}
export class LineupTowerMainView extends DungeonView {
  private readonly figure = new HeroAnim();
  /** Of the map that is shown. */
  private map = lineupMaps[0] ?? 1;

  constructor() {
    super('LineupTowerSkin', RULES);
    const { viewer } = GameGlobal;
    this.tabBar.itemRenderer = LineupTowerTabRender;
    this.topList.itemRenderer = LineupTopRender;
    this.clearList.itemRenderer = this.sweepList.itemRenderer = SmallItemRenderer;
    this.figureGrp.addChild(this.figure);
    UIUtil.onChange(this.tabBar, this.onTab, this);
    UIUtil.onTap(this.challengeBtn, this.challenge, this);
    // The barrier goes in as a function, so it is worked out for the map selected when it is asked
    // for, not for the one selected at construction.
    beginsFight(this.challengeBtn, () => this.barrier, LINEUP_TOWER);
    UIUtil.onTap(this.sweepBtn, () => carbonCtrl().lineupChallenge(SWEEP, this.map));
    UIUtil.onTap(this.ranksBtn, this.showEnemyRanks, this);
    UIUtil.onTap(this.rankBtn, () => viewer.open('LINEUP_TOWER_RANK_VIEW', this.map));
    UIUtil.onTap(this.rewardBtn, () => viewer.open('LINEUP_TOWER_PASS_RAWARD_VIEW', this.map));
    UIUtil.onTap(this.lineupBtn, () => viewer.open('BATTLE_FORMATION_UI'));
    UIUtil.onTap(this.shopBtn, () =>
      jumpCtrl().jumpToSystem(JumpConst.TYPE.SHOP, '', undefined, SHOP.LINEUP),
    );
    this.autoGrp.autoBox.on('change', this.onAutoToggle, this);
    keepFresh(this, this.refresh);
  }

  /** The map that was fought on last, else another one that is open today. */
  override onOpen(): void {
    const { lineupMapType, lineupTowerMaps } = carbon();
    const isOpen = (map: number) => lineupTowerMaps[map]?.isOpen;
    // The map fought on last stands first in the search and wins if it is open. If no map is known
    // to be open, find gives undefined and the earlier selection stays.
    this.map = [lineupMapType, ...lineupMaps].find(isOpen) ?? this.map;
    // Only maps without an entry are asked for here; until their info is there, the refresh below
    // draws them with defaults.
    for (const map of lineupMaps)
      if (!carbon().lineupTowerMaps[map]) carbonCtrl().requestLineupTowerInfo(map);
    this.refresh();
  }

  /**
   * The next onOpen leads through refresh to showBoss, which plays the figure again.
   */
  override onExit(): void {
    this.figure.release();
  }

  override tick(): void {
    this.refreshAuto();
  }

  /**
   * Asks for the map's info at each switch, even if some is held, and draws what is held in the
   * meantime.
   */
  private onTab(): void {
    this.map = lineupMaps[this.tabBar.selectedIndex] ?? this.map;
    carbonCtrl().requestLineupTowerInfo(this.map);
    this.refreshMap();
  }

  refresh(): void {
    const { lineupTowerMaps } = carbon();
    this.tabBar.items = lineupMaps.map(
      (type): LineupTab => ({
        type,
        isOpen: Boolean(lineupTowerMaps[type]?.isOpen),
        waits: carbon().canSweepLineup(type) || carbon().hasLineupNotice(type),
      }),
    );
    // onOpen can change the map without a tap on the bar, so the bar is brought back in step here.
    this.tabBar.selectedIndex = lineupMaps.indexOf(this.map);
    this.refreshMap();
  }

  /**
   * Without an entry for the map the defaults count as nothing passed and closed: level 1 is
   * looked up and the sweep button stays hidden.
   */
  private refreshMap(): void {
    const { isOpen = 0, passed = 0, sweepsLeft = 0, top = [] } = carbon().lineupTowerMaps[this.map] ?? {};
    // With 7 levels passed, next is the row of level 8, which is fought for, and last is that of
    // level 7, whose sweep rewards are listed. After the final level next is missing, and the view
    // shows last instead.
    const [next, last] = [lineupRow(this.map, passed + 1), lineupRow(this.map, passed)];
    const shown = next ?? last;
    this.levelLbl.elements = [{ text: String(next ? passed + 1 : passed) }, { text: '阵', style: UNIT }];
    this.showBoss(shown?.group ?? 0);
    // A short top is filled up to three cells: with two players the third cell gets null, which
    // LineupTopRender draws as vacant. With no players there are no cells, and the label below
    // takes their place.
    this.topList.items = top.length > 0 ? PLACES.map(place => top[place] ?? null) : [];
    this.emptyTopLbl.visible = top.length === 0;
    UIUtil.setRedDot(this.rankBtn, carbon().hasLineupNotice(this.map));

    this.clearList.items = shown?.clearRewards ?? [];
    this.sweepList.items = last?.sweepRewards ?? [];
    this.noSweepLbl.visible = !last;
    this.allPassedGrp.visible = !next;
    setShown(this.challengeBtn, next);
    this.autoGrp.visible = Boolean(next);
    setShown(this.sweepBtn, isOpen && last);
    // A closed map is the first reason given; the sweep itself is checked only when the map raises
    // no barrier.
    showBarrier(this.sweepBtn, () => this.barrier ?? unless(carbon().canSweepLineup(this.map), NO_SWEEPS));
    UIUtil.setRedDot(this.sweepBtn, sweepsLeft > 0);
    const sweeps = `${sweepsLeft}/${ConfigUtil.getParam(PARAMETER.LINEUP_TOWER_SWEEPS, 0)}`;
    this.sweepLbl.elements = isOpen ? [{ text: '今日可扫荡　' }, { text: sweeps, style: SWEEPS }] : [];
    this.refreshAuto();
  }

  private showBoss(group: number): void {
    const boss = ConfigUtil.getGroupBossRow(group);
    this.bossLbl.text = boss ? `主将·${boss.name}` : '';
    if (boss) this.figure.playFigure(boss.model);
  }

  private showEnemyRanks(): void {
    const { passed = 0 } = carbon().lineupTowerMaps[this.map] ?? {};
    // The same choice as in refreshMap, so the description belongs to the level whose boss is on
    // view.
    const row = lineupRow(this.map, passed + 1) ?? lineupRow(this.map, passed);
    if (row) GameGlobal.viewer.open('RULE_UI', row.description, ENEMY_RANKS);
  }

  // ---- the climb

  private get barrier(): Barrier | undefined {
    // A map without an entry counts as closed.
    return unless(Boolean(carbon().lineupTowerMaps[this.map]?.isOpen), CLOSED);
  }

  /** A series goes on after a level that the player has not waited for. */
  private challenge(): void {
    // If the challenge is not begun, the timer and the remembered map must stay as they are.
    if (!carbonCtrl().lineupChallenge(FIGHT, this.map)) return;
    carbon().clearLineupAutoTimer();
    // onOpen returns to this map next time, and refreshAuto compares the selection with it.
    carbon().lineupMapType = this.map;
  }

  /** The box has changed its state already. */
  private onAutoToggle(): void {
    const [model, dungeons] = [battles(), carbon()];
    const { selected } = this.autoGrp.autoBox;
    // It can be stopped at any time, also while a level is fought for.
    if (!selected) dungeons.stopLineupAutoChallenge();
    else if (!model.isIdleBattle || model.autoChallenge || model.towerAutoContinue)
      GameGlobal.tips.refuse(model.whyBusy());
    else {
      // An earlier series may belong to another map, so it is stopped before lineupMapType is
      // overwritten below.
      dungeons.stopLineupAutoChallenge();
      if (isFree(this.barrier)) {
        dungeons.lineupAutoChallenge = true;
        dungeons.lineupMapType = this.map;
        model.autoContinueCount = 0;
        dungeons.startLineupAutoChallenge();
      }
    }
    // The tap has already ticked the box. Reading the state back clears the tick when the start
    // was refused or the map is closed.
    this.refreshAuto();
  }

  private refreshAuto(): void {
    const { lineupAutoChallenge, lineupAutoStartTime, lineupMapType } = carbon();
    // The box is ticked only on the map of the running series, whereas the lamps follow the series
    // whichever map is selected.
    this.autoGrp.autoBox.selected = lineupAutoChallenge && lineupMapType === this.map;
    showLamps(this.autoGrp.lampGrp, lineupAutoChallenge, lineupAutoStartTime);
  }
}

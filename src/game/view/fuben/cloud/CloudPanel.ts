/** A layer of the cloud dungeon: the player walks from cell to cell to the one who guards it. */

import { MessageConst } from '#core/const/MessageConst';
import { battles, carbon, carbonCtrl, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { Component, clock, type DisplayNode, ease, stopTweens, tween } from '#engine';
import type { Gain } from '#game/model/package/gainRoutes';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { areNeighbours, CENTRE, GRID_SIZE, isSame, type Place } from '#rules/cloudGrid';
import { barrierToSweep } from '../barrierToSweep.ts';
import { CLOUD_RULES } from './CarbonCloudLevelView.ts';
import { CloudGridItem } from './CloudGridItem.ts';
import { floatBanner, floatDelta, floatSpent } from './floatingTexts.ts';
import { buyStamina, hasStamina, showStamina } from './stamina.ts';

const { SC_CARBON_CLOUD_GRID_POS } = ServerConst.MESSAGE_ID;

/** Milliseconds for each point of the way. */
const PACE = 5;
/** Where a figure stands on a cell; a monster takes its room, and its name stays free. */
const ALONE = { x: 64, y: 84 };
const BESIDE = { x: 26, y: 67 };
const BANNER_TIME = 2500;
const BANNER_TOP = 260;
const MOVING = 1205;
const STORY = 1;

/** Columns rise to the right. */
const cornerOf = ({ x, y }: Place) => ({
  x: 58 + 90 * (x - 1),
  y: 50 * (GRID_SIZE - x) + 98 * (GRID_SIZE - y),
});

export interface CloudPanel extends Skin<'CloudPanelSkin'> {}
export class CloudPanel extends Component {
  /** From the farthest to the nearest, as they are drawn. */
  private readonly cells: readonly CloudGridItem[];
  private readonly figure = new HeroAnim();
  private knownTopLayer = 0;
  private lastStamina: number | null = null;
  /** Happens on the cell to which the player goes; 0 for nothing. */
  private currentEventId = 0;
  /** The cells fly in. */
  private isArranging = false;
  private leaveTimer: number | null = null;

  constructor() {
    super();
    this.skinName = 'CloudPanelSkin';
    this.cells = this.buildGrid();
    this.figure.scaleX = 0.5;
    this.figure.scaleY = 0.5;
    this.gridGrp.walkerGrp.addChild(this.figure);
    this.sweepLbl.text = barrierToSweep('clouds')?.text ?? '';
    UIUtil.onTap(this.ruleBtn, () => Util.showRuleText(CLOUD_RULES, getText('FUBEN_MWXJ')));
    UIUtil.onTap(this.buyBtn, () => buyStamina());
    keepFresh(this, this.refreshStamina);
    listen(this, {
      [MessageConst.CARBON_CLOUD_GRID_UPDATE]: this.placeFigure,
      [MessageConst.CARBON_CLOUD_POS_CHANGE]: this.placeFigure,
      [MessageConst.CARBON_CLOUD_DATA_UPDATE]: this.checkTopLayer,
      [MessageConst.CARBON_CLOUD_LEVEL_CHANGE]: this.onLayerChanged,
      [MessageConst.NORTH_EVENT_REWARD]: this.onCloudRewards,
    });
    this.on('added', this.onAdded, this);
    this.on('removed', this.onRemoved, this);
  }

  private buildGrid(): CloudGridItem[] {
    const line = Array.from({ length: GRID_SIZE }, (_, i) => GRID_SIZE - i);
    return line.flatMap(y =>
      line.map(x => {
        const cell = new CloudGridItem({ x, y }, place => this.onCellTapped(place));
        Object.assign(cell, cornerOf({ x, y }));
        return this.gridGrp.cellGrp.addChild(cell);
      }),
    );
  }

  private onAdded(): void {
    this.refreshStamina();
    this.checkTopLayer();
    // After a battle the layer is still the same.
    this.switchMode(carbon().cloudLayer === 0);
  }

  private onRemoved(): void {
    clock.cancel(this.leaveTimer);
    for (const moving of [...this.cells, this.gridGrp.walkerGrp, this.titleLbl, this.stripGrp])
      stopTweens(moving);
    this.figure.release();
  }

  // ---- layers

  private onLayerChanged(): void {
    if (carbon().cloudLayer > 0) {
      if (this.idleGrp.visible) this.switchMode(false);
      // A layer that was won is told of first.
    } else if (this.leaveTimer === null) this.leave();
  }

  private leave(): void {
    GameGlobal.viewer.close('FUBEN_WIN');
  }

  /** Tells that the highest layer is won, once the next one has opened. */
  private checkTopLayer(): void {
    const { cloudTopLayer: top } = carbon();
    const before = this.knownTopLayer;
    this.knownTopLayer = top;
    if (before === 0 || before === top) return;
    const name = ConfigUtil.getField('NORTHING_DUP_FIG', before, 'mapName', '');
    floatBanner(this.effectGrp, getText('CARBON_CLOUND_PASS', name), BANNER_TOP);
    this.leaveTimer = clock.after(BANNER_TIME, this.leave, this);
    this.switchMode(true);
  }

  /** There are no cells to walk on while it is idle. */
  private switchMode(isIdle: boolean): void {
    this.gridGrp.visible = this.stripGrp.visible = !isIdle;
    this.idleGrp.visible = isIdle;
    if (isIdle) return;
    const { cloudLayer: layer } = carbon();
    this.layerLbl.text = ConfigUtil.getField('NORTHING_DUP_FIG', layer, 'mapName', '');
    this.stripGrp.alpha = 0.6;
    this.stripGrp.x = 120;
    tween(this.stripGrp).to({ alpha: 1, x: 8 }, 300, ease.quadOut);
    this.showLayerTitle(layer);
    this.arrangeCells();
  }

  private showLayerTitle(layer: number): void {
    const { titleLbl } = this;
    stopTweens(titleLbl);
    titleLbl.alpha = 0;
    if (layer < 1 || layer > 10) return;
    titleLbl.text = getText(`CARBON_CLOUND_TIP${layer as 1}`);
    titleLbl.y = 290;
    titleLbl.alpha = 0.2;
    tween(titleLbl).to({ alpha: 1, y: 250 }, 1000).wait(1000).to({ alpha: 0, y: 220 }, 1000);
  }

  /** One after the other they come from the right. */
  private arrangeCells(): void {
    this.isArranging = true;
    this.gridGrp.walkerGrp.visible = false;
    this.cells.forEach((cell, i) => {
      const { x, y } = cornerOf(cell.place);
      cell.resetLook();
      stopTweens(cell);
      cell.x = x + 500;
      cell.y = y + 100;
      cell.alpha = 0.2;
      const flight = tween(cell).to({ x, y, alpha: 1 }, 30 * (i + 1), ease.quadOut);
      if (i === this.cells.length - 1) flight.call(this.onArranged, this);
    });
  }

  private onArranged(): void {
    this.isArranging = false;
    this.gridGrp.walkerGrp.visible = true;
    this.placeFigure();
  }

  // ---- the player's way

  /**
   * Where the hand shows the way: to something that waits beside the player, or to the monster that has just won and keeps the
   * mist around it, else to any cell that can be reached.
   */
  get nextCell(): DisplayNode | undefined {
    const { cloudPlace } = carbon();
    const around = this.cells.filter(
      ({ place }) => areNeighbours(place, cloudPlace) && carbon().cloudCell(place)?.opened,
    );
    const waits = ({ place }: CloudGridItem) => {
      const { eventId, finished, monsterId } = carbon().cloudCell(place) ?? {};
      return Boolean(monsterId || eventId) && !finished;
    };
    const here = this.cells.filter(({ place }) => isSame(place, cloudPlace));
    return ([...around, ...here].find(waits) ?? around[0])?.baseImg;
  }

  private footOf(place: Place): { x: number; y: number } {
    const { x, y } = cornerOf(place);
    const { monsterId = 0 } = carbon().cloudCell(place) ?? {};
    const foot = monsterId > 0 ? BESIDE : ALONE;
    return { x: x + foot.x, y: y + foot.y };
  }

  /** Shows everything as the server has told it last, and lets the player go on. */
  private placeFigure(): void {
    if (this.isArranging) return;
    for (const cell of this.cells) cell.render();
    const { walkerGrp } = this.gridGrp;
    stopTweens(walkerGrp);
    Object.assign(walkerGrp, this.footOf(carbon().cloudPlace));
    this.figure.playFigure(player().mainHeroFigureId());
    this.figure.playIdle();
    this.setBusy(false);
  }

  private setBusy(isBusy: boolean): void {
    this.gridGrp.cellGrp.childrenTouchable = !isBusy;
  }

  private onCellTapped(place: Place): void {
    const { battleType, isIdleBattle } = battles();
    const { cloudPlace } = carbon();
    if (!isIdleBattle && battleType === BattleConst.BATTLE_TYPE.North)
      GameGlobal.tips.refuse(codeText(MOVING));
    else if (isSame(place, cloudPlace)) this.arriveAt(place);
    else if (areNeighbours(place, cloudPlace) && hasStamina()) this.walkTo(place);
  }

  private walkTo(place: Place): void {
    const { walkerGrp } = this.gridGrp;
    const foot = this.footOf(place);
    const distance = Math.hypot(foot.x - walkerGrp.x, foot.y - walkerGrp.y);
    this.currentEventId = carbon().cloudCell(place)?.eventId ?? 0;
    this.setBusy(true);
    this.figure.playMove();
    tween(walkerGrp)
      .to(foot, PACE * distance)
      .call(() => this.askToMove(place));
  }

  /** Wherever the player cannot go, the figure comes back from. */
  private askToMove(place: Place): void {
    const { x, y } = carbon().cloudPlace;
    ask(this, {
      send: () => carbonCtrl().moveOnCloudGrid(x, y, place.x, place.y),
      answer: SC_CARBON_CLOUD_GRID_POS,
      failed: () => this.placeFigure(),
    });
    this.arriveAt(place);
  }

  /** The guard of the layer leaves something; other monsters want to fight. */
  private arriveAt(place: Place): void {
    const cell = carbon().cloudCell(place);
    if (!cell || cell.finished) return;
    if (isSame(place, CENTRE) && cell.hp === 0) carbonCtrl().enterCloudCentre();
    else if (cell.monsterId) GameGlobal.viewer.open('CARBON_CLOUD_BOSS_UI', cell);
  }

  private onCloudRewards(rewards: readonly Gain[]): void {
    const kind = ConfigUtil.getField('NORTHING_EVENT_FIG', this.currentEventId, 'eventKind', 0);
    if (kind === STORY) GameGlobal.viewer.open('CARBON_CLOUD_REWARD_UI', this.currentEventId, rewards);
    else tell(MessageConst.SHOW_GET_REWARDS, rewards);
    this.currentEventId = 0;
  }

  // ---- stamina

  private refreshStamina(): void {
    const { resource1018: stamina } = player();
    showStamina(this.staminaLbl);
    const { effectGrp, gridGrp, lastStamina, staminaLbl } = this;
    this.lastStamina = stamina;
    if (lastStamina === null) return;
    const placeOf = (part: DisplayNode) => {
      const { x, y } = part.toStage();
      return effectGrp.fromStage(x, y);
    };
    floatDelta(effectGrp, stamina - lastStamina, placeOf(staminaLbl));
    if (stamina < lastStamina) floatSpent(effectGrp, lastStamina - stamina, placeOf(gridGrp.walkerGrp));
  }
}

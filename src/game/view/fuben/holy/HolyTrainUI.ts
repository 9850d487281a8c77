/**
 * Taming a holy beast: a pointer runs to and fro over coloured areas, and the closer to the middle the player stops it,
 * the fonder the beast grows.
 */
import { BaseView } from '#core/base/BaseView';
import type { TextKey } from '#core/const/LanguageConst';
import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl, heroes, items, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { clock, ease, type Rect, stopTweens, tween } from '#engine';
import type { HolyInfo } from '#game/model/fuben/HolyInfo';
import type { Gain } from '#game/model/package/gainRoutes';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { buyHolyAttempts } from './buyHolyAttempts.ts';
import { CarbonMountItemRender, NO_LEVEL } from './CarbonMountItemRender.ts';
import { showFavour } from './HolyItemRenderer.ts';

/** Points of the bar: where the pointer turns back, and the width that counts as the whole. */
const [FIRST, LAST, WIDTH] = [8, 536, 536];
/** Milliseconds: before it starts, on the way to one side, and of each change while the area blinks. */
const [PAUSE, RUN, BLINK] = [500, 500, 50];
/**
 * One blink fades out and in at 50 ms each, so three take 300 ms, and only then is the training
 * sent.
 */
const BLINKS = 3;
/** Code of the text. */
const NONE_LEFT = 531;
const LEVEL_STYLE = { size: 24, textColor: 0xa34a0e };
/** Where a gain rises, and how long. */
const [GAIN_FROM, GAIN_TO, GAIN_TIME] = [380, 360, 1000];

export interface HolyTrainUI extends Skin<'HolyTrainSkin'> {}
/**
 * One round goes from `onStart`, which sets the pointer running after a pause, to `onStop`, which
 * turns its place into an area, lets that area blink and sends its number through `train`. The
 * news of the beast then comes back to `refreshUnit`, which shows the gain and frees the start
 * button, or closes the window if the beast is tamed. The rewards wait in `pendingRewards` until
 * `onExit`.
 */
export class HolyTrainUI extends BaseView {
  private readonly figure = new HeroAnim();
  /**
   * Only the id is kept; `unit` looks the beast up again on each use, so it follows the current
   * data.
   */
  private unitId = 0;
  /** In per cent of the bar, where each area ends. */
  private areaEnds: readonly number[] = [];
  /**
   * The pending start of the pointer, which has to be cancelled on stopping and on closing.
   */
  private startTimer = 0;
  /** What the tamed beast gives; the player hears of it when the window closes. */
  private pendingRewards: readonly Gain[] = [];

  constructor() {
    super();
    this.skinName = 'HolyTrainSkin';
    this.headList.itemRenderer = CarbonMountItemRender;
    this.figureGrp.addChild(this.figure);
    UIUtil.onTap(this.startBtn, this.onStart, this);
    UIUtil.onTap(this.stopBtn, this.onStop, this);
    keepFresh(this, this.showTimes);
    listen(this, {
      [MessageConst.WEST_TRAIN_INFO_CHANGE]: this.refreshUnit,
      [MessageConst.WEST_TRAIN_MAX_FAVOR]: rewards => {
        // Only stored here, because the window may still be open; `showRewards` passes them on at
        // the exit.
        this.pendingRewards = rewards;
      },
      [MessageConst.WEST_TRAIN_UPDATE]: areOthers => {
        // With this flag set, the window closes instead of going on with the beast it was opened
        // for.
        if (areOthers) this.close();
      },
    });
  }

  override onOpen(unitId: number): void {
    this.unitId = unitId;
    this.pendingRewards = [];
    this.showAreas();
    this.showTimes();
    this.rest();
    // An earlier visit may have ended between a stop and its answer, which leaves the button
    // disabled.
    this.startBtn.enabled = true;
    this.gainLbl.visible = false;
    this.refreshUnit();
  }

  override onExit(): void {
    // Without this, a window closed during the pause would still start the pointer's endless run
    // afterwards.
    clock.cancel(this.startTimer);
    this.figure.release();
    carbonCtrl().endHolyTraining();
    this.showRewards();
  }

  private get unit(): HolyInfo | undefined {
    return carbon().holyData?.findUnit(this.unitId);
  }

  /**
   * The order of these children matters: it matches the columns `areaWidth1`, `areaWidth2` and so
   * on, and the area numbers sent to the server.
   */
  private get areas(): readonly Rect[] {
    return this.barGrp.areaGrp.children as readonly Rect[];
  }

  private showAreas(): void {
    const row = ConfigUtil.getRow('WEST_COLOR_FIG', carbon().holyData?.trainAreaId ?? 0);
    let end = 0;
    // The shares are per cent and the ends add up. Shares of 40, 30 and 30 give widths of 214.4,
    // 160.8 and 160.8, and ends of 40, 70 and 100. A missing share counts as 0 and leaves the area
    // without width.
    this.areaEnds = this.areas.map((area, i) => {
      const share = row?.[`areaWidth${i + 1}` as keyof typeof row] as number | undefined;
      area.width = ((share ?? 0) / 100) * WIDTH;
      // Brings back an area whose blinking was cut short while it was faded.
      area.alpha = 1;
      end += share ?? 0;
      return end;
    });
    const favours = ConfigUtil.getParam(PARAMETER.TRAINING_FAVOUR);
    const text = (key: TextKey, place: number) =>
      `${getText(key)}${getText('CARBON_HOLY_TRAIN_ADD')}${favours[place]?.[1] ?? 0}`;
    this.redLbl.text = text('CARBON_HOLY_RED', 2);
    this.orangeLbl.text = text('CARBON_HOLY_CHENG', 1);
    this.yellowLbl.text = text('CARBON_HOLY_YELLOW', 0);
  }

  private showTimes(): void {
    const times = `${carbon().holyData?.trainTimesLeft ?? 0}/${ConfigUtil.getParam(PARAMETER.TRAININGS_A_DAY, 0)}`;
    this.timesLbl.text = getText('CARBON_HOLY_TRAIN_TIME', times);
  }

  /** With a gain, the last training has been counted. */
  private refreshUnit(gain = 0): void {
    const { gainLbl, unit } = this;
    if (!unit) return;
    // No gain means a plain refresh, which is drawn at once.
    if (gain === 0) this.showUnit(unit);
    else if (unit.isTamed) this.close();
    else {
      gainLbl.text = getText('CARBON_HOLY_TRAIN_ADD') + gain;
      // Stops a rise that is still running, so that two don't move the label together.
      stopTweens(gainLbl);
      gainLbl.visible = true;
      gainLbl.y = GAIN_FROM;
      tween(gainLbl)
        .to({ y: GAIN_TO }, GAIN_TIME)
        .call(() => {
          gainLbl.visible = false;
          this.startBtn.enabled = true;
          // The head icons and the favour bar change only after the gain has risen, and the next
          // start becomes possible at the same moment.
          this.showUnit(unit);
        });
    }
  }

  private showUnit(unit: HolyInfo): void {
    const { config, figureId, level, name, quality } = unit;
    const { figureClass, figureKind } = player();
    const face = UIUtil.headIconPath(heroes().faceModelId, figureKind, figureClass);
    // The player's frame takes the quality of the first hero in the lineup, or 1 if there is none.
    const [leader] = heroes().getLineupHeroes();
    this.headList.items = [
      [face, NO_LEVEL, leader?.heroData.quality ?? 1],
      [config?.icon ?? 0, NO_LEVEL, quality],
    ];
    this.figure.playFigure(figureId);
    this.nameLbl.elements = [{ text: name }, { text: `　${level}级`, style: LEVEL_STYLE }];
    showFavour(this.favourBar, unit);
  }

  // ---- the game

  private onStart(): void {
    const { holyData } = carbon();
    if (!holyData) return;
    // With no trainings left the pointer doesn't start, and the player is offered more.
    if (holyData.trainTimesLeft <= 0) {
      buyHolyAttempts(1, NONE_LEFT);
      return;
    }
    const { pointerImg } = this.barGrp;
    this.setMoving(true);
    pointerImg.x = FIRST;
    // The way there and back takes 1000 ms at even speed and repeats until `rest` stops it. The
    // stop button already works during the pause, when the pointer still stands at the start.
    this.startTimer = clock.after(PAUSE, () =>
      tween(pointerImg, { loop: true }).to({ x: LAST }, RUN, ease.linear).to({ x: FIRST }, RUN, ease.linear),
    );
  }

  private onStop(): void {
    // The pointer has to stand still before its place is read below.
    this.rest();
    this.startBtn.enabled = false;
    // Turns the place into per cent of the bar. At x = 276 that is 268 / 536, or 50; with ends of
    // 40, 70 and 100 the second area is found, and 2 is sent.
    const position = ((this.barGrp.pointerImg.x - FIRST) / WIDTH) * 100;
    const found = this.areaEnds.findIndex(end => position < end);
    // If the shares add up to less than the pointer's place, the last area counts.
    const index = found < 0 ? this.areas.length - 1 : found;
    const area = this.areas[index];
    if (!area) return;
    const blinking = tween(area);
    for (let blink = 0; blink < BLINKS; blink++) blinking.to({ alpha: 0 }, BLINK).to({ alpha: 1 }, BLINK);
    // The server's areas count from 1, the array from 0.
    blinking.call(() => this.train(index + 1));
  }

  /** Whatever becomes of it, the player can go on. */
  private train(area: number): void {
    ask(this, {
      send: () => carbonCtrl().sendHolyTrainArea(this.unitId, area),
      answer: ServerConst.MESSAGE_ID.SC_CARBON_HOLY_INFO_UPDATE,
      // Without an answer no gain would come to free the button, so it is freed here.
      failed: () => {
        this.startBtn.enabled = true;
      },
    });
  }

  private setMoving(moves: boolean): void {
    setShown(this.startBtn, !moves);
    setShown(this.stopBtn, moves);
  }

  /**
   * Both have to be stopped: with only the tween stopped, a start still waiting in the timer would
   * set the pointer running again.
   */
  private rest(): void {
    clock.cancel(this.startTimer);
    stopTweens(this.barGrp.pointerImg);
    this.setMoving(false);
  }

  private showRewards(): void {
    const { pendingRewards } = this;
    if (pendingRewards.length === 0) return;
    // Emptied before the news goes out, so the same rewards are not told twice.
    this.pendingRewards = [];
    items().tellPendingGains();
    tell(MessageConst.SHOW_GET_REWARDS, pendingRewards);
  }
}

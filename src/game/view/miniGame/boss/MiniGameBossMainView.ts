/** The levels of the boss game. The chosen one stays where it is, and what waits there is told beside it. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { miniGameCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { clock, tween } from '#engine';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';
import { standBetweenBars } from '../../main/barInsets.ts';
import { type BossLevel, bossLevels, GAME } from './bossLevels.ts';
import { MiniGameBossLevelItem } from './MiniGameBossLevelItem.ts';

/** Points by which a level lies over the one above it. */
const OVERLAP = 50;
const TOP = 20;
const SLIDE = { from: 1000, time: 200 };
/** Whoever was sent here in restricted mode stays at least so long. */
const STAY = 20_000;

const FIXED = { textColor: 0x5d3f32, size: 23 };

export interface MiniGameBossMainView extends Skin<'BossGameMainSkin'> {}
export class MiniGameBossMainView extends BaseView {
  override hasMask = false;

  private readonly cells: MiniGameBossLevelItem[] = [];
  private selected: MiniGameBossLevelItem | null = null;
  private stayTimer = 0;

  constructor() {
    super();
    this.skinName = 'BossGameMainSkin';
    const { boxGrp } = this.detailGrp;
    boxGrp.rewardList.itemRenderer = ItemIconRenderer;
    // Taps into the box are not taps beside it.
    boxGrp.on('tap', event => event.stopPropagation());
    UIUtil.onTap(this.detailGrp, this.fold, this);
    UIUtil.onTap(boxGrp.foldBtn, this.fold, this);
    UIUtil.onTap(boxGrp.challengeBtn, this.prepareFight, this);
    listen(this, { [MessageConst.MINI_GAME_DATA_CHANGE]: this.fold });
  }

  override applySafeArea(): void {
    standBetweenBars(this);
  }

  override onEnter(): void {
    this.detailGrp.visible = false;
    miniGameCtrl().requestGameInfo(GAME);
    const mustStay = GameGlobal.settings.restricted && miniGameCtrl().playing;
    this.closeBtn.visible = !mustStay;
    if (mustStay)
      this.stayTimer = clock.after(STAY, () => {
        this.closeBtn.visible = true;
      });
  }

  override onOpen(): void {
    this.fold();
  }

  override onExit(): void {
    clock.cancel(this.stayTimer);
    miniGameCtrl().playing = false;
  }

  /** The levels lie in their list again, as far as the player has come by now. */
  private fold(): void {
    this.detailGrp.visible = false;
    this.selected = null;
    for (const [i, level] of bossLevels().entries()) {
      const cell = this.cells[i] ?? this.addCell(i);
      this.listGrp.addChild(cell);
      cell.y = TOP + i * (cell.height - OVERLAP);
      cell.state = null;
      cell.data = level;
    }
  }

  private get listGrp() {
    return this.levelScroller.listGrp;
  }

  /** They slide in from both sides. */
  private addCell(i: number): MiniGameBossLevelItem {
    const cell = new MiniGameBossLevelItem();
    this.cells[i] = cell;
    cell.x = i % 2 === 0 ? -SLIDE.from : SLIDE.from;
    tween(cell).to({ x: 0 }, SLIDE.time);
    UIUtil.onTap(cell, event => {
      // The chosen one lies in what closes at a tap.
      event.stopPropagation();
      this.select(cell);
    });
    return cell;
  }

  private select(cell: MiniGameBossLevelItem): void {
    if (cell.data.locked || cell === this.selected) return;
    const { holderGrp } = this.detailGrp;
    const { x, y } = this.levelScroller.toStage(0, 0);
    const corner = this.detailGrp.toStage(0, 0);
    holderGrp.x = x - corner.x;
    holderGrp.y = y - corner.y;
    holderGrp.width = this.levelScroller.width;
    holderGrp.height = this.levelScroller.height;
    holderGrp.scrollY = this.levelScroller.scrollY;
    this.selected = cell;
    holderGrp.addChild(cell);
    cell.state = 'selected';
    this.detailGrp.visible = true;
    this.showDetail(cell.data);
    this.placeBox(holderGrp.y + cell.y - holderGrp.scrollY, cell.height);
  }

  private showDetail({ description, hints: [nature, remedy], name, passed, rewards }: BossLevel): void {
    const { boxGrp } = this.detailGrp;
    boxGrp.nameLbl.text = name;
    boxGrp.storyLbl.text = description;
    boxGrp.hintLbl.elements = [{ text: `${nature}之敌` }, { text: '，宜选', style: FIXED }, { text: remedy }];
    boxGrp.rewardList.items = rewards;
    boxGrp.passedGrp.visible = passed;
    for (const reward of boxGrp.rewardList.children) reward.alpha = passed ? 0.55 : 1;
  }

  /** Below the level if there is room, else above it. */
  private placeBox(top: number, height: number): void {
    const { boxGrp } = this.detailGrp;
    const room = this.detailGrp.height;
    if (top + height + boxGrp.height <= room) boxGrp.y = top + height;
    else if (top >= boxGrp.height) boxGrp.y = top - boxGrp.height;
    else boxGrp.y = (room - boxGrp.height) / 2;
  }

  private prepareFight(): void {
    const level = this.selected?.data;
    this.fold();
    if (level) GameGlobal.viewer.open('MINI_GAME_BOSS_PREPARE', level);
  }
}

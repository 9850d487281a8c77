/** The bowls with the fish that live in them, and their level, which makes room for more. */
import { BaseView } from '#core/base/BaseView';
import { garden, gardenCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ON_PAPER } from '#data/const/colours';
import { GardenConst } from '#data/const/GardenConst';
import type { RowOf } from '#data/tables/Tables';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { CostItem3Renderer } from '../../common/cells/CostItem3Renderer.ts';
import { TabBarItemRender } from '../../common/cells/TabBarItemRender.ts';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { GardenFishBowlTypeItemRenderer } from './GardenFishBowlTypeItemRenderer.ts';

/**
 * Shows two tabs: the bowls with their fish, and the bowl level with its room now and after the
 * next raise. A change of tab, the opening and keepFresh all lead to refresh(), which fills both
 * tabs and shows one. The level's figures come from two neighbouring rows of the table, and a
 * missing next row stands for the highest level. Raising just sends a request, and the new level
 * appears when refresh() reads it again.
 */
const TABS = [{ name: '灵鱼' }, { name: '等级' }];
const LEVEL = 1;
const [PLAIN, MORE] = [ON_PAPER.text, ON_PAPER.enough];
/** The title of the highest level, and of all others. */
const [HIGHEST, OTHERS] = [0xb06a0a, ON_PAPER.text];

type Row = RowOf<'GARDEN_FISH_BOWL_FIG'> | undefined;

export interface GardenFishBowlView extends Skin<'GardenFishBowlSkin'> {}
export class GardenFishBowlView extends BaseView {
  constructor() {
    super();
    this.skinName = 'GardenFishBowlSkin';
    this.tabBar.itemRenderer = TabBarItemRender;
    this.tabBar.items = TABS;
    this.fishGrp.bowlList.itemRenderer = GardenFishBowlTypeItemRenderer;
    this.levelGrp.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onChange(this.tabBar, this.refresh, this);
    UIUtil.onTap(this.fishGrp.attrBtn, () => GameGlobal.viewer.open('GARDEN_FISH_ATTR_VIEW'));
    UIUtil.onTap(this.levelGrp.raiseBtn, this.raise, this);
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    // Each opening starts with the fish; refresh() follows outright, so the view is drawn even if
    // the tab was already selected.
    this.tabBar.selectedIndex = 0;
    this.refresh();
  }

  private refresh(): void {
    const isLevel = this.tabBar.selectedIndex === LEVEL;
    this.fishGrp.visible = !isLevel;
    this.levelGrp.visible = isLevel;
    this.fishGrp.bowlList.items = garden().bowls();
    this.refreshDots();
    const level = garden().bowlLevel();
    const rowAt = (at: number): Row => ConfigUtil.getRow('GARDEN_FISH_BOWL_FIG', at);
    // At the highest level there is no row for level + 1, so next is undefined; the title, the
    // costs and the raise button all go by that.
    const [now, next] = [rowAt(level), rowAt(level + 1)];
    const { costList, levelLbl, nextGrp, nowGrp, raiseBtn } = this.levelGrp;
    levelLbl.text = next ? `${level}级` : '已至最高等级';
    levelLbl.color = next ? OTHERS : HIGHEST;
    // The current row is compared with itself, so nothing in it is marked as more. The next row is
    // compared with the current one.
    this.showRoom(nowGrp, level, now, now);
    this.showRoom(nextGrp, level + 1, next, now);
    for (const part of [nextGrp, costList, raiseBtn]) setShown(part, next);
    // The price of a raise stands in the row of the level being left: going from 3 to 4 costs what
    // row 3 says.
    costList.items = next && now?.cost ? [now.cost] : [];
    showBarrier(raiseBtn, () => now?.cost && barrierToSpend(now.cost));
  }

  private refreshDots(): void {
    const canRaise = garden().canUpgradeBowl();
    UIUtil.setRedDot(this.levelGrp.raiseBtn, canRaise);
    // The tab carries the dot too, so that a possible raise can be noticed while the fish are
    // shown.
    UIUtil.setRedDot(this.tabBar.cellAt(LEVEL), canRaise, -5, -3);
  }

  private showRoom(
    { levelLbl, roomLbl }: Skin<'GardenFishBowlSkin'>['levelGrp']['nowGrp'],
    level: number,
    row: Row,
    now: Row,
  ): void {
    levelLbl.text = `鱼缸${level}级`;
    roomLbl.elements = Object.values(GardenConst.KIND).flatMap((kind, i) => {
      // Kinds count from 1 and the capacities from 0, so kind 1 is found at index 0. A missing row
      // or entry counts as no room.
      const room = row?.capacity[kind - 1] ?? 0;
      // Room for 8 against 6 now is bold and coloured; 6 against 6 stays plain.
      const isMore = room > (now?.capacity[kind - 1] ?? 0);
      // The line break goes before each kind but the first, which leaves no blank line at either
      // end.
      const text = `${i > 0 ? '\n' : ''}${GardenConst.KIND_NAME[kind]}　${room}尾`;
      return [{ text, style: { textColor: isMore ? MORE : PLAIN, bold: isMore } }];
    });
  }

  private raise(): void {
    gardenCtrl().fishingOp(GardenConst.FISHING_ACT.RAISE_BOWLS);
  }
}

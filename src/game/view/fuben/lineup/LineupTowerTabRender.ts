/** A map of the line-up tower, and on which days it is open. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { PARAMETER } from '#data/const/parameters';
import { ItemRenderer } from '#engine';
import { lineupRow } from '#game/model/fuben/LineupTowerState';

/**
 * Draws a tab for one map from the record that the main view builds. An open map shows its mark, a
 * closed one the weekdays on which it opens, and a red dot tells that something waits.
 * lineupMapName also names the tabs of the rank view.
 */
export interface LineupTab {
  readonly type: number;
  readonly isOpen: boolean;
  readonly waits: boolean;
}

/**
 * Indexed by the day number, with Sunday at 0.
 */
const DAYS = ['日', '一', '二', '三', '四', '五', '六'];

/** The map's name stands before the dot in those of its levels. */
export const lineupMapName = (map: number): string => lineupRow(map, 1)?.name.split('·')[0] ?? '';

function openingDays(map: number): string {
  const lists = ConfigUtil.getParam(PARAMETER.LINEUP_TOWER_DAYS);
  // Maps count from 1 and the lists from 0, so map 2 reads lists[1]. Days [2, 5] become 周二、五开放; a
  // map without a list names no days.
  const days = (lists[map - 1] ?? []) as readonly number[];
  return `周${days.map(day => DAYS[day] ?? '').join('、')}开放`;
}

export interface LineupTowerTabRender extends Skin<'LineupTowerTabSkin'> {}
export class LineupTowerTabRender extends ItemRenderer<LineupTab> {
  constructor() {
    super();
    this.skinName = 'LineupTowerTabSkin';
  }

  protected override onData(): void {
    const { type, isOpen, waits } = this.data;
    this.mapImg.source = `lineup_map_${type}_png`;
    this.nameLbl.text = lineupMapName(type);
    setShown(this.openGrp, isOpen);
    this.daysLbl.visible = !isOpen;
    this.daysLbl.text = openingDays(type);
    UIUtil.setRedDot(this, waits, 6, 6);
  }
}

/** Draws at the feast: the hero whom the player wants back stands alone, above the boxes for so many draws. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import type { TextElement } from '#engine';
import { EliteRecruitItem } from './EliteRecruitItem.ts';
import { RecruitPanel } from './RecruitPanel.ts';
import { recruitBoxes } from './recruitBoxes.ts';

const ORANGE = { textColor: 0xff5a00, size: 40 };

export interface HolidayHeroBack extends Skin<'HolidayHeroBackSkin'>, RecruitPanel {}
export class HolidayHeroBack extends RecruitPanel {
  private readonly figure: EliteRecruitItem;
  private readonly boxes: ReturnType<typeof recruitBoxes>;

  constructor(activity: number) {
    super('HolidayHeroBackSkin', activity, 'HOLIDAY_HERO_BACK_CUT_VIEW');
    this.figure = new EliteRecruitItem(this.heroGrp);
    this.boxes = recruitBoxes(this.boxGrp, () => activity);
    UIUtil.onTap(this.previewBtn, () => GameGlobal.viewer.show('HOLIDAY_HERO_BACK_PREVIEW_VIEW', activity));
  }

  protected override promise(count: number): TextElement[] {
    return [
      { text: `${count}`, style: ORANGE },
      { text: ' 次必得\n' },
      { text: '所选英雄', style: ORANGE },
      { text: '！' },
    ];
  }

  /** Without a choice there is a place for one. */
  protected showHeroes(chosen: number): void {
    this.figure.setData(chosen, true);
    this.emptyLbl.visible = chosen === 0;
    UIUtil.setRedDot(this.chooseBtn, chosen === 0);
  }

  protected showBoxes(): void {
    this.boxes.refresh();
  }
}

/** A level of a relic's skill; the present one stands out. */
import { TextUtil } from '#core/utils/TextUtil';
import type { RowOf } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';

export interface SkillLevel {
  readonly row: RowOf<'DEMON_WEAPON_SKILL_LV_FIG'>;
  readonly level: number;
  readonly isCurrent: boolean;
}

const [CURRENT, OTHER] = [0x14703f, 0x6b4a2c];

export interface DemonSkillDetailItemRender extends Skin<'RelicSkillItemSkin'> {}
export class DemonSkillDetailItemRender extends ItemRenderer<SkillLevel> {
  constructor() {
    super();
    this.skinName = 'RelicSkillItemSkin';
  }

  protected override onData(): void {
    const { isCurrent, level, row } = this.data;
    const textColor = isCurrent ? CURRENT : OTHER;
    this.nameLbl.text = `${row.name} ${level}级`;
    this.nameLbl.color = textColor;
    this.descLbl.elements = TextUtil.parseRichText(row.description).map(({ style, ...element }) => ({
      ...element,
      style: { textColor, ...style },
    }));
  }
}

/** One random attribute of a soul on a part of a skin: its value, and how near it is to the best. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { BEST, type SoulLine, soulLineOf } from '#rules/growth/soulGrowth';

type BarPart = Skin<'HeroWenSkin'>['pagesGrp']['refineGrp']['line1']['nowBar'];

export class SoulExpItem {
  private readonly part: BarPart;
  private readonly fullWidth: number;

  constructor(part: BarPart) {
    this.part = part;
    this.fullWidth = part.barImg.width;
  }

  refresh(line: SoulLine | undefined): void {
    const { barImg, valueLbl } = this.part;
    this.part.visible = line !== undefined;
    if (!line) return;
    const [attr, value] = soulLineOf(ConfigUtil.getRow, line);
    const share = Math.min(1, line.attr.value / BEST);
    barImg.width = this.fullWidth * share;
    barImg.visible = share > 0;
    valueLbl.text = Util.attrLine(attr, value);
  }
}

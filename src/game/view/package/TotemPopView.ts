/** All about the totem that a player uses: what it gives, and its effect. */
import { BaseView } from '#core/base/BaseView';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ON_PAPER } from '#data/const/colours';
import { showAttributes, showGrownAttributes } from '#game/view/common/parts/showAttributes';
import { totemAttrs, totemLevelRow, totemStageRow, trainingAttrs } from '#rules/gains/totemGains';
import { totemPicture } from '../hero/totems/HeroTotemItemRenderer.ts';
import type { TotemEntry } from '../per/PersonalTotemItemRenderer.ts';

/**
 * Fills a window from one totem entry: frame, picture and name first, then the total attributes
 * and those from level, stage and training, and last the effect of its stage. Each block asks the
 * gain rules for its attributes and gets the table lookup passed in. All of it happens once in
 * `onOpen`, and no entry is kept.
 */
const STAGE_COLOR = ON_PAPER.enough;

/**
 * Only the fields that are drawn, so a caller can open the window without building a whole
 * `TotemEntry`.
 */
type ShownTotem = Pick<TotemEntry, 'dan' | 'item'> & {
  readonly cfg: Pick<TotemEntry['cfg'], 'name' | 'quality'>;
};

export interface TotemPopView extends Skin<'TotemPopSkin'> {}
export class TotemPopView extends BaseView {
  constructor() {
    super();
    this.skinName = 'TotemPopSkin';
  }

  override onOpen(entry?: ShownTotem | null): void {
    if (!entry) return;
    const { cfg, dan, item: totem } = entry;
    this.frameImg.source = UIUtil.qualityFrame(cfg.quality);
    this.iconImg.source = totemPicture(totem.id);
    this.nameLbl.text = cfg.name;
    UIUtil.showQuality(this.nameLbl, cfg.quality);

    const { getRow } = ConfigUtil;
    const stage = totemStageRow(getRow, totem);
    showAttributes(this.totalGrp, getText('TOTAL_ATTRIBUTES'), totemAttrs(getRow, totem));
    showGrownAttributes(this.levelGrp, '等级', totemLevelRow(getRow, totem)?.attrs, `${totem.level}级`);
    showGrownAttributes(this.stageGrp, '进阶', stage?.attrs, `${totem.stage}阶`);
    showGrownAttributes(this.trainGrp, '淬炼', trainingAttrs(getRow, dan), `${dan}次`);
    // The effect's name and text both come from the stage row. The blocks above manage without
    // one.
    if (!stage) return;
    // The effect counts its steps from 1 while the stage block shows the bare number: a totem at
    // stage 2 reads 2阶 above and 第3重 here.
    this.effectLbl.elements = [
      { text: stage.name },
      { text: `　第${totem.stage + 1}重`, style: { textColor: STAGE_COLOR } },
    ];
    this.effectDescLbl.elements = TextUtil.parseRichText(stage.description);
  }
}

/** Tells all about a talisman: also what it does in battle, and which other one it holds. */

import { itemCtrl } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import type { ItemCount } from '#data/tables/Tables';
import type { DetailSection } from '#game/view/common/cells/DetailSectionCell';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { CharmDetail } from './CharmDetail.ts';
import { fusedSkillText, showSkillLadder, skillText } from './talismanSkills.ts';

/**
 * Adds to the common charm popup what is special to talismans: a section on the skill, one on the
 * fused talisman if there is one, and what is left over when the talisman is given up. The `fused`
 * id drives both the second section and the leftovers.
 */
export class MagicDetail extends CharmDetail {
  protected readonly bagKind = PackageConst.BAG_KIND.TYPE_TALISMAN;
  protected readonly resetKind = PackageConst.RESOLVE_KIND.TALISMAN_REBORN;

  /** Item id; 0 without one. */
  private get fused(): number {
    return this.item.equipInfo.valueOfType(HeroConst.FORGE_OP.TALISMAN_INLAY);
  }

  protected override moreSections(): readonly DetailSection[] {
    const { fused, item } = this;
    const { level } = item.equipInfo;
    const skill = skillText(item.talismanSkills);
    // The skill section stays even without a text, while the fusion section is left out when
    // `fused` is 0. The fused skill is told at this talisman's level, not at one of its own.
    return [
      {
        title: '技能',
        text: skill ? [{ text: skill }] : [],
        onInfo: () => showSkillLadder(item.itemId, level),
      },
      ...(fused
        ? [
            {
              title: '融合',
              grown: ConfigUtil.getField('ITEM', fused, 'name', ''),
              items: [{ id: fused }],
              attrs: toldAttrs(ConfigUtil.getRow('CIMELIA_FIG', fused)?.attrs),
              text: [{ text: fusedSkillText(fused, level) }],
            },
          ]
        : []),
    ];
  }

  /** What was fused into it comes back as well. */
  protected get remains(): readonly ItemCount[] {
    const { fused, item } = this;
    const { remains } = item.itemConfig ?? {};
    // With remains of [7, 20] and item 31 fused in, this gives [7, 20] and [31, 1]; with neither,
    // an empty list.
    return [...(remains ? [remains] : []), ...(fused ? [[fused, 1] as const] : [])];
  }

  protected sendSale(): void {
    itemCtrl().actOnUids([this.item.uid]);
  }
}

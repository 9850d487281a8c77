/** What there is to tell of a soul: what it gives by its level and by chance, for pages, lists and popups. */
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { AttrPair } from '#data/tables/Tables';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import type { DetailSection } from '#game/view/common/cells/DetailSectionCell';
import { attrsOf, pairsOf } from '#rules/growth/attrValues';
import { type SoulLine, soulGains, soulLevelRow, soulLineOf } from '#rules/growth/soulGrowth';
import { toldAttrs } from '#rules/growth/wornAttrs';

/** Each attribute once. Nothing above the soul's last level. */
export const soulAttrs = (itemId: number, level: number): AttrPair[] =>
  soulLevelRow(ConfigUtil.getRow, itemId, level)
    ? toldAttrs(pairsOf(attrsOf(soulGains(ConfigUtil.getRow, itemId, level))))
    : [];

/** What a soul's random attributes give. */
export const lineGains = (lines: readonly SoulLine[]): AttrPair[] =>
  lines.map(line => {
    const [attr, value] = soulLineOf(ConfigUtil.getRow, line);
    return [attr, value];
  });

/** Likewise, without those that are never told. */
export const lineAttrs = (lines: readonly SoulLine[]): AttrPair[] => toldAttrs(lineGains(lines));

export const attrText = ([attr, value]: AttrPair): string => Util.attrLine(attr, value);

/** What a higher level will add; empty once the soul has come to it. */
export function extraText(itemId: number, level: number): string {
  const { extraAttrLevel = 0, extraAttrs = [] } = ConfigUtil.getRow('XIANHUN_INFO_FIG', itemId) ?? {};
  return level < extraAttrLevel
    ? `${extraAttrLevel}级激活　${toldAttrs(extraAttrs).map(attrText).join('　')}`
    : '';
}

export function soulSections({ equipInfo, itemId, uid }: BagPropItemData): DetailSection[] {
  const { enchantAttrs, level } = equipInfo;
  const extra = extraText(itemId, level);
  const count = ConfigUtil.getField('XIANHUN_INFO_FIG', itemId, 'randomAttrCount', 0);
  return [
    { title: '属性', grown: `${level}级`, attrs: soulAttrs(itemId, level) },
    { title: '潜能', text: extra ? [{ text: extra }] : [] },
    {
      title: getText('RANDOM_LINES'),
      attrs: lineAttrs(enchantAttrs),
      // Of a kind of souls nobody knows them yet.
      text: uid === 0 && count > 0 ? [{ text: `获得时随机拥有${count}条词条` }] : [],
      onInfo: () => GameGlobal.viewer.open('SOUL_RAND_INFO_VIEW', itemId),
    },
  ];
}

/** What the window about a piece of equipment tells, part by part. */

import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { HeroConst } from '#data/const/HeroConst';
import type { AttrPair } from '#data/tables/Tables';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { rowAt } from '#game/model/package/rowAt';
import type { DetailSection } from '#game/view/common/cells/DetailSectionCell';
import { chainAttrs, SUIT_STEPS } from '#rules/gains/outfitGains';
import { pairsOf } from '#rules/growth/attrValues';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { rangeText } from '../info/AttrRangeCell.ts';
import {
  enchantLines,
  enchantName,
  enchantRanges,
  growthAttrs,
  refineAdditions,
  stepLines,
} from './pieceTexts.ts';

/**
 * Turns a piece of equipment into an ordered list of sections, plain data with titles, levels,
 * attributes and texts for a window to draw. `pieceSections` puts them together, and the helpers
 * above it each build one, some giving null when there is nothing to tell. Most values come from
 * the piece itself; the suit and the chain also ask `heroes()` by the wearer's place in the
 * line-up. Building the list opens nothing: the list of refinement bonuses opens only through the
 * `onInfo` callback.
 */
const { CAST_GOLD, FORGE_LV } = HeroConst.FORGE_OP;
/**
 * These numbers are compared with the `pos` of a gem and also pick its column, so they start at 1
 * and not at 0.
 */
const SOCKETS = [1, 2, 3, 4];
/** All four pieces have come to the first step of their bonus. */
const FIRST_CHAIN = 10;

/**
 * Rounding comes before the filter, so a total of 0.4 becomes 0 and is left out instead of being
 * shown as +0.
 */
const roundedAttrs = (piece: BagPropItemData, camp: number): AttrPair[] =>
  toldAttrs(pairsOf(piece.totalAttrs(camp).map(Math.round))).filter(([, value]) => value > 0);

function gemSection({ equipInfo }: BagPropItemData): DetailSection {
  // A socket without a gem counts as level 0.
  const levelAt = (socket: number) => equipInfo.gems.find(({ pos }) => pos === socket)?.value ?? 0;
  return {
    title: '宝石',
    text: SOCKETS.map((socket, i) => {
      // Without a column or a row for the level, the pair falls back to zeros. The line then names
      // just the socket and its level, without a gain.
      const column = HeroConst.GEM_COLUMN[socket];
      const [[attr, value] = [0, 0]] =
        (column && ConfigUtil.getRow('EQUIP_GEM_FIG', levelAt(socket))?.[column]) || [];
      const gain = value > 0 ? `　${Util.attrLine(attr, value, true)}` : '';
      return { text: `${i > 0 ? '\n' : ''}${Util.kindTextC(socket)} ${levelAt(socket)}级${gain}` };
    }),
  };
}

function suitSection(piece: BagPropItemData, position: number): DetailSection | null {
  const suit = ConfigUtil.getRow('EQUIP_SET_FIG', Util.suitIdOf(piece.itemId) ?? '');
  if (!suit) return null;
  // Seen from the bag, a suit shows what it could be.
  const { factor, pieces } = position
    ? heroes().getWornSuit(position, suit)
    : { factor: 1, pieces: suit.items.map(() => true) };
  // `pieces` runs parallel to `suit.items`. With true, false, true, false the count is 2 of 4: the
  // second and fourth items are marked as missing, and steps that need up to 2 pieces are written
  // as active.
  const count = pieces.filter(Boolean).length;
  return {
    title: `${suit.name}套装`,
    grown: `${count}/${suit.items.length}`,
    items: suit.items.map((id, i) => ({ id, isMissing: !pieces[i] })),
    text: stepLines(
      SUIT_STEPS.map(([needed, column]) => [needed, suit[column]]),
      count,
      factor,
    ),
  };
}

function enchantSection(piece: BagPropItemData, hero: FightHeroData | null): DetailSection | null {
  const { enchantAttrs, enchantId } = piece.equipInfo;
  if (!piece.hasIdentifiedAttrs()) return null;
  // Counts the hero's slots with the same enchantment, this piece included if it is worn. Without
  // a hero the count becomes 0 below, and steps that need pieces are written as inactive.
  const count = hero?.equipSlots.filter(({ propInfo }) => propInfo.equipInfo.enchantId === enchantId).length;
  // Lines of type 0 are kept here and written as not activated. Each line ends with a break,
  // because the first of the `enchantLines` that follow doesn't begin with one.
  const lines = enchantRanges(enchantAttrs).map(([attr, value, most]) => ({
    text: `${attr ? `${Util.attrTitle(attr)}${rangeText(attr, value, most)}` : getText('NOT_ACTIVATED')}\n`,
  }));
  return {
    title: '附魔',
    grown: enchantName(enchantId) ?? '',
    text: [...lines, ...enchantLines(enchantId, count ?? 0)],
  };
}

function chainSection(position: number): DetailSection | null {
  const refine = heroes().getEquipSuitCount(position);
  const quality = heroes().getEquipSuitQuality(position);
  // At refinement 9 there is no section yet; at 10 it appears.
  if (refine < FIRST_CHAIN) return null;
  return {
    title: getText('PACKAGE_EQUIP_CHAIN'),
    grown: `${UIUtil.qualityName(quality)} ${refine}级`,
    attrs: toldAttrs(chainAttrs(ConfigUtil.getRow, quality, refine)),
  };
}

/** `position` is the wearer's place in the line-up; 0 for what lies in the bag. */
export function pieceSections(
  piece: BagPropItemData,
  position: number,
  hero: FightHeroData | null,
  isOwn: boolean,
): DetailSection[] {
  const { equipInfo, itemId } = piece;
  const { level, refine, star } = equipInfo;
  const [gold, forged] = [equipInfo.valueOfType(CAST_GOLD), equipInfo.valueOfType(FORGE_LV)];
  // Pieces that aren't above quality 6 get an empty list, so spreading it below adds no sections.
  const golden = piece.isAboveQuality6()
    ? [
        { title: '鎏金', grown: `${gold}级`, stars: gold, attrs: piece.castGoldAttrsAt(gold) },
        {
          title: '锻造',
          grown: `${forged}级`,
          attrs: toldAttrs(rowAt('EQUIP_CAST_ON_OUT_WEEL_FIG', itemId, forged)?.attrs),
        },
      ]
    : [];
  // This is the index of the last milestone reached, not their number. Refinement 35 has passed
  // 10, 20 and 30, so it gives 3 - 1 = 2; refinement 5 gives -1, for none. It relies on the
  // milestones being in rising order.
  const reached = refineAdditions(piece).filter(milestone => milestone.level <= refine).length - 1;
  const showMilestones = () => {
    const bonuses = { activate: reached, list: refineAdditions(piece) };
    GameGlobal.viewer.open('ADD_ATTR_LIST', bonuses, '精炼至{1}级　', '精炼加成');
  };
  // The order here is the order of the list. `flatMap` turns a null section into an empty array,
  // which drops it, and passes the others on as they are.
  return [
    {
      title: getText('TOTAL_ATTRIBUTES'),
      attrs: roundedAttrs(piece, hero?.heroData.config?.camp ?? 0),
    },
    { title: '强化', grown: `${level}级`, attrs: growthAttrs(piece, 'level', level) },
    {
      title: '精炼',
      grown: `${refine}级`,
      attrs: growthAttrs(piece, 'refine', refine),
      onInfo: showMilestones,
    },
    gemSection(piece),
    { title: '升星', grown: `${star}星`, attrs: growthAttrs(piece, 'star', star) },
    ...golden,
    suitSection(piece, position),
    enchantSection(piece, hero),
    isOwn ? chainSection(position) : null,
  ].flatMap(section => section ?? []);
}

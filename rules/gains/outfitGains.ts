/**
 * What the pieces of equipment that a hero wears give together: suits, the bonus for refining all of them, the camp that
 * is imprinted on them, and their enchantments. Client and server count alike.
 */

import { GameConst } from '#data/const/GameConst';
import { HeroConst } from '#data/const/HeroConst';
import { GOLDEN, RED } from '#data/const/qualities';
import type { AttrPair, SuitRow } from '#data/tables/Tables';
import type { ReadRow } from '../growth/heroGrowth.ts';
import { extraOf } from '../growth/itemGrowth.ts';
import { IMPRINTING, type WornInfo } from '../growth/wornAttrs.ts';
import { parameter } from '../parameters.ts';

const { ATT_M, ATT_P } = HeroConst.ATTR;

export interface Garment {
  readonly itemId: number;
  readonly info: WornInfo;
}

const SLOTS = 4;
const LOWEST_QUALITY = 3;
/** Golden pieces stand in for the missing ones of this suit. */
const REPLACEABLE = RED;
const SUITS = [RED, GOLDEN];
/** Number of pieces to what the suit gives for them. */
export const SUIT_STEPS = [
  [2, 'attrs2'],
  [3, 'attrs3'],
  [4, 'attrs4'],
] as const satisfies readonly (readonly [number, keyof SuitRow])[];

const qualityOf = (read: ReadRow, { itemId }: Garment): number => read('ITEM', itemId)?.quality ?? 0;

/** Lowest quality and lowest refinement of all four; whoever lacks one has neither. */
export function refineChain(read: ReadRow, worn: readonly Garment[]): { quality: number; refine: number } {
  if (worn.length < SLOTS) return { quality: 0, refine: 0 };
  return {
    quality: Math.min(...worn.map(piece => qualityOf(read, piece))),
    refine: Math.min(...worn.map(({ info }) => info.refine)),
  };
}

export function chainAttrs(read: ReadRow, quality: number, refine: number): readonly AttrPair[] {
  const key = GameConst.QUALITY_KEY[quality - LOWEST_QUALITY];
  return (key && read('EQUIP_REFINE_CHAIN_FIG', refine)?.[key]) || [];
}

export interface WornSuit {
  /** For each of the suit's items, the piece that counts for it. */
  readonly pieces: readonly (Garment | undefined)[];
  /** So many times as much as the table has it, for pieces that are cast in gold. */
  readonly factor: number;
}

export function wornSuit(
  read: ReadRow,
  { items }: Pick<SuitRow, 'items'>,
  worn: readonly Garment[],
): WornSuit {
  const slotOf = (itemId: number) => read('ITEM', itemId)?.subType;
  const own = worn.filter(({ itemId }) => items.includes(itemId));
  const isReplaceable = own.length > 1 && own.every(piece => qualityOf(read, piece) === REPLACEABLE);
  const pieces = items.map(
    item =>
      own.find(({ itemId }) => itemId === item) ??
      worn.find(
        piece =>
          isReplaceable && qualityOf(read, piece) > REPLACEABLE && slotOf(piece.itemId) === slotOf(item),
      ),
  );
  const bonus = own.reduce((sum, { itemId, info }) => {
    const level = extraOf(info, HeroConst.FORGE_OP.CAST_GOLD);
    return sum + (read('EQUIP_CAST_GOLD_FIG', `${itemId}_${level}`)?.suitBonus ?? 0);
  }, 0);
  return { pieces, factor: 1 + bonus / 10_000 };
}

function suitAttrs(read: ReadRow, worn: readonly Garment[]): AttrPair[] {
  return SUITS.flatMap(id => {
    const suit = read('EQUIP_SET_FIG', id);
    if (!suit) return [];
    const { factor, pieces } = wornSuit(read, suit, worn);
    const count = pieces.filter(Boolean).length;
    return SUIT_STEPS.flatMap(([needed, column]) => (count >= needed ? suit[column] : [])).map(
      ([attr, value]): AttrPair => [attr, Math.round(value * factor)],
    );
  });
}

/** What a piece gives more to heroes of the camp that is imprinted on it. */
function imprintAttrs(read: ReadRow, { itemId, info }: Garment, camp: number): AttrPair[] {
  const { attrs = [], quality = 0 } = read('ITEM', itemId) ?? {};
  if (!camp || info.boundGroup !== camp || quality < RED) return [];
  const factor = parameter(read, IMPRINTING)[2];
  return attrs.map(([attr, value]) => [attr, Math.round(value * Math.max(0, factor - 1))]);
}

/** Attacks of both kinds are one line. */
const enchantAttrs = ({ info }: Garment): AttrPair[] =>
  info.enchantAttrs.flatMap(({ attr: { type, value } }): AttrPair[] => [
    ...(type ? [[type, value] as const] : []),
    ...(type === ATT_P ? [[ATT_M, value] as const] : []),
  ]);

const enchantIdOf = ({ enchantAttrs }: Pick<WornInfo, 'enchantAttrs'>): number =>
  enchantAttrs[0]?.enchantId ?? 0;

function enchantSuitAttrs(read: ReadRow, worn: readonly Garment[]): AttrPair[] {
  const counts = new Map<number, number>();
  for (const { info } of worn) {
    const id = enchantIdOf(info);
    if (id) counts.set(id, (counts.get(id) ?? 0) + 1);
  }
  return [...counts].flatMap(([id, count]) =>
    SUIT_STEPS.flatMap(([needed]) =>
      count >= needed ? (read('EQUIP_FUMO_SUIT', `${id}_${needed}`)?.attrs ?? []) : [],
    ),
  );
}

/** `camp` is the hero's. */
export function outfitGains(read: ReadRow, worn: readonly Garment[], camp: number): AttrPair[] {
  const { quality, refine } = refineChain(read, worn);
  return [
    ...chainAttrs(read, quality, refine),
    ...suitAttrs(read, worn),
    ...enchantSuitAttrs(read, worn),
    ...worn.flatMap(piece => [...imprintAttrs(read, piece, camp), ...enchantAttrs(piece)]),
  ];
}

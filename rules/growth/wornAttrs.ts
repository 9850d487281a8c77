/** What the things give that heroes wear, with all that has been worked into them. Client and server count alike. */

import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import { RED } from '#data/const/qualities';
import type { RecordOf } from '#data/messages/Messages';
import type { item as itemRecord } from '#data/messages/Records';
import type { AttrPair } from '#data/tables/Tables';
import { parameter } from '../parameters.ts';
import { type AttrValues, addAttrs, attrsOf, pairsOf } from './attrValues.ts';
import { BOOSTED, boostOf, qualityKeyOf, type ReadRow } from './heroGrowth.ts';
import { equipmentGains, extraOf, GEAR, GEAR_KIND, type GearKind, type Worked } from './itemGrowth.ts';
import { soulGains, soulLineOf } from './soulGrowth.ts';

type Info = RecordOf<typeof itemRecord>['equipInfo'];
/** Of an item, whatever it is. */
export type WornInfo = Worked &
  Readonly<Pick<Info, 'ascended' | 'boundGroup'>> & {
    readonly enchantAttrs: readonly Info['enchantAttrs'][number][];
  };

const { ITEM_TYPE } = PackageConst;
const { ATT_M, ATT_P } = HeroConst.ATTR;

/** Rows of the parameters; their third value says by how much the piece's own attributes grow. */
export const IDENTIFYING = 1866;
export const IMPRINTING = 1867;

// ---- equipment

/** They go with the physical attack, and are never told. */
const UNTOLD: readonly number[] = [2, 7];

export const toldAttrs = (attrs: readonly AttrPair[] = []): AttrPair[] =>
  attrs.filter(([attr]) => !UNTOLD.includes(attr));

/** By how much gold raises what the piece gives, in ten-thousandths. */
export const castGoldAttrs = (read: ReadRow, itemId: number, level: number): AttrPair[] =>
  toldAttrs(read('EQUIP_CAST_GOLD_FIG', `${itemId}_${level}`)?.attrs);

export interface EquipmentAttrs {
  /** The piece by itself. */
  base: AttrValues;
  /** With all work but that in gold. */
  worked: AttrValues;
  total: AttrValues;
}

export function equipmentAttrs(read: ReadRow, itemId: number, info: WornInfo): EquipmentAttrs {
  const { attrs, quality = 0 } = read('ITEM', itemId) ?? {};
  const base = attrsOf(attrs);
  const isIdentified = quality >= RED && info.ascended;
  const factor = isIdentified ? Math.max(1, parameter(read, IDENTIFYING)[2]) : 1;
  const worked = base.map(value => (value > 0 ? value * factor : value));
  addAttrs(worked, equipmentGains(read, itemId, info));
  const boosts = attrsOf(castGoldAttrs(read, itemId, extraOf(info, HeroConst.FORGE_OP.CAST_GOLD)));
  return { base, worked, total: worked.map((value, attr) => Math.round(value * boostOf(boosts, attr))) };
}

// ---- fate stars, talismans, souls

export function fateStarAttrs(read: ReadRow, itemId: number, info: WornInfo) {
  const row = read('LIFE_STAR_FIG', itemId);
  const base = attrsOf(row?.attrs);
  addAttrs(base, row?.growth, info.level - 1);
  const total = [...base];
  addAttrs(
    total,
    info.enchantAttrs.map(({ attr }) => [attr.type, attr.value]),
  );
  return { base, total };
}

export function talismanAttrs(read: ReadRow, itemId: number, { level, refine }: WornInfo): AttrValues {
  const row = read('CIMELIA_FIG', itemId);
  const attrs = attrsOf(row?.attrs);
  addAttrs(attrs, row?.growth, level - 1);
  addAttrs(attrs, row?.refineGrowth, refine);
  return attrs;
}

/** With what the talisman gives by itself that was fused into it. */
function wornTalismanAttrs(read: ReadRow, itemId: number, info: WornInfo): AttrValues {
  const attrs = talismanAttrs(read, itemId, info);
  addAttrs(attrs, read('CIMELIA_FIG', extraOf(info, HeroConst.FORGE_OP.TALISMAN_INLAY))?.attrs);
  return attrs;
}

function soulAttrs(read: ReadRow, itemId: number, { enchantAttrs, level }: WornInfo): AttrValues {
  const attrs = attrsOf(soulGains(read, itemId, level));
  for (const line of enchantAttrs) {
    const [attr, value] = soulLineOf(read, line);
    addAttrs(attrs, [[attr, value]]);
  }
  return attrs;
}

// ---- divine weapons and mounts

/** By itself, for its levels and its training, for its refinements and its stars. Nothing for an unknown thing. */
export function gearAttrs(read: ReadRow, itemId: number, info: Worked, kind: GearKind): AttrValues | null {
  const tables = GEAR[kind];
  const own = read(tables.own, itemId);
  if (!own?.attrs) return null;
  const given = (step: 'level' | 'refine' | 'star'): readonly AttrPair[] =>
    read(tables[step], info[step])?.[`${qualityKeyOf(own.quality)}Attrs`] ?? [];

  // These lists go side by side with the thing's own, whatever attribute they name.
  const raised = given('level');
  const trained = read('ITEM', tables.training)?.attrs ?? [];
  const attrs: AttrValues = [];
  for (const [i, [attr, value]] of own.attrs.entries()) {
    const [trains = 0, training = 0] = trained[i] ?? [];
    const more = (raised[i]?.[1] ?? 0) + (trains ? training * info.train : 0);
    attrs[attr] = (attrs[attr] ?? 0) + value + more;
  }
  addAttrs(attrs, given('refine'));
  for (const attr of BOOSTED) {
    if (attrs[attr]) attrs[attr] = Math.trunc(attrs[attr] * boostOf(attrs, attr));
  }
  for (const [attr, value] of given('star')) {
    const boost = kind === GEAR_KIND.MOUNT ? 1 : boostOf(attrs, attr);
    attrs[attr] = (attrs[attr] ?? 0) + Math.floor(value * boost);
  }
  return attrs;
}

// ---- all of them

type Count = (read: ReadRow, itemId: number, info: WornInfo) => AttrValues | null;

const BY_TYPE: Partial<Record<number, Count>> = {
  [ITEM_TYPE.TYPE_EQUIP](read, itemId, info) {
    const { total } = equipmentAttrs(read, itemId, info);
    // Gold is told for the physical attack only, and raises both.
    if (total[ATT_M]) total[ATT_M] = total[ATT_P] ?? 0;
    return total;
  },
  [ITEM_TYPE.TYPE_FATE_STAR]: (read, itemId, info) => fateStarAttrs(read, itemId, info).total,
  [ITEM_TYPE.TYPE_TALISMAN]: wornTalismanAttrs,
  [ITEM_TYPE.TYPE_XIANHUN]: soulAttrs,
  [ITEM_TYPE.TYPE_SHENBING]: (read, itemId, info) => gearAttrs(read, itemId, info, GEAR_KIND.ARTIFACT),
  [ITEM_TYPE.TYPE_RIDE]: (read, itemId, info) => gearAttrs(read, itemId, info, GEAR_KIND.MOUNT),
};

/** What a hero gains by wearing the thing. */
export function wornAttrs(read: ReadRow, itemId: number, info: WornInfo): AttrPair[] {
  const count = BY_TYPE[read('ITEM', itemId)?.type ?? 0];
  return pairsOf(count?.(read, itemId, info) ?? []);
}

/** What windows ask of a player's totems, the own or another's. Kind 1 stands for totems, kind 2 for bonds between them. */
import { player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RecordOf } from '#data/messages/Messages';
import type { totem, totemBond } from '#data/messages/Records';

export type Totem = RecordOf<typeof totem>;
export type TotemBond = RecordOf<typeof totemBond>;
type Lists = readonly [totems: readonly Totem[], bonds: readonly TotemBond[]];

const MAX_STAGE = 6;
const MAX_LEVEL = 100;
const EXP_ITEM = 2_010_001;

export function findTotem([totems, bonds]: Lists, id: number, kind: number): Totem | TotemBond | 0 {
  if (kind === 1) return totems.find(totem => totem.id === id) ?? 0;
  return (kind === 2 && bonds.find(({ type }) => type === id)) || 0;
}

/** 0 without it, 1 with it, 2 for the totem that is in use. */
export function totemState(lists: Lists, selected: number, id: number, kind: number): 0 | 1 | 2 {
  if (!findTotem(lists, id, kind)) return 0;
  return kind === 1 && id === selected ? 2 : 1;
}

const rowsOf = <Name extends 'JT_STAR_FIG' | 'JT_UP_GRADE_FIG'>(name: Name) =>
  Object.values(ConfigUtil.getTable(name) ?? {});

export const totemLevelRow = ({ id, level }: Totem) =>
  rowsOf('JT_UP_GRADE_FIG').find(row => row.totem === id && row.level === level);

export const totemStageRow = ({ id, stage }: Totem) =>
  rowsOf('JT_STAR_FIG').find(row => row.totem === id && row.stage === stage);

const owned = (item: number) => player().getResourceAmount(item);

/** Whether the player has what the next stage takes. The first item may be made up for by its substitute. */
export function canRaiseStage(totem: Totem): boolean {
  const row = totemStageRow(totem);
  const [price] = row?.cost ?? [];
  if (totem.stage >= MAX_STAGE || !row || !price) return false;
  const held = owned(price[0]) + owned(row.substitute);
  return held > 0 && held >= price[1];
}

/** The same for the next level. */
export function canRaiseLevel(totem: Totem): boolean {
  const row = totemLevelRow(totem);
  if (totem.level >= MAX_LEVEL || !row) return false;
  const held = owned(EXP_ITEM) * (ConfigUtil.getItem(EXP_ITEM)?.useValues?.[0] ?? 0);
  return held > 0 && held >= row.exp - totem.exp;
}

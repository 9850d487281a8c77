/** How players are told of a buff: as its row says, else as its effect does. */
import { Util } from '#core/utils/Util';
import type { RowOf } from '#data/tables/Tables';
import { effectOf } from '#rules/battle/effects';

type BuffRow = RowOf<'BUFF_FIG'> | undefined;

const effectIn = (row: BuffRow) => (row?.param[0] ?? []).map(Number);

/** Buffs without a name are part of something else. */
export function buffIcon(row: BuffRow): NonNullable<BuffRow>['icon'] {
  if (!row?.name || row.icon) return row?.icon;
  const [code = 0] = effectIn(row);
  return effectOf(code)?.look.icon ?? undefined;
}

export function buffText(row: BuffRow): string {
  const [code = 0, value] = effectIn(row);
  const name = Util.attrName(code);
  return row?.description ?? (name ? `${name} +${Util.attrValue(code, value)}` : '');
}

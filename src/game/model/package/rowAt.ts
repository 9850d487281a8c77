/** Reads a row of the many tables that are keyed by a group and a level: a quality, an item, a kind of hero. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { KEY_SEPARATOR } from '#core/utils/config/rows';
import type { TableName } from '#data/const/ConfigNameConst';
import type { RowOf } from '#data/tables/Tables';

export const rowAt = <Name extends TableName>(
  name: Name,
  group: number,
  level: number,
): RowOf<Name> | undefined => ConfigUtil.getRow(name, group + KEY_SEPARATOR + level);

/** What the windows of looks list: every look of a kind, with what the player has of it. */

import { heroes } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import type { LookType } from '#data/tables/main/looks';
import type { AttrPair, ItemCount } from '#data/tables/Tables';

type LookState = Replies[typeof ServerConst.MESSAGE_ID.SC_HERO_DECORATE_UPDATE];

export const LOOK_TYPE = { TITLE: 1, HALO: 2, FIGURE: 6, FRAME: 7 } as const satisfies Record<
  string,
  LookType
>;

/** They are listed only when the table says so. */
const DECORATIONS: readonly LookType[] = [LOOK_TYPE.TITLE, LOOK_TYPE.HALO];

const LISTS: Record<LookType, keyof LookState> = {
  [LOOK_TYPE.TITLE]: 'titles',
  [LOOK_TYPE.HALO]: 'backdrops',
  [LOOK_TYPE.FIGURE]: 'figures',
  [LOOK_TYPE.FRAME]: 'frames',
};

export interface LookLine {
  id: number;
  deco_type: LookType;
  isHave: 0 | 1;
  isuse: number;
  /** The end of a look that was lent, in seconds; 0 for ever. */
  ts: number;
  name: string;
  quality: number;
  image: string;
  attr: readonly AttrPair[];
  /** How players come by it. */
  get: string;
  need: ItemCount | undefined;
}

export const ownedLooks = (type: LookType): LookState['figures'] => heroes().lookState?.[LISTS[type]] ?? [];

/** In the order of the table. */
export function lookLines(type: LookType): LookLine[] {
  const owned = new Map(ownedLooks(type).map(look => [look.id, look]));
  return Object.entries(ConfigUtil.getTable('DECORATE_FIG') ?? {})
    .filter(([, row]) => row.type === type && (row.shown || !DECORATIONS.includes(type)))
    .map(([key, { name, quality, image = '', attrs: attr = [], get, need }]) => {
      const id = Number(key);
      const { isuse = 0, ts = 0 } = owned.get(id) ?? {};
      return {
        id,
        deco_type: type,
        isHave: owned.has(id) ? 1 : 0,
        isuse,
        ts,
        name,
        quality,
        image,
        attr,
        get,
        need,
      };
    });
}

/** The leaderboards that the window shows, and what each of them counts. */

import { carbon, player } from '#core/features';
import { getText } from '#core/getText';
import { RankConst } from '#data/const/RankConst';
import type { RankEntry } from '#game/model/RankModel';
import { levelTitle } from '#game/view/per/levelTitle';
import { stageLabel } from '../battle/screen/headings.ts';

/**
 * Describes each board as data, so that RankUI needs no case for each kind when it writes headings
 * and values. RankUI finds a tab by `type`, calls valueOf for entries on the board and ownValue
 * for a player without one.
 */
const { AREAN, CAMPAIGN, LEVEL, TOWER, UNION } = RankConst.RANK_KIND;

export interface RankTab {
  readonly name: string;
  readonly type: number;
  /** Above the values. */
  readonly header: string;
  valueOf(entry: RankEntry): string;
  /** Of a player who is not on the board. */
  ownValue(): string;
}

/**
 * A function rather than a constant, so the texts are looked up when the window is built and not
 * when the module loads. The order here is the order of the tabs.
 */
export const rankTabs = (): readonly RankTab[] => [
  {
    name: getText('RANK_TYPE_LEVEL'),
    type: LEVEL,
    header: getText('RANK_TITLE_LEVEL'),
    // An entry without a figure kind is titled as kind 1.
    valueOf: ({ value, figureKind = 1 }) => levelTitle(value, figureKind),
    ownValue: () => levelTitle(player().level),
  },
  {
    name: getText('RANK_TYPE_CAMPAIGN'),
    type: CAMPAIGN,
    header: getText('RANK_TITLE_CAMPAIGN'),
    valueOf: ({ value }) => stageLabel(value),
    ownValue: () => String(carbon().getCurrentStageId()),
  },
  {
    name: getText('RANK_TYPE_TOWER'),
    type: TOWER,
    header: getText('RANK_TITLE_TOWER'),
    // Value 12 becomes 第12层, while ownValue below gives the bare number of the floor.
    valueOf: ({ value }) => `第${value}层`,
    ownValue: () => String(carbon().getTowerFloor()),
  },
  {
    name: getText('RANK_TYPE_AREAN'),
    type: AREAN,
    header: getText('RANK_TITLE_AREAN'),
    // This board shows the label that came with the entry and not its number; a missing label
    // shows as nothing.
    valueOf: ({ valueLabel = '' }) => valueLabel,
    ownValue: () => '',
  },
  {
    name: getText('GUILD_RANKS'),
    type: UNION,
    header: '人数',
    // Guild rows get their values from UnionRankItemRenderer, so both functions are here only to
    // complete the type.
    valueOf: () => '',
    ownValue: () => '',
  },
];

/** Numbers that steer the game. Each row says what its values are. */

import { DEW, PETALS, WINE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { lookingParameters } from '../activity/events/looking.ts';
import { luckyStarParameters } from '../activity/events/luckyStar.ts';
import { altarParameters } from '../activity/events/prayAltar.ts';
import { wheelParameters } from '../activity/festival/wheels.ts';
import { newYearParameters } from '../activity/offers/newYearBuy.ts';
import { vipParameters } from '../activity/offers/vip.ts';
import { fundParameters } from '../activity/welfare/levelFunds.ts';
import { arenaParameters } from '../arena/arena.ts';
import { contestParameters } from '../arena/contest.ts';
import { palaceParameters } from '../arena/devilPalace.ts';
import { universeParameters } from '../arena/universe.ts';
import { speedUpItems } from '../build/buildings.ts';
import { boatParameters } from '../fuben/boats.ts';
import { bossParameters } from '../fuben/bosses.ts';
import { cloudParameters } from '../fuben/cloud.ts';
import { dailyParameters } from '../fuben/dailyDungeons.ts';
import { holyParameters } from '../fuben/holyBeasts.ts';
import { lineupParameters } from '../fuben/lineupTower.ts';
import { mineParameters } from '../fuben/mine.ts';
import { relicSiteParameters } from '../fuben/relicSites.ts';
import { rogueParameters } from '../fuben/rogue.ts';
import { invasionParameters } from '../fuben/stagedInvasion.ts';
import { gardenParameters } from '../garden/garden.ts';
import { ascensionParameters } from '../hero/ascension.ts';
import { beastParameters } from '../hero/beasts.ts';
import { gearParameters } from '../hero/gear.ts';
import { godParameters } from '../hero/gods.ts';
import { relicParameters } from '../hero/relics.ts';
import { wishes } from '../shop/recruits.ts';
import type { ParamRow, TableData } from '../Tables.ts';
import { unionParameters } from '../union/union.ts';
import { unionBattleParameters } from '../union/unionBattle.ts';
import { battleParameters } from './battles.ts';
import { REALM_LEVELS } from './levels.ts';

export const parameters = {
  ...newYearParameters,
  ...fundParameters,
  ...luckyStarParameters,
  ...altarParameters,
  ...wheelParameters,
  ...gardenParameters,
  ...arenaParameters,
  ...ascensionParameters,
  ...battleParameters,
  ...boatParameters,
  ...bossParameters,
  ...lookingParameters,
  ...beastParameters,
  ...cloudParameters,
  ...contestParameters,
  ...dailyParameters,
  ...gearParameters,
  ...godParameters,
  ...holyParameters,
  ...invasionParameters,
  ...lineupParameters,
  ...relicParameters,
  ...mineParameters,
  ...palaceParameters,
  ...rogueParameters,
  ...relicSiteParameters,
  ...unionParameters,
  ...universeParameters,
  ...unionBattleParameters,
  ...vipParameters,
  /** The level from which on players may speak on the channels. */
  146: { value: [5] },
  /** When the records of the tower are paid, in seconds of the day. */
  [PARAMETER.TOWER_PAID_AT]: { value: [79_200] },
  /** One draw and ten without tickets, and after how many draws a great hero is sure to come. */
  27: { value: [1001, 100] },
  28: { value: [1001, 900] },
  31: { value: [30] },
  /** How many news of the server may wait for the marquee. */
  149: { value: [10] },
  /** What a draw with a ticket takes. */
  188: { value: [200_229, 1] },
  /** What a reset of a hero's awakening costs of item 1001, by the layer that it has reached. */
  [PARAMETER.AWAKENING_RESET_PRICES]: {
    value: Array.from({ length: 11 }, (_, layer) => [layer, 100 * (layer + 1)] as const),
  },
  /** The item whose lack code 485 tells of. */
  350: { value: [1001] },
  /** The star that a hero needs to find enlightenment. */
  362: { value: [10] },

  /** The qualities from which on the player is told of new relic books, and of new food for spirit animals. */
  1150: { value: [6] },
  1151: { value: [5] },
  /**
   * Levels of the player that unlock buildings of the home base: the technique hall, the spirit gathering, the garrison,
   * the eight mines, the workshops, and the stables. The formation building, 1181, opens after a stage of the campaign, as
   * its feature does.
   */
  10000: { value: [12] },
  1180: { value: [20] },
  1181: { value: [70] },
  1182: { value: [16] },
  1183: { value: [1] },
  1184: { value: [1] },
  1185: { value: [14] },
  1186: { value: [20] },
  1187: { value: [26] },
  1188: { value: [34] },
  1189: { value: [44] },
  1190: { value: [56] },
  1194: { value: [60] },
  1300: { value: [18] },
  /** Of each workshop the shortest term in seconds, its price, that of finishing it at once, and its experience. */
  1301: { value: [60] },
  1302: { value: [1002, 1000] },
  1303: { value: [1001, 2] },
  1304: { value: [10] },
  1311: { value: [60] },
  1312: { value: [1002, 1500] },
  1313: { value: [1001, 2] },
  1314: { value: [10] },
  /** Items that shorten the work on buildings. */
  1401: { value: Object.keys(speedUpItems).map(Number) },
  /** Hero levels that give a bonus. */
  1213: { value: REALM_LEVELS },

  /** To turn a hero into another one. */
  [PARAMETER.HERO_CHANGE_PRICE]: { value: [200_807, 10] },
  /** Quick journeys of a day: the price of each in item 1001, how many there are, and the hours that each is worth. */
  [PARAMETER.QUICK_JOURNEY_PRICES]: { value: [0, 0, 50, 80] },
  [PARAMETER.QUICK_JOURNEYS]: { value: [4] },
  [PARAMETER.QUICK_JOURNEY_HOURS]: { value: [2, 2, 2, 2] },
  /** To identify a piece of equipment: the item, how many of it, and by how much the piece's own attributes grow. */
  1866: { value: [200_321, 1, 2] },
  /** To imprint a hero's camp on it: likewise, for heroes of that camp. */
  1867: { value: [200_322, 1, 1.5] },
  /** To keep a line of an enchantment when a new one is taken over. */
  [PARAMETER.ENCHANTMENT_LOCK]: { value: [1001, 100] },
  /** Most friends. */
  [PARAMETER.MOST_FRIENDS]: { value: [50] },
  /** The level from which on spirit animals can be strengthened with items. */
  594: { value: [10] },
  /** Days of a server after which heroes have places for gods and beasts. */
  [PARAMETER.COMPANION_DAY]: { value: [3] },
  /** The garden's recipe: two ingredients, and what they make. */
  [PARAMETER.GARDEN_RECIPE]: {
    value: [
      [PETALS, 1],
      [DEW, 1],
      [WINE, 1],
    ],
  },

  /** Whom players may wish for while they recruit: the great one, and the others. */
  1855: { value: wishes.high },
  1856: { value: wishes.low },
  /** Days of a server, first and last, on which wishes come true; the last ends it. */
  1857: { value: [1, 8] },
  /** Draws after which wishes can be made. */
  1858: { value: [20] },
} as const satisfies Record<number, ParamRow>;

export const tables = { SYSTEM_PARAM_FIG: parameters } satisfies TableData;

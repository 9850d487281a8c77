/** What has happened to a boat. */

import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { TextElement } from '#engine';
import type { Reply } from '#game/model/Reply';
import { type LogRecord, LogRow, PERSON, THING } from '../../common/rows/LogRow.ts';

/**
 * Turns a record of the log into its time and a sentence made of coloured pieces. `describe`
 * supplies both to the common log row, and `sentenceOf` picks one of three sentences by `type` and
 * `resultFlag` together. A pair that fits none of them gives an empty sentence, so its row has a
 * time but no text.
 */
export type BoatLogEntry = Reply<'SC_BOAT_LOG'>['own'][number];

const [ARRIVED, ROBBED, UNDER_WAY] = [1, 2, 3];

export class BoatLogItemRenderer extends LogRow<BoatLogEntry> {
  protected describe(line: BoatLogEntry): LogRecord {
    return { time: Util.formatMoment(line.time), text: sentenceOf(line) };
  }
}

function sentenceOf({ boatId, items, playerName, resultFlag, type }: BoatLogEntry): TextElement[] {
  const thing = (text: string): TextElement => ({ text, style: { textColor: THING } });
  const player: TextElement = { text: playerName, style: { textColor: PERSON } };
  const boat = thing(ConfigUtil.getField('BOAT_FIG', boatId, 'name', ''));
  // Two kinds of goods read like `A×2、B×1`. An item that isn't in the tables loses its name but
  // keeps its count.
  const cargo = thing(
    items.map(({ count, itemId }) => `${ConfigUtil.getItem(itemId)?.name ?? ''}×${count}`).join('、'),
  );
  const yours = { text: getText('CARBON_BOAT_LOG_YOURS') };
  if (resultFlag && type === ARRIVED)
    return [yours, boat, { text: getText('CARBON_BOAT_LOG_BUILD_SUCCESS') }, cargo];
  if (resultFlag && type === ROBBED) {
    const meets = { text: getText('CARBON_BOAT_LOG_ENCOUNTER') };
    return [yours, boat, meets, player, { text: getText('CARBON_BOAT_LOG_ATTACK_LOST') }, cargo];
  }
  // Success belongs to the two cases above, so a boat under way must come without the flag. An
  // arrival without it ends here as well.
  if (resultFlag || type !== UNDER_WAY) return [];
  const of = { text: getText('CARBON_BOAT_LOG_DE') };
  return [player, of, boat, { text: getText('CARBON_BOAT_LOG_IS_BUILDING') }];
}

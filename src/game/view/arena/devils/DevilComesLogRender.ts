/** A devil that somebody has struck down, or an attack of the player. */
import { player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { Reply } from '#game/model/Reply';
import { type LogRecord, LogRow, PERSON, THING } from '#game/view/common/rows/LogRow';

/**
 * One type for both sorts of line, taken from the server's reply. Which of the fields matter
 * depends on itemId.
 */
type Line = Reply<'SC_DEVIL_COMES_LOGS'>['logA'][number];

const person = (text: string) => ({ text, style: { textColor: PERSON } });
const thing = (text: string) => ({ text, style: { textColor: THING } });

export class DevilComesLogRender extends LogRow<Line> {
  protected describe({ bossCount, count, itemCount, itemId, level, name, value, ...line }: Line): LogRecord {
    const time = Util.formatDateTime(line.time, true);
    // An item marks a devil struck down, told with the name from the record and bossCount. An item
    // that the table doesn't know leaves its name empty, so a count of 2 reads just ×2.
    if (itemId)
      return {
        time,
        text: [
          { text: `${level}级天魔（第${bossCount}只）被 ` },
          person(name),
          { text: ' 击退，获得 ' },
          thing(`${ConfigUtil.getItem(itemId)?.name ?? ''}×${itemCount}`),
        ],
      };
    // Without an item it is an attack of the player, so the name comes from the player's own data
    // and the number from count, not bossCount.
    return {
      time,
      text: [
        person(player().roleName),
        { text: ` 讨伐${level}级天魔（第${count}只），造成 ` },
        thing(`${value} 伤害`),
      ],
    };
  }
}

/** What has happened to the player, the officials and the cores of the own server in an invasion. */
import { Util } from '#core/utils/Util';
import type { TextElement } from '#engine';
import type { Reply } from '#game/model/Reply';
import { type LogRecord, LogRow, PERSON, THING } from '#game/view/common/rows/LogRow';
import { centreName } from './centres.ts';

/**
 * Turns one entry of the invasion log into a timed line of coloured text. The row formats the time
 * and looks up the entry's kind in a table of builders, and the chosen builder returns its pieces
 * in reading order, with people and figures coloured apart from plain words. The table stands
 * below the class because its keys are taken from the class's static KIND while the module loads.
 */
export type AlienLogLine = Reply<'SC_ALIEN_LOGS'>['logA'][number];

const plain = (text: string): TextElement => ({ text });
const person = (text: string): TextElement => ({ text, style: { textColor: PERSON } });
const thing = (text: string | number): TextElement => ({ text: String(text), style: { textColor: THING } });

/**
 * Serves two kinds whose wording is the same, so a change here alters both.
 */
const wounded = ({ centreId, name }: AlienLogLine) => [
  plain('你被'),
  person(`${centreName(centreId)}的${name}`),
  plain('击成重伤'),
];

export class AlienInvasionLogRender extends LogRow<AlienLogLine> {
  static readonly KIND = {
    CONTINUOUS_KILL: 1,
    BE_OTHERPLANES_KILL: 2,
    INVASION_BE_KILL: 3,
    PLANES_BE_HIT: 4,
    OFFICIAL_BE_KILL: 5,
  } as const;

  protected describe(line: AlienLogLine): LogRecord {
    // A kind without a builder gives a row with its time and no text, instead of an error.
    return { time: Util.formatDateTime(line.time), text: LINES[line.kind]?.(line) ?? [] };
  }
}

const { KIND } = AlienInvasionLogRender;
const LINES: Partial<Record<number, (line: AlienLogLine) => TextElement[]>> = {
  [KIND.CONTINUOUS_KILL]: ({ centreId, count, name }) => [
    person(`${centreName(centreId)}的${name}`),
    plain(' 势不可挡，已连胜'),
    thing(count),
    plain('场'),
  ],
  [KIND.BE_OTHERPLANES_KILL]: wounded,
  [KIND.INVASION_BE_KILL]: wounded,
  [KIND.PLANES_BE_HIT]: ({ secondName }) => [
    plain('本位面持有的'),
    person(secondName),
    plain('之核已失去过半护持，速去驻守'),
  ],
  [KIND.OFFICIAL_BE_KILL]: ({ centreId, name, secondCentreId, secondName }) => [
    person(`${centreName(centreId)}的${name}`),
    plain(' 击败了'),
    person(`${centreName(secondCentreId)}的官员${secondName}`),
  ],
};

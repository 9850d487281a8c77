/** What has happened in the forbidden land: a beast was tamed, the land has risen, poachers were driven off. */

import type { TextKey } from '#core/const/LanguageConst';
import { getText } from '#core/getText';
import { TextUtil } from '#core/utils/TextUtil';
import { Util } from '#core/utils/Util';
import type { Reply } from '#game/model/Reply';
import { type LogRecord, LogRow } from '../../common/rows/LogRow.ts';

export type HolyLog = Reply<'SC_CARBON_HOLY_LOG_UPDATE'>['own'][number];

/** What stands before each of the texts that the server gives. */
const SENTENCES: Readonly<Record<number, readonly TextKey[]>> = {
  1: ['CARBON_HOLY_LOG3', 'CARBON_HOLY_LOG4', 'CARBON_HOLY_LOG5'],
  2: ['CARBON_HOLY_LOG1', 'CARBON_HOLY_LOG2'],
  3: ['CARBON_HOLY_LOG3', 'CARBON_HOLY_LOG6', 'CARBON_HOLY_LOG7'],
};
const OTHERS = 3;

export class HolyLogItem extends LogRow<HolyLog> {
  protected describe({ kind, params, time }: HolyLog): LogRecord {
    const pieces = SENTENCES[kind] ?? SENTENCES[OTHERS] ?? [];
    const sentence = pieces.map((piece, i) => getText(piece) + (params[i] ?? '')).join('');
    return {
      time: Util.formatDateTime(time),
      text: TextUtil.parseRichText(sentence + getText('CARBON_HOLY_LOG8')),
    };
  }
}

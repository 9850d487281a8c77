/** How windows show a guild: its flag, its name with the realm of its captain, and its notice, also as it is written. */

import { TextUtil } from '#core/utils/TextUtil';
import { ArtConst } from '#data/const/ArtConst';
import { passTypedText } from '#game/model/common/typedText';
import type { UnionBaseData } from '#game/model/union/UnionBaseData';
import { isBlankText } from '#rules/chat/isBlankText';

const FLAGS = [1, 2, 3, 4];

/** Guilds without a flag of their own show the first one. */
export const flagImage = (flag: number): string => `guild_flag_${flag || 1}${ArtConst.IMAGE}`;

/** For a `FlagBar`. */
export const flagTabs = FLAGS.map(flag => ({ picture: flagImage(flag) }));

const [KUNLUN, PENGLAI] = ['·昆仑', '·蓬莱'];
export const fullUnionName = ({ name, figureKind }: Pick<UnionBaseData, 'name' | 'figureKind'>): string =>
  name + (figureKind === 2 ? PENGLAI : KUNLUN);

/** As it was typed. */
export const noticeText = ({ announcement }: Pick<UnionBaseData, 'announcement'>): string =>
  TextUtil.parseRichText(announcement)
    .map(({ text }) => text)
    .join('');

/** Gives a typed notice as `passTypedText` does. A guild may also be without one. */
export function passNotice(typed: string, use: (notice: string) => void): void {
  if (isBlankText(typed)) use('');
  else passTypedText(typed, use);
}

export const NO_NOTICE = '盟主还没有写下公告';

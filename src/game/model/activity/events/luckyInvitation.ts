/** The lucky star invites players who have tickets, unless they want to be left alone for the day. */
import { deviceStorage } from '#core/utils/deviceStorage';
import { Util } from '#core/utils/Util';
import { dateOf } from '#data/const/time';

const KEY = 'luckyGoHideDate';

const today = (): string => dateOf(Util.serverNow()).join('');

export const hideInvitationToday = (): void => deviceStorage.set(KEY, today());
export const isInvitationHidden = (): boolean => deviceStorage.get(KEY) === today();

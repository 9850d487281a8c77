/** The lucky star invites players who have tickets, unless they want to be left alone for the day. */
import { deviceStorage } from '#core/utils/deviceStorage';
import { Util } from '#core/utils/Util';

const KEY = 'luckyGoHideDate';

const today = (): string => {
  const date = new Date(Util.serverNow());
  return `${date.getFullYear()}${date.getMonth() + 1}${date.getDate()}`;
};

export const hideInvitationToday = (): void => deviceStorage.set(KEY, today());
export const isInvitationHidden = (): boolean => deviceStorage.get(KEY) === today();

/** The buttons near the bottom bar: a column that folds away, and those beside it. */

import { activities, chat, common, horcrux } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { SystemConst } from '#data/const/SystemConst';
import { type ActButtons, CORNER, open, type Strip, show } from './ActButton.ts';
import { isExperienced, isFree } from './conditions.ts';

/**
 * Tables that tie button names to functions for showing, waiting and tapping. The conditions are
 * functions, so features and settings are read at each call and not while the module loads; only
 * the tap handlers made by `open` and `show` are built at load.
 */
export const footButtons: ActButtons<Strip['bottomFrame']['bottomGrp']> = {
  galleryBtn: {
    shows: () => isExperienced() && !GameGlobal.settings.hideMainButton,
    onTap: open('IMAGE_WIN'),
  },
  friendBtn: {
    shows: () => !GameGlobal.isPlain,
    waits: () => chat().friendApplications.length > 0,
    dot: CORNER,
    onTap: open('FRIENDS_VIEW'),
  },
  horcruxBtn: {
    shows: isFree,
    // Besides `isFree`, this button has a barrier looked up by feature id; no other entry here has
    // one.
    barrier: () => common().barrierTo(SystemConst.FEATURE_ID.HORCRUX),
    waits: () => horcrux().hasActivatable(),
    dot: CORNER,
    onTap: open('HORCRUX_VIEW'),
  },
  taskBtn: {
    shows: () => !GameGlobal.isPlain,
    waits: () => activities().hasTargetTaskReward(),
    dot: CORNER,
    onTap: show('TASK_VIEW'),
  },
};

export const singleButtons: ActButtons = {
  mailBtn: {
    // Needs `isPlain` to be off, while personalBtn needs it on, so the two never show together.
    shows: () => !GameGlobal.isPlain && !GameGlobal.platform.isRestrictedLevel,
    waits: () => chat().hasUnreadMail(),
    dot: CORNER,
    onTap: open('MAIL_VIEW'),
  },
  personalBtn: { shows: () => GameGlobal.isPlain, onTap: open('PERSONAL_NEW_VIEW') },
};

/** What the own profile offers for the player's account: to change it, and to find help. */

import { PlatformConst } from '#core/const/PlatformConst';
import { commonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { uncached } from '#core/res/uncached';
import { LogUtil } from '#core/utils/LogUtil';
import { assets } from '#engine';

const { PLATFORM } = PlatformConst;

/** In the publisher's own apps the player leaves the account; who comes next, the app asks. */
const LEAVING_APPS: readonly string[] = [PLATFORM.BR_QM, PLATFORM.BR_APK_2];
const LEAVE = '退出登录';
const LEAVE_QUESTION = '确定要退出登录吗？';

const CONTACT_FOLDER = 'static/text/';
/** The rule window shows the page as it shows this rule. */
const CONTACT_RULE = 1052;

const isLeaving = () => LEAVING_APPS.includes(GameGlobal.platform.platformName);

export const accountLabel = (): string => (isLeaving() ? LEAVE : getText('CHANGE_ACCOUNT'));

export function changeAccount(): void {
  const { viewer } = GameGlobal;
  const question = isLeaving() ? LEAVE_QUESTION : getText('SETTING_IS_SWITCH_ACCOUNT');
  viewer.open('ALERT_UI', question, () => commonCtrl().logoutAndRestart());
}

/** Hosts that offer help name a page with its words. */
export async function showContact(): Promise<void> {
  const { settings, viewer } = GameGlobal;
  const address = uncached(`${CONTACT_FOLDER}${settings.contactText}`);
  try {
    const text = await assets.loadUrl(address, 'text');
    viewer.open('RULE_UI', text, getText('CONTACT_SERVICE'), '', CONTACT_RULE);
  } catch (error) {
    LogUtil.warn('PersonalNewView', address, error);
  }
}

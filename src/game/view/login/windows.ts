/** The windows of the login road. */
import type { ViewsOf, WindowClasses } from '../../../core/GameViewer.ts';
import { AgeWarnWin } from './AgeWarnWin.ts';
import { LoginUI } from './LoginUI.ts';
import { NoticeWin } from './NoticeWin.ts';
import { PrivacyUI } from './PrivacyUI.ts';
import { SelectServerUI } from './SelectServerUI.ts';
import { ServerListWin } from './ServerListWin.ts';
import { SplashUI } from './SplashUI.ts';

export const windows = {
  SPLASH_UI: SplashUI,
  LOGIN_UI: LoginUI,
  SELECT_SERVER_UI: SelectServerUI,
  SERVER_LIST_WIN: ServerListWin,
  NOTICE_WIN: NoticeWin,
  AGEWARN_WIN: AgeWarnWin,
  PRIVACY_UI: PrivacyUI,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}

/** The windows of the login road. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { AgeWarnWin } from './AgeWarnWin.ts';
import { CreateDialogUI } from './CreateDialogUI.ts';
import { CreateRole2UI } from './CreateRole2UI.ts';
import { CreateRole3UI } from './CreateRole3UI.ts';
import { CreateRole4UI } from './CreateRole4UI.ts';
import { CreateRole5UI } from './CreateRole5UI.ts';
import { CreateRole6UI } from './CreateRole6UI.ts';
import { CreateRoleUI } from './CreateRoleUI.ts';
import { LoginUI } from './LoginUI.ts';
import { NoticeWin } from './NoticeWin.ts';
import { PrivacyUI } from './PrivacyUI.ts';
import { SelectServerUI } from './SelectServerUI.ts';
import { ServerListWin } from './ServerListWin.ts';
import { SplashUI } from './SplashUI.ts';

/**
 * The keys are the ids by which the viewer opens a window: `'PRIVACY_UI'`, as the title view uses
 * it, leads to `PrivacyUI`. `satisfies` checks the entries but keeps the exact class of each for
 * `ViewsOf` below.
 */
export const windows = {
  SPLASH_UI: SplashUI,
  LOGIN_UI: LoginUI,
  SELECT_SERVER_UI: SelectServerUI,
  SERVER_LIST_WIN: ServerListWin,
  NOTICE_WIN: NoticeWin,
  CREATE_ROLE_UI: CreateRoleUI,
  CREATE_ROLE_2_UI: CreateRole2UI,
  CREATE_ROLE_3_UI: CreateRole3UI,
  CREATE_ROLE_4_UI: CreateRole4UI,
  CREATE_ROLE_5_UI: CreateRole5UI,
  CREATE_ROLE_6_UI: CreateRole6UI,
  CREATE_DIALOG_UI: CreateDialogUI,
  AGEWARN_WIN: AgeWarnWin,
  PRIVACY_UI: PrivacyUI,
} satisfies WindowClasses;

/**
 * Adds these ids to the viewer's types by merging interfaces, so a new entry above is typed
 * without a change here. It exists for the compiler only and registers nothing at run time.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}

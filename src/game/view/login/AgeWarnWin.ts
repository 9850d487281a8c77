/** For which age the game is made, and how it protects the young. */
import { getText } from '#core/getText';
import { TextUtil } from '#core/utils/TextUtil';
import { NoticeWin } from './NoticeWin.ts';

export class AgeWarnWin extends NoticeWin {
  override onShow(): void {
    this.titleLbl.text = '适龄提示';
    this.articleList.items = [{ title: [], text: TextUtil.parseRichText(getText('AGE_WARN')) }];
  }
}

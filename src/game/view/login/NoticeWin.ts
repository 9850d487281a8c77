/** What the publisher tells all players before they enter. */
import { BaseView } from '#core/base/BaseView';
import { loginCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { setShown } from '#core/utils/ui/setShown';
import { ArticleCell } from './ArticleCell.ts';

export interface NoticeWin extends Skin<'NoticeSkin'> {}
export class NoticeWin extends BaseView {
  constructor() {
    super();
    this.skinName = 'NoticeSkin';
    this.articleList.itemRenderer = ArticleCell;
    // Empty text hides the group, so nothing of it is seen before `onShow` has read the settings.
    this.showExtraText('');
  }

  override onShow(): void {
    const { notices } = loginCtrl().model;
    // Built anew at each showing, so notices that came in since the last one are included.
    // `notice` is renamed because the cells take their body from `text`.
    this.articleList.items = notices.map(({ title, notice }) => ({ title, text: notice }));
    this.showExtraText(GameGlobal.settings.noticeExtraText ?? '');
  }

  override onMaskTap(): void {
    this.hide();
  }

  private showExtraText(text: string): void {
    this.extraGrp.extraLab.text = text;
    setShown(this.extraGrp, text !== '');
  }
}

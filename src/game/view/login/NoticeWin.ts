/** What the publisher tells all players before they enter. */
import { BaseView } from '../../../core/base/BaseView.ts';
import { SystemConst } from '../../../core/const/SystemConst.ts';
import { GameGlobal } from '../../../core/GameGlobal.ts';
import { UIUtil } from '../../../core/utils/UIUtil.ts';
import { setShown } from '../../../core/utils/ui/setShown.ts';
import { ArticleCell } from './ArticleCell.ts';

export interface NoticeWin extends Skin<'NoticeSkin'> {}
export class NoticeWin extends BaseView {
  constructor() {
    super();
    this.skinName = 'NoticeSkin';
    this.articleList.itemRenderer = ArticleCell;
    this.showExtraText('');
    UIUtil.onTap(this.closeBtn, this.close, this);
  }

  override onShow(): void {
    const { notices } = GameGlobal.system.getCtrl(SystemConst.SYSTEM_ID.LOGIN).model;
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

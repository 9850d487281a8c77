/** Who wants to join the guild. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { union } from '#core/features';
import { listen } from '#core/news';
import { MemberItemRenderer } from './MemberItemRenderer.ts';

export interface UnionApplyListWin extends Skin<'UnionApplyListSkin'> {}
export class UnionApplyListWin extends BaseView {
  constructor() {
    super();
    this.skinName = 'UnionApplyListSkin';
    this.applicantList.itemRenderer = MemberItemRenderer;
    listen(this, { [MessageConst.UNION_ASK_LIST_INFO_CHANGE]: this.refresh });
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const applicants = [...union().applicants];
    for (const applicant of applicants) applicant.rowKind = 'applicant';
    this.applicantList.items = applicants;
    this.emptyGrp.visible = applicants.length === 0;
  }
}

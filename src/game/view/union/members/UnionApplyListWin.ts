/** Who wants to join the guild. */
import { BaseView } from '#core/base/BaseView';
import { union } from '#core/features';
import { keepFresh } from '#core/fresh';
import { MemberItemRenderer } from './MemberItemRenderer.ts';

/**
 * Fills a list with the union's applicants on opening and again through keepFresh, marking them as
 * applicant rows because the renderer also serves the member list. When there are none, emptyGrp
 * is shown.
 */
export interface UnionApplyListWin extends Skin<'UnionApplyListSkin'> {}
export class UnionApplyListWin extends BaseView {
  constructor() {
    super();
    this.skinName = 'UnionApplyListSkin';
    this.applicantList.itemRenderer = MemberItemRenderer;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    // The spread copies the array only; rowKind is still written onto the same applicant objects.
    const applicants = [...union().applicants];
    for (const applicant of applicants) applicant.rowKind = 'applicant';
    this.applicantList.items = applicants;
    this.emptyGrp.visible = applicants.length === 0;
  }
}

/** What opens next, and which rewards for opened features were taken. */
import { BaseModel } from '#core/base/BaseModel';
import { MessageConst } from '#core/const/MessageConst';
import { common } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import type { FeatureId } from '#data/const/SystemConst';
import type { FeaturePreviewRow, FeatureRow } from '#data/tables/Tables';

export interface FeaturePreview extends FeaturePreviewRow {
  /** The feature itself. */
  cfg: FeatureRow | undefined;
  name: string;
  isOpen: boolean;
  isClaimed: boolean;
}

export class FeatureModel extends BaseModel {
  /** Previews whose reward was taken. */
  claimedIds: readonly number[] = [];

  /** First those with a reward that waits, then those still closed, last those that are done with. */
  features(): FeaturePreview[] {
    return ConfigUtil.featureRows()
      .map(row => {
        const cfg = ConfigUtil.getRow('SYSTEM_OPEN_FIG', row.type);
        const [isOpen, isClaimed] = [
          this.isFeatureOpen(Number(row.id)),
          this.isFeatureClaimed(Number(row.id)),
        ];
        return { ...row, cfg, name: cfg?.name ?? '', isOpen, isClaimed };
      })
      .sort(
        (a, b) =>
          Number(a.isClaimed) - Number(b.isClaimed) || Number(b.isOpen) - Number(a.isOpen) || a.rank - b.rank,
      );
  }

  isFeatureOpen(preview: number): boolean {
    const row = ConfigUtil.getRow('FEATURE_PREVIEW', preview);
    return Boolean(row?.type) && common().isSystemOpen(row?.type as FeatureId);
  }

  isFeatureClaimed(preview: number): boolean {
    return this.claimedIds.includes(preview);
  }

  /** Nothing once all rewards were taken. */
  nextFeaturePreview(): FeaturePreview | undefined {
    const [next] = this.features();
    return next?.isClaimed ? undefined : next;
  }

  /** Of several previews of one feature, the first decides. */
  announceOpenedSystems(ids: readonly number[]): void {
    const previews = this.features();
    const news = ids
      .flatMap(id => previews.find(({ type }) => type === id) ?? [])
      .filter(({ announce }) => announce)
      .map(({ id }) => Number(id));
    // Their rewards wait.
    GameGlobal.messager.dispatch(MessageConst.FEATURE_STATUS_CHANGE);
    LocalDataUtil.setRoleValue('UNGREETED', [...ungreeted(), ...news]);
    if (GameGlobal.messager.hears(MessageConst.AUTO_POPUP_FUNC)) this.greetNews();
  }

  /**
   * They have opened while the player was away, or while one fight followed the other, and wait for a screen on which they can be
   * greeted, be it on another day.
   */
  get news(): FeaturePreview[] {
    const previews = this.features();
    return ungreeted().flatMap(id => previews.find(preview => Number(preview.id) === id) ?? []);
  }

  /** All that have come by the time that the screen is quiet are greeted together. */
  greetNews(): void {
    const open = () => {
      const { news } = this;
      LocalDataUtil.setRoleValue('UNGREETED', []);
      if (news.length > 0) GameGlobal.viewer.open('FEATURE_UNLOCK', news);
    };
    if (this.news.length > 0) GameGlobal.messager.dispatch(MessageConst.AUTO_POPUP_FUNC, open, 'news');
  }
}

/** Previews, by their ids. */
const ungreeted = () => LocalDataUtil.getRoleValue<readonly number[]>('UNGREETED', []);

/** What opens next, and which rewards for opened features were taken. */
import { BaseModel } from '#core/base/BaseModel';
import { common } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { FeatureId } from '#data/const/SystemConst';
import type { FeaturePreviewRow, FeatureRow } from '#data/tables/Tables';
import type { Reply } from './Reply.ts';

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

  setClaimedList({ ids }: Reply<'SC_FEATURE_GET_STATUS'>): void {
    this.claimedIds = ids;
  }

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
      .filter(({ announce }) => announce);
    if (news.length > 0) GameGlobal.viewer.open('FEATURE_UNLOCK', news);
  }
}

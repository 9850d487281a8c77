/** The shapes of other heroes that the own character can take. */
import { Family } from '#core/base/Family';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { TransformMilestone } from '#data/tables/hero/transforms';
import type { TransformRecord } from '#rules/gains/transformGains';
import type { Reply } from '../../Reply.ts';
import {
  isWhole,
  type TransformGroup,
  type TransformSuit,
  transformGroups,
  transformNotices,
  transformSuits,
} from './transforms.ts';

/** `inUse` is above 0 for the one that is worn. */
type OwnTransform = TransformRecord & { readonly inUse: number };

const SUIT_WAITS = '需要先激活组合中的两个化身';

export class TransformState extends Family {
  transformRecords: OwnTransform[] = [];
  activeTransformSuits: number[] = [];

  setTransform({ transforms, current, suits }: Reply<'SC_GET_HUASHEN_INFO'>): void {
    this.transformRecords = transforms.map(one => ({ ...one, inUse: Number(one.id === current) }));
    this.activeTransformSuits = suits;
  }

  /** `tab` stands for a people, 0 for all. */
  getTransformGroups(tab: number): TransformGroup[] {
    return transformGroups(this.transformRecords, tab);
  }

  getTransformSuits(): TransformSuit[] {
    return transformSuits(this.transformRecords, this.activeTransformSuits);
  }

  /** Levels that bring more, the lowest first. */
  getTransformMilestones(id: number): readonly TransformMilestone[] {
    return ConfigUtil.getField('HERO_HUASHEN', id, 'milestones', []);
  }

  /** Whether it can be woken; B and C: whether its level and its star can be raised. */
  transformNoticeA(id: number): boolean {
    return transformNotices(id, this.getTransformRecord(id)).wake;
  }

  transformNoticeB(id: number): boolean {
    return transformNotices(id, this.getTransformRecord(id)).level;
  }

  transformNoticeC(id: number): boolean {
    return transformNotices(id, this.getTransformRecord(id)).star;
  }

  /** Whether the player has shapes and wears none. */
  hasTransformNotice(): boolean {
    return this.transformRecords.length > 0 && this.currentTransformId() === 0;
  }

  hasTransformSuitRedDot(id: number): boolean {
    const suit = this.getTransformSuits().find(one => one.id === id);
    return suit !== undefined && !suit.active && isWhole(this.transformRecords, suit);
  }

  /** Whether a suit can be woken. */
  hasTransformListRedDot(): boolean {
    return this.getTransformSuits().some(({ id }) => this.hasTransformSuitRedDot(id));
  }

  /** Whether anything can be done for any of them. */
  hasTransformEntryRedDot(): boolean {
    const waits = ({ id }: { id: number }) =>
      Object.values(transformNotices(id, this.getTransformRecord(id))).includes(true);
    return (
      this.hasTransformNotice() ||
      this.hasTransformListRedDot() ||
      this.getTransformGroups(0).some(({ entries }) => entries.some(waits))
    );
  }

  /** Whether the suit must wait for one of the two; the player is told. */
  checkTransformBlocked(suit: number): boolean {
    const isBlocked = !this.hasTransformSuitRedDot(suit);
    if (isBlocked) GameGlobal.tips.warn(SUIT_WAITS);
    return isBlocked;
  }

  /** Nothing for one that the player lacks. */
  getTransformRecord(id: number): OwnTransform | undefined {
    return this.transformRecords.find(transform => transform.id === id);
  }
  getTransformInfo(id: number): OwnTransform | undefined {
    return this.getTransformRecord(id);
  }

  /** The one that is worn; 0 for none. */
  currentTransformId(): number {
    return this.transformRecords.find(({ inUse }) => inUse > 0)?.id ?? 0;
  }
  isCurrentTransform(id: number): boolean {
    return id === this.currentTransformId();
  }
}

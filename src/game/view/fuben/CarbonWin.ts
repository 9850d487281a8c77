/** The hub of the dungeons: a map to scroll along, with a place for every kind. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { CarbonConst } from '#data/const/CarbonConst';
import { type Image, tween } from '#engine';
import { barInsets } from '../main/barInsets.ts';
import { CarbonItem } from './CarbonItem.ts';
import { type DungeonKind, dungeonKinds } from './places.ts';

/**
 * Builds one CarbonItem for each dungeon kind when the window is entered, wrapped around the
 * `entryGrp` of that number on the map, and destroys them all when it is left. Between the two,
 * `entries` is what everything else works through: messages refresh red dots by kind, and outside
 * callers open an entry by kind. Kinds without an entry are passed over, so a message that comes
 * while the window is closed does nothing. Scrolling fades the title, and the scenery moves in
 * endless tweens.
 */
const { BOAT, BOSS, CHAOTIC, FLY, GARDEN, INVASION, MONSTER, MOUNT, RELIC, TOWER } = CarbonConst.DUNGEON_KIND;

/** Closed to hosts that may not show battles. */
const RESTRICTED: readonly DungeonKind[] = [MONSTER, TOWER, BOSS, MOUNT, BOAT, INVASION, CHAOTIC, GARDEN];
/**
 * The third scenery image travels from minus this x to plus this x.
 */
const DRIFT = 1000;

/** Points that the map has been scrolled by then. */
const TITLE_LEAVES = 60;

export interface CarbonWin extends Skin<'CarbonSkin'> {}
export class CarbonWin extends BaseView {
  override hasMask = false;

  /** By kind. */
  private entries: Partial<Record<DungeonKind, CarbonItem>> = {};

  constructor() {
    super();
    this.skinName = 'CarbonSkin';
    this.mapScroller.on('scroll', this.fadeTitle, this);
    // Binds a kind to a handler, so whatever the message carries is ignored and just that entry is
    // refreshed.
    const refresh = (kind: DungeonKind) => () => this.refreshEntry(kind);
    listen(this, {
      [MessageConst.CARBON_CHECK_SHINE]: this.onDungeonRedDots,
      [MessageConst.BOAT_INFO_CHANGE]: refresh(BOAT),
      [MessageConst.RELIC_DATA_CHANGE]: refresh(RELIC),
      [MessageConst.DUP_INFO_CHANGED]: refresh(TOWER),
      [MessageConst.RANK_DATA_CHANGE]: refresh(TOWER),
      [MessageConst.GARDEN_INFO_UPDATE]: refresh(GARDEN),
    });
  }

  /**
   * The shift is relative: an entry at y 300 with a top inset of 40 ends at 340, and a second call
   * on the same skin would move it to 380. The foot makes room for both that shift and the lower
   * bar.
   */
  override applySafeArea(): void {
    const { bottom, top } = barInsets();
    this.topGrp.top = top;
    for (const kind of dungeonKinds) this.mapScroller[`entryGrp${kind}` as const].y += top;
    this.mapScroller.footGrp.height = top + bottom;
  }

  override onEnter(): void {
    // The entries have to exist first, as hiding looks them up by kind.
    this.buildEntries();
    this.hideRestrictedEntries();
    this.startBackgroundTweens();
  }

  override onExit(): void {
    for (const entry of Object.values(this.entries)) entry.destroy();
    this.entries = {};
  }

  /** Places that come up from below would run into it. */
  private fadeTitle(): void {
    // Fully visible at 0, half at 30, gone from 60 on; the maximum keeps longer scrolls from
    // giving a negative alpha.
    this.topGrp.titleGrp.alpha = Math.max(0, 1 - this.mapScroller.scrollY / TITLE_LEAVES);
  }

  refreshEntry(kind: DungeonKind): void {
    this.entries[kind]?.refreshRedDot();
  }

  openUniverseEntry(): void {
    this.entries[FLY]?.openEntry();
  }

  openChaoticEntry(): void {
    this.entries[CHAOTIC]?.openEntry();
  }

  private onDungeonRedDots(): void {
    for (const kind of dungeonKinds) this.refreshEntry(kind);
  }

  private buildEntries(): void {
    for (const kind of dungeonKinds)
      this.entries[kind] = new CarbonItem(this.mapScroller[`entryGrp${kind}` as const], kind);
  }

  private hideRestrictedEntries(): void {
    // Entries are hidden but stay in `entries`, so refreshes by kind still reach them.
    if (!GameGlobal.isPlain) return;
    for (const kind of RESTRICTED) {
      const entry = this.entries[kind];
      if (entry) entry.visible = false;
    }
  }

  private startBackgroundTweens(): void {
    const { sceneryImg1, sceneryImg2, sceneryImg3 } = this.mapScroller;
    bob(sceneryImg1);
    // A random pause of 500 to 1500 ms after each round keeps the second image from moving in step
    // with the first.
    bob(sceneryImg2, 500 + 1000 * Math.random());
    sceneryImg3.x = -DRIFT;
    // Crosses in 40 seconds, jumps back in no time and waits 5 seconds, so a round takes 45.
    tween(sceneryImg3, { loop: true }).to({ x: DRIFT }, 40_000).to({ x: -DRIFT }, 0).wait(5000);
  }
}

/**
 * Goes 5 up, 10 down and 5 up again in 3 seconds. The long middle stretch has twice the time for
 * twice the way, and the round ends at the y it began with, so the loop doesn't jump.
 */
function bob(cloud: Image, pause = 0): void {
  const { y } = cloud;
  tween(cloud, { loop: true })
    .to({ y: y - 5 }, 750)
    .to({ y: y + 5 }, 1500)
    .to({ y }, 750)
    .wait(pause);
}

/**
 * One building of the home base, on a part of a skin that is made of the piece `Site`: its picture, the lock, what waits
 * there, and the work on it. A tap enters it.
 */

import { MessageConst } from '#core/const/MessageConst';
import { house, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { stopCountdown } from '#core/utils/ui/countDown';
import { keepMoving } from '#core/utils/ui/keepMoving';
import { ArtConst } from '#data/const/ArtConst';
import { BuildConst, type BuildKind } from '#data/const/BuildConst';
import { assets, FrameClip, type Image, tween } from '#engine';
import type { BuildInfoData } from '#game/model/build/BuildInfoData';
import { GROWING } from '#rules/baseBuildings';
import { openSpeedUp } from './upgradePath.ts';
import { countWork } from './workshop/countWork.ts';

const { MAIN } = BuildConst.BUILD_KIND;

/** Of a red dot, from the upper right corner of the picture: over the roof. */
const DOT = [96, 44] as const;
const DOT_OF_MAIN = [130, 120] as const;

export class BuildItem {
  readonly container: Skin<'BuildSkin'>['mapScroller']['mapGrp']['siteGrp']['building1'];
  readonly buildIndex: BuildKind;
  /** Nothing for buildings without levels. */
  buildData: BuildInfoData | undefined;
  /** Others whose work shows here while nobody works on this one. */
  private extraBuildData: readonly BuildInfoData[] = [];
  /** That the player has seen here; 0 before the first. */
  private seenLevel = 0;
  isUnlocked = true;
  private lockText = '';
  /** That shows here. */
  private worked: BuildInfoData | undefined;
  private readonly clip = new FrameClip();

  constructor(container: BuildItem['container'], kind: BuildKind) {
    this.container = container;
    this.buildIndex = kind;
    const { tapArea, timerGroup } = container;
    tapArea.buildingImage.source = `${ArtConst.BUILDING}${kind}_${player().figureKind || 1}${ArtConst.IMAGE}`;
    UIUtil.onTapScale(tapArea, this.onBuildTap, this);
    UIUtil.onTap(timerGroup.speedUpButton, this.onSpeedUpTap, this);
    this.loadEffect();
    this.refreshLock();
  }

  get isMain(): boolean {
    return this.buildIndex === MAIN;
  }

  get isLevelBuilding(): boolean {
    return GROWING.includes(this.buildIndex);
  }

  get isCountingDown(): boolean {
    return this.worked !== undefined;
  }

  /** The window that shows it has left. */
  destroy(): void {
    Util.removeMovieClip(this.clip);
    stopCountdown(this.container.timerGroup.countdownLabel);
    hammer(this.container.timerGroup.busyIcon, false);
  }

  // ---- what it shows

  setBuildData(building: BuildInfoData | undefined, extras: readonly BuildInfoData[] = []): void {
    this.buildData = building;
    this.extraBuildData = extras;
    this.refreshLock();
    if (this.isLevelBuilding) this.refreshTimers();
    if (this.isMain && building) this.showTitle(building.level);
    this.celebrate(building?.level ?? 0);
  }

  /** A new level is seen on the map; `HouseCtrl` tells of it. */
  private celebrate(level: number): void {
    if (this.seenLevel > 0 && level > this.seenLevel) UIUtil.celebrate(this.container.tapArea, 2);
    this.seenLevel = level;
  }

  private showTitle(level: number): void {
    const { gradeImage, nameLabel } = this.container.titleGroup;
    const row = ConfigUtil.getRow('DONGFU_RENMAI_FIG', level);
    this.container.titleGroup.visible = row !== undefined;
    if (!row) return;
    nameLabel.text = row.name;
    UIUtil.showQuality(nameLabel, row.quality);
    gradeImage.source = gradePicture(row.quality);
  }

  refreshLock(): void {
    const { buildingImage, lockImage } = this.container.tapArea;
    const barrier = house().barrierTo(this.buildIndex);
    this.isUnlocked = !barrier;
    this.lockText = barrier?.text ?? '';
    lockImage.visible = !this.isUnlocked;
    UIUtil.setGray(buildingImage, !this.isUnlocked);
    if (!this.isUnlocked) this.setRedDot(false);
  }

  setRedDot(on: boolean): void {
    UIUtil.setRedDot(this.container, on && this.isUnlocked, ...(this.isMain ? DOT_OF_MAIN : DOT));
  }

  private loadEffect(): void {
    const name = ArtConst.BUILDING_CLIP + this.buildIndex;
    if (!assets.has(name + ArtConst.DATA)) return;
    this.container.tapArea.effectLayer.addChild(this.clip);
    Util.loadMovieClip(this, this.clip, name, () => this.clip.play(ArtConst.ACTION.PLAY, -1));
  }

  // ---- the work on it

  private refreshTimers(): void {
    const { busyIcon, speedUpButton, countdownLabel, progressBar } = this.container.timerGroup;
    const candidates = this.isUnlocked ? [this.buildData, ...this.extraBuildData] : [];
    this.worked = candidates.find(building => building?.isUpgrading);
    this.container.timerGroup.visible = this.isCountingDown;
    speedUpButton.visible = this.isCountingDown;
    stopCountdown(countdownLabel);
    const { worked } = this;
    hammer(busyIcon, worked !== undefined);
    if (!worked) return;
    progressBar.max = house().upgradeDuration(worked.type);
    countWork(countdownLabel, worked, {
      tick: left => {
        progressBar.value = progressBar.max - left;
      },
      done: () => {
        this.refreshTimers();
        tell(MessageConst.DONGFU_INIT_BUILD_INFO);
      },
    });
  }

  private onSpeedUpTap(): void {
    const kind = this.worked?.type;
    if (kind !== undefined) openSpeedUp(kind);
  }

  // ---- entering it

  private onBuildTap(): void {
    if (this.isUnlocked) tell(MessageConst.BUILD_ITEM_CLICK, this.buildIndex);
    else GameGlobal.tips.refuse(this.lockText);
  }
}

/** The sign of the grade that the main building gives. */
export const gradePicture = (quality: number): string => `base_grade_${quality - 2}${ArtConst.IMAGE}`;

/** Somebody works there, or nobody any more. */
export function hammer(image: Image, isWorking = true): void {
  keepMoving(image, isWorking, () => {
    image.rotation = 0;
    tween(image, { loop: true }).to({ rotation: -30 }, 100).wait(200).to({ rotation: 0 }, 300).wait(500);
  });
}

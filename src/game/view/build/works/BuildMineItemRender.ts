/** A mine: what it brings now and at the next level. A tap lets it grow, or shortens the work on it. */

import { house } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { stopCountdown } from '#core/utils/ui/countDown';
import { ON_LIGHT } from '#data/const/colours';
import type { ItemCount } from '#data/tables/Tables';
import { ItemRenderer, type TextElement } from '#engine';
import type { BuildInfoData } from '#game/model/build/BuildInfoData';
import { barrierToWork } from '#game/model/build/barrierToBuild';
import { isFree } from '#game/model/common/Barrier';
import { colourOf, ownedOf } from '#game/view/common/cells/amounts';
import { mineRow } from '#rules/baseBuildings';
import { hammer } from '../BuildItem.ts';
import { openSpeedUp, startUpgrade } from '../upgradePath.ts';
import { countWork } from '../workshop/countWork.ts';

/** Their pictures come in turn. */
const PICTURES = 3;
/**
 * Draws one mine and turns a tap into the step that fits its state. A mine is locked, at work or
 * idle, and onData settles picture, level and income before showWork decides what the single info
 * label carries: a countdown, a cost or nothing. The tap follows the same three states. When a
 * countdown ends, onData runs again, so the cell moves on by itself.
 */
const INCOME = { textColor: 0xa34a0e, bold: true };

/** Of item 1021, in an hour. */
const incomeOf = (kind: number, level: number): number =>
  mineRow(ConfigUtil.getRow, kind, level)?.output[0]?.[1] ?? 0;

/**
 * The colour of the number comes from comparing what the player holds with what is needed.
 */
const costTexts = ([item, count]: ItemCount): TextElement[] => [
  { text: `升级　${ConfigUtil.getItem(item)?.name}　` },
  {
    text: Util.formatDecimalUnits(count),
    style: { textColor: colourOf(ownedOf(item), count, ON_LIGHT) },
  },
];

export interface BuildMineItemRender extends Skin<'BuildMineItemSkin'> {}
export class BuildMineItemRender extends ItemRenderer<BuildInfoData> {
  constructor() {
    super();
    this.skinName = 'BuildMineItemSkin';
    UIUtil.onTapScale(this, this.onBuildTap, this);
  }

  protected override onData(): void {
    const { isMax, level, type } = this.data;
    const isOpen = house().isBuildingUnlocked(type);
    // The remainder picks one of three pictures: type 7 gives 7 % 3 + 1 = 2, so mine_2_png, and
    // type 8 gives mine_3_png.
    this.icon.source = `mine_${(type % PICTURES) + 1}_png`;
    UIUtil.setGray(this.icon, !isOpen);
    this.lockImage.visible = !isOpen;
    this.effectLayer.visible = isOpen;
    this.lockLabel.text = isOpen ? '' : getText('OPEN_STR', getText('ROLE_LEVEL', house().unlockValue(type)));
    this.levelLabel.text = isOpen && !isMax ? `${level}级` : '';
    this.maxMark.visible = isOpen && isMax;
    this.incomeLabel.elements = isOpen ? this.incomeTexts : [];
    this.showWork(isOpen);
  }

  private get incomeTexts(): TextElement[] {
    const { isMax, level, type } = this.data;
    const income = (at: number) => ({ text: `${incomeOf(type, at)}/时`, style: INCOME });
    // At the highest level there is no row to look ahead to, so the second line is left out;
    // incomeOf would give 0 for it.
    return [{ text: '产出' }, income(level), ...(isMax ? [] : [{ text: '\n下级' }, income(level + 1)])];
  }

  /** How long the work on it takes still, or what the next one costs. */
  private showWork(isOpen: boolean): void {
    const { infoLabel } = this;
    const works = isOpen && this.data.isUpgrading;
    // A locked mine has no cost to show, and neither has one whose row names none; in both cases
    // the label is emptied and costImage is hidden.
    const cost = isOpen ? this.data.row?.cost?.[0] : undefined;
    this.busyIcon.visible = this.upgradeEffect.visible = works;
    hammer(this.busyIcon, works);
    this.costImage.visible = works || cost !== undefined;
    // Countdown and cost share this label. A countdown left over from the last draw would go on
    // writing over the cost, so it is stopped before either is set.
    stopCountdown(infoLabel);
    if (works) countWork(infoLabel, this.data, { text: getText('UPGRADING'), done: () => this.onData() });
    else infoLabel.elements = cost ? costTexts(cost) : [];
  }

  private onBuildTap(): void {
    const { isUpgrading, type } = this.data;
    // The order matters: a locked mine ignores the tap, one at work offers the speed-up, and only
    // an idle one is tested for barriers and then upgraded.
    if (!house().isBuildingUnlocked(type)) return;
    if (isUpgrading) openSpeedUp(type);
    else if (isFree(barrierToWork(this.data))) startUpgrade(type);
  }
}

/** A mine: what it brings now and at the next level. A tap lets it grow, or shortens the work on it. */

import { house } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { stopCountdown } from '#core/utils/ui/countDown';
import { ON_LIGHT } from '#data/const/colours';
import { ItemRenderer } from '#engine';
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
const INCOME = { textColor: 0xa34a0e, bold: true };

/** Of item 1021, in an hour. */
const incomeOf = (kind: number, level: number): number =>
  mineRow(ConfigUtil.getRow, kind, level)?.output[0]?.[1] ?? 0;

export interface BuildMineItemRender extends Skin<'BuildMineItemSkin'> {}
export class BuildMineItemRender extends ItemRenderer<BuildInfoData> {
  constructor() {
    super();
    this.skinName = 'BuildMineItemSkin';
    UIUtil.onTapScale(this, this.onBuildTap, this);
  }

  protected override onData(): void {
    const { isMax, isUpgrading, level, row, type } = this.data;
    const isOpen = house().isBuildingUnlocked(type);
    const { infoLabel } = this;
    this.icon.source = `mine_${(type % PICTURES) + 1}_png`;
    UIUtil.setGray(this.icon, !isOpen);
    this.lockImage.visible = !isOpen;
    this.effectLayer.visible = isOpen;
    this.lockLabel.text = isOpen ? '' : getText('OPEN_STR', getText('ROLE_LEVEL', house().unlockValue(type)));
    this.levelLabel.text = isOpen && !isMax ? `${level}级` : '';
    this.maxMark.visible = isOpen && isMax;
    this.incomeLabel.elements = isOpen
      ? [
          { text: '产出' },
          { text: `${incomeOf(type, level)}/时`, style: INCOME },
          ...(isMax ? [] : [{ text: '\n下级' }, { text: `${incomeOf(type, level + 1)}/时`, style: INCOME }]),
        ]
      : [];
    const works = isOpen && isUpgrading;
    this.busyIcon.visible = this.upgradeEffect.visible = works;
    hammer(this.busyIcon, works);
    stopCountdown(infoLabel);
    const [cost] = row?.cost ?? [];
    this.costImage.visible = works || (isOpen && cost !== undefined);
    if (works) {
      countWork(infoLabel, this.data, {
        text: getText('UPGRADING'),
        done: () => this.onData(),
      });
    } else if (isOpen && cost) {
      const [item, count] = cost;
      infoLabel.elements = [
        { text: `升级　${ConfigUtil.getItem(item)?.name}　` },
        {
          text: Util.formatDecimalUnits(count),
          style: { textColor: colourOf(ownedOf(item), count, ON_LIGHT) },
        },
      ];
    } else infoLabel.elements = [];
  }

  private onBuildTap(): void {
    const { isUpgrading, type } = this.data;
    if (!house().isBuildingUnlocked(type)) return;
    if (isUpgrading) openSpeedUp(type);
    else if (isFree(barrierToWork(this.data))) startUpgrade(type);
  }
}

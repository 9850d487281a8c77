/** What the windows of the relic sites share. */

import { carbon } from '#core/features';
import { codeText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ArtConst } from '#data/const/ArtConst';
import { ON_PAPER } from '#data/const/colours';
import { PARAMETER } from '#data/const/parameters';
import type { TextElement } from '#engine';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { relicOccupationsADay } from '#game/model/fuben/RelicState';

/** The number of the text. */
const NO_ATTACKS = 88;
export const ATTACKS = '抢夺次数：';
const COUNT = { bold: true, textColor: ON_PAPER.enough };

export const relicPicture = (kind: number): string => `relic_site_${kind}${ArtConst.IMAGE}`;

export const barrierToAttack = (): Barrier | undefined =>
  unless(carbon().relicAttacksLeft() > 0, codeText(NO_ATTACKS));

export const attackCount = (): string =>
  `${carbon().relicAttacksLeft()}/${ConfigUtil.getParam(PARAMETER.RELIC_ATTACKS, 0)}`;

export const attacksLine = (): TextElement[] => [{ text: ATTACKS }, { text: attackCount(), style: COUNT }];

/** Further ones than those of a day can make it more than all. */
export const occupationsLine = (): TextElement[] => [
  { text: '占领次数：' },
  { text: `${carbon().relicOccupationsLeft()}/${relicOccupationsADay()}`, style: COUNT },
];

/** What the windows of the invasion know of the four centres and of the cores that are fought for. */

import { MessageConst } from '#core/const/MessageConst';
import { arena } from '#core/features';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ArenaConst } from '#data/const/ArenaConst';
import { ArtConst } from '#data/const/ArtConst';
import type { TextElement } from '#engine';
import { windowOfMap } from '#game/model/arena/InvasionState';

const { ALL_SCORE, DEFANSE, KILL, PLANES } = ArenaConst.INVASION_RANK;

export const RULES = 238;

/** In the order of the tabs. */
export const rankKinds = [
  { type: ALL_SCORE, name: '战功', unit: '战功' },
  { type: KILL, name: '破敌', unit: '击败' },
  { type: DEFANSE, name: '守土', unit: '击退' },
  { type: PLANES, name: '位面', unit: '战功' },
] as const;

/** What the button of the log shows while the player invades. */
export const WAR_LOG = { icon: 'act_trial_png', label: '战报' } as const;

const centreRow = (centre: number) => ConfigUtil.getRow('CROSS_INVADE_NAME_FIG', centre);

/** Empty for no centre. */
export const centreName = (centre: number): string => centreRow(centre)?.name ?? '';

const picture = (kind: 'centre' | 'core' | 'land', centre: number): string => {
  const icon = centreRow(centre)?.icon;
  return icon ? `${kind}_${icon}${ArtConst.IMAGE}` : '';
};
export const centrePicture = (centre: number): string => picture('centre', centre);
export const corePicture = (centre: number): string => picture('core', centre);
export const landPicture = (centre: number): string => picture('land', centre);

const [GOLD, WHITE] = [0xffce7a, 0xffffff];

/** Its name, and what was done for it. */
export const centreLines = (centre: number, merit: number, textColor = GOLD, more = ''): TextElement[] => [
  { text: centreName(centre) + more, style: { textColor, size: 30 } },
  { text: '\n战功 ', style: { textColor: WHITE, size: 20 } },
  { text: String(merit), style: { textColor: GOLD, size: 20 } },
];

/** To where the player stands in another centre. */
export function returnToCentre(): void {
  const { mapId = 0 } = arena().invasionPosition ?? {};
  tell(MessageConst.CHANGE_MODULE, mapId ? windowOfMap(mapId) : 'ALIEN_INVASION_MAIN_VIEW');
}

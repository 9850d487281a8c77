/** What each level of a building gives, by name and value; nothing for a level that there is not. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { BuildConst } from '#data/const/BuildConst';
import { isMine, mineRow } from '#rules/baseBuildings';

const { ACADEMY, ARCHAEOLOGY, HIRE, TECHNOLOGY } = BuildConst.BUILD_KIND;

export type LevelEffect = readonly [name: string, value: string];
type Effect = (level: number) => LevelEffect | undefined;

const EFFECTS: Readonly<Partial<Record<number, Effect>>> = {
  /** All techniques wait for the hall in the same way. */
  [ACADEMY](level) {
    if (!ConfigUtil.getRow('DONGFU_GONGFA_UP_FIG', level)) return;
    const rows = Object.values(ConfigUtil.getTable('DONGFU_FONGFA_FIG') ?? {});
    const steps = rows.filter(({ needLevel }) => needLevel > 0 && needLevel <= level);
    // Each of them ends once.
    const techniques = rows.filter(({ upgradeCost }) => !upgradeCost);
    return ['功法可升至', `${steps.length / techniques.length}级`];
  },
  [TECHNOLOGY](level) {
    const [[, percent] = []] = ConfigUtil.getRow('DONGFU_JULINGCHI_UP_FIG', level)?.values ?? [];
    return percent === undefined ? undefined : ['灵气产出', `+${percent}%`];
  },
  [ARCHAEOLOGY](level) {
    const [[, amount] = []] = ConfigUtil.getRow('DONGFU_LIANGONGFANG_FIG', level)?.effects ?? [];
    return amount === undefined ? undefined : ['游历修为', `+${amount}/分`];
  },
  [HIRE](level) {
    const share = ConfigUtil.getRow('DONGFU_ZHANZHEN_FIG', level)?.share;
    return share === undefined ? undefined : ['属性共享', `${share / 100}%`];
  },
};

export function levelEffect(kind: number, level: number): LevelEffect | undefined {
  if (!isMine(kind)) return EFFECTS[kind]?.(level);
  const [[, amount] = []] = mineRow(ConfigUtil.getRow, kind, level)?.output ?? [];
  return amount === undefined ? undefined : ['灵液', `+${amount}/时`];
}

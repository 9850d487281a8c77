/** What talismans do in battle, in words. */
import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { type TalismanSkill, talismanSkillsAt } from '#game/model/package/itemAttrs';
import { rowAt } from '#game/model/package/rowAt';

const TITLE = '法宝技能';
const LEVELS_OF_A_STAR = 10;

/** Tables tell the strength in hundredths of a per cent. */
export const skillText = (skills: readonly TalismanSkill[] | undefined): string =>
  (skills ?? [])
    .map(({ buff, des }) =>
      TextUtil.formatArray(
        des,
        buff.map(value => `${value / 100}%`),
      ),
    )
    .join('\n');

/** Of a talisman that another one holds, which counts by the level of that one. */
export function fusedSkillText(id: number, level: number): string {
  const quality = ConfigUtil.getItem(id)?.quality ?? 0;
  return skillText(heroes().getTalismanSkillInfo(id, level, quality));
}

/** How the skill grows with the talisman's stars; what it has come to stands out. */
export function showSkillLadder(id: number, level: number): void {
  const row = ConfigUtil.getRow('CIMELIA_FIG', id);
  if (!row) return;
  const most = Util.maxLevelOf(row.quality);
  const now = rowAt('CIMELIA_LVUP_FIG', row.quality, Math.min(level, most))?.star ?? 0;
  const lines = row.skills
    .filter(([star]) => star * LEVELS_OF_A_STAR <= most)
    .map(([star]) => {
      const from = star === 0 ? '初始' : `${star * LEVELS_OF_A_STAR}级`;
      return UIUtil.colorMarkup(`${skillText(talismanSkillsAt(row, star))}（${from}）`, star <= now);
    });
  GameGlobal.viewer.open('RULE_UI', lines.join('\n'), TITLE);
}

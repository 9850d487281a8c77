/** How windows tell of gods: their stars, their skills, and the heroes that they stand by. */
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { type Group, Image, type TextElement } from '#engine';
import { GodsData } from '#game/model/hero/companions/GodsData';
import { nameAtPlace } from '#game/view/image/ownCharacter';

/** From the first five stars to the last. */
const STARS = [
  'star_png',
  'star_great_png',
  'star_violet_png',
  'star_azure_png',
  'star_jade_png',
  'star_white_png',
];
/** In the names of skills, before their step. */
const SEPARATOR = '·';

/** Into a row of five pictures. */
export function showGodStars(row: Group, star: number): void {
  const { color, showNum } = GodsData.starBand(star);
  for (const [i, part] of row.children.entries()) {
    setShown(part, i < showNum);
    if (part instanceof Image) part.source = STARS[color - 1] ?? '';
  }
}

export const percent = (rate: number): string => `${rate / 100}%`;

export const nameOf = ({ config, level }: GodsData, grown = level): TextElement[] => [
  { text: config?.name ?? '', style: UIUtil.qualityStyle(config?.quality) },
  { text: ` ${grown}级` },
];

/** Empty for those who stand by nobody. */
export const holderOf = ({ templeSlot }: GodsData): string => nameAtPlace(templeSlot);

export interface GodSkillText {
  /** Without its step, which has a text of its own. */
  readonly name: string;
  readonly step: string;
  readonly icon: string;
  readonly text: string;
}

export function godSkillText(id: number): GodSkillText {
  const { description = '', icon, name: whole = '', param = [] } = ConfigUtil.getRow('SKILL_FIG', id) ?? {};
  const [name = '', step = ''] = whole.split(SEPARATOR);
  const text = TextUtil.format(description, percent(param[0] ?? 0));
  return { name, step, icon: UIUtil.skillIconPath(icon), text };
}

export function explainGodSkill(id: number): void {
  const { icon, name, step, text } = godSkillText(id);
  const skill = { skill_name: `${name} ${step}`, skill_icon: icon, skill_des: text };
  GameGlobal.viewer.open('SKILL_DETAIL_VIEW', skill);
}

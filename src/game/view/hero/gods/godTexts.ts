/** How windows tell of gods: their stars, their skills, and the heroes that they stand by. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { type Group, Image, type TextElement, type TextStyle } from '#engine';
import type { GodsData } from '#game/model/hero/companions/GodsData';
import { nameAtPlace } from '#game/view/image/ownCharacter';

/** In the names of skills, before their step. */
const SEPARATOR = '·';

/** Into a row of five pictures. */
export function showGodStars(row: Group, god: GodsData, star = god.star): void {
  const { image, showNum } = god.starBand(star);
  for (const [i, part] of row.children.entries()) {
    setShown(part, i < showNum);
    if (part instanceof Image) part.source = image;
  }
}

export const percent = (rate: number): string => `${rate / 100}%`;

export const nameOf = ({ config }: GodsData): TextElement => ({
  text: config?.name ?? '',
  style: UIUtil.qualityStyle(config?.quality),
});

/** Behind the name. */
export const levelOf = ({ level }: GodsData, style: TextStyle = {}): TextElement => ({
  text: ` ${level}级`,
  style,
});

/** Empty for those who stand by nobody. */
export const holderOf = ({ templeSlot }: GodsData): string => nameAtPlace(templeSlot);

export interface GodSkillText {
  /** Without its step, which stands behind it. */
  readonly name: string;
  readonly step: string;
  readonly icon: string;
  readonly text: string;
}

export function godSkillText(id: number): GodSkillText {
  const { description = '', icon, name: whole = '', param = [] } = ConfigUtil.getRow('SKILL_FIG', id) ?? {};
  const parts = whole.split(SEPARATOR);
  const [name = '', step = ''] = parts.length === 2 ? parts : [whole];
  const text = TextUtil.format(description, percent(param[0] ?? 0));
  return { name, step: step && SEPARATOR + step, icon: UIUtil.skillIconPath(icon), text };
}

/** Figure and name of the hero whom a mini game makes stronger. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { Label } from '#engine';
import type { HeroAnim } from '../hero/HeroAnim.ts';
import { shortHeroName } from './shortHeroName.ts';

export function showHeroHead(view: { readonly nameLbl: Label }, figure: HeroAnim, hero: number): void {
  const row = ConfigUtil.getRow('HERO', hero);
  if (row) figure.playFigure(row.model);
  view.nameLbl.text = shortHeroName(row?.name ?? '');
  UIUtil.showQuality(view.nameLbl, row?.quality);
}

/** Presents a hero on a card that turns over before the player sees who it is. */
import type { HeroRow } from '#data/tables/Tables';
import { type Group, type Label, tween } from '#engine';
import type { PosingHero } from './PosingHero.ts';

type Card = Group & { readonly figureGrp: Group; readonly nameGrp: Group & { readonly nameLbl: Label } };

/** The card stays empty without a hero. `figure` stands on it. */
export function turnUpCard(card: Card, figure: PosingHero, hero: HeroRow | undefined): void {
  const { figureGrp, nameGrp } = card;
  figureGrp.visible = nameGrp.visible = false;
  if (!hero) return;
  nameGrp.nameLbl.text = hero.name;
  figure.present(hero.model);
  tween(card)
    .to({ scaleX: 0 }, 200)
    // Skins may show the whole card smaller.
    .to({ scaleX: card.scaleY }, 100)
    .call(() => {
      figureGrp.visible = nameGrp.visible = true;
    });
}

/** Recruiting heroes. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { ExchangeHeroUI } from './ExchangeHeroUI.ts';
import { PreviewHeroUI } from './PreviewHeroUI.ts';
import { RecruitGetHeroCardView } from './RecruitGetHeroCardView.ts';
import { RecruitGetHeroView } from './RecruitGetHeroView.ts';
import { RecruitHeroFullView } from './RecruitHeroFullView.ts';
import { RecruitNewView } from './RecruitNewView.ts';
import { RecruitWishView } from './RecruitWishView.ts';

/**
 * Ties the window names to their classes; other code opens a window by such a name, as
 * RecruitNewView does with RECRUIT_WISH_VIEW. Using satisfies checks the table yet keeps each
 * class's exact type for ViewsOf.
 */
export const windows = {
  EXCHANGE_HERO_UI: ExchangeHeroUI,
  PREVIEW_HERO_UI: PreviewHeroUI,
  RECRUIT_GET_HERO_CARD_UI: RecruitGetHeroCardView,
  RECRUIT_GET_HERO_UI: RecruitGetHeroView,
  RECRUIT_HERO_FULL: RecruitHeroFullView,
  RECRUIT_VIEW: RecruitNewView,
  RECRUIT_WISH_VIEW: RecruitWishView,
} satisfies WindowClasses;

/**
 * Adds these names to the viewer's types; it registers nothing at run time.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}

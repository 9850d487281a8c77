/** How windows tell what relics give. */
import { HeroConst } from '#core/const/HeroConst';
import type { AttrPair } from '#data/tables/Tables';

/** Both attacks are one line. */
export const toldAttrs = (attrs: readonly AttrPair[] = []): AttrPair[] =>
  attrs.filter(([attr]) => attr !== HeroConst.ATTR.ATT_M && attr !== HeroConst.ATTR.ATT_M_PER);

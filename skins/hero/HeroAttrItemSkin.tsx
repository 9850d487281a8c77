/** An attribute of a hero, as lists show it. */
import { space, text } from '../common/theme.ts';

export const HeroAttrItemSkin = () => (
  <skin height={44} layout={{ kind: 'row', gap: space.tight, alignY: 'center' }}>
    <image id="iconImg" width={36} height={36} />
    <richLabel id="attrLbl" {...text.value} size={24} />
  </skin>
);

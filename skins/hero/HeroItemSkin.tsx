/** A place of the line-up in the strips that choose among its heroes. */
import { ChosenPortrait, FACE, LevelMark, PORTRAIT, PortraitStars } from '../common/panels.tsx';
import { text } from '../common/theme.ts';
import type { Children } from '../elements/elements.ts';

const SIZE = PORTRAIT.width;

/** `children` lie on the picture. Where heroes are not looked at one by one, none is marked as the chosen one. */
export const HeroItem = ({ marks = true, children }: { marks?: boolean; children?: Children }) => (
  <skin states={['up', 'selected']} width={118} height={148}>
    <group {...PORTRAIT} touchable={false} childrenTouchable={false}>
      <image id="frameImg" source="hero_niche_png" width={SIZE} height={SIZE} />
      <image id="qualityImg" width={SIZE} height={SIZE} />
      <image id="headImg" {...FACE} />
      <image id="addImg" source="btn_plus_png" width={56} height={56} centerX={0} centerY={0} />
      <image id="lockImg" source="lock_png" centerX={0} centerY={0} />
      <PortraitStars />
      {marks && <ChosenPortrait />}
      <LevelMark />
      {children}
    </group>
    <richLabel id="nameLbl" {...text.caption} wrap={false} centerX={0} bottom={2} touchable={false} />
  </skin>
);

export const HeroItemSkin = () => <HeroItem />;

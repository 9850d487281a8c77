/** The publisher's name before the game. */
import { text } from '../common/theme.ts';
import { Painting } from './title.tsx';

/**
 * Neither image names a picture here, and `iconImg` also starts hidden, so code has to set both
 * pictures and make the second one visible.
 */
export const SplashSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <Painting source="bg_login_png" />
    <image id="logoImg" centerX={0} centerY={-200} />
    <image id="iconImg" centerX={145} centerY={32} visible={false} />
    <label id="tipsLab" {...text.caption} color={0xb9ad98} centerX={0} bottom={50} />
  </skin>
);

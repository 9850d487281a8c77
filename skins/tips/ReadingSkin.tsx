/** Stands where a window will tell something that the server hasn't told yet. */
import { texts } from '#data/texts/shared';
import { text } from '../common/theme.ts';

export const ReadingSkin = () => (
  <skin width={168} height={48} touchable={false} childrenTouchable={false}>
    <image source="tips_1_png" left={0} right={0} top={0} bottom={0} />
    <label {...text.lightBody} size={22} text={texts.READING} centerX={0} centerY={0} />
  </skin>
);

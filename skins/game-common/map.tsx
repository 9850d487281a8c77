/** What opens on maps. */
import { Bubble } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';

/** Above a figure: its name and what can be done with it. The tail ends at the lower edge. */
export const MapPopupSkin = () => (
  <skin width={320} height={172}>
    <Bubble left={0} right={0} top={0} height={150} tail={{ id: 'tailImg' }}>
      <label id="titleLbl" {...text.lightBody} maxWidth={290} maxLines={1} centerX={0} top={14} />
      <row centerX={0} bottom={12} gap={space.near}>
        <button id="firstBtn" skin="SmallRedButton" width={136} />
        <button id="secondBtn" skin="SmallQuietButton" width={136} />
      </row>
    </Bubble>
  </skin>
);

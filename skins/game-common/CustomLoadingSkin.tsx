/** What the player looks at while a feature loads. */
import { space, text } from '../common/theme.ts';
import { Painting } from '../login/title.tsx';

/**
 * Width of the track. The gold bar is inset by 4 on either side, which makes it 559 - 8 = 551
 * wide.
 */
const WIDTH = 559;

/**
 * The gold image keeps its full 551 inside the clipping `barGrp`, so narrowing the group shortens
 * the bar without squeezing the picture. The clip radius of 12 is half the height of 24, which
 * rounds the ends.
 */
export const CustomLoadingSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <Painting source="bg_loading_png" />
    <column centerX={0} bottom={150} gap={space.tight} alignX="center">
      <label id="percentLbl" {...text.sceneValue} />
      <group width={WIDTH} height={32}>
        <image source="bar_track_png" left={0} right={0} />
        <group id="barGrp" x={4} y={4} width={WIDTH - 8} height={24} clipped clipRadius={12}>
          <image source="bar_gold_png" width={WIDTH - 8} />
        </group>
      </group>
    </column>
  </skin>
);

/** What the player looks at while the game is fetched. */
import { DUSK } from '#data/const/colours';
import { texts } from '#data/texts/shared';
import { colour, space, text } from '../common/theme.ts';
import { Painting } from '../login/title.tsx';

/** Of the bar; 551 points inside it are filled at the end. */
const WIDTH = 559;

/**
 * The bar's picture starts 4 inside the track, and 4 + 551 + 4 = 559, so a full bar leaves an
 * equal rim at both ends. The outer group of 72 around restartGrp keeps its place in the column,
 * so the lines above don't jump when the restart notice is hidden. Its ground reaches 40 beyond
 * the text on either side and so follows the text's width. The column hangs from the bottom edge,
 * whatever the height of the screen.
 */
export const LoadingSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <Painting source="bg_loading_png" ground={DUSK} />
    <column id="bottomUI" left={0} right={0} bottom={25} gap={space.near} alignX="center">
      <group width={690} height={64}>
        <image source="img_dl_xuanfu_png" left={0} right={0} centerY={0} />
        <label
          id="tipLbl"
          {...text.lightBody}
          text="云海茫茫，仙路迢迢，请道友稍候"
          maxLines={1}
          maxWidth={640}
          centerX={0}
          centerY={0}
        />
      </group>
      <group width={WIDTH} height={40}>
        <label id="stepLbl" {...text.caption} size={24} stroke={1.5} left={4} bottom={0} />
        <label id="percentLbl" {...text.sceneValue} right={4} bottom={-2} />
      </group>
      <group width={WIDTH} height={32}>
        <image source="bar_track_png" left={0} right={0} />
        <image id="barImg" source="bar_gold_png" x={4} y={4} />
      </group>
      <group height={72}>
        <group id="restartGrp" height={72}>
          <image source="tips_1_png" left={-40} right={-40} centerY={0} />
          <richLabel id="restartLbl" {...text.lightBody} height={72} alignY="center" />
        </group>
      </group>
      <label id="footerLbl" size={20} color={colour.cream} text={texts.COPYRIGHT} />
    </column>
  </skin>
);

/** What the player looks at while the game is fetched. */
import { colour, space, text } from '../common/theme.ts';
import { Painting } from '../login/title.tsx';

/** 551 points of the bar are filled at the end. */
const Progress = () => (
  <group width={559} height={32}>
    <image source="bar_track_png" left={0} right={0} />
    <image id="barImg" source="bar_gold_png" width={50} x={4} y={4} />
  </group>
);

export const LoadingSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <Painting source="bg_loading_png" />
    <group left={0} right={0} top={0} height={362} touchable={false}>
      <image id="logoImg" source="logo_png" centerX={0} centerY={0} />
    </group>
    <column id="bottomUI" left={0} right={0} bottom={25} gap={space.near} alignX="center">
      <label id="tipLbl" {...text.caption} />
      <Progress />
      <label id="percentLbl" {...text.caption} />
      <label id="stepLbl" {...text.caption} />
      <row id="restartGrp">
        <richLabel id="restartLbl" {...text.caption} color={colour.cream} />
      </row>
      <label id="footerLbl" {...text.caption} size={20} text="《云渡九霄》 版权所有" />
    </column>
  </skin>
);

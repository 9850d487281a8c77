/** The garden's map with the bars around it, and what lies over a thing on the map. */
import { Purse } from '../common/cells.tsx';
import { TopShade } from '../common/main.tsx';
import { Ground } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';

/**
 * Gap between the top of the skin and the top bar. Offsets inside the bar count from here, so the
 * back button with its own top of 10 stands at 12 + 10 = 22.
 */
const EDGE = 12;
/**
 * The height that the rest of the head is reckoned from. With 92 the shade is 332 high, the bar
 * 152, and the purses start 96 below the bar's top. The bar thus ends at 12 + 152 = 164 and the
 * side buttons begin at 182, so raising this value moves purses, shade and side buttons down
 * together.
 */
const HEAD = 92;

/** Its size is that of the thing. `figureGrp` is the point where the thing stands. */
export const GardenThingSkin = () => (
  <skin touchable={false}>
    <group
      id="figureGrp"
      width={0}
      height={0}
      centerX={0}
      bottom={0}
      touchable={false}
      childrenTouchable={false}
    />
    <group id="hitGrp" left={0} right={0} top={0} bottom={0} />
    {/* Above the thing, however much it tells. */}
    <group left={0} right={0} top={0} height={0} touchable={false}>
      <column
        id="infoGrp"
        centerX={0}
        bottom={4}
        minWidth={110}
        minHeight={72}
        paddingX={16}
        paddingY={6}
        gap={0}
        alignX="center"
        alignY="center"
      >
        <Ground of="ink" />
        <row gap={space.tight} alignY="center">
          <label id="nameLbl" {...text.caption} />
          <image id="costImg" width={28} height={28} />
          <label id="costLbl" {...text.count} />
          <label id="freeLbl" {...text.count} text="无需体力" />
        </row>
        <row id="marksGrp" gap={4} />
      </column>
    </group>
  </skin>
);

/**
 * The map fills the whole skin and the bars lie over it. Both bars are untouchable themselves but
 * do not set `childrenTouchable` to false, as `figureGrp` above does, so their buttons still
 * answer while the space between them is left to the map. The arrow has no place of its own here:
 * whatever positions it places its pivot, 118 below the top of the picture, and it turns about
 * that point. The title has no text here either.
 */
export const GardenMainSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <rect left={0} right={0} top={0} bottom={0} color={0x1f3328} touchable={false} />
    <group id="mapGrp" left={0} right={0} top={0} bottom={0} clipped />
    <image id="arrowImg" source="garden_arrow_png" pivotX={22} pivotY={118} touchable={false} />

    <TopShade height={HEAD + 240} touchable={false} />
    <group id="topGrp" left={0} right={0} top={EDGE} height={HEAD + 60} touchable={false}>
      <button id="closeBtn" skin="BackButton" left={14} top={10} />
      <label id="titleLbl" {...text.sceneName} size={36} centerX={0} top={24} touchable={false} />
      <button id="ruleBtn" skin="HelpButton" right={14} top={10} />
      <row centerX={0} top={HEAD + 4} gap={26} touchable={false}>
        <Purse id="powerGrp" icon="icon_vigour_png" />
        <Purse id="dewGrp" icon="icon_water_png" more={false} minWidth={150} />
        <Purse id="keyGrp" icon="icon_key_png" minWidth={170} />
      </row>
    </group>

    <column id="sideGrp" right={10} top={HEAD + 90} gap={4} touchable={false}>
      <button id="mapBtn" skin="FeatureButton" icon="act_treasure_png" label="地图" />
      <button id="taskBtn" skin="FeatureButton" icon="act_daily_task_png" label="任务" />
      <button id="makeBtn" skin="FeatureButton" icon="act_brew_png" label="酿酒" />
      <button id="fishBtn" skin="FeatureButton" icon="act_fishing_png" label="垂钓" />
    </column>
  </skin>
);

/** The battle screen: the heroes on their way, and the stage that they fight for. */
import { space, text } from '../common/theme.ts';

export const BattleSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <image id="sceneImg" source="bg_battle_1_1_png" centerX={0} centerY={0} />
    <group id="mapLayer" centerX={0} centerY={290} width={0} height={0} />
    <column left={0} right={0} bottom={170} gap={space.near} alignX="center">
      <label id="stageLabelText" {...text.sceneValue} />
      <button id="challengeButton" skin="GoldButton" label="挑战首领" />
    </column>
    <button id="featurePreviewButton" skin="NextFeatureSkin" centerX={0} top={254} />
    <component id="activityButtonLayer" skin="ActButtonsSkin" left={0} right={0} top={0} bottom={0} />
  </skin>
);

/** The home base: the player's place among the clouds. */
import { Scenery } from '../common/scenery.tsx';
import { space } from '../common/theme.ts';

export const BuildSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <Scenery source="bg_home_png" />
    <row gap={space.edge} centerX={0} bottom={330}>
      <button id="recruitBtn" skin="FeatureButton" icon="act_recruit_png" label="招募" />
      <button id="shopBtn" skin="FeatureButton" icon="act_shop_png" label="商店" />
      <button id="rankBtn" skin="FeatureButton" icon="act_rank_png" label="排行榜" />
    </row>
    <component id="activityButtonLayer" skin="ActButtonsSkin" left={0} right={0} top={0} bottom={0} />
  </skin>
);

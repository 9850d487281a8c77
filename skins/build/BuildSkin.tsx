/** The home base: the player's place among the clouds. */
import { Scenery } from '../common/scenery.tsx';

export const BuildSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <Scenery source="bg_home_png" />
    <component id="activityButtonLayer" skin="ActButtonsSkin" left={0} right={0} top={0} bottom={0} />
  </skin>
);

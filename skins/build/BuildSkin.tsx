/** The home base: the player's place among the clouds. */
export const BuildSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <image source="bg_home_png" centerX={0} centerY={0} />
    <component id="activityButtonLayer" skin="ActButtonsSkin" left={0} right={0} top={0} bottom={0} />
  </skin>
);

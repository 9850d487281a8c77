/** One line that rises and fades: what the player did, gained or may not do. */

/** Longer texts take a second line. */
const LONGEST = 660;

export const TipsItemSkin = () => (
  <skin>
    <group centerX={0} minWidth={314} minHeight={44}>
      <image source="tips_1_png" left={-10} right={-10} top={0} bottom={0} />
      <richLabel id="tipsLab" size={26} bold alignX="center" centerX={0} centerY={0} maxWidth={LONGEST} />
    </group>
  </skin>
);

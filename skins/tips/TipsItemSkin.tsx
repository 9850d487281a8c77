/** One line that rises and fades: what the player did, gained or may not do. Long texts take a second line. */
export const TipsItemSkin = () => (
  <skin>
    <row centerX={0} minWidth={314} minHeight={44} paddingX={36} paddingY={5} alignX="center" alignY="center">
      <image source="tips_1_png" inFlow={false} left={-10} right={-10} top={0} bottom={0} />
      <richLabel id="tipsLab" size={26} bold alignX="center" maxWidth={620} />
    </row>
  </skin>
);

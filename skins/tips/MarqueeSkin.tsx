/** The band in the top bar of the main screen through which news of the whole server pass. */
export const MarqueeSkin = () => (
  <skin height={34}>
    <image source="tips_1_png" left={0} right={0} top={0} bottom={0} />
    <richLabel id="textLbl" size={22} wrap={false} centerY={0} />
  </skin>
);

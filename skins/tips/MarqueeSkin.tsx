/** The band through which news of the whole server pass. */
export const MarqueeSkin = () => (
  <skin height={34}>
    <image source="tips_1_png" left={0} right={0} top={0} bottom={0} />
    <richLabel id="textLbl" size={24} color={0xffffff} wrap={false} centerY={0} />
  </skin>
);

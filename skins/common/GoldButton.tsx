/**
 * Draws a button whose picture spans its width and changes when pressed or disabled, with a
 * centred label.
 */
export const GoldButton = () => (
  <skin states={['up', 'down', 'disabled']}>
    <image
      source="btn_gold_png"
      left={0}
      right={0}
      states={{ down: { source: 'btn_gold_down_png' }, disabled: { source: 'btn_off_png' } }}
    />
    <label id="textLbl" centerX={0} centerY={0} />
  </skin>
);

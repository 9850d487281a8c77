/** The ring and the thumb of a joystick. */
export const JoystickSkin = () => (
  <skin width={220} height={220}>
    <image id="baseImg" source="joystick_png" />
    <image id="thumbImg" source="joystick_thumb_png" x={110} y={110} pivotX={50} pivotY={50} />
  </skin>
);

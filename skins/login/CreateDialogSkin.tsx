/** The prologue: a painted scroll in the dark, and the story that is written onto it. */
const story = { size: 36, bold: true, lineSpacing: 20 } as const;

/**
 * At first only the backdrop shape and the title are visible; the scroll, both story labels and
 * skipBtn start hidden and have to be revealed in turn. The scroll reaches 310 from the centre, so
 * upLbl at -120 falls on it and is dark, while the title at -435 stands above it and is light.
 */
export const CreateDialogSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <group id="grp" left={0} right={0} top={0} bottom={0} touchable={false}>
      <rect id="shape" width={1000} height={1950} centerX={0} centerY={0} />
      <group id="imgBg" left={0} right={0} height={620} centerY={0} visible={false}>
        <image source="img_wz_bg_png" />
        <image source="img_wz_people_png" centerX={0} bottom={36} />
      </group>
      <label
        id="endLbl"
        {...story}
        width={650}
        height={720}
        centerX={0}
        centerY={0}
        alignY="center"
        color={0xe2cfba}
        visible={false}
      />
      <label id="upLbl" {...story} centerX={0} centerY={-120} color={0x191a1c} visible={false} />
      <image id="skipBtn" source="img_tiaoguo_png" right={65} centerY={407.5} visible={false} />
      <label {...story} text="序章 · 云渡九霄" centerX={0} centerY={-435} color={0xe2cfba} />
    </group>
  </skin>
);

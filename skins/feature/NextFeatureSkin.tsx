/** The sign of a main screen that says which feature comes next. */
import { text } from '../common/theme.ts';

/**
 * The pill starts 30 in from the left, so the medallion, 84 wide and drawn after it, covers its
 * end. The texts begin at 90, just clear of the medallion, and have 264 - 90 - 14 = 160 of width;
 * one line each keeps a long name from pushing the condition down. A press dims the medallion
 * group alone. NextFeatureCell uses the same three ids, so code that fills one by id fits the
 * other.
 */
export const NextFeatureSkin = () => (
  <skin states={['up', 'down']} width={264} height={84}>
    <image source="panel_pill_png" left={30} right={0} top={8} bottom={8} />
    <group width={84} height={84} states={{ down: { alpha: 0.8 } }}>
      <image source="img_feature_medallion_png" width={84} height={84} />
      <image id="iconImg" width={46} height={46} centerX={0} centerY={0} />
    </group>
    <column left={90} right={14} top={0} bottom={0} alignY="center">
      <label id="nameLbl" {...text.lightValue} size={24} maxLines={1} />
      <label id="conditionLbl" {...text.lightNote} size={20} maxLines={1} />
    </column>
  </skin>
);

/** The same in a narrow place. */
export const NextFeatureCell = () => (
  <skin states={['up', 'down']} width={100} height={128}>
    <group width={76} height={76} centerX={0} states={{ down: { alpha: 0.8 } }}>
      <image source="img_feature_medallion_png" width={76} height={76} />
      <image id="iconImg" width={42} height={42} centerX={0} centerY={0} />
    </group>
    <label id="nameLbl" {...text.caption} size={20} maxLines={1} maxWidth={124} centerX={0} top={74} />
    <label
      id="conditionLbl"
      {...text.caption}
      size={19}
      bold={false}
      maxLines={1}
      maxWidth={168}
      centerX={0}
      top={101}
    />
  </skin>
);

/** What players pick among: boxes, days, pools of prizes. */
import { ReadyRays } from '../common/cells.tsx';
import { Ground, Heading } from '../common/panels.tsx';
import { TabGround } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { field } from '../elements/jsx-runtime.ts';

/** On a bar of points or alone. */
export const RewardBoxSkin = () => (
  <skin width={104} height={132}>
    <ReadyRays />
    <group id="boxGrp" width={88} height={88} centerX={0} top={12}>
      <image id="boxImg" source="img_box_png" centerX={0} centerY={0} />
      <image id="takenImg" source="check_on_png" right={-4} bottom={-4} touchable={false} />
    </group>
    <label id="nameLbl" {...text.note} bold centerX={0} bottom={0} />
  </skin>
);

/**
 * Tabs share the width of their row but do not shrink below 86. `lockImg` is tied to no state, so
 * being disabled does not by itself show or hide it; the class has to do that. It sticks out 4 to
 * the right and 8 above, so a parent that clips tightly would cut it.
 */
export const DayTabSkin = () => (
  <skin states={['up', 'selected', 'disabled']} percentWidth={100} minWidth={86} height={84}>
    <TabGround />
    <label
      id="textLbl"
      size={22}
      color={colour.sand}
      centerX={0}
      centerY={-2}
      states={{ selected: text.chosenTab }}
    />
    <image id="lockImg" source="lock_png" width={30} height={34} right={-4} top={-8} />
  </skin>
);

/**
 * `ChoiceRowSkin` uses this by name for its options, each of which needs a `name`. A long name is
 * held to one line of 160, so that several options fit side by side.
 */
export const OptionTab = () => (
  <skin
    states={['up', 'selected']}
    height={72}
    layout={{ kind: 'row', gap: space.tight, paddingRight: 18, alignY: 'center' }}
  >
    <image source="radio_png" states={{ selected: { source: 'radio_on_png' } }} />
    <label
      {...text.body}
      text={field('name')}
      maxWidth={160}
      maxLines={1}
      states={{ selected: { bold: true } }}
    />
  </skin>
);

/**
 * `hintLbl` lies over the same area as `rewardList`. It asks the player to choose a group of
 * rewards, so it belongs on screen only while the list is empty, and the class has to see to that.
 * The group has a fixed height of 124, which keeps the row from jumping when rewards take the
 * place of the hint. Longer lists scroll sideways within it.
 */
export const ChoiceRowSkin = () => (
  <skin
    percentWidth={100}
    minWidth={600}
    layout={{
      kind: 'column',
      gap: space.tight,
      alignX: 'center',
      paddingLeft: 18,
      paddingRight: 18,
      paddingTop: 12,
      paddingBottom: 16,
    }}
  >
    <Ground />
    <Heading id="titleLbl" />
    <list id="optionList" itemSkin="OptionTab" layout={{ kind: 'row', gap: space.near }} />
    <group percentWidth={100} height={124}>
      <scroller left={0} right={0} top={0} bottom={0} direction="horizontal">
        <list id="rewardList" layout={{ kind: 'row', gap: 10, alignX: 'center' }} />
      </scroller>
      <label id="hintLbl" {...text.note} text="请选择一组奖励" centerX={0} centerY={0} />
    </group>
  </skin>
);

/** Looking for treasures: what can be found, and the draws. */
import { Panel } from '../../common/panels.tsx';
import { PageTabs } from '../../common/tabs.tsx';
import { space, text } from '../../common/theme.ts';
import { DrawRow } from '../../common/wheels.tsx';
import { Dialog, WholePage } from '../../common/windows.tsx';

/**
 * Only the prize panel gives way when the height of the page changes, since it is tied to both top
 * and bottom. The banner keeps 92 to 302 from the top, and the panel starts at 314. Counted from
 * the bottom, the draws take 0 to 200 and the progress 200 to 280, so the panel stops at 290. The
 * light over the banner is untouchable, as it is mere decoration.
 */
export const LookingSkin = () => (
  <WholePage title="寻宝" scene="bg_home_png" fits>
    <PageTabs id="tabBar" />
    <group left={0} right={0} top={92} height={210}>
      <image id="bannerImg" left={0} right={0} top={0} bottom={0} />
      <image
        id="lightImg"
        source="treasure_light_png"
        width={200}
        height={200}
        right={140}
        centerY={0}
        touchable={false}
      />
      <button id="rateBtn" skin="SmallQuietButton" label="概率" left={24} bottom={14} />
    </group>
    <Panel ground="sunken" left={0} right={0} top={314} bottom={290}>
      <label {...text.heading} text="有缘可得" centerX={0} top={14} />
      <scroller left={14} right={14} top={60} bottom={10}>
        <list id="prizeList" layout={{ kind: 'grid', columns: 5, gapX: 8, gapY: 8 }} />
      </scroller>
    </Panel>
    <group left={0} right={0} bottom={200} height={80}>
      <label {...text.note} text="寻宝值" left={10} centerY={0} />
      <progress id="progressBar" skin="PointsBar" left={90} right={170} centerY={0} />
      <label id="progressLbl" {...text.barValue} x={256} centerY={0} />
      <button id="choiceBtn" skin="SmallGoldButton" label="珍宝" right={6} centerY={0} />
    </group>
    <group left={0} right={0} bottom={0} height={200}>
      <label id="freeLbl" {...text.note} left={14} bottom={6} />
      <DrawRow id="drawGrp" one="寻一次" ten="寻十次" centerX={0} bottom={0} />
    </group>
  </WholePage>
);

/**
 * The height is fixed, while the note varies: it wraps at 540 and stops after two lines, so that a
 * long one cannot push the prize and the progress down onto the buttons at the bottom.
 */
export const LookingAlertSkin = () => (
  <Dialog title="珍宝" height={480}>
    <column left={0} right={0} top={0} gap={space.row} alignX="center">
      <richLabel id="noteLbl" {...text.body} width={540} maxLines={2} alignX="center" />
      <list id="prizeList" layout={{ kind: 'row' }} />
      <label id="progressLbl" {...text.value} />
    </column>
    <row centerX={0} bottom={0} gap={space.section}>
      <button id="noBtn" skin="QuietButton" label="再等等" />
      <button id="yesBtn" skin="GoldButton" label="换取" />
    </row>
  </Dialog>
);

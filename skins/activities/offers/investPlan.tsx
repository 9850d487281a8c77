/** Plans that are paid for once, and then bring something for each day. */
import { texts as activityTexts } from '#data/texts/activity';
import { texts } from '#data/texts/shared';
import { ActivityBanner } from '../../common/activities.tsx';
import { Panel, Seal } from '../../common/panels.tsx';
import { PageTabs } from '../../common/tabs.tsx';
import { text } from '../../common/theme.ts';
import { Window } from '../../common/windows.tsx';

/** A day, and the way that the lower ones lie below the others. */
const [DAY, LOWER] = [176, 142];
/** From one day to the next on the path, and how much of it lies between them. */
const [STEP, BETWEEN] = [240, 34];
/** Of the path; half of it reaches into the steps beside. */
const BREADTH = 34;

export const InvestPlanSkin = () => (
  <Window title={texts.INVEST_PLAN} height={940}>
    <PageTabs id="tabBar" />
    <group left={0} right={0} top={88} height={210}>
      <ActivityBanner caption={0xffffff} />
    </group>
    <Panel ground="sunken" left={0} right={0} top={308} height={186}>
      <label {...text.value} text="一次购买，七日有礼" left={18} top={16} />
      <scroller
        id="totalScroller"
        direction="horizontal"
        left={16}
        top={72}
        width={454}
        height={100}
        scaleX={0.94}
        scaleY={0.94}
      >
        <list id="totalList" layout={{ kind: 'row', gap: 8 }} />
      </scroller>
      <button id="listBtn" skin="SmallJadeButton" label={texts.REWARD_LIST} width={180} right={16} top={10} />
      <button id="buyBtn" skin="GoldButton" width={180} right={16} bottom={10} />
      <Seal id="boughtGrp" text={activityTexts.WELFARE_INVESTED} right={40} bottom={10} />
    </Panel>
    <scroller id="dayScroller" direction="horizontal" left={0} right={0} bottom={0} height={DAY + LOWER}>
      <list
        id="dayList"
        layout={{ kind: 'row', paddingLeft: BETWEEN / 2, paddingRight: BETWEEN / 2, gap: BETWEEN }}
      />
    </scroller>
  </Window>
);

export const InvestPlanItemSkin = () => (
  <skin width={STEP - BETWEEN} height={DAY + LOWER}>
    {/* It goes around the days: below one, above the next. */}
    <image
      id="pathImg"
      source="invest_path_png"
      x={-(BETWEEN + BREADTH) / 2}
      y={(DAY + LOWER) / 2}
      width={STEP + BREADTH}
      touchable={false}
    />
    <group id="dayGrp" left={0} right={0} top={0} height={DAY}>
      <image id="groundImg" left={0} right={0} top={0} bottom={0} />
      <label id="dayLbl" {...text.value} centerX={0} top={14} />
      <list id="rewardList" centerX={0} top={54} layout={{ kind: 'row', gap: 8 }} />
      <button id="claimBtn" skin="SmallGoldButton" label="领取" centerX={0} bottom={-46} />
      <Seal id="takenGrp" text={texts.CLAIMED} centerX={0} bottom={-34} />
    </group>
  </skin>
);

export const InvestPlanRewardInfoSkin = () => (
  <Window title={texts.REWARD_LIST} height={1000}>
    <group id="panelGrp" left={0} right={0} top={0} bottom={0} />
  </Window>
);

/** The battle passes: their levels with the rewards of both kinds, what is sold for them, and their tasks. */
import { texts as activityTexts } from '#data/texts/activity';
import { texts } from '#data/texts/shared';
import { ActivityBanner } from '../../common/activities.tsx';
import { Empty, Ground, Panel, Seal } from '../../common/panels.tsx';
import { BoxBar } from '../../common/stands.tsx';
import { PageTabs } from '../../common/tabs.tsx';
import { colour, space, text } from '../../common/theme.ts';
import { Dialog, Window } from '../../common/windows.tsx';
import type { Children, Elements } from '../../elements/elements.ts';

/**
 * Width of the plate that shows a level. With its inset of 8 it ends at 104, which leaves 36
 * before the free rewards at 140.
 */
const LEVEL = 96;

/** What the paid rewards are praised for. */
const Praise = ({ children, ...group }: Elements['group'] & { children?: Children }) => (
  <group id="praiseGrp" left={0} right={0} top={220} height={112} {...group}>
    <Panel ground="sunken" left={0} right={0} top={0} bottom={0} />
    {children}
    <scroller direction="horizontal" left={14} top={8} width={338} height={96}>
      <list id="previewList" layout={{ kind: 'row', gap: 10 }} />
    </scroller>
    <label id="worthLbl" {...text.value} color={colour.heading} right={20} centerY={0} />
  </group>
);

/**
 * The light is handed to Praise as a child, which puts it in front of the sunken ground but behind
 * the previewed rewards; it is untouchable so that it catches no touches. The blocks are stacked
 * by fixed numbers: praise ends at 332, the level bar runs from 342 to 412, the column headings
 * from 420 to 460, and the levels begin at 462. The 98 left below them holds the row of 84 and a
 * gap of 14. No state chooses between paidPassBtn and paidGrp, so the code that uses the skin has
 * to do it.
 */
export const GodTrialSkin = () => (
  <Window title={activityTexts.GOD_TRIAL_TITLE} height={1080}>
    <ActivityBanner />
    <Praise>
      <image
        id="lightImg"
        source="treasure_light_png"
        left={10}
        top={0}
        width={330}
        height={112}
        touchable={false}
      />
    </Praise>
    <group left={0} right={0} top={342} height={70}>
      <Panel ground="ink" left={0} right={0} top={0} bottom={0} />
      <label {...text.lightNote} text="等级" left={22} centerY={0} />
      <label id="levelLbl" {...text.lightValue} size={34} left={78} centerY={0} />
      <progress id="expBar" skin="PlainGoldBar" left={150} right={210} centerY={0} />
      <label id="expLbl" {...text.caption} x={240} centerY={0} />
      <button id="buyLevelBtn" skin="SmallGoldButton" label="购买等级" right={6} centerY={2} />
    </group>
    <group left={0} right={0} top={420} height={40}>
      <label {...text.note} text="等级" left={26} centerY={0} />
      <label {...text.name} size={24} text={texts.FREE_REWARD} left={150} centerY={0} />
      <label {...text.name} size={24} color={colour.heading} text="进阶奖励" left={400} centerY={0} />
    </group>
    <scroller id="levelScroller" left={0} right={0} top={462} bottom={98}>
      <list id="levelList" virtual layout={{ kind: 'column', gap: 8 }} />
    </scroller>
    <row left={0} right={0} bottom={0} height={84} gap={space.near} alignX="center" alignY="center">
      <button id="shopBtn" skin="SmallQuietButton" label="商店" />
      <button id="taskBtn" skin="SmallJadeButton" label={activityTexts.MONTH_TASK_TITLE} />
      <button id="claimAllBtn" skin="SmallGoldButton" label={texts.CLAIM_ALL} />
      <button id="paidPassBtn" skin="SmallGoldButton" label="解锁进阶" />
      <Seal id="paidGrp" text="已解锁" />
    </row>
  </Window>
);

/**
 * The line at 272 parts free from paid rewards. Between it and the start of freeList lie 132, and
 * anything wider would cross into the paid side; paidList starts 14 past the line. The ground of
 * the level plate has an id, so it can be changed apart from the ground of the row.
 */
export const GodTrialItemSkin = () => (
  <skin percentWidth={100} height={132}>
    <Ground />
    <group left={8} top={8} bottom={8} width={LEVEL}>
      <Ground of="note" id="levelImg" />
      <label id="levelLbl" {...text.name} centerX={0} top={22} />
      <label id="expLbl" {...text.note} centerX={0} bottom={14} />
    </group>
    <list id="freeList" left={140} top={6} layout={{ kind: 'row', gap: 8 }} />
    <rect color={0xc9ab73} width={2} left={272} top={14} bottom={14} />
    <list id="paidList" left={288} top={6} layout={{ kind: 'row', gap: 8 }} />
  </skin>
);

/**
 * packageList lies straight in the window without a scroller, so the number of packages has to
 * suit the height left below 46.
 */
export const ZhanLingBuyLvSkin = () => (
  <Window title="提升等级" height={660}>
    <richLabel id="levelLbl" {...text.body} centerX={0} top={0} />
    <list id="packageList" left={0} right={0} top={46} layout={{ kind: 'column', gap: 10 }} />
  </Window>
);

/**
 * buyBtn and paidGrp stand at the same spot on the bottom edge, so showing both would lay the seal
 * over the button. The two reward lists and the note start 130 apart (76, 206, 336), which leaves
 * room for one row of rewards in each list.
 */
export const ZhanLingUpgradeSkin = () => (
  <Dialog title={activityTexts.GOD_TRIAL_TITLE} height={610}>
    <label id="worthLbl" {...text.body} centerX={0} top={10} />
    <list id="previewList" centerX={0} top={76} layout={{ kind: 'row', gap: space.row }} />
    <list id="furtherList" centerX={0} top={206} layout={{ kind: 'row', gap: space.row }} />
    <label id="noteLbl" {...text.note} alignX="center" centerX={0} top={336} />
    <button id="buyBtn" skin="GoldButton" centerX={0} bottom={0} />
    <Seal id="paidGrp" text="已解锁" centerX={0} bottom={0} />
  </Dialog>
);

/**
 * The scroller takes the whole window, so any number of passes can be listed.
 */
export const GodTrialMainSkin = () => (
  <Window title="战令" height={790}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="passList" layout={{ kind: 'column', gap: space.row }} />
    </scroller>
  </Window>
);

/**
 * Praise spreads the given attributes after its own, so height 216 replaces its 112 while top
 * stays 220, and 220 + 216 = 436 fills the entry exactly. Changing one of the three needs a change
 * in the others. furtherList starts at 112, below the preview that ends at 8 + 96 = 104. Praise
 * and its children take no touches, so a tap there counts for the entry and not for a reward, and
 * the preview cannot be dragged here.
 */
export const GodTrialMainItemSkin = () => (
  <skin percentWidth={100} height={436}>
    <ActivityBanner rules={false} />
    <row right={14} top={12} height={40} paddingX={16} alignY="center">
      <Ground of="pill" />
      <label id="levelLbl" {...text.lightValue} size={22} />
    </row>
    <Praise height={216} touchable={false} childrenTouchable={false}>
      <list id="furtherList" left={14} top={112} layout={{ kind: 'row', gap: 10 }} />
    </Praise>
  </skin>
);

/**
 * In the pass state only the tabs vanish. The other blocks have fixed places, so they do not move
 * up into the 80 the tabs held. The scroller ends 98 above the bottom, which is the button row of
 * 84 and a gap of 14.
 */
export const DailyTaskSkin = () => (
  <Window title="任务" height={1080} states={['all', 'pass']}>
    <group left={0} right={0} top={0} height={80} states={{ pass: { visible: false } }}>
      <PageTabs id="tabBar" />
    </group>
    <Panel ground="sunken" left={0} right={0} top={88} height={170}>
      <BoxBar id="pointGrp" icon="icon_exp_png" left={14} right={20} top={16} />
    </Panel>
    <label id="hintLbl" {...text.note} centerX={0} top={266} />
    <scroller id="taskScroller" left={0} right={0} top={302} bottom={98}>
      <list id="taskList" virtual layout={{ kind: 'column', gap: 10 }} />
    </scroller>
    <Empty text="战令尚未开启" />
    <row left={0} right={0} bottom={0} height={84} gap={space.section} alignX="center">
      <button id="passBtn" skin="JadeButton" label={activityTexts.GOD_TRIAL_TITLE} />
      <button id="claimAllBtn" skin="GoldButton" label={texts.CLAIM_ALL} />
    </row>
  </Window>
);

/** What leads new players on: the chapters of the main line, long-running aims, and the first seven days. */
import { texts as activityTexts } from '#data/texts/activity';
import { texts } from '#data/texts/shared';
import { ActivityBanner } from '../../common/activities.tsx';
import { Empty, Panel } from '../../common/panels.tsx';
import { BoxBar } from '../../common/stands.tsx';
import { PageTabs } from '../../common/tabs.tsx';
import { space, text } from '../../common/theme.ts';
import { Window } from '../../common/windows.tsx';

/**
 * figureGrp is a point at x 99, half the width of heroGrp, and at y 212, within the pedestal that
 * begins at 180; a figure put there stands on it. milestoneCountLbl repeats the left edge and the
 * width of the bar, which centres its text over it; move both together. lightImg has its pivot at
 * 65, half of its 130, so x and y give its middle and it can turn in place. The panels are 12
 * apart: the first ends at 262 and the second starts at 274, as the second ends at 420 and the
 * tasks start at 432.
 */
export const NewTaskSkin = () => (
  <Window title={texts.ROAD_OF_NEWCOMERS} height={1090}>
    <Panel ground="ink" left={0} right={0} top={0} height={262}>
      <image source="act_banner_newcomer_png" left={4} right={4} top={4} bottom={4} />
      <group id="heroGrp" x={398} y={10} width={198} height={246}>
        <image source="hero_pedestal_png" y={180} width={198} height={66} />
        <group
          id="figureGrp"
          width={1}
          height={1}
          x={99}
          y={212}
          scaleX={0.52}
          scaleY={0.52}
          touchable={false}
        />
      </group>
      <label id="milestoneLbl" {...text.caption} left={26} bottom={62} />
      <progress id="milestoneBar" skin="PlainGoldBar" left={26} bottom={18} width={280} />
      <label id="milestoneCountLbl" {...text.caption} left={26} width={280} alignX="center" bottom={21} />
      <image
        id="lightImg"
        source="treasure_light_png"
        width={130}
        height={130}
        pivotX={65}
        pivotY={65}
        x={342}
        y={206}
        touchable={false}
      />
      <list id="chestList" left={290} bottom={-20} />
    </Panel>
    <Panel ground="sunken" left={0} right={0} top={274} height={146}>
      <column left={24} centerY={0} gap={space.tight}>
        <label id="chapterLbl" {...text.heading} />
        <label id="countLbl" {...text.body} />
      </column>
      <list id="boxList" right={24} top={6} />
    </Panel>
    <scroller left={0} right={0} top={432} bottom={0}>
      <list id="taskList" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
  </Window>
);

/**
 * The button stands outside the scroller and stays in reach however long the list is. The
 * scroller's bottom of 98 is the room kept for it.
 */
export const TargetTaskSkin = () => (
  <Window title={activityTexts.WELFARE_TARGET_TITLE} height={1080}>
    <scroller left={0} right={0} top={0} bottom={98}>
      <list id="taskList" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
    <Empty text="暂无目标" />
    <button id="claimAllBtn" skin="GoldButton" label={texts.CLAIM_ALL} centerX={0} bottom={0} />
  </Window>
);

/**
 * taskScroller and giftScroller fill the same place from 590 down, so one must be hidden while the
 * other shows. The bars above are stacked by hand: the days from 380 to 464, the kinds from 470 to
 * 550, then aboveLbl at 556. The group around PageTabs gives the tabs their place, as they carry
 * no top of their own here.
 */
export const SevenTaskSkin = () => (
  <Window title={texts.SEVEN_DAY_GOALS} height={1120}>
    <ActivityBanner />
    <Panel ground="sunken" left={0} right={0} top={220} height={150}>
      <BoxBar id="pointGrp" icon="icon_exp_png" caption="积分" left={14} right={20} top={8} />
    </Panel>
    <tabBar id="dayBar" layout={{ kind: 'row', gap: 4 }} left={0} right={0} top={380} height={84} />
    <group left={0} right={0} top={470} height={80}>
      <PageTabs id="kindBar" />
    </group>
    <label id="aboveLbl" {...text.note} centerX={0} top={556} />
    <scroller id="taskScroller" left={0} right={0} top={590} bottom={0}>
      <list id="taskList" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
    <scroller id="giftScroller" left={0} right={0} top={590} bottom={0}>
      <list id="giftList" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
  </Window>
);

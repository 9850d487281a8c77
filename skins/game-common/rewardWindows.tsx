/** Windows and cells that list what the player gets. */
import { texts } from '#data/texts/shared';
import { Badge, Empty, Ground, Panel } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { Answers, Dialog, FlowDialog } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';
import { Costs, Question } from './buyDialogs.tsx';

/**
 * Four cells of 120 and three gaps of 14 are 522 wide, which fits the scrollers of 530 below.
 */
const ICONS = { kind: 'grid', columns: 4, gapX: 14, gapY: 14, alignX: 'center' } as const;
/**
 * The caller's properties come after `layout`, so they win: a list that passes its own layout
 * replaces the grid as a whole.
 */
const Icons = (list: Elements['list']) => <list layout={ICONS} {...list} />;

/**
 * With cells of 120, two rows and their gaps take 268 of the 330, so 62 of a third row show. One
 * row with its padding is already 152 high, so the least height of 125 matters just for an empty
 * list or lower cells.
 */
export const CommonRewardAlertSkin = () => (
  <FlowDialog title="提示">
    <Question id="descLbl" />
    <column width={560} minHeight={125} paddingX={15} paddingY={16} alignY="center">
      <Ground of="sunken" />
      {/* Half a row at its foot tells that there are more. */}
      <scroller width={530} maxHeight={330}>
        <Icons id="rewardList" />
      </scroller>
    </column>
    <Costs />
    <Answers />
  </FlowDialog>
);

/**
 * The height is fixed here, unlike in the flowing dialogs, so the panel can be tied to all four
 * edges. The text for an empty list stands beside the scroller, not in it, and so does not move
 * with the icons.
 */
export const CommonRewardSkin = () => (
  <Dialog title="奖励" height={620}>
    <Panel ground="sunken" left={0} right={0} top={0} bottom={0}>
      <scroller left={12} right={12} top={14} bottom={14}>
        <Icons id="rewardList" />
      </scroller>
      <Empty text="还没有获得奖励" />
    </Panel>
  </Dialog>
);

/** A rank, or a range of ranks, and what it gets. */
export const RankRewardSkin = () => (
  <skin percentWidth={100} minWidth={440} height={152}>
    <Panel left={0} right={0} top={0} bottom={0}>
      <group width={160} top={0} bottom={0}>
        <image id="medalImg" centerX={0} centerY={0} />
        <label
          id="rankLbl"
          {...text.name}
          size={28}
          maxWidth={148}
          maxLines={2}
          centerX={0}
          centerY={0}
          alignX="center"
        />
      </group>
      <scroller left={160} right={14} top={16} height={120} direction="horizontal">
        <list id="rewardList" layout={{ kind: 'row', gap: space.near }} />
      </scroller>
    </Panel>
  </skin>
);

/**
 * The limit of 522 is four whole rows of 120 with three gaps of 14; a fifth row makes the list
 * scroll. The padding of 15 on both sides leaves 530 of the 560 for the scroller. A change to the
 * gaps in `ICONS` shifts both sums.
 */
export const PrizeSkin = () => (
  <FlowDialog title={texts.REWARD_PREVIEW}>
    <column width={560} paddingX={15} paddingY={16}>
      <Ground of="sunken" />
      <scroller width={530} maxHeight={522}>
        <Icons id="prizeList" />
      </scroller>
    </column>
  </FlowDialog>
);

/** Five in a line. Of more than four, half a line tells that they are scrolled. All but the rewards lets a tap through, which closes it. */
export const GetRewardsSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <column id="contentGrp" width={750} centerX={0} centerY={-40} gap={20} alignX="center" touchable={false}>
      <group
        inFlow={false}
        centerX={0}
        top={-134}
        width={400}
        height={400}
        touchable={false}
        childrenTouchable={false}
      >
        <image id="raysImg" source="img_reward_rays_png" centerX={0} centerY={0} scaleX={2} scaleY={2} />
      </group>
      <group width={750} height={132} touchable={false} childrenTouchable={false}>
        <image source="img_reward_band_png" />
        <group id="markGrp" right={70} top={6}>
          <Badge text={texts.EXTRA_REWARD} />
        </group>
      </group>
      <column width={750} paddingY={28} alignX="center" touchable={false}>
        <image source="band_ink_png" inFlow={false} left={0} right={0} top={0} bottom={0} touchable={false} />
        <scroller maxHeight={640}>
          <list id="rewardList" layout={{ kind: 'grid', columns: 5, gapX: 20, gapY: 27 }} />
        </scroller>
      </column>
      <label id="captionLbl" {...text.caption} text={texts.TAP_BESIDE_TO_CLOSE} touchable={false} />
    </column>
  </skin>
);

/** A bubble beside the finger. */
export const RewardTipsSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <column id="contentGrp" padding={16}>
      <Ground of="ink" />
      <Icons id="rewardList" />
    </column>
  </skin>
);

/** Panels of activities: a painting with what is left of the time, and below it whatever the activity offers. */
import { texts } from '#data/texts/shared';
import type { Children, Elements } from '../elements/elements.ts';
import { field } from '../elements/jsx-runtime.ts';
import { Ground, RowGround } from './panels.tsx';
import { colour, space, text } from './theme.ts';

/** As wide as the content of a page. Those of wheels are lower. */
const BANNER = 210;
export const LOW_BANNER = 150;

/** How much time is left: part `timeGrp.timeLbl`. */
export const TimePill = ({
  caption = colour.sand,
  ...row
}: {
  /** Of the words before the time. */
  caption?: number;
} & Elements['row']) => (
  <row id="timeGrp" height={40} paddingX={16} gap={space.tight} alignY="center" {...row}>
    <Ground of="pill" />
    <label {...text.lightNote} color={caption} text={texts.TIME_LEFT} />
    <label id="timeLbl" {...text.lightValue} size={22} />
  </row>
);

/** Parts: `bannerImg` with what moves in it, `bannerAir`, `timeGrp.timeLbl`, `ruleBtn`. */
export const ActivityBanner = ({
  rules = true,
  height = BANNER,
  caption = colour.sand,
}: {
  rules?: boolean;
  height?: number;
  caption?: number;
}) => (
  <group left={0} right={0} top={0} height={height}>
    <image id="bannerImg" left={0} right={0} top={0} bottom={0} />
    <group
      left={6}
      right={6}
      top={6}
      bottom={6}
      clipped
      clipRadius={12}
      touchable={false}
      childrenTouchable={false}
    >
      <custom id="bannerAir" is="BannerAir" centerX={0} centerY={0} />
    </group>
    <TimePill caption={caption} left={14} bottom={12} />
    {rules && <button id="ruleBtn" skin="HelpButton" right={12} top={12} />}
  </group>
);

/** What lies below the painting. */
export const BelowBanner = ({ children, bottom = 0 }: { children?: Children; bottom?: number }) => (
  <group left={0} right={0} top={BANNER + 12} bottom={bottom}>
    {children}
  </group>
);

/** Tabs with pictures that can be more than fit: part `tabScroller.tabBar`, whose records have `name` and `icon`. */
export const ActivityTabs = () => (
  <scroller id="tabScroller" direction="horizontal" left={0} right={0} top={0} height={118}>
    <tabBar id="tabBar" itemSkin="ActivityTab" layout={{ kind: 'row', gap: 8 }} />
  </scroller>
);

const tabOf = (width: number) => (
  <skin states={['up', 'selected']} width={width} height={112}>
    <RowGround source="panel_note_png" />
    <image source={field('icon')} width={72} height={72} centerX={0} top={2} touchable={false} />
    <label
      {...text.note}
      text={field('name')}
      maxLines={1}
      maxWidth={width - 8}
      centerX={0}
      bottom={8}
      states={{ selected: { color: colour.heading, bold: true } }}
    />
  </skin>
);

export const ActivityTab = () => tabOf(124);
/** Six of them stand side by side in a window. */
export const NarrowActivityTab = () => tabOf(102);

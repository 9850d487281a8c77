/**
 * The line-up window: heroes (or gods, beasts, relics) along the top, the chosen one among its slots, and below it a
 * sheet with a tab for each way to make it stronger. Its class is a `LineupView`.
 */
import type { Children, Elements } from '../elements/elements.ts';
import { TopShade } from './main.tsx';
import { Empty, Ground } from './panels.tsx';
import { Scenery } from './scenery.tsx';
import { PageTabs } from './tabs.tsx';
import { space, text } from './theme.ts';
import { FrameGround } from './windows.tsx';

const TOP = 112;
const ROW = 150;
const FOOT = 8;
const SHEET = 506;
/** So much of it belongs to the tabs. */
const TABS = 74;
const EDGE = 2;
/** Left of the sheet stand round buttons; the chat lays its own between them. */
const SIDE = 96;
/** From the foot up to where the chat's button ends. */
const CHAT = 346;
const STAGE = 446;

interface Lineup {
  title: string;
  states?: readonly string[];
  /** Picture behind it all. */
  ground?: string;
  /** Slots, from top to bottom. */
  left?: Children;
  right?: Children;
  /** What stands between the slots; a hero on its pedestal if left out. */
  middle?: Children;
  /** Round buttons beside the sheet, two at most. */
  side?: Children;
  /** Without a rule text there is no button for it. */
  hasRules?: boolean;
  /** Says why there is nothing to grow, in the place of the pages. */
  empty?: string;
  /** The pages: groups that the class shows and hides. */
  children?: Children;
}

/** Part `figureGrp`. */
export const OnPedestal = () => (
  <>
    <image source="hero_pedestal_png" centerX={0} bottom={6} />
    <group id="figureGrp" width={0} height={0} centerX={0} bottom={70} scaleX={0.69} scaleY={0.69} />
  </>
);

/** One of the pages: it fills the sheet. */
export const SheetPage = (group: { id: string; children?: Children } & Elements['group']) => (
  <group left={0} right={0} top={0} bottom={0} {...group} />
);

export const LineupPage = ({
  title,
  states = [],
  ground = 'bg_home_png',
  left,
  right,
  middle = <OnPedestal />,
  side,
  hasRules = true,
  empty = '',
  children,
}: Lineup) => (
  <skin left={0} right={0} top={0} bottom={0} states={states}>
    <Scenery id="groundImg" airId="groundAir" source={ground} />
    <TopShade />
    <label id="titleLbl" {...text.sceneName} size={36} text={title} centerX={0} top={38} />
    <button id="closeBtn" skin="BackButton" left={14} top={22} />
    {hasRules && <button id="helpBtn" skin="HelpButton" right={14} top={22} />}

    <group left={0} right={0} top={TOP} height={ROW}>
      <image source="band_ink_png" left={-40} right={-40} top={0} bottom={0} />
      <scroller direction="horizontal" left={8} right={8} top={0} bottom={0}>
        <list id="heroList" layout={{ kind: 'row', gap: 5, alignY: 'center' }} />
      </scroller>
    </group>

    <group left={0} right={0} top={TOP + ROW} bottom={FOOT + SHEET}>
      <group left={0} right={0} centerY={0} height={STAGE}>
        <group left={180} right={180} top={56} bottom={0}>
          {middle}
        </group>
        <row height={48} minWidth={290} paddingX={50} centerX={0} top={4} alignX="center" alignY="center">
          <Ground />
          <richLabel id="nameLbl" {...text.value} wrap={false} />
        </row>
        <column left={56} centerY={0} gap={2} touchable={false}>
          {left}
        </column>
        <column right={56} centerY={0} gap={2} touchable={false}>
          {right}
        </column>
      </group>
    </group>

    <column left={4} bottom={CHAT} gap={space.tight}>
      {side}
    </column>
    {/* The class widens the paper where nothing stands beside it; the tabs stay under the finger. */}
    <group left={SIDE} right={EDGE} bottom={FOOT} height={SHEET - TABS}>
      <FrameGround size="dialog" />
      <group id="pagesGrp" left={20} right={20} top={18} bottom={20}>
        {children}
      </group>
      <group left={0} right={0} top={6} bottom={0} touchable={false}>
        <Empty id="emptyLbl" text={empty} />
      </group>
    </group>
    <group left={SIDE} right={EDGE} bottom={FOOT + SHEET - 80} height={80} touchable={false}>
      <PageTabs id="pageBar" itemSkin="LockedPageTab" items={[]} />
    </group>
  </skin>
);

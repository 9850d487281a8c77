/** The gallery: all heroes and treasures of the game, as cards. */
import { texts } from '#data/texts/shared';
import { Empty, Heading, Panel } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';

/**
 * Two rows of tabs stand above the panel, which starts at 180 to clear them and ends 48 above the
 * bottom to leave a line for the count and the note. The empty text lies in the same panel as the
 * scroller, over it, so it suits only a group list without entries.
 */
export const ImageSkin = () => (
  <Window title="图鉴" height={1130}>
    <PageTabs id="tabBar" />
    <tabBar id="subTabBar" itemSkin="TopTab" layout={{ kind: 'row', gap: 6 }} width={642} top={92} />
    <Panel ground="sunken" left={0} right={0} top={180} bottom={48}>
      <scroller id="groupScroller" left={10} right={10} top={8} bottom={8}>
        <list id="groupList" layout={{ kind: 'column', gap: space.row, paddingTop: 10, paddingBottom: 10 }} />
      </scroller>
      <Empty text="尚未现世，敬请期待" />
    </Panel>
    <label id="countLbl" {...text.body} left={6} bottom={0} />
    <label id="noteLbl" {...text.note} text="金色法宝极为罕见，只在寻宝中现身" right={6} bottom={0} />
  </Window>
);

/** The cards of one quality or kind, below their caption. */
export const ImageHeroListSkin = () => (
  <skin percentWidth={100} layout={{ kind: 'column', gap: space.near, alignX: 'center' }}>
    <Heading id="titleLbl" />
    <list id="cardList" layout={{ kind: 'grid', columns: 4, gapX: 10, gapY: 10 }} />
  </skin>
);

/**
 * The portrait is wider than the 128 of its clipped window and loses 13 on either side, and 21 at
 * the top. Its bottom of 37 reaches 1 under the dark strip of 38, so no seam shows between them.
 * portraitImg and iconImg share that window, and the icon would cover the portrait if both were
 * shown. The shade for cards not owned stops at 49, which is 11 + 38, and leaves the name clear.
 */
export const ImageHeroSkin = () => (
  <skin width={146} height={196}>
    <image id="cardImg" />
    <group left={9} right={9} top={9} bottom={11} clipped clipRadius={10} touchable={false}>
      <image id="portraitImg" width={154} height={160} centerX={0} bottom={37} />
      <image id="iconImg" width={92} height={92} centerX={0} top={26} />
      <rect color={colour.night} fillAlpha={0.6} left={0} right={0} bottom={0} height={38} />
    </group>
    <image id="campImg" width={40} height={40} left={4} top={4} touchable={false} />
    <label
      id="nameLbl"
      {...text.caption}
      maxWidth={126}
      maxLines={1}
      centerX={0}
      bottom={16}
      touchable={false}
    />
    <group id="unownedGrp" left={9} right={9} top={9} bottom={49} touchable={false}>
      <rect color={colour.night} fillAlpha={0.5} radius={10} left={0} right={0} top={0} bottom={0} />
      <label {...text.caption} color={colour.sand} text={texts.NOT_OWNED} centerX={0} centerY={0} />
    </group>
  </skin>
);

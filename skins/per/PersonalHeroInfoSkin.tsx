/** A hero in a profile: what it can do, and all that it wears. */
import { Ground, Panel } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';

/**
 * Width of one group of things. Its paddings of 9 leave 642 - 18 = 624, exactly six
 * PersonalItemSkin cells of 104 side by side, so a wider cell or a gap would leave room for only
 * five.
 */
const WIDTH = 642;

/**
 * The panel with the hero stays in place and only groupList below it scrolls; 190 of panel and a
 * start at 206 leave 16 between them. The name is held to one line of 200, so that the level
 * beside it does not run under detailBtn. attrList has two columns of 220 and a gap of 10, so from
 * 164 it ends at 614, inside the panel. frameImg is given no size and takes that of its picture,
 * while the head is set to 92 to sit within it.
 */
export const PersonalHeroInfoSkin = () => (
  <Window title="英雄详情" height={1150}>
    <Panel left={0} right={0} top={0} height={190}>
      <group width={120} height={120} left={22} centerY={0}>
        <image id="frameImg" />
        <image id="headImg" width={92} height={92} centerX={0} centerY={-1} />
      </group>
      <row left={164} top={28} gap={space.near} alignY="center">
        <richLabel id="nameLbl" {...text.name} size={28} maxWidth={200} maxLines={1} />
        <label id="levelLbl" {...text.value} size={21} color={0x0d4b30} />
      </row>
      <button id="detailBtn" skin="SmallJadeButton" label="详细" right={20} top={10} />
      <list
        id="attrList"
        layout={{ kind: 'grid', columns: 2, cellWidth: 220, gapX: 10, gapY: 2 }}
        left={164}
        bottom={12}
      />
    </Panel>
    <scroller left={0} right={0} top={206} bottom={0}>
      <list id="groupList" layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);

/** Things of one kind. */
export const PersonalHeroInfoItemSkin = () => (
  <skin
    width={WIDTH}
    layout={{ kind: 'column', gap: 4, paddingTop: 12, paddingBottom: 10, paddingLeft: 9, paddingRight: 9 }}
  >
    <Ground of="note" />
    <row gap={space.near} alignY="center" paddingX={9} height={36}>
      <image source="heading_png" />
      <label id="titleLbl" {...text.heading} size={26} />
    </row>
    <list id="itemList" layout={{ kind: 'row' }} />
  </skin>
);

/** One place, with what fills it. Skills fill theirs to the edge. */
export const PersonalItemSkin = () => (
  <skin states={['up', 'skill']} width={104} height={136}>
    <group width={96} height={96} centerX={0}>
      <image id="frameImg" width={96} height={96} />
      <image id="placeImg" width={60} height={60} centerX={0} centerY={-1} alpha={0.3} />
      <image
        id="iconImg"
        width={72}
        height={72}
        centerX={0}
        centerY={-1}
        states={{ skill: { width: 90, height: 90 } }}
      />
      <image id="lockImg" source="lock_png" width={36} height={40} centerX={0} centerY={0} />
      <image id="badgeImg" right={-4} top={-6} />
      <row id="starGrp" left={4} top={2} alignY="center">
        <image source="star_png" width={22} height={22} />
        <label id="starLbl" {...text.count} size={20} />
      </row>
      <label id="levelLbl" {...text.count} size={20} right={9} bottom={7} />
      <group
        id="effectGrp"
        left={0}
        right={0}
        top={0}
        bottom={0}
        touchable={false}
        childrenTouchable={false}
      />
    </group>
    <richLabel id="nameLbl" {...text.note} color={colour.ink} wrap={false} centerX={0} bottom={4} />
  </skin>
);

/** What works on the fighters: on all of them in short, and on one of them in words. */
import { Empty, Panel } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Dialog, Window } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';
import { FighterHead, Opponents } from './sides.tsx';

/**
 * Size of one row. The halves are worked out from its width, and the skin takes both numbers as
 * they are.
 */
const ROW = { width: 642, height: 116 };
/**
 * Space kept free between the halves for the number of the place: (642 − 46) / 2 gives 298 for
 * each half.
 */
const MIDDLE = 46;
/**
 * Size of a head, both in the rows and in the dialog about one fighter.
 */
const HEAD = 88;

/**
 * The list has no scroller, so all rows must fit below the opponents: a row takes 116 and a gap of
 * 8, so six rows need 736 from y 64 on.
 */
export const BattleBuffSkin = () => (
  <Window title="战斗状态" height={962}>
    <Opponents />
    <list id="rowList" left={0} right={0} top={64} layout={{ kind: 'column', gap: 8 }} />
    <label {...text.note} text="点击英雄查看状态说明" centerX={0} bottom={2} />
  </Window>
);

/**
 * The children take no touches, so a tap on the head or on a state counts as a tap on the half
 * itself. The list is enlarged by 1.28 inside a group of fixed size, since scaling doesn't change
 * the room that the row reckons with: 170 by 84 holds about 132 by 65 of the list's own points.
 * Properties given by the caller come last, which is how the enemy's half gets to the right edge.
 */
const Half = (group: Elements['group']) => (
  <group width={(ROW.width - MIDDLE) / 2} height={ROW.height} childrenTouchable={false} {...group}>
    <row left={14} right={8} top={0} bottom={0} gap={space.near} alignY="center">
      <FighterHead size={HEAD} />
      <group width={170} height={84}>
        <list
          id="buffList"
          layout={{ kind: 'grid', columns: 4, gapX: 3, gapY: 4 }}
          scaleX={1.28}
          scaleY={1.28}
        />
      </group>
    </row>
  </group>
);

/** Both fighters on a place of the formation. */
export const BattleBuffRowSkin = () => (
  <skin {...ROW}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <label id="placeLbl" {...text.value} color={colour.faint} centerX={0} centerY={0} />
    <Half id="ownHalf" />
    <Half id="enemyHalf" right={0} />
  </skin>
);

/**
 * The row on top is as high as the head, 88, and the scroller starts at 100. If `HEAD` grows, both
 * numbers must grow with it.
 */
export const BattleBuffInfoSkin = () => (
  <Dialog title="状态说明" height={760}>
    <row left={0} right={0} height={88} gap={space.row} alignY="center">
      <FighterHead size={HEAD} />
      <label id="nameLbl" {...text.name} />
    </row>
    <scroller left={0} right={0} top={100} bottom={0}>
      <list id="buffList" layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <Empty text="暂无状态" />
  </Dialog>
);

/** It grows with its description. */
export const BuffInfoSkin = () => (
  <skin
    width={560}
    minHeight={101}
    layout={{
      kind: 'row',
      gap: space.row,
      paddingLeft: 16,
      paddingRight: 16,
      paddingTop: 16,
      paddingBottom: 16,
    }}
  >
    <Panel inFlow={false} left={0} right={0} top={0} bottom={0} />
    <group width={68} height={68}>
      <image id="iconImg" width={68} height={68} />
      <label id="countLbl" {...text.count} right={-2} bottom={-4} />
    </group>
    <column percentWidth={100} gap={4}>
      <group percentWidth={100} height={34}>
        <label id="nameLbl" {...text.name} size={26} left={0} />
        <label id="timeLbl" {...text.note} color={colour.enough} right={0} centerY={0} />
      </group>
      <label id="descLbl" {...text.note} percentWidth={100} />
    </column>
  </skin>
);

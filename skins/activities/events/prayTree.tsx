/** The tree of prayers: the tree, what prayers may bring, and what each step of its growth brings. */
import { texts } from '#data/texts/shared';
import { TimePill } from '../../common/activities.tsx';
import { Panel } from '../../common/panels.tsx';
import { BoxBar } from '../../common/stands.tsx';
import { space, text } from '../../common/theme.ts';
import { Window } from '../../common/windows.tsx';

/**
 * Everything is placed by fixed offsets from the top, so a change in one height has to be carried
 * through to what follows: the scene ends at 480, the steps run from 664 to 830, and `leftLbl`
 * follows at 840. `treeGrp` and `petalGrp` are anchors of one by one unit, to which the tree and
 * the petals are added at run time. The petals come later in the order and are drawn over the
 * tree, and neither anchor takes touches.
 */
export const PrayTreeSkin = () => (
  <Window title={texts.PRAY_TREE} height={1076} grows={false}>
    <Panel ground="ink" left={0} right={0} top={0} height={480}>
      <image source="pray_tree_ground_png" left={4} right={4} top={4} bottom={4} />
      <group id="treeGrp" width={1} height={1} centerX={0} top={362} touchable={false} />
      <group id="petalGrp" width={1} height={1} centerX={0} top={170} touchable={false} />
      <TimePill left={14} top={14} />
    </Panel>
    <label id="luckLbl" {...text.note} centerX={0} top={494} />
    <list id="prizeList" centerX={0} top={526} layout={{ kind: 'row', gap: space.row }} />
    <Panel ground="sunken" left={0} right={0} top={664} height={166}>
      <BoxBar id="stepGrp" icon="icon_wake_flower_png" left={14} right={16} top={14} />
    </Panel>
    <label id="leftLbl" {...text.note} centerX={0} top={840} />
    <button id="prayBtn" skin="GoldButton" label="祈愿" centerX={0} bottom={-4} />
  </Window>
);

/** The features of the game in the order in which they open, each with a small reward. */
import { texts } from '#data/texts/shared';
import { Panel, RowGround, Seal } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';

/**
 * The foot is 256 high and the panel ends 276 above the bottom, which leaves 20 between them. The
 * panel hangs on all four sides, so it takes the height that a taller frame gains while the foot
 * keeps its own. The three columns only just fit: the window is 702 wide, the frame takes 30 on
 * each side and the scroller's margins 10 each, which leaves 622 for three cells of 200 and two
 * gaps of 10, together 620. A wider cell or gap needs fewer columns. `claimBtn` has no label here,
 * and `descLbl` no text.
 */
export const FeatureListSkin = () => (
  <Window title="功能预告" height={1080}>
    <Panel ground="sunken" left={0} right={0} top={0} bottom={276}>
      <scroller left={10} right={10} top={10} bottom={10}>
        <list id="featureList" layout={{ kind: 'grid', columns: 3, gapX: 10, gapY: 10 }} />
      </scroller>
    </Panel>
    <group left={0} right={0} bottom={0} height={256}>
      <label
        id="descLbl"
        {...text.body}
        left={10}
        right={10}
        top={10}
        height={72}
        alignY="center"
        maxLines={2}
      />
      <row left={10} bottom={20} height={130} gap={space.near}>
        <list id="rewardList" layout={{ kind: 'row', gap: space.near }} />
      </row>
      <button id="claimBtn" skin="GoldButton" right={0} bottom={36} />
    </group>
  </Window>
);

/** One of them. */
export const FeatureItemSkin = () => (
  <skin states={['up', 'selected']} width={200} height={196}>
    <RowGround />
    <group width={104} height={104} centerX={0} top={12}>
      <image source="img_feature_medallion_png" width={104} height={104} />
      <image id="iconImg" width={58} height={58} centerX={0} centerY={0} />
      <image id="lockImg" source="lock_png" right={4} bottom={0} />
    </group>
    <column left={8} right={8} bottom={10} alignX="center">
      <label id="nameLbl" {...text.value} maxLines={1} />
      <label id="conditionLbl" {...text.note} size={20} color={colour.soft} maxLines={1} />
    </column>
    <group id="claimedGrp" left={0} right={0} top={0} height={126} touchable={false}>
      <rect color={0xfff7e0} fillAlpha={0.8} radius={54} width={108} height={108} centerX={0} top={10} />
      <Seal text={texts.CLAIMED} centerX={0} top={24} />
    </group>
  </skin>
);

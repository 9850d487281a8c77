/** Talents of great heroes: the window in which they are raised, and the list of all their steps. */
import { texts } from '#data/texts/shared';
import { Ground } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { FlowDialog, Window } from '../common/windows.tsx';
import { EffectList, LadderSheet } from './HeroInfoSkin.tsx';
import { Costs, HeroScene } from './scene.tsx';

/**
 * Both halves of the middle group are laid out by number. The left column is 326 wide with 16 of
 * padding on either side, which leaves the 294 given to its heading row and EffectList;
 * LadderSheet starts at 340, 14 further on. The group needs its fixed height because LadderSheet
 * is held by top and bottom alone. ladderBtn is out of the row's flow, so it stays at the right
 * edge whatever the heading's length. At the foot, maxLbl, activateBtn and upgradeBtn are all
 * declared visible, so which of them applies has to be set from outside; minHeight 140 keeps that
 * area from collapsing when little is shown.
 */
export const ShenGeInfoSkin = () => (
  <FlowDialog title="神格" width={702} gap={space.row}>
    <HeroScene id="sceneGrp">
      <row gap={space.near} alignY="center">
        <button id="skillBtn" skin="SkillButton" />
        <label id="skillLbl" {...text.sceneName} />
      </row>
    </HeroScene>
    <group left={0} right={0} height={396}>
      <column width={326} height={396} gap={space.tight} paddingX={16} paddingY={8}>
        <Ground />
        <row width={294} height={72} alignY="center">
          <label {...text.heading} text="当前效果" />
          <button
            id="ladderBtn"
            skin="SmallQuietButton"
            label={texts.STEP_EFFECTS}
            inFlow={false}
            right={0}
            centerY={0}
          />
        </row>
        <EffectList width={294} />
      </column>
      <LadderSheet left={340} right={0} top={0} bottom={0} />
    </group>
    <column minHeight={140} gap={space.near} alignX="center" alignY="center">
      <Costs />
      <label id="maxLbl" {...text.heading} text="神格已臻圆满" />
      <button id="activateBtn" skin="GoldButton" label="激活" minWidth={220} />
      <button id="upgradeBtn" skin="GoldButton" label="提升" minWidth={220} />
    </column>
  </FlowDialog>
);

/**
 * The list ends with the same padding as its gap, so the last step doesn't touch the lower edge
 * when scrolled down. ShenGeTalentItem2Skin is 642 wide with 18 of padding on both sides, which
 * gives the 606 of its effectList: change one and the other must follow.
 */
export const ShenGeTalentSkin = () => (
  <Window title="神格效果" height={1080}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="stepList" layout={{ kind: 'column', gap: space.near, paddingBottom: space.near }} />
    </scroller>
  </Window>
);

/** One step with its effects. */
export const ShenGeTalentItem2Skin = () => (
  <skin
    width={642}
    minHeight={155}
    layout={{
      kind: 'column',
      gap: space.tight,
      paddingTop: 14,
      paddingBottom: 16,
      paddingLeft: 18,
      paddingRight: 18,
    }}
  >
    <Ground />
    <label id="titleLbl" {...text.name} size={26} color={colour.heading} />
    <list id="effectList" width={606} layout={{ kind: 'column', gap: 6 }} />
  </skin>
);

/** One effect, as wide as its list. */
export const ShenGeTalentItemSkin = () => (
  <skin
    percentWidth={100}
    layout={{
      kind: 'row',
      gap: space.near,
      alignY: 'center',
      paddingTop: 6,
      paddingBottom: 6,
      paddingLeft: 12,
      paddingRight: 12,
    }}
  >
    <Ground of="ink" />
    <label id="nameLbl" {...text.lightBody} bold />
    <richLabel id="descLbl" {...text.lightBody} percentWidth={100} />
    <image id="lockImg" source="lock_png" width={26} height={30} visible={false} />
  </skin>
);

/** The eight mines of the home base. */
import { Ground, Panel } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';

/**
 * The info panel stops 76 short of the right edge to leave the help button its corner. The list
 * has no scroller, so the rows must fit the window: eight mines in two columns make four rows of
 * 198, which is 792 before the gaps, counted from 76.
 */
export const BuildMineSkin = () => (
  <Window title="灵矿" height={1010} grows={false}>
    <button id="helpBtn" skin="HelpButton" right={-6} top={-10} />
    <Panel ground="ink" left={0} right={76} top={0} height={56}>
      <richLabel id="infoLabel" {...text.lightBody} left={18} centerY={0} />
    </Panel>
    <list
      id="mineList"
      layout={{ kind: 'grid', columns: 2, gapX: space.near, gapY: space.near }}
      left={0}
      top={76}
    />
  </Window>
);

/**
 * Both loops stand at 79, the middle of the icon (4 + 150 / 2). Level and end mark share one
 * place, as do the info and lock texts at the bottom, so one of each pair has to be hidden. The
 * income has 78 of height, from 56 down to the cost strip at 134.
 */
export const BuildMineItemSkin = () => (
  <skin width={315} height={198}>
    <Ground />
    <image id="icon" width={150} height={110} left={4} top={10} />
    <custom id="effectLayer" is="Loop" of="build_clip_6" x={79} y={112} scaleX={0.85} scaleY={0.85} />
    <custom id="upgradeEffect" is="Loop" of="clip_digging" x={79} y={112} />
    <image id="lockImage" source="lock_png" left={58} top={44} />
    <image id="busyIcon" source="build_hammer_png" pivotX={22} pivotY={22} x={132} y={34} />
    <label id="levelLabel" {...text.name} left={162} top={14} />
    <label id="maxMark" {...text.heading} text="满级" left={162} top={14} />
    <richLabel id="incomeLabel" {...text.note} left={162} top={56} width={146} lineSpacing={6} />
    <image id="costImage" source="btn_quiet_small_png" left={12} right={12} bottom={4} height={60} />
    <richLabel id="infoLabel" {...text.body} centerX={0} bottom={18} />
    <label id="lockLabel" {...text.short} size={24} centerX={0} bottom={18} />
  </skin>
);

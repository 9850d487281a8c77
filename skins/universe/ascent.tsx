/** The way into the universe: its gate, the questions there, and the trials that wait behind it. */
import { texts } from '#data/texts/shared';
import { Ground, Panel, Seal } from '../common/panels.tsx';
import { PanelScene, Scenery } from '../common/scenery.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Dialog, Window } from '../common/windows.tsx';
import type { Children } from '../elements/elements.ts';

/** A piece of the universe's sky, as wide as its window. */
const Sky = ({ height, children }: { height: number; children: Children }) => (
  <group left={0} right={0} top={0} height={height} clipped clipRadius={16} touchable={false}>
    <image source="bg_universe_png" centerX={0} top={-260} touchable={false} />
    {children}
  </group>
);

/**
 * `Sky` cuts its picture to 500 and starts it at -260, so the strip from 260 to 760 of the picture
 * is what shows. The islands are drawn over it at plain coordinates and are cut at the same edge.
 * Everything below is placed by fixed tops: the text has 94 units, from 516 to 610, before it
 * would run into the panel of rewards.
 */
export const UniverseOpenSkin = () => (
  <Window title="飞升天界" height={996}>
    <Sky height={500}>
      <image id="islandImg1" source="universe_1001_png" x={156} y={130} touchable={false} />
      <image id="islandImg2" source="universe_rock_1_png" x={50} y={250} touchable={false} />
      <image id="islandImg3" source="universe_rock_1_png" x={520} y={170} touchable={false} />
    </Sky>
    <richLabel id="textLbl" {...text.body} left={10} right={10} top={516} />
    <Panel ground="sunken" left={0} right={0} top={610} height={170}>
      <label {...text.note} text="天界出产" centerX={0} top={12} />
      <list id="rewardList" centerX={0} top={44} layout={{ kind: 'row', gap: space.section }} />
    </Panel>
    <row centerX={0} bottom={0} gap={40}>
      <button id="helpBtn" skin="QuietButton" label="求助" minWidth={200} />
      <button id="challengeBtn" skin="GoldButton" label={texts.CLIMB_HEAVEN} minWidth={240} />
    </row>
  </Window>
);

/** A button as wide as the window, for a whole sentence and what it gives. */
export const GateAnswerButton = () => (
  <skin states={['up', 'down', 'disabled']} width={600} height={104}>
    <Ground />
    <Ground of="chosen" only="down" />
  </skin>
);

/**
 * The button comes first and the texts lie over it; the column and its labels let touches through,
 * so a tap on the sentence still presses the button. Group and button skin are both 600 by 104 and
 * must change together. The badge is out of the flow and stretches behind the mark, whose row is
 * as wide as its label plus 14 on either side. All four answers repeat the inner ids, so reach
 * them through `answerGrp1` to `answerGrp4`.
 */
const Answer = ({ number }: { number: number }) => (
  <group id={`answerGrp${number}`} width={600} height={104}>
    <button id="answerBtn" skin="GateAnswerButton" />
    <column left={24} centerY={0} gap={2} touchable={false} childrenTouchable={false}>
      <label id="textLbl" {...text.value} />
      <richLabel id="gainLbl" {...text.note} />
    </column>
    <row id="markGrp" height={36} paddingX={14} right={14} centerY={0} alignY="center" touchable={false}>
      <image source="badge_red_png" inFlow={false} left={0} right={0} />
      <label {...text.count} size={22} text="荐" centerY={-1} />
    </row>
  </group>
);

/** Between the first step and the last there is something to choose. */
export const UniverseSelectAttrSkin = () => (
  <skin percentWidth={100} percentHeight={100} states={['edge', 'choice']}>
    <Scenery source="bg_universe_png" />
    <rect
      id="flashRect"
      left={0}
      right={0}
      top={0}
      bottom={0}
      color={0xfff6dc}
      visible={false}
      touchable={false}
    />
    <image
      id="finishImg"
      source="place_halo_png"
      centerX={0}
      centerY={-100}
      visible={false}
      touchable={false}
    />
    <column
      id="panelGrp"
      centerX={0}
      centerY={0}
      width={660}
      gap={space.section}
      alignX="center"
      paddingX={30}
      paddingY={30}
    >
      <Ground of="ink" />
      <image source="universe_1001_png" touchable={false} />
      <richLabel id="titleLbl" {...text.lightName} width={580} alignX="center" />
      <column gap={space.near} alignX="center" only="choice">
        {[1, 2, 3, 4].map(number => (
          <Answer number={number} />
        ))}
        <richLabel id="progressLbl" {...text.lightBody} />
        <group width={600} height={60} touchable={false}>
          <Ground />
          <list
            id="totalList"
            left={16}
            right={16}
            centerY={0}
            layout={{ kind: 'grid', columns: 3, gapX: 10 }}
          />
        </group>
      </column>
      <button id="confirmBtn" skin="GoldButton" minWidth={260} only="edge" />
    </column>
  </skin>
);

/** Of wind, fire, thunder and the heart. */
const TRIAL_LANDS = ['dragon_soul', 'eagle_soul', 'turtle_soul', 'tiger_soul'];

/**
 * `number` counts from 1, the array from 0: trial 1 takes `land_dragon_soul_png`, trial 4
 * `land_tiger_soul_png`, and a 5 would ask for `land_undefined_png`. The figure hangs on a single
 * point at 155, half the width of 310, and at 230, which lies on the pedestal between 206 and 276.
 * Scaling by 0.85 therefore shrinks the figure towards its feet and not out of place. `doneGrp`
 * starts hidden and comes last, so that its seal covers the figure once the trial is passed.
 */
const Trial = ({ number }: { number: number }) => (
  <group id={`trialGrp${number}`} width={310} height={330}>
    <Ground of="ink" />
    <PanelScene source={`land_${TRIAL_LANDS[number - 1]}_png`} below={60} />
    <image source="hero_pedestal_png" width={210} height={70} centerX={0} top={206} touchable={false} />
    <group
      id="figureGrp"
      scaleX={0.85}
      scaleY={0.85}
      x={155}
      y={230}
      width={1}
      height={1}
      touchable={false}
    />
    <row
      id="nameGrp"
      height={44}
      minWidth={190}
      paddingX={20}
      centerX={0}
      bottom={12}
      alignX="center"
      alignY="center"
      touchable={false}
    >
      <Ground of="pill" />
      <label id="nameLbl" {...text.lightValue} />
    </row>
    <group id="doneGrp" centerX={0} centerY={0} width={132} height={84} touchable={false} visible={false}>
      <Seal text="已通过" />
    </group>
  </group>
);

/**
 * The trials fill two columns from their index: number 3 has index 2 and lands at x = 0, y = 344,
 * number 4 at 330, 344. With a height of 330 the second row ends at 674, inside the 690 of the
 * group. Below, glow, icon and cover share the middle 75, 48: the cover is 84 wide and starts at
 * 33, and the glow turns and scales about its pivot there. Their order counts, as the glow belongs
 * behind the icon and the cover dims it from above. `flashImg` has alpha 0 and stays unseen until
 * code raises it.
 */
export const UniverseTrialSkin = () => (
  <Window title={texts.ASCENT_TRIAL} height={996}>
    <button id="ruleBtn" skin="HelpButton" right={0} top={-6} />
    <label {...text.note} text="四道试炼，每日各可通过一次" left={10} top={16} />
    <group left={0} right={0} top={72} height={690} touchable={false}>
      {[1, 2, 3, 4].map((number, i) => (
        <group x={(i % 2) * 330} y={Math.floor(i / 2) * 344} width={310} height={330} touchable={false}>
          <Trial number={number} />
        </group>
      ))}
    </group>
    <group left={0} right={0} bottom={0} height={96}>
      <image
        id="glowImg"
        source="place_ring_png"
        x={75}
        y={48}
        pivotX={95}
        pivotY={95}
        scaleX={0.6}
        scaleY={0.6}
        touchable={false}
      />
      <image id="flashImg" source="place_halo_png" x={-20} y={-46} touchable={false} alpha={0} />
      <image source="act_friend_png" x={33} y={6} touchable={false} />
      <image
        id="coverImg"
        source="panel_pill_png"
        x={33}
        y={6}
        width={84}
        height={84}
        alpha={0.6}
        touchable={false}
      />
      <label id="bonusLbl" {...text.body} left={150} centerY={0} touchable={false} />
      <button id="helpBtn" skin="GoldButton" label={texts.HELP_ASCEND} right={0} centerY={0} />
    </group>
  </Window>
);

/**
 * The figure stands on a point at y = 260, on the pedestal that reaches from 234 to 304. The
 * pedestal is centred but the figure has the fixed x of 280, so a dialog of another width needs a
 * new x. The text has 134 units, from 336 to 470, before it meets the rewards.
 */
export const UniverseTrialSelectSkin = () => (
  <Dialog title="试炼" height={820}>
    <Panel ground="ink" left={0} right={0} top={0} height={320}>
      <PanelScene source="bg_panel_honour_png" />
      <image source="hero_pedestal_png" width={210} height={70} centerX={0} top={234} touchable={false} />
      <group id="figureGrp" x={280} y={260} width={1} height={1} touchable={false} />
    </Panel>
    <richLabel id="textLbl" {...text.body} left={6} right={6} top={336} />
    <list id="rewardList" centerX={0} top={470} layout={{ kind: 'row', gap: space.section }} />
    <button id="challengeBtn" skin="GoldButton" label="挑战" centerX={0} bottom={0} minWidth={220} />
  </Dialog>
);

/**
 * The five questions and ten stages are written into the texts and not read from game data, so
 * they need changing by hand when those numbers change. The dialog has a single action and no list
 * of costs, unlike `UniverseResetSkin`.
 */
export const UniverseReplaySkin = () => (
  <Dialog title={texts.ASCENT_AGAIN} height={560}>
    <image source="act_reset_png" centerX={0} top={0} scaleX={1.3} scaleY={1.3} />
    <label
      {...text.body}
      text="你飞升之时，守门人尚未问过你那五句话。重走一遍登天之路，便可补上答案，重铸仙骨。"
      left={10}
      right={10}
      top={140}
    />
    <label
      {...text.note}
      text="共十关，胜则继续，败则停在原处"
      color={colour.heading}
      centerX={0}
      top={270}
    />
    <button
      id="challengeBtn"
      skin="GoldButton"
      label={texts.ASCENT_AGAIN}
      centerX={0}
      bottom={0}
      minWidth={240}
    />
  </Dialog>
);

/**
 * The text promises that the cost is taken after the last answer, so the code behind `confirmBtn`
 * must not charge at this point, and leaving the questions halfway has to stay free. `costList` is
 * fixed to the bottom, 104 up, to stay clear of the button whatever the length of the text.
 */
export const UniverseResetSkin = () => (
  <Dialog title={texts.ASCENT_RESET} height={520}>
    <image source="act_reset_png" centerX={0} top={0} scaleX={1.3} scaleY={1.3} />
    <label
      {...text.body}
      text="散去仙骨，重新回答守门人的五句话。作答完毕才会扣除花费。"
      left={10}
      right={10}
      top={140}
    />
    <list id="costList" centerX={0} bottom={104} layout={{ kind: 'row', gap: space.near }} />
    <button id="confirmBtn" skin="GoldButton" label="重塑" centerX={0} bottom={0} minWidth={240} />
  </Dialog>
);

/** The battle screen. While nothing is fought, it shows the heroes on their way, and the stage that they fight for. */
import { texts } from '#data/texts/shared';
import { Ground } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import type { Children, Elements } from '../elements/elements.ts';
import { FighterBars } from './pieces.tsx';

/** Each shows another panel above the battle. */
const BATTLES = ['boss', 'guild', 'special', 'battle'] as const;

/** A layer as large as the screen, which is there while nothing is fought, or only then not. */
const Layer = ({ idle = false, children }: { idle?: boolean; children: Children }) => (
  <group
    left={0}
    right={0}
    top={0}
    bottom={0}
    touchable={false}
    visible={idle}
    states={Object.fromEntries(BATTLES.map(state => [state, { visible: !idle }]))}
  >
    {children}
  </group>
);

/** The columns of activities stand at both edges. */
const BESIDE = 76;

/** Fighters stand within 760 points; what rises from them is placed in the same way. */
const field = { width: 760, height: 1, centerX: 0, centerY: -237, touchable: false } as const;
const whole = { percentWidth: 100, percentHeight: 100, centerX: 0, centerY: 0, touchable: false } as const;

/** Comes up for a moment, above everything. */
const Banner = (image: Elements['image']) => (
  <image centerX={0} centerY={-60} visible={false} touchable={false} {...image} />
);

export const BattleSkin = () => (
  <skin states={['idle', ...BATTLES]} left={0} right={0} top={0} bottom={0}>
    <Layer idle>
      <image id="plainGroundImg" centerX={0} centerY={0} />
      {/* The heroes walk in the middle of what the buttons leave free. */}
      <group centerX={0} centerY={-40} width={0} height={0}>
        <group id="mapLayer" width={0} height={0} />
      </group>
      <image source="img_dusk_png" left={0} right={0} top={0} bottom={0} />
    </Layer>

    <Layer>
      {/* It shakes as a whole, so the ground reaches beyond the edges of the screen. */}
      <group {...whole} drawnApart>
        <image id="backdropImage" centerX={0} centerY={0} scaleX={1.05} scaleY={1.05} />
        <group id="backdropClipLayer" {...whole} />
        <group id="combatantLayer" {...field} />
        <group id="skillLayer" {...field} />
        <group id="floatTextLayer" {...field} childrenTouchable={false} />
      </group>
    </Layer>

    <Layer idle>
      <column left={0} right={0} bottom={170} gap={space.near} alignX="center" touchable={false}>
        <group percentWidth={100} height={76} touchable={false}>
          <button id="mainTaskButton" skin="MainTaskSkin" left={BESIDE} top={0} />
          <button id="stageTaskButton" skin="StageTaskSkin" right={BESIDE} top={0} />
        </group>
        <label id="stageLabelText" {...text.sceneValue} />
        <row gap={space.row} alignY="center" touchable={false}>
          <component id="idleBox" skin="IdleBoxSkin" />
          <list id="idleRateList" layout={{ kind: 'column', gap: 2 }} />
        </row>
        <row gap={space.near} alignY="center" touchable={false}>
          <checkBox id="autoChallengeCheck" skin="AutoTick" width={100} />
          <group width={196} height={84} touchable={false}>
            <button
              id="challengeButton"
              skin="GoldButton"
              label={texts.CHALLENGE_BOSS}
              centerX={0}
              centerY={0}
            />
            <button
              id="stageCapButton"
              skin="JadeButton"
              label="踏上远征"
              centerX={0}
              centerY={0}
              visible={false}
            />
          </group>
          <row id="autoChallengeLights" width={100} gap={8} alpha={0}>
            {[1, 2, 3].map(light => (
              <image id={`light${light}`} source="img_lamp_png" />
            ))}
          </row>
        </row>
      </column>
      <button id="featurePreviewButton" skin="NextFeatureCell" left={BESIDE + 12} bottom={246} />
      <component id="activityButtonLayer" skin="ActButtonsSkin" left={0} right={0} top={0} bottom={0} />
    </Layer>

    <Layer>
      <column centerX={0} top={152} minWidth={330} paddingX={34} paddingY={10} gap={2} alignX="center">
        <Ground of="pill" />
        <label id="titleText" {...text.lightName} color={colour.gold} />
        <row gap={space.near}>
          <label id="bossNameText" {...text.lightBody} />
          <label id="waveText" {...text.lightBody} />
        </row>
        <column id="bossPanel" gap={space.tight} alignX="center" only="boss">
          <progress id="bar" skin="RedBar" width={420} />
        </column>
        <label id="timerText" {...text.lightBody} only="special" />
        <label id="roundTotalText" {...text.lightNote} />
      </column>
      <column id="guildPanel" right={14} top={290} padding={16} gap={4} only="guild">
        <Ground of="ink" />
        {['rankText', 'scoreText', 'powerText'].map(id => (
          <label id={id} {...text.lightNote} />
        ))}
        <richLabel id="trendText" {...text.lightNote} />
      </column>

      {/* Beside the chat. */}
      <button id="stopSeriesButton" skin="SmallQuietButton" label="停止自动" left={92} bottom={168} />
      {/* Where bosses are challenged on the road, nothing lies for whoever taps once more. */}
      <column right={16} bottom={168} gap={space.near} alignX="end">
        <button id="buffButton" skin="SmallQuietButton" label="状态" />
        <row gap={space.near}>
          <button id="speedButton" skin="SmallJadeButton" />
          <button id="skipButton" skin="SmallQuietButton" label="跳过" />
        </row>
      </column>
    </Layer>

    <Banner id="battleBanner" source="img_battle_begins_png" />
    <Banner id="siteBanner" source="img_site_power_png" />
    <group id="skillShowOverlay" left={0} right={0} top={0} bottom={0} visible={false}>
      <rect color={0x060a10} fillAlpha={0.6} left={0} right={0} top={0} bottom={0} />
      {['firstGrp', 'secondGrp'].map(id => (
        <group id={id} width={300} height={300} centerX={0} centerY={-52}>
          {/* Two follow the first like its trace. */}
          {[3, 2, 1].map(place => (
            <image id={`portraitImg${place}`} width={540} height={360} centerX={0} bottom={-38} />
          ))}
        </group>
      ))}
      {/* Portraits end behind it. */}
      <image source="band_ink_png" left={-40} right={-40} height={110} centerY={118} />
      <label id="skillNameText" {...text.title} size={64} centerX={0} centerY={118} />
    </group>
  </skin>
);

/** Beside the challenge of a boss: the next one follows by itself. */
export const AutoTick = () => (
  <skin states={['up', 'selected']} height={72} layout={{ kind: 'row', gap: 4, alignY: 'center' }}>
    <image source="check_png" states={{ selected: { source: 'check_on_png' } }} />
    <label {...text.caption} text="自动" />
  </skin>
);

/** What the heroes earn in a minute. */
export const IdleRateSkin = () => (
  <skin height={34} layout={{ kind: 'row', gap: space.tight, alignY: 'center' }}>
    <image id="iconImg" width={30} height={30} />
    <label id="rateText" {...text.caption} />
  </skin>
);

/** A monster beside the road. */
export const GuajiMonSkin = () => (
  <skin width={1} height={1} touchable={false}>
    <image id="shadowImg" source="img_shadow_png" x={-30} y={-8} scaleX={0.5} scaleY={0.5} />
    <group id="figureGrp" width={1} height={1} />
    <group id="ghostGrp" width={1} height={1} scaleY={0.5} />
    <FighterBars id="barGrp" x={-31} y={-134} scaleX={0.55} scaleY={0.55} />
    <group id="numberGrp" y={-96} width={1} height={1} scaleX={0.62} scaleY={0.62} />
  </skin>
);

const Aim = ({ icon, children }: { icon: string; children: Children }) => (
  <skin states={['up', 'down']} height={76} width={296}>
    <image source="panel_pill_png" left={26} right={0} top={4} bottom={4} />
    <group width={76} height={76} states={{ down: { alpha: 0.8 } }}>
      <image source="img_feature_medallion_png" width={76} height={76} />
      <image source={icon} width={42} height={42} centerX={0} centerY={0} />
    </group>
    {children}
  </skin>
);

/** The task that comes next. */
export const MainTaskSkin = () => (
  <Aim icon="icon_scroll_png">
    <image id="readyImg" source="img_sparkle_png" x={54} y={2} visible={false} />
    <column left={84} right={16} top={0} bottom={0} alignY="center">
      <label id="textLbl" {...text.caption} maxLines={1} />
      <label id="countLbl" {...text.lightNote} maxLines={1} />
    </column>
  </Aim>
);

/** The next reward along the campaign. */
export const StageTaskSkin = () => (
  <Aim icon="icon_chest_gold_png">
    <richLabel id="noticeLbl" {...text.caption} size={22} left={84} right={8} centerY={0} />
  </Aim>
);

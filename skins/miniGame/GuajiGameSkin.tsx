/** The idle shooter: a field to run on among enemies, and what makes the hero stronger. */
import { ItemIcon } from '../common/cells.tsx';
import { Ground, Panel, Seal } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Dialog, Window } from '../common/windows.tsx';
import type { Children } from '../elements/elements.ts';
import { Actions, Content, Row } from '../game-common/rows.tsx';
import { GameHead } from './MiniGameSkin.tsx';

/** Below the ground, so that the main screen need not be drawn behind it. */
const MEADOW = 0x5b8a5a;

/** Points. The field is larger than the screen; its ground repeats. */
const FIELD = { width: 1500, height: 2000 };

/** All lie flat or low: heroes run over them. */
const THINGS = [
  ['pond', 980, 420],
  ['pond', 130, 1330],
  ['path', 330, 1120],
  ['path', 690, 1010],
  ['path', 860, 1560],
  ['flowers', 180, 330],
  ['flowers', 560, 760],
  ['flowers', 1250, 860],
  ['flowers', 700, 1480],
  ['flowers', 1160, 1330],
  ['flowers', 420, 1720],
  ['flowers', 820, 180],
  ['stones', 420, 480],
  ['stones', 1120, 660],
  ['stones', 260, 930],
  ['stones', 960, 1220],
  ['stones', 1290, 1680],
  ['stones', 560, 1300],
] as const;

/**
 * The tiled ground comes first and the things after it, because later children are drawn over
 * earlier ones. Each entry turns into a picture name and a position measured from the field's
 * upper left corner: ['pond', 980, 420] becomes mini_pond_png at x 980, y 420, so a new kind of
 * thing needs a picture named in that pattern. The positions are fixed numbers, so enlarging FIELD
 * extends the ground but leaves the added strip bare. Both touch switches are off, which keeps the
 * scenery from taking touches.
 */
const Meadow = () => (
  <group
    left={0}
    top={0}
    width={FIELD.width}
    height={FIELD.height}
    touchable={false}
    childrenTouchable={false}
  >
    <image source="bg_mini_meadow_png" tiled width={FIELD.width} height={FIELD.height} />
    {THINGS.map(([thing, x, y]) => (
      <image source={`mini_${thing}_png`} x={x} y={y} />
    ))}
  </group>
);

/**
 * Side of the square joystick group, in points. The thumb's resting place at 60, 60 is written out
 * rather than derived from this value, so a change of size calls for a new resting place too, or
 * the thumb no longer rests in the same relation to the ring.
 */
const PAD = 220;

/**
 * Layers run from back to front: plain colour, field, joystick, banner, menu, head. viewGrp clips
 * the 1500 by 2000 field to the screen, and fieldGrp has no edge or centre constraint, so its x
 * and y are free to move the visible part. The banner is 600 wide and starts at x -1000, which
 * puts its right edge at -400, out of sight until it is moved. padGrp and menuGrp share the lower
 * middle of the screen, with the menu on top, so showing both at once lays the buttons over the
 * stick.
 */
export const GuajiGameMainSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <rect left={0} right={0} top={0} bottom={0} color={MEADOW} touchable={false} />
    <group id="viewGrp" left={0} right={0} top={0} bottom={0} clipped touchable={false}>
      <group id="fieldGrp" width={FIELD.width} height={FIELD.height} touchable={false}>
        <Meadow />
      </group>
    </group>
    <group id="padGrp" width={PAD} height={PAD} centerX={0} bottom={70}>
      <image source="joystick_png" />
      <image id="thumbImg" source="joystick_thumb_png" x={60} y={60} touchable={false} />
    </group>
    <group id="bannerGrp" y={520} x={-1000} width={600} height={110} touchable={false}>
      <image source="band_red_png" left={0} right={0} top={0} bottom={0} />
      <label id="bannerLbl" {...text.title} size={46} centerX={0} centerY={0} />
    </group>
    <column id="menuGrp" centerX={0} bottom={60} gap={space.section} alignX="center" touchable={false}>
      <label {...text.caption} text="拖动摇杆奔走，英雄自行出招" />
      <row gap={30} alignY="end" touchable={false}>
        <button id="recruitBtn" skin="FeatureButton" icon="act_treasure_png" label="寻宝" />
        <button id="startBtn" skin="GoldButton" label="开战" minWidth={240} />
        <button id="attrBtn" skin="FeatureButton" icon="hero_bonus_png" label="强化" />
      </row>
    </column>
    <GameHead>
      <button id="stopBtn" skin="SmallQuietButton" label="停止" right={128} top={16} />
      <group id="rechargeGrp" right={14} top={8} width={108} height={114} touchable={false}>
        <button id="rechargeBtn" skin="FeatureButton" icon="act_recharge_png" label="充值" />
      </group>
    </GameHead>
  </skin>
);

// ---- the hero

/** Who fights, above the attributes that can be raised: also the lane runner's. */
export const HeroGrowth = ({ children }: { children?: Children }) => (
  <Window title="强化" height={940} grows={false}>
    <group left={0} right={0} top={0} height={330} clipped clipRadius={14}>
      <image source="bg_pet_garden_png" centerX={0} centerY={-120} />
      <image source="hero_pedestal_png" scaleX={0.8} scaleY={0.8} left={30} bottom={0} />
      <group id="figureGrp" width={1} height={1} x={174} y={284} touchable={false} />
      <column right={20} centerY={0} width={300} paddingY={18} alignX="center" gap={space.near}>
        <Ground />
        <label id="nameLbl" {...text.name} />
        <label id="bonusLbl" {...text.note} width={280} alignX="center" />
        <button id="changeBtn" skin="SmallJadeButton" label="更换英雄" />
      </column>
    </group>
    <scroller left={0} right={0} top={346} bottom={0}>
      <list id="attrList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    {children}
  </Window>
);

/**
 * Passes no children, so the window ends with the attribute list. That list scrolls from 346 down,
 * 16 points below the 330 high hero picture, which therefore stays in place while the attributes
 * move.
 */
export const GuajiAttrSkin = () => <HeroGrowth />;

/** An attribute and what its next level costs. */
export const MiniAttrRowSkin = () => (
  <Row height={120}>
    <image id="iconImg" width={64} height={64} />
    <Content>
      <label id="nameLbl" {...text.value} />
      <label id="levelLbl" {...text.note} />
    </Content>
    <Actions>
      <row gap={space.tight} alignY="center">
        <image source="icon_loose_silver_png" width={30} height={30} />
        <label id="costLbl" {...text.value} size={22} />
      </row>
      <button id="upBtn" skin="SmallGoldButton" label="升级" width={148} />
    </Actions>
  </Row>
);

/**
 * The list takes the full width of the scroller and grows downwards, so any number of heroes fits
 * in the fixed height of 760. The list names no itemSkin, and its rows are therefore not tied to a
 * skin at this place.
 */
export const GuajiHeroSelectSkin = () => (
  <Window title="更换英雄" height={760}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="heroList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);

/**
 * chooseBtn and chosenGrp are two answers to the same question, whether this hero is the one
 * fighting. Both are present from the start and no state here switches between them, so whoever
 * fills the row has to show one and hide the other. The size 26 stands after the spread of
 * text.name because later attributes win; placed before it, a size in the style would replace it.
 */
export const GuajiHeroRowSkin = () => (
  <Row height={150}>
    <ItemIcon />
    <Content>
      <label id="nameLbl" {...text.name} size={26} />
      <label id="lifeLbl" {...text.note} />
      <label id="attackLbl" {...text.note} />
    </Content>
    <Actions>
      <button id="chooseBtn" skin="SmallJadeButton" label="出战" width={148} />
      <Seal id="chosenGrp" text="出战中" />
    </Actions>
  </Row>
);

// ---- the draw

const Card = ({ id, place, source }: { id: string; place: number; source: string }) => (
  <image id={id} source={source} scaleX={0.62} scaleY={0.62} x={36 + place * 172} y={place === 1 ? 40 : 70} />
);

/**
 * The three cards are spaced 172 points apart from x 36, which gives 36, 208 and 380, and the
 * middle one sits at y 40 instead of 70, so it stands 30 points higher than its neighbours. The
 * ids count from 1 while place counts from 0. The price row has its own id and can be hidden apart
 * from the button. drawBtn carries no label here, so its words have to be set when the dialog is
 * filled.
 */
export const GuajiRecruitSkin = () => (
  <Dialog title="寻宝" height={640}>
    <Panel ground="sunken" left={0} right={0} top={0} height={330}>
      <Card id="cardImg1" place={0} source="recruit_card_5_png" />
      <Card id="cardImg2" place={1} source="recruit_card_7_png" />
      <Card id="cardImg3" place={2} source="recruit_card_6_png" />
    </Panel>
    <button id="ruleBtn" skin="HelpButton" right={0} top={340} />
    <column centerX={0} bottom={0} gap={space.near} alignX="center">
      <row id="costGrp" gap={space.tight} alignY="center" height={40}>
        <image source="icon_diamond_png" width={34} height={34} />
        <label id="costLbl" {...text.value} color={colour.ink} />
      </row>
      <button id="drawBtn" skin="GoldButton" minWidth={240} />
    </column>
  </Dialog>
);

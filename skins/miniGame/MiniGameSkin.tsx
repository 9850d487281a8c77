/** What the mini games share: fighters, how a game has ended, purses, and what jade is exchanged for. */
import { texts } from '#data/texts/shared';
import { Purse } from '../common/cells.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Dialog, Window } from '../common/windows.tsx';
import type { Children } from '../elements/elements.ts';
import { Actions, Content, Row } from '../game-common/rows.tsx';

const LIFE = 100;

/** A fighter stands on the skin's corner. */
export const MiniGameUnitSkin = () => (
  <skin width={1} height={1} touchable={false}>
    <group id="figureGrp" width={1} height={1}>
      <image source="img_shadow_png" x={-60} y={-15} />
    </group>
    <group width={1} height={1}>
      <image id="deathImg" centerX={0} bottom={0} visible={false} />
    </group>
    <group id="lifeGrp" x={-LIFE / 2} y={-232} width={LIFE} height={14}>
      <image source="bar_thin_track_png" left={0} right={0} />
      <group left={2} right={2} top={2} bottom={2} clipped>
        <image id="barImg" source="bar_thin_red_png" width={LIFE - 4} />
      </group>
    </group>
    <group width={1} height={1} y={-190}>
      <label id="damageLbl" {...text.blow} size={34} />
    </group>
  </skin>
);

/** Points from the picture's upper edge to the buttons: the same after every game, won or lost. */
const RESULT = { picture: 230, buttons: 440, height: 620 };

/**
 * How a level has ended: what it has brought or what helps next time, the way out to the left and the way on to the right.
 * A tap beside a button falls on the result, and does nothing. The class `GameResultView` fills it.
 */
export const MiniGameResultSkin = () => (
  <skin percentWidth={100} percentHeight={100} states={['won', 'lost']}>
    <group width={750} height={RESULT.height} centerX={0} centerY={0}>
      <group width={750} height={RESULT.picture} touchable={false} childrenTouchable={false}>
        <image source="img_reward_rays_png" centerX={0} centerY={0} scaleX={1.4} scaleY={1.4} only="won" />
        <image
          source="img_victory_png"
          centerX={0}
          centerY={0}
          states={{ lost: { source: 'img_defeat_png' } }}
        />
      </group>
      <group left={0} right={0} top={RESULT.picture} height={RESULT.buttons - RESULT.picture - 30}>
        <image source="img_result_band_png" left={0} right={0} top={0} bottom={0} />
        <column centerX={0} centerY={0} gap={space.near} alignX="center">
          <list id="rewardList" layout={{ kind: 'row', gap: space.row }} />
          <label id="noteLbl" {...text.lightBody} width={600} alignX="center" />
        </column>
      </group>
      <row centerX={0} top={RESULT.buttons} gap={40}>
        <button id="closeBtn" skin="QuietButton" label="离开" minWidth={200} />
        <button id="confirmBtn" skin="GoldButton" minWidth={200} />
      </row>
      <label id="countdownLbl" {...text.caption} color={colour.sand} centerX={0} bottom={50} />
    </group>
  </skin>
);

/**
 * The upper edge of a game: the way out, the name of the level, and the purses below it. Its class calls `setUpHead`.
 * `children` stand beside the purses.
 */
export const GameHead = ({ hasPurses = true, children }: { hasPurses?: boolean; children?: Children }) => (
  <group id="topGrp" left={0} right={0} top={0} height={170} touchable={false}>
    <image source="shade_ink_png" left={0} right={0} top={-120} height={300} touchable={false} />
    <button id="leaveBtn" skin="BackButton" left={14} top={10} />
    <label id="levelLbl" {...text.sceneName} size={34} centerX={0} top={30} />
    {hasPurses && (
      <row left={16} top={108} gap={space.near} touchable={false}>
        <Purse id="jadeGrp" icon="icon_diamond_png" more={false} minWidth={150} />
        <Purse id="coinGrp" icon="icon_loose_silver_png" more={false} minWidth={150} />
      </row>
    )}
    {children}
  </group>
);

/** Heroes of whom the player takes one: the class `HeroSelectView`. */
export const MiniHeroSelectSkin = () => (
  <Dialog title={texts.CHOOSE_HERO} height={560} closes={false}>
    <scroller left={0} right={0} top={0} bottom={110}>
      <list
        id="heroList"
        itemSkin="MiniHeroSkin"
        layout={{ kind: 'grid', columns: 4, gapX: 18, gapY: 18, alignX: 'center' }}
      />
    </scroller>
    <row gap={40} centerX={0} bottom={0}>
      <button id="closeBtn" skin="QuietButton" label="取消" minWidth={190} />
      <button id="confirmBtn" skin="GoldButton" label="确定" minWidth={190} />
    </row>
  </Dialog>
);

export const MiniHeroSkin = () => (
  <skin width={120} height={120} states={['up', 'selected']}>
    <image id="frameImg" width={120} height={120} />
    <image id="iconImg" width={88} height={88} centerX={0} centerY={-1} touchable={false} />
    <image source="cell_chosen_png" centerX={0} centerY={0} touchable={false} only="selected" />
  </skin>
);

// ---- exchanges

export const MiniGameExchangeSkin = () => (
  <Window title="兑换" height={980}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="exchangeList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);

export const MiniGameExchangeRowSkin = () => (
  <Row height={152}>
    <list id="rewardList" />
    <Content>
      <richLabel id="rewardLbl" {...text.name} size={26} percentWidth={100} />
    </Content>
    <Actions>
      <row gap={space.tight} alignY="center">
        <image source="icon_diamond_png" width={32} height={32} />
        <label id="costLbl" {...text.value} />
      </row>
      <button id="exchangeBtn" skin="SmallGoldButton" label="兑换" width={148} />
    </Actions>
  </Row>
);

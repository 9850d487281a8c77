/** What the first payment brings, and the two cards that bring jade every day. */
import { texts } from '#data/texts/shared';
import { Ground, Panel, Ribbon } from '../common/panels.tsx';
import { PanelScene } from '../common/scenery.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';
import { field } from '../elements/jsx-runtime.ts';

/**
 * The figure hangs on a group of one pixel, so that it is placed and scaled by a point and not by
 * its size. That point is the middle of the pedestal, 392 + 210 / 2 = 497, and has to move along
 * with it. The list of days starts at 354, which is 14 below the banner's height of 340.
 */
export const FirstChargeSkin = () => (
  <Window title={texts.FIRST_CHARGE} height={1064} grows={false}>
    <Panel ground="ink" left={0} right={0} top={0} height={340}>
      <image source="act_banner_first_charge_png" left={4} right={4} top={4} bottom={4} />
      <image source="hero_pedestal_png" width={210} height={70} x={392} y={264} />
      <group
        id="figureGrp"
        width={1}
        height={1}
        x={497}
        y={300}
        scaleX={0.66}
        scaleY={0.66}
        touchable={false}
      />
      <column left={26} bottom={24} gap={space.tight}>
        <label id="heroLbl" {...text.sceneName} />
        <label {...text.caption} text="任意金额充值，三日连送" />
      </column>
    </Panel>
    <list id="dayList" left={0} right={0} top={354} layout={{ kind: 'column', gap: 8 }} />
    <button id="payBtn" skin="GoldButton" centerX={0} bottom={-6} />
  </Window>
);

/**
 * Two cards of 378 with the gap of 16 need 772 of the window's height.
 */
export const MonthCardSkin = () => (
  <Window title="特权月卡" height={900} grows={false}>
    <list id="cardList" left={0} right={0} top={0} layout={{ kind: 'column', gap: 16 }} />
  </Window>
);

/**
 * The ground is an element of its own with an id, and the scene over it is told to draw none. The
 * benefits start at 216 to stand clear of the card's picture. Each takes 34 and a gap of 10, so
 * three of them reach from 60 to 182. More of them would grow down towards the button, since
 * nothing here scrolls.
 */
export const MonthCardItemSkin = () => (
  <skin percentWidth={100} height={378}>
    <Ground id="groundImg" />
    <PanelScene source="paper_hills_png" below={100} ground={null} />
    <Ribbon id="nameLbl" text="" />
    <image id="cardImg" left={30} top={58} touchable={false} />
    <column left={216} right={20} top={60} gap={12}>
      <list id="benefitList" itemSkin="BenefitSkin" layout={{ kind: 'column', gap: 10 }} />
    </column>
    <label id="leftLbl" {...text.note} left={30} bottom={34} />
    <button id="cardBtn" skin="GoldButton" right={24} bottom={22} />
  </skin>
);

/**
 * One line of `benefitList`, which names this skin; the words come from the item's own `text`
 * field.
 */
export const BenefitSkin = () => (
  <skin percentWidth={100} height={34}>
    <image source="heading_png" width={24} height={24} left={0} centerY={0} />
    <label {...text.body} text={field('text')} color={colour.ink} left={34} centerY={0} />
  </skin>
);

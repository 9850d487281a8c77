/** Dialogs in which the player spends something. What is bought, the opener says. */
import { texts as houseTexts } from '#data/texts/house';
import { texts } from '#data/texts/shared';
import { BuyNum, TypedCount } from '../common/controls.tsx';
import { Ground } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { Answers, FlowDialog } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';

/**
 * The caller's properties are spread last, so they win over the defaults. Without an id of its own
 * the list is `costList`, so two in one dialog would share an id.
 */
export const Costs = (list: Elements['list']) => (
  <list id="costList" layout={{ kind: 'row', gap: space.near }} {...list} />
);

/**
 * Has no default id; whoever uses it has to give one if the text is to be filled in. Past 540 the
 * text wraps, and each line is centred.
 */
export const Question = (label: Elements['richLabel']) => (
  <richLabel {...text.body} size={26} lineSpacing={8} maxWidth={540} alignX="center" {...label} />
);

/**
 * Has two buttons with ids of their own in place of the usual `Answers`, since both of them buy:
 * `allBtn` everything, `buyBtn` the number chosen in `buyNum`.
 */
export const CommonBuySkin = () => (
  <FlowDialog title="购买">
    <Question id="descLbl" />
    <richLabel id="limitLbl" {...text.body} />
    <BuyNum id="buyNum" />
    <Costs />
    <row gap={40}>
      <button id="allBtn" skin="QuietButton" label="全部购买" minWidth={190} />
      <button id="buyBtn" skin="GoldButton" label="购买" minWidth={190} />
    </row>
  </FlowDialog>
);

/**
 * `yes` changes just the word on the confirming button. The box offers to buy automatically from
 * then on, which is a lasting choice, unlike the one for today in `AlertCheckBoxSkin`.
 */
export const CommonBuyNeedSkin = () => (
  <FlowDialog title={houseTexts.SHUGE_DES16}>
    <Question id="descLbl" />
    <Costs />
    <checkBox id="autoBox" skin="Tick" label="以后自动购买" />
    <Answers yes="购买" />
  </FlowDialog>
);

/** The cost stands within the sentence. */
export const CostAlertSkin = () => (
  <FlowDialog title="提示" closes={false}>
    <column minHeight={130} alignY="center">
      <row id="sentenceGrp" alignY="center">
        <row id="leadGrp" gap={space.near} alignY="center">
          <label {...text.body} size={26} text="确定花费" />
          <Costs />
        </row>
        <Question id="tailLbl" />
      </row>
    </column>
    <Answers />
  </FlowDialog>
);

/**
 * Shows one price as an icon and a label on a pill, not as a `Costs` list, so its class fills
 * `costImg` and `costLbl` instead of `costList`. The pill comes first among the children so that
 * it lies behind them.
 */
export const CommonAlertSkin = () => (
  <FlowDialog title="提示">
    <Question id="descLbl" />
    <row height={48} gap={8} paddingLeft={10} paddingRight={20} alignY="center">
      <Ground of="pill" />
      <image id="costImg" width={36} height={36} />
      <richLabel id="costLbl" {...text.lightBody} />
    </row>
    <Answers />
  </FlowDialog>
);

/**
 * The minimum height keeps the dialog from collapsing around a short question, which is centred in
 * it; a longer one makes it grow.
 */
export const AlertCheckBoxSkin = () => (
  <FlowDialog title="提示">
    <column minHeight={110} alignY="center">
      <Question id="descLbl" />
    </column>
    <checkBox id="checkBox" skin="Tick" label={texts.NOT_AGAIN_TODAY} />
    <Answers />
  </FlowDialog>
);

/** Turns many of one thing into some of another. */
export const CommonExchangeSkin = () => (
  <FlowDialog title="兑换">
    <list id="iconList" />
    <label id="nameLbl" {...text.name} size={26} />
    <column paddingX={20} paddingY={20} width={560}>
      <Ground of="note" />
      <scroller width={520} maxHeight={300}>
        <richLabel id="descLbl" {...text.body} lineSpacing={6} />
      </scroller>
    </column>
    <label id="ownedLbl" {...text.note} />
    <TypedCount least={{ id: 'zeroBtn', label: '清零' }} most={{ id: 'maxBtn', label: '最大' }} />
    <Costs />
    <Answers yes="兑换" />
  </FlowDialog>
);

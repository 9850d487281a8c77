/** A chest that holds several things, of which the player may take one. */
import { texts } from '#data/texts/shared';
import { BuyPanel } from '../common/buying.tsx';
import { ItemIcon } from '../common/cells.tsx';
import { TypedCount } from '../common/controls.tsx';
import { Ground } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { FlowDialog } from '../common/windows.tsx';

/**
 * The scroller has a greatest height instead of a fixed one, so a few options keep the dialog
 * short and a long list scrolls after 640 points. The count and the purchase each have an id on
 * their outer element and can be hidden separately. confirmBtn has no label here and needs one
 * when the dialog is filled.
 */
export const PropSelectSkin = () => (
  <FlowDialog title="" gap={space.row}>
    <scroller left={0} right={0} maxHeight={640}>
      <list id="optionList" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
    <column id="countGrp">
      <TypedCount least={{ id: 'minBtn', label: '最小' }} most={{ id: 'maxBtn', label: '最大' }} />
    </column>
    <BuyPanel id="buyGrp" />
    <row gap={40}>
      <button id="waysBtn" skin="QuietButton" label={texts.WAYS_TO_GET} minWidth={190} />
      <button id="confirmBtn" skin="GoldButton" minWidth={190} />
    </row>
  </FlowDialog>
);

/** A tap anywhere beside the picture chooses it. */
export const PropOptionSkin = () => (
  <skin percentWidth={100} height={132} states={['up', 'chosen']}>
    <Ground states={{ chosen: { source: 'panel_chosen_png' } }} />
    <ItemIcon left={14} centerY={0} scaleX={0.86} scaleY={0.86} />
    <label id="nameLbl" {...text.value} left={136} right={84} centerY={0} maxLines={2} />
    <checkBox id="selectBox" skin="OptionTick" left={128} right={0} top={0} bottom={0} />
  </skin>
);

/**
 * Has no size of its own and takes that of the checkBox using it. In PropOptionSkin this reaches
 * from 128 to the right edge, so the mark stands 20 points from that edge, inside the 84 points
 * the name leaves free.
 */
export const OptionTick = () => (
  <skin states={['up', 'selected']}>
    <image source="radio_png" right={20} centerY={0} states={{ selected: { source: 'radio_on_png' } }} />
  </skin>
);

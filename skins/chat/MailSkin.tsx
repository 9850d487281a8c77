/** The player's letters, and one of them. */
import { texts } from '#data/texts/shared';
import { Empty, Ground, RedDot, Seal } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { FlowDialog, Window } from '../common/windows.tsx';

/**
 * The list stops 104 points above the bottom, because the buttons there lie over the same area and
 * not in a flow with it: `QuietButton` is 84 high, which leaves 20 between. With their least
 * widths of 220 and the gap of 60, the two buttons take at least 500 points.
 */
export const MailSkin = () => (
  <Window title="邮件" height={1080}>
    <scroller left={0} right={0} top={0} bottom={104}>
      <list id="mailList" layout={{ kind: 'column', gap: 12 }} />
    </scroller>
    <Empty text="暂无邮件" />
    <row centerX={0} bottom={0} gap={60}>
      <button id="deleteBtn" skin="QuietButton" label="删除已读" minWidth={220} />
      <button id="claimBtn" skin="GoldButton" label={texts.CLAIM_ALL} minWidth={220} />
    </row>
  </Window>
);

/** What it brings, or else what it says, stands below its title. */
export const MailRowSkin = () => (
  <skin percentWidth={100} height={158}>
    <group id="sheetGrp" left={0} right={0} top={0} bottom={0} childrenTouchable={false}>
      <Ground />
      <group left={18} width={96} height={96} centerY={0}>
        <image id="letterImg" source="img_letter_png" />
        <RedDot id="newImg" right={-2} top={0} />
      </group>
      <richLabel id="titleLbl" {...text.value} left={130} right={20} top={14} maxLines={1} />
      <richLabel id="contentLbl" {...text.note} left={130} right={20} top={56} maxLines={3} lineSpacing={4} />
      <group id="goodsGrp" left={130} right={16} top={52} height={96} clipped>
        <list id="goodsList" layout={{ kind: 'row', gap: 8 }} />
      </group>
    </group>
    <Seal id="claimedGrp" text={texts.CLAIMED} right={24} centerY={10} />
  </skin>
);

/**
 * Parts stand below one another. The letter's text gets a scroller of its own that is at least 260
 * points high and grows with the words up to 520; beyond that the text scrolls, so a long letter
 * can't push the goods and the button ever further down. The goods scroll sideways in a strip 120
 * high. `senderLbl` asks for the full width of its row, which moves `timeLbl` to the right end.
 * `actionBtn` has no label here, so its caption must be set from outside.
 */
export const MailInfoSkin = () => (
  <FlowDialog title="邮件" width={702} minHeight={686} gap={space.row}>
    <richLabel id="nameLbl" {...text.heading} maxWidth={613} alignX="center" />
    <row percentWidth={100}>
      <label id="senderLbl" {...text.note} percentWidth={100} maxLines={1} />
      <label id="timeLbl" {...text.note} />
    </row>
    <column percentWidth={100} paddingX={space.section} paddingY={12}>
      <Ground />
      <scroller percentWidth={100} minHeight={260} maxHeight={520}>
        <column paddingY={10}>
          <richLabel id="contentLbl" {...text.body} lineSpacing={10} left={0} right={0} />
        </column>
      </scroller>
    </column>
    <scroller id="goodsScr" maxWidth={613} height={120} direction="horizontal">
      <list id="goodsList" layout={{ kind: 'row', gap: 10 }} />
    </scroller>
    <button id="actionBtn" skin="GoldButton" minWidth={220} />
  </FlowDialog>
);

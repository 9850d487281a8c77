/** What every day brings: the month to sign in for, the first eight days, and rewards for time in the game. */
import { texts as activityTexts } from '#data/texts/activity';
import { ItemIcon } from '../../common/cells.tsx';
import { Ground, ItemSeal, Panel, RowGround } from '../../common/panels.tsx';
import { colour, space, text } from '../../common/theme.ts';
import { Window } from '../../common/windows.tsx';

/**
 * Size of one day in the grid. Five across with four gaps of 8 take 5 * 122 + 32 = 642, so a wider
 * day may call for fewer columns.
 */
const DAY = { width: 122, height: 178 } as const;

/**
 * The count stands outside the scroller and stays in view while the days move.
 */
export const SignSkin = () => (
  <Window title="每日签到" height={1010}>
    <label id="countLbl" {...text.body} centerX={0} top={4} />
    <scroller id="dayScroller" left={0} right={0} top={52} bottom={0}>
      <list id="dayList" layout={{ kind: 'grid', columns: 5, gapX: 8, gapY: 8 }} />
    </scroller>
  </Window>
);

/**
 * The button picture is drawn at 0.6, about 106 by 43, so x = 8 centres it in the width of 122 and
 * it ends at about 175 of 178. The rewards and their children take no touches, so a tap on them
 * counts for the day. The seal comes last and lies over the rewards.
 */
export const SignItemSkin = () => (
  <skin {...DAY}>
    <Ground id="groundImg" />
    <label id="dayLbl" {...text.note} centerX={0} top={8} />
    <list
      id="rewardList"
      width={96}
      height={96}
      centerX={0}
      top={38}
      layout={{ kind: 'row' }}
      touchable={false}
      childrenTouchable={false}
    />
    <image
      id="stateImg"
      source="btn_gold_small_png"
      width={176}
      height={72}
      scaleX={0.6}
      scaleY={0.6}
      x={8}
      y={132}
    />
    <label id="stateLbl" {...text.value} size={22} centerX={0} bottom={11} />
    <ItemSeal id="signedGrp" text="已签" centerX={0} top={40} />
  </skin>
);

/**
 * Size of one card. Two rows take 2 * 196 + 10 = 402, so the panel at 426 clears them by 24; a
 * third row would run beneath it.
 */
const CARD = { width: 152, height: 196 } as const;

/**
 * claimBtn and laterLbl share the foot of the panel and are meant for different cases, so showing
 * both would overlap them.
 */
export const SignDay8Skin = () => (
  <Window title={activityTexts.WELFARE_GOD_SEVEN} height={860}>
    <list id="dayList" left={0} right={0} top={0} layout={{ kind: 'grid', columns: 4, gapX: 10, gapY: 10 }} />
    <Panel ground="sunken" left={0} right={0} top={426} bottom={0}>
      <label id="titleDayLbl" {...text.heading} centerX={0} top={20} />
      <list id="rewardList" centerX={0} top={76} layout={{ kind: 'row', gap: space.row }} />
      <button id="claimBtn" skin="GoldButton" label="领取" centerX={0} bottom={22} />
      <label id="laterLbl" {...text.note} centerX={0} bottom={48} />
    </Panel>
  </Window>
);

/**
 * The icon takes no touches, so that a tap on it selects the card. The name is cut to one line of
 * 140, which keeps 6 free on either side.
 */
export const SignDay8ItemSkin = () => (
  <skin states={['up', 'selected']} {...CARD}>
    <RowGround id="groundImg" />
    <label id="dayLbl" {...text.value} size={22} color={colour.heading} centerX={0} top={10} />
    <ItemIcon size={96} centerX={0} top={42} touchable={false} childrenTouchable={false} />
    <label id="nameLbl" {...text.note} maxLines={1} maxWidth={140} centerX={0} bottom={14} />
    <ItemSeal id="takenGrp" text="已领" centerX={0} top={42} />
  </skin>
);

/**
 * There is no scroller around rewardList, so its entries have to fit below 44.
 */
export const OnlineRewardSkin = () => (
  <Window title={activityTexts.WELFARE_ONLINE_REWARD} height={1026} grows={false}>
    <label id="timeLbl" {...text.body} centerX={0} top={0} />
    <list id="rewardList" left={0} right={0} top={44} layout={{ kind: 'column', gap: 8 }} />
  </Window>
);

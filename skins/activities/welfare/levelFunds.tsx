/** The fund that pays for stages of the campaign: what everybody gets beside what those get who have bought it. */
import { texts } from '#data/texts/shared';
import { ActivityBanner } from '../../common/activities.tsx';
import { Ground, Panel } from '../../common/panels.tsx';
import { colour, space, text } from '../../common/theme.ts';
import { Window } from '../../common/windows.tsx';

/**
 * Once the fund is bought, two things change together: offerGrp exists only in the offered state,
 * and the scroller drops its bottom from 130 to 0 to use the freed room. The 130 is the 122 of the
 * offer and a gap of 8, so a taller offer needs a larger bottom too. The headings at 164 and 400
 * stand above the free and paid columns of the rows and have to follow if those are moved.
 */
export const LevelFundsSkin = () => (
  <Window title={texts.STAGE_FUND} height={1080} states={['offered', 'bought']}>
    <ActivityBanner />
    <Panel ground="ink" left={0} right={0} top={220} height={70}>
      <label id="stageLbl" {...text.lightBody} left={22} centerY={0} />
      <row right={22} centerY={0} gap={space.tight} alignY="center">
        <label {...text.lightNote} text="累计可得" />
        <image source="icon_diamond_png" width={34} height={34} />
        <label id="totalLbl" {...text.lightValue} />
      </row>
    </Panel>
    <group left={0} right={0} top={300} height={40}>
      <label {...text.note} text="通关" left={34} centerY={0} />
      <label {...text.name} size={24} text={texts.FREE_REWARD} left={164} centerY={0} />
      <label {...text.name} size={24} color={colour.heading} text="基金奖励" left={400} centerY={0} />
    </group>
    <scroller left={0} right={0} top={344} bottom={130} states={{ bought: { bottom: 0 } }}>
      <list id="fundList" layout={{ kind: 'column', gap: 9 }} />
    </scroller>
    <column
      id="offerGrp"
      left={0}
      right={0}
      bottom={0}
      height={122}
      gap={space.tight}
      alignX="center"
      only="offered"
    >
      <richLabel id="gainLbl" {...text.body} />
      <button id="buyBtn" skin="GoldButton" />
    </column>
  </Window>
);

/**
 * Both groups hold a list with the id rewardList, so a list has to be sought within freeGrp or
 * paidGrp and not in the row as a whole. The free column ends at 150 + 112 = 262, the line stands
 * at 280 and the paid column starts at 298. The stage sits 10 above the middle of its plate to
 * leave room for the state below it.
 */
export const LevelFundsItemSkin = () => (
  <skin percentWidth={100} height={124}>
    <Ground />
    <group left={8} top={8} bottom={8} width={112}>
      <Ground of="note" id="stateImg" />
      <label id="stageLbl" {...text.name} centerX={0} centerY={-10} />
      <label id="stateLbl" {...text.note} centerX={0} bottom={8} />
    </group>
    <group id="freeGrp" left={150} top={6} bottom={6} width={112}>
      <list id="rewardList" centerX={0} centerY={0} layout={{ kind: 'row', gap: 8 }} />
    </group>
    <rect color={0xc9ab73} width={2} left={280} top={14} bottom={14} />
    <group id="paidGrp" left={298} right={10} top={6} bottom={6}>
      <list id="rewardList" left={0} centerY={0} layout={{ kind: 'row', gap: 8 }} />
    </group>
  </skin>
);

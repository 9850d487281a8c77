/** What festivals show that is no list of rewards, and the window that tells of one. */
import { texts } from '#data/texts/shared';
import { ActivityBanner, BelowBanner } from '../../common/activities.tsx';
import { Panel } from '../../common/panels.tsx';
import { PanelScene } from '../../common/scenery.tsx';
import { Podium } from '../../common/stands.tsx';
import { space, text } from '../../common/theme.ts';
import { FlowFrame } from '../../common/windows.tsx';

/**
 * The panel stops 116 above the bottom, and descLbl stands on a margin of 16, so the text has 100
 * units before it grows up into the painting. figureGrp is empty and one unit square: it marks a
 * point, and what is put into it is drawn from there at 1.3 times its size. It takes no touches.
 */
export const HolidayDoubleRewardSkin = () => (
  <skin>
    <ActivityBanner />
    <BelowBanner>
      <Panel ground="ink" left={0} right={0} top={0} bottom={116}>
        <PanelScene source="bg_panel_fair_png" />
        <group
          id="figureGrp"
          width={1}
          height={1}
          centerX={0}
          bottom={50}
          scaleX={1.3}
          scaleY={1.3}
          touchable={false}
        />
      </Panel>
      <richLabel
        id="descLbl"
        {...text.body}
        lineSpacing={12}
        left={20}
        right={20}
        bottom={16}
        alignX="center"
      />
    </BelowBanner>
  </skin>
);

/**
 * The id goes to the number and not to the column, so that a lookup finds the label whose text
 * changes. The row is 72 high with or without the icon of 52, which keeps two amounts side by side
 * on one line when just one of them has an icon.
 */
const Amount = ({ id, name, icon }: { id: string; name: string; icon?: string }) => (
  <column gap={space.tight} width={280} alignX="center">
    <label {...text.caption} text={name} />
    <row gap={space.tight} alignY="center" height={72}>
      {icon !== undefined && <image source={icon} width={52} height={52} />}
      <label id={id} {...text.sceneValue} size={52} />
    </row>
  </column>
);

/**
 * The column hangs from its lower edge, 170 above the panel's bottom. When nextLbl wraps within
 * its 600, what stands above it moves up and claimBtn stays where it is. The size of 24 must
 * follow the spread of text.caption, since the later property wins.
 */
export const HolidayRechargeRebateSkin = () => (
  <skin>
    <ActivityBanner />
    <BelowBanner>
      <Panel ground="ink" left={0} right={0} top={0} bottom={0}>
        <PanelScene source="bg_panel_treasury_png" />
        <column left={0} right={0} bottom={170} gap={space.section} alignX="center">
          <row gap={space.near}>
            <Amount id="rateLbl" name="当前返利" />
            <Amount id="rebateLbl" name="可领取仙玉" icon="icon_diamond_png" />
          </row>
          <richLabel id="totalLbl" {...text.caption} size={24} />
          <richLabel id="nextLbl" {...text.caption} size={24} width={600} alignX="center" />
          <button id="claimBtn" skin="GoldButton" label="领取返利" minWidth={240} />
        </column>
      </Panel>
    </BelowBanner>
  </skin>
);

/**
 * Podium and list lie in one scroller and move together, while the row with amountLbl and rankLbl
 * is outside it and stays in view. That row is 44 high and the scroller ends 56 above the bottom,
 * which leaves 12 between them; change both numbers together.
 */
export const HolidayRechargeRankSkin = () => (
  <skin>
    <ActivityBanner />
    <BelowBanner>
      <scroller id="rankScroller" left={0} right={0} top={0} bottom={56}>
        <column percentWidth={100} gap={space.near}>
          <Panel ground="ink" percentWidth={100} height={448}>
            <PanelScene source="bg_panel_honour_png" />
            <Podium id="podiumGrp" left={0} right={0} top={8} />
          </Panel>
          <list id="rewardList" percentWidth={100} layout={{ kind: 'column', gap: 10 }} />
        </column>
      </scroller>
      <row left={10} right={10} bottom={0} height={44} gap={space.section} alignX="center" alignY="center">
        <label id="amountLbl" {...text.value} />
        <label id="rankLbl" {...text.value} />
      </row>
    </BelowBanner>
  </skin>
);

/**
 * The frame stacks its children, but the banner needs a group of fixed size, as its pictures are
 * placed by their distance from the edges. signGrp is a point near the banner's upper right, and
 * signImg is centred on it, so signs of different sizes keep the same middle: one that is 100 high
 * reaches about 15 above the banner. The title given here goes with titleLbl, through which it can
 * be replaced.
 */
export const HolidayTipsSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <FlowFrame size="window" width={702} title="节日来临" titleId="titleLbl" gap={space.row}>
      <group width={642} height={200}>
        <image id="bannerImg" left={0} right={0} top={0} bottom={0} />
        <group id="signGrp" right={48} top={34} width={1} height={1}>
          <image id="signImg" centerX={0} centerY={0} />
        </group>
      </group>
      <label id="numberLbl" {...text.heading} />
      <richLabel id="descLbl" {...text.body} width={600} alignX="center" lineSpacing={8} />
      <list id="itemList" layout={{ kind: 'grid', columns: 4, gapX: 14, gapY: 14 }} />
      <richLabel id="timeLbl" {...text.note} />
      <button id="goBtn" skin="GoldButton" label={texts.GO_NOW} minWidth={240} />
    </FlowFrame>
  </skin>
);

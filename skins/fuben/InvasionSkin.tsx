/** The coming of the devils: its stages, who has withstood them best, and what so many waves bring. */
import { texts as dungeonTexts } from '#data/texts/dungeon';
import { texts } from '#data/texts/shared';
import { Attempts, DungeonPage } from '../common/dungeons.tsx';
import { Ground, ItemSeal, Panel } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { SceneSheet, Window } from '../common/windows.tsx';

/**
 * Width of the ranking panel. Its scroller has a margin of 12 on both sides, which leaves 400 − 24
 * = 376, exactly the width of `InvasionItemSkin`; change the two together.
 */
const RANKS = 400;

/** Its button tells more about the rewards. */
const Prizes = ({ id, label, ...group }: { id: string; label: string; left?: number; right?: number }) => (
  <Panel ground="ink" id={id} width={358} height={176} bottom={234} {...group}>
    <button id="moreBtn" skin="SmallQuietButton" label={label} width={190} centerX={0} top={6} />
    <list id="rewardList" centerX={0} bottom={8} height={96} layout={{ kind: 'row', gap: 10 }} />
    <ItemSeal id="takenGrp" text={texts.CLAIMED} centerX={0} top={66} />
  </Panel>
);

/**
 * The ranking ends 422 from the bottom and the two prize panels reach 234 + 176 = 410, so 12 stays
 * free between them. The player's own result is outside the scroller, below the line, and stays in
 * view while the ranks scroll. Both `Prizes` hold a `moreBtn`, a `rewardList` and a `takenGrp`, so
 * these have to be reached through `firstGrp` or `roundGrp`. The challenge button and the lock
 * note are in one column, for a stage that is open or still locked.
 */
export const InvasionPanelSkin = () => (
  <DungeonPage
    title={dungeonTexts.FUBEN_MSJL}
    ground="bg_devils_png"
    head={
      <>
        <scroller id="tabScroller" left={12} right={12} top={0} height={150} direction="horizontal">
          <list id="tabList" layout={{ kind: 'row', gap: 10 }} />
        </scroller>
        <group id="figureGrp" width={1} height={1} right={170} centerY={12} touchable={false} />
        <column right={20} width={280} top={166} gap={space.tight} alignX="center" touchable={false}>
          <label id="nameLbl" {...text.sceneName} size={34} />
          <label id="textLbl" {...text.caption} />
        </column>
        <Panel ground="ink" left={12} width={RANKS} top={162} bottom={422}>
          <label {...text.lightNote} text="抵御排行" centerX={0} top={12} />
          <scroller left={12} right={12} top={48} bottom={94}>
            <list id="rankList" layout={{ kind: 'column', gap: 4 }} />
          </scroller>
          <label id="emptyLbl" {...text.lightNote} text="还没有人抵御过" centerX={0} centerY={-10} />
          <image source="line_paper_png" left={16} right={16} bottom={84} alpha={0.5} />
          <column left={20} right={20} bottom={10} gap={2}>
            <richLabel id="ownLbl" {...text.lightBody} />
            <row gap={space.row}>
              <label id="ownRoundLbl" {...text.lightNote} />
              <label id="ownTimeLbl" {...text.lightNote} />
            </row>
          </column>
        </Panel>
        <Prizes id="firstGrp" label={texts.FIRST_CLEAR_REWARDS} left={12} />
        <Prizes id="roundGrp" label="波次奖励" right={12} />
      </>
    }
    foot={
      <SceneSheet left={8} right={8} bottom={16} height={206}>
        <row centerX={0} centerY={0} gap={space.section} alignY="center">
          <column id="sweepGrp" gap={space.near} alignX="center">
            <list id="costList" minHeight={44} />
            <button id="sweepBtn" skin="JadeButton" label="快速通关" width={220} />
          </column>
          <column gap={space.near} alignX="center">
            <Attempts id="timesGrp" caption={texts.TIMES_LEFT} />
            <button id="challengeBtn" skin="GoldButton" label="挑战" width={220} />
            <row id="lockGrp" gap={space.near} alignY="center">
              <image source="lock_png" />
              <label id="lockLbl" {...text.body} text="通关前一关后开启" />
            </row>
          </column>
        </row>
      </SceneSheet>
    }
  />
);

/**
 * No part is tied to a state by `only` or `states`, so `chosenImg` and `lockImg` have to be shown
 * and hidden by the code that uses the tab. The chosen frame runs from −3 to 111 and the plain one
 * from 4 to 104, so it stands out by 7 on each side. The head is clipped to 82, leaving 9 of the
 * frame around it.
 */
export const InvasionTabSkin = () => (
  <skin states={['up', 'selected']} width={108} height={142}>
    <image id="frameImg" source="cell_empty_png" width={100} height={100} x={4} y={4} />
    <group x={13} y={13} width={82} height={82} clipped clipRadius={10}>
      <image id="headImg" width={82} height={82} />
    </group>
    <image id="chosenImg" source="cell_current_png" width={114} height={114} x={-3} y={-3} />
    <image id="lockImg" source="lock_png" x={62} y={64} />
    <label id="nameLbl" {...text.caption} centerX={0} bottom={2} />
  </skin>
);

/**
 * As wide as the ranking's scroller, 376. The places are fixed rather than laid out in a row, so
 * that ranks, names, rounds and times line up from one entry to the next. The time ends 4 from the
 * right and the round 80 from it, which gives the time 76 before the two would touch.
 */
export const InvasionItemSkin = () => (
  <skin width={376} height={42}>
    <label id="rankLbl" {...text.lightValue} size={22} width={38} alignX="center" centerY={0} />
    <richLabel id="nameLbl" {...text.lightBody} size={22} left={44} centerY={0} />
    <label id="roundLbl" {...text.lightNote} right={80} centerY={0} />
    <label id="timeLbl" {...text.lightNote} color={colour.gold} right={4} centerY={0} />
  </skin>
);

/**
 * The scroller stops 44 above the bottom to keep the red note clear of the rewards. The column has
 * no gap, so the entries touch, and any space between them has to come from the entry itself.
 */
export const InvasionRewardSkin = () => (
  <Window title="波次奖励" height={1000}>
    <label {...text.note} color={0xb5393f} text="击退的波数越多，奖励越丰厚" centerX={0} bottom={0} />
    <scroller left={0} right={0} top={0} bottom={44}>
      <list id="rewardList" percentWidth={100} layout={{ kind: 'column' }} />
    </scroller>
  </Window>
);

/**
 * The rewards are 96 high in an entry of 126, which leaves 15 above and below. The ground has an
 * id so that it can be changed for a single entry. Both this list and the one in the window around
 * it are called `rewardList`, so look each up in its own skin.
 */
export const InvasionRewardItemSkin = () => (
  <skin percentWidth={100} height={126}>
    <Ground of="note" id="groundImg" />
    <label id="roundLbl" {...text.value} left={30} centerY={0} />
    <list id="rewardList" right={24} centerY={0} height={96} layout={{ kind: 'row', gap: space.near }} />
  </skin>
);

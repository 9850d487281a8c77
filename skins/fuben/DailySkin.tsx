/** The daily dungeons: one row for each kind of material. */
import { texts as dungeonTexts } from '#data/texts/dungeon';
import { Attempts, DungeonPage } from '../common/dungeons.tsx';
import { Badge } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';

/**
 * The sweep line sits at top −6, above the list, which starts at 30. The list is spread over
 * whatever height the page leaves, so its gap of 8 is the starting distance between rows.
 */
export const CarbonDailySkin = () => (
  <DungeonPage title={dungeonTexts.FUBEN_RCFB} ground="bg_quiet_png">
    <label id="sweepLbl" {...text.caption} centerX={0} top={-6} />
    <list
      id="dungeonList"
      left={16}
      right={16}
      top={30}
      bottom={10}
      layout={{ kind: 'column', gap: 8, alignY: 'spread' }}
    />
  </DungeonPage>
);

/**
 * `figureGrp` is a 1 by 1 anchor at the figure's feet, scaled by 0.58, so a figure 300 high is
 * drawn 174 high. The hint keeps to one line because the rewards begin at 204 − 12 − 96 = 96, and
 * it ends at 212 + 336 = 548, just before the right column at 554. Attempts, both buttons and the
 * lock share that one centred column.
 */
export const DailyMaterialItemSkin = () => (
  <skin width={718} height={204}>
    <image id="sceneImg" source="daily_1_png" />
    <group id="figureGrp" width={1} height={1} x={98} y={168} scaleX={0.58} scaleY={0.58} touchable={false} />
    <row left={212} top={12} gap={space.near} alignY="center">
      <richLabel id="nameLbl" {...text.sceneName} size={28} />
      <Badge id="levelLbl" text="" colour="jade" />
    </row>
    <label id="hintLbl" {...text.lightNote} left={212} top={58} width={336} maxLines={1} />
    <list id="rewardList" left={212} bottom={12} height={96} layout={{ kind: 'row', gap: 10 }} />
    <column right={14} width={150} top={0} bottom={0} alignX="center" alignY="center" gap={2}>
      <Attempts id="timesGrp" caption="" height={44} />
      <button id="challengeBtn" skin="SmallGoldButton" label="挑战" width={148} />
      <button id="sweepBtn" skin="SmallJadeButton" label="扫荡" width={148} />
      <column id="lockGrp" alignX="center" gap={space.tight}>
        <image source="lock_png" />
        <label id="lockLbl" {...text.lightNote} width={150} maxLines={2} alignX="center" />
      </column>
    </column>
  </skin>
);

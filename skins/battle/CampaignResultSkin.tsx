/** How a battle has ended. */
import { texts } from '#data/texts/shared';
import { Ground } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';

/** Three lines of items; more are scrolled. */
const MOST_HEIGHT = 392;

/**
 * The state `lost` swaps the picture and the words of the title; everything else is shared.
 * Picture and plain title lie on the same spot, so whoever drives the skin has to hide one of
 * them. The column is centred 60 above the middle and grows both ways as parts fill. The band
 * behind the rewards is out of the flow and so takes its height from them: the scroller follows
 * the list up to `MOST_HEIGHT`, and the padding adds 24 above and below. `panelGrp` is empty here,
 * a place for content that differs from battle to battle.
 */
export const CampaignResultSkin = () => (
  <skin states={['won', 'lost']}>
    <column left={0} right={0} centerY={-60} gap={space.row} alignX="center" touchable={false}>
      <group width={750} height={230} touchable={false}>
        <image id="raysImg" source="img_reward_rays_png" centerX={0} centerY={0} scaleX={1.4} scaleY={1.4} />
        <image
          id="titleImg"
          source="img_victory_png"
          centerX={0}
          centerY={0}
          states={{ lost: { source: 'img_defeat_png' } }}
        />
        <label
          id="plainTitleLbl"
          {...text.title}
          size={72}
          text="通关成功"
          centerX={0}
          centerY={0}
          states={{ lost: { text: texts.KEEP_TRYING } }}
        />
      </group>
      <richLabel id="headlineLbl" {...text.sceneName} />
      <richLabel id="scoreLbl" {...text.sceneValue} />
      <group id="panelGrp" touchable={false} />
      <column id="rewardGrp" percentWidth={100} paddingY={24} alignX="center">
        <image source="img_result_band_png" inFlow={false} left={0} right={0} top={0} bottom={0} />
        <scroller maxHeight={MOST_HEIGHT}>
          <list id="rewardList" layout={{ kind: 'grid', columns: 5, gapX: space.row, gapY: space.row }} />
        </scroller>
      </column>
      <label id="hintLbl" {...text.sceneValue} />
      <label id="fallenLbl" {...text.caption} color={colour.sand} />
      <column id="adviceGrp" gap={space.near} alignX="center">
        <label id="adviceLbl" {...text.caption} />
        <button id="wayBtn" skin="GoldButton" label="去提升" />
        <button id="helpBtn" skin="JadeButton" label="我要变强" />
      </column>
      <button id="statsBtn" skin="SmallQuietButton" label={texts.BATTLE_COUNTS} />
      <row height={44} paddingX={28} alignY="center">
        <Ground of="pill" />
        <label id="countdownLbl" {...text.lightNote} />
      </row>
    </column>
  </skin>
);

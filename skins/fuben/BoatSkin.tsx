/** The cloud boats: those on their way, what can be chartered, robbing others, and the logs. */
import { texts as dungeonTexts } from '#data/texts/dungeon';
import { texts } from '#data/texts/shared';
import { texts as shopTexts } from '#data/texts/shop';
import { Attempts, DungeonPage } from '../common/dungeons.tsx';
import { Ground } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { SceneSheet, Window } from '../common/windows.tsx';
import { Actions, Content, LogWindow, Row, Things, Title } from '../game-common/rows.tsx';
import { HaulDialog, PreyDialog } from './robbery.tsx';

/**
 * The sheet stands 16 above the bottom and is 240 high, so its edge is at 256; the shop and log
 * buttons at 268 stay 12 above it. The boats need at least 540 + 10 + 270 = 820 of height, and the
 * spread puts what is left between the two groups. These groups refuse touches for themselves
 * only: childrenTouchable is a separate setting and is not turned off here. mainBtn gets no label
 * in this skin, and the room of 44 for its costs stays when the list is empty.
 */
export const BoatPanelSkin = () => (
  <DungeonPage
    title={dungeonTexts.FUBEN_YY}
    ground="bg_sky_river_png"
    head={
      <>
        <image id="streamImg1" source="sky_stream_png" top={150} touchable={false} />
        <image id="streamImg2" source="sky_stream_png" top={430} scaleX={-1} touchable={false} />
        <column left={10} right={10} top={30} bottom={246} gap={10} alignY="spread" touchable={false}>
          <group id="othersGrp" percentWidth={100} height={540} touchable={false} />
          <group id="selfGrp" width={360} height={270} centerX={0} touchable={false} />
        </column>
      </>
    }
    foot={
      <>
        <column right={10} bottom={268} gap={space.tight}>
          <button
            id="shopBtn"
            skin="FeatureButton"
            icon="act_exploit_coin_png"
            label={shopTexts.SHOP_STORE_NAME5}
          />
          <button id="logBtn" skin="FeatureButton" icon="act_task_png" label="日志" />
        </column>
        <SceneSheet left={8} right={8} bottom={16} height={240}>
          <column left={0} top={0} gap={space.near}>
            <Attempts id="escortGrp" caption="护送次数" />
            <row height={32} gap={space.near} alignY="center">
              <label id="robLbl" {...text.body} />
              <label id="recoverLbl" {...text.note} />
            </row>
          </column>
          <button
            id="refreshBtn"
            skin="JadeButton"
            label={texts.OTHERS_PLEASE}
            width={200}
            left={0}
            bottom={0}
          />
          <column right={0} bottom={0} alignX="center" gap={space.tight}>
            <list id="costList" minHeight={44} />
            <button id="mainBtn" skin="GoldButton" width={260} />
          </column>
        </SceneSheet>
      </>
    }
  />
);

/**
 * A boat of 350 by 260 fits into the 360 by 270 of selfGrp. The fire comes after the boat, so it
 * burns in front of it, and it is hidden until code shows it. The owner's column has no width of
 * its own: it follows the longer text plus 18 at each side, so a text 120 wide gives a ground of
 * 156.
 */
export const BoatSkin = () => (
  <skin width={350} height={260}>
    <image id="boatImg" source="boat_1_png" centerX={0} top={34} />
    <image id="fireImg" source="boat_fire_png" centerX={0} top={70} visible={false} />
    <column centerX={0} bottom={0} paddingX={18} paddingY={4} gap={0} alignX="center">
      <Ground of="ink" />
      <label id="ownerLbl" {...text.lightBody} />
      <label id="nameLbl" {...text.lightNote} color={colour.gold} />
    </column>
    <row id="statusGrp" height={40} paddingX={18} centerX={0} top={0} alignY="center">
      <Ground of="pill" />
      <label id="statusLbl" {...text.lightBody} size={22} />
    </row>
    <image id="statusImg" right={24} top={30} />
  </skin>
);

/**
 * The times stay in view because they lie outside the scroller, which begins 48 lower. The list
 * has a width but no height, so it grows with its boats and the scroller moves it.
 */
export const BoatCharteringSkin = () => (
  <Window title={dungeonTexts.CARBON_BOAT_PANEL_BUILD} height={1100}>
    <richLabel id="timesLbl" {...text.value} centerX={0} top={0} />
    <scroller left={0} right={0} top={48} bottom={0}>
      <list id="boatList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);

/**
 * The costs keep 34 of height above the button even when the list is empty. The picture gets a
 * fixed 108 by 66 and no source here, so each boat's image is shown in the same box.
 */
export const BoatItemSkin = () => (
  <Row height={200}>
    <image id="boatImg" width={108} height={66} />
    <Content>
      <Title id="nameLbl" />
      <Things id="rewardList" />
      <label id="robLbl" {...text.note} />
    </Content>
    <Actions>
      <list id="costList" minHeight={34} />
      <button id="charterBtn" skin="SmallGoldButton" label="启航" width={148} />
    </Actions>
  </Row>
);

/**
 * Layout and ids come wholly from LogWindow; a change to them belongs there, not here.
 */
export const BoatLogSkin = () => <LogWindow title="云舟日志" />;

/**
 * Shares its layout with other hauls through HaulDialog; only the two texts are this dialog's own.
 */
export const BoatSuccessSkin = () => (
  <HaulDialog title="云舟抵达" caption={dungeonTexts.CARBON_BOAT_SUCCESS_DES3} />
);

/**
 * The title and the button carry the same word, passed twice, so a new wording has to change both.
 */
export const FireBoatSkin = () => <PreyDialog title="劫舟" caption="可劫得" action="劫舟" />;

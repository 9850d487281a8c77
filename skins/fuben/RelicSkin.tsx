/** The relic sites: the player's own among those of others, the search, the kinds, and what a site has brought. */
import { texts as dungeonTexts } from '#data/texts/dungeon';
import { texts } from '#data/texts/shared';
import { DungeonPage } from '../common/dungeons.tsx';
import { Ground } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { SceneSheet, Window } from '../common/windows.tsx';
import { Actions, Content, Row, Things, Title } from '../game-common/rows.tsx';
import { HaulDialog, PreyDialog } from './robbery.tsx';

/**
 * `sitesGrp` is empty and has no fixed slots, unlike the mine's, so the sites need their positions
 * when they are added. `mainBtn` has no label here and shows none until it is given one. The sheet
 * reaches 16 + 240 = 256 from the bottom, and the shop button stands 12 above it at 268.
 */
export const RelicPanelSkin = () => (
  <DungeonPage
    title={dungeonTexts.FUBEN_YGYJ}
    ground="bg_relics_png"
    head={<group id="sitesGrp" left={0} right={0} top={0} bottom={250} touchable={false} />}
    foot={
      <>
        <button
          id="shopBtn"
          skin="FeatureButton"
          icon="act_exploit_coin_png"
          label="法宝商店"
          right={10}
          bottom={268}
        />
        <SceneSheet left={8} right={8} bottom={16} height={240}>
          <column left={0} top={0} gap={space.tight}>
            <richLabel id="occupyLbl" {...text.body} />
            <richLabel id="attackLbl" {...text.body} />
            <label id="resetLbl" {...text.note} />
          </column>
          <button
            id="refreshBtn"
            skin="SmallQuietButton"
            label={texts.OTHERS_PLEASE}
            width={150}
            right={0}
            top={0}
          />
          <button id="searchBtn" skin="JadeButton" label="搜寻遗迹" width={230} left={0} bottom={0} />
          <button id="mainBtn" skin="GoldButton" width={230} right={0} bottom={0} />
        </SceneSheet>
      </>
    }
  />
);

/**
 * Exactly one of three states applies. The player's own site has the banner and the remaining
 * time; another's has the prey mark while open, or the safe mark and a faded picture when closed.
 * The two marks can share one place because they never appear in the same state. A time set on a
 * site that is not the player's own stays unseen.
 */
export const RelicSiteSkin = () => (
  <skin width={350} height={330} states={['own', 'open', 'closed']}>
    <image id="kindImg" source="relic_site_1_png" centerX={0} top={22} states={{ closed: { alpha: 0.8 } }} />
    <image source="mark_prey_png" right={30} top={34} only="open" />
    <image source="mark_safe_png" right={30} top={34} only="closed" />
    <image id="ownImg" source="relic_banner_png" left={34} top={20} only="own" />
    <row id="timeGrp" height={40} paddingX={18} centerX={0} top={0} alignY="center" only="own">
      <Ground of="pill" />
      <label id="timeLbl" {...text.lightValue} size={24} color={colour.enoughLight} />
    </row>
    <column centerX={0} bottom={0} paddingX={18} paddingY={4} gap={0} alignX="center">
      <Ground of="ink" />
      <label id="kindLbl" {...text.lightValue} size={24} />
      <row gap={space.tight}>
        <label id="realmLbl" {...text.lightNote} />
        <label id="nameLbl" {...text.lightNote} color={colour.cream} />
      </row>
    </column>
  </skin>
);

/**
 * The share of one tenth that the winner takes is written into the caption as plain text: of a
 * haul of 500 it promises 50. If the rule changes, this sentence has to be changed with it.
 */
export const RelicAttackSkin = () => (
  <PreyDialog title="抢夺遗迹" caption="遗迹收获，胜者可夺一成" action="抢夺" />
);

/**
 * The height follows from the width at 1.2 to 1: the usual 150 gives 125, and 106 gives about 88.
 * Set only the width, so the picture keeps its proportions.
 */
const KindPicture = ({ width = 150 }) => (
  <image id="kindImg" source="relic_site_1_png" width={width} height={width / 1.2} />
);

/**
 * The search button and its price form one column fixed to the bottom left, opposite the button
 * that settles for the result. The list's minimum height of 44 keeps the price line's room even
 * when it is empty. The scroller ends at 186 and the note stands at 146, which leaves 40 for the
 * note.
 */
export const RelicRandomSkin = () => (
  <Window title="搜寻遗迹" height={1116}>
    <richLabel id="occupyLbl" {...text.value} centerX={0} top={0} />
    <scroller left={0} right={0} top={48} bottom={186}>
      <list id="kindList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <label {...text.note} text="各处机会均等，再次搜寻必得另一处" centerX={0} bottom={146} />
    <column left={60} bottom={0} alignX="center" gap={space.tight}>
      <list id="costList" minHeight={44} />
      <button id="searchBtn" skin="JadeButton" label="搜寻" width={230} />
    </column>
    <button id="confirmBtn" skin="GoldButton" label="占领" width={230} right={60} bottom={0} />
  </Window>
);

/**
 * The ground for the chosen kind starts hidden and comes first, so that it lies behind the picture
 * and the text. The row has no button, as the window's own buttons search and confirm.
 */
export const RelicGoldItemSkin = () => (
  <Row height={170}>
    <Ground of="chosen" id="chosenImg" visible={false} />
    <KindPicture />
    <Content>
      <Title id="nameLbl" />
      <label id="valueLbl" {...text.note} />
    </Content>
    <list id="firstList" />
    <list id="secondList" />
  </Row>
);

/**
 * The scroller runs down to the bottom because each row has its own price and button, so nothing
 * has to be confirmed below. `occupyLbl` and `kindList` are named as in `RelicRandomSkin`.
 */
export const RelicTypeSkin = () => (
  <Window title="选择遗迹" height={1000}>
    <richLabel id="occupyLbl" {...text.value} centerX={0} top={0} />
    <scroller left={0} right={0} top={48} bottom={0}>
      <list id="kindList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);

/**
 * The picture is 106 wide and not the usual 150, which gives 44 more to the rewards and to the
 * price and button beside them. The price list keeps at least 34 in height, so the button does not
 * shift when the list is empty.
 */
export const RelicTypeItemSkin = () => (
  <Row height={200}>
    <KindPicture width={106} />
    <Content>
      <Title id="nameLbl" />
      <Things id="rewardList" />
      <label id="valueLbl" {...text.note} />
    </Content>
    <Actions>
      <list id="costList" minHeight={34} />
      <button id="chooseBtn" skin="SmallGoldButton" label="占领" width={148} />
    </Actions>
  </Row>
);

/**
 * Sets just the two texts; the layout is that of `HaulDialog`, and the caption fits a site whose
 * time of occupation is over.
 */
export const RelicRewardSkin = () => <HaulDialog title="遗迹收获" caption="占领期满" />;

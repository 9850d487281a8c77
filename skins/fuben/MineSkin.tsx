/** The mine: its stations on the mountain, one of them with its holders, what it has given, and who has fought for it. */
import { texts as dungeonTexts } from '#data/texts/dungeon';
import { Head } from '../common/cells.tsx';
import { Attempts, DungeonPage } from '../common/dungeons.tsx';
import { Badge, Empty, Ground, Panel } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Dialog, Window } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';
import { Content, Row } from '../game-common/rows.tsx';

/** The peak and two ridges below the title, a row in the middle and one at the foot: they spread over tall phones. */
const PLACES = [
  { centerX: 0, top: 0 },
  { centerX: -245, top: 24 },
  { centerX: 245, top: 24 },
  { centerX: -245, centerY: 12 },
  { centerX: 0, centerY: -12 },
  { centerX: 245, centerY: 12 },
  { centerX: -245, bottom: 0 },
  { centerX: 0, bottom: 24 },
  { centerX: 245, bottom: 0 },
] as const;
/** Of a station, with the plate below it. */
const STATION = { width: 240, height: 252 };

/**
 * The order of `PLACES` decides which station stands where: the slots are numbered from 1, so the
 * peak is `slotGrp1` and the middle of the mountain `slotGrp5`. Moving an entry moves its station.
 * The purses at the foot are numbered from 0 instead. The slots are empty groups of the station's
 * size, and with columns 245 apart and stations 240 wide, 5 stays free between them. The stations
 * end 200 from the bottom, 20 above the panel, which reaches 16 + 164 = 180.
 */
export const StonePanelSkin = () => (
  <DungeonPage
    title={dungeonTexts.FUBEN_LMZD}
    ground="bg_mine_png"
    head={
      <group id="stationsGrp" left={0} right={0} top={0} bottom={200} touchable={false}>
        {PLACES.map((place, i) => (
          <group id={`slotGrp${i + 1}`} {...STATION} {...place} touchable={false} />
        ))}
      </group>
    }
    foot={
      <Panel ground="ink" left={8} right={8} bottom={16} height={164}>
        <Attempts id="purseGrp0" caption="精力" left={18} top={20} />
        <Attempts id="purseGrp1" caption="夺矿令" left={254} top={20} />
        <Attempts id="purseGrp2" caption="灵石" left={18} bottom={20} />
        <richLabel id="timeLbl" {...text.lightBody} left={268} bottom={28} />
        <button id="logBtn" skin="SmallQuietButton" label="日志" width={130} right={20} top={18} />
      </Panel>
    }
  />
);

/**
 * Has the size of `STATION`, so it fills its slot exactly; change the size there. The banner, the
 * income button and the player's own label start hidden and are to be shown only where they apply,
 * while the peaceful badge starts visible and has to be hidden elsewhere. The plate is fixed at
 * the bottom and grows upwards with its lines, and `ownLbl` stands above it at 92. The plate's
 * ground comes first in the column so that it lies behind the text.
 */
export const StoneItemSkin = () => (
  <skin {...STATION}>
    <image id="ownImg" source="relic_banner_png" left={30} top={10} visible={false} />
    <image id="pictureImg" source="mine_station_1_png" centerX={0} top={0} />
    <group id="peacefulGrp" right={34} top={20} touchable={false}>
      <Badge text="祥和" colour="jade" />
    </group>
    <Panel ground="pill" id="incomeGrp" width={130} height={46} centerX={0} top={6} visible={false}>
      <label {...text.lightValue} size={24} text="收取" centerX={0} centerY={0} />
    </Panel>
    <label id="ownLbl" {...text.caption} color={colour.enoughLight} centerX={0} bottom={92} visible={false} />
    <column left={6} right={6} bottom={0} gap={0} alignX="center" paddingTop={4} paddingBottom={10}>
      <Ground of="ink" />
      <row gap={6} alignY="center">
        <label id="nameLbl" {...text.lightValue} size={24} />
        <label id="holdersLbl" {...text.lightNote} />
      </row>
      <label id="guildLbl" {...text.lightNote} maxLines={1} />
      <richLabel id="outputLbl" {...text.lightNote} />
    </column>
  </skin>
);

/**
 * The header is 296 high and the holders start at 310, leaving 14 between; the lowest 96 are kept
 * for the price and the button. `Empty` has a group with the same bounds as the scroller, so it is
 * placed within the list's area and not the whole window. That group lies over the list, and
 * `touchable={false}` keeps it from taking the drags meant for the scroller.
 */
export const StoneStationSkin = () => (
  <Window title="灵脉" height={1080}>
    <Panel ground="ink" left={0} right={0} top={0} height={296}>
      <image id="pictureImg" source="mine_station_1_png" left={20} top={20} />
      <column left={230} right={20} top={18} gap={space.tight}>
        <richLabel id="guildLbl" {...text.lightBody} />
        <richLabel id="holdersLbl" {...text.lightBody} />
        <richLabel id="noteLbl" {...text.lightNote} />
        <list id="outputList" layout={{ kind: 'row', gap: 10 }} />
      </column>
      <row left={20} right={20} bottom={14} gap={space.section}>
        <richLabel id="ownBonusLbl" {...text.lightNote} />
        <richLabel id="wholeBonusLbl" {...text.lightNote} />
        <richLabel id="crowdLbl" {...text.lightNote} />
      </row>
    </Panel>
    <scroller id="holderScroller" left={0} right={0} top={310} bottom={96}>
      <list id="holderList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <group left={0} right={0} top={310} bottom={96} touchable={false}>
      <Empty text="此脉尚无人占领" />
    </group>
    <column id="priceGrp" left={30} bottom={0} gap={space.tight}>
      <list id="priceList" minHeight={40} />
      <label id="needLbl" {...text.note} />
    </column>
    <button id="occupyBtn" skin="GoldButton" label="占领" width={240} right={30} bottom={0} />
  </Window>
);

/**
 * The guild name keeps to one line over the full width of the content, so a long one cannot push
 * the strength and vigour down in a row of fixed height. Both fight buttons are in `fightGrp`, so
 * they can be hidden together for a holder who cannot be fought.
 */
export const StoneStationItemSkin = () => (
  <Row height={176}>
    <Head id="headGrp" />
    <Content gap={2}>
      <row gap={space.tight} alignY="center">
        <label id="nameLbl" {...text.value} />
        <label id="mateLbl" {...text.note} color={colour.enough} text="同盟" />
      </row>
      <label id="guildLbl" {...text.note} maxLines={1} percentWidth={100} />
      <label id="strengthLbl" {...text.note} />
      <label id="vigourLbl" {...text.note} />
      <progress id="vigourBar" skin="PaperJadeBar" width={220} />
    </Content>
    <column id="fightGrp" gap={space.near}>
      <button id="onceBtn" skin="SmallJadeButton" label="挑战" width={148} />
      <button id="fiveBtn" skin="SmallGoldButton" label="挑战五次" width={148} />
    </column>
  </Row>
);

/**
 * The income list is centred and as wide as its entries, so one kind of income stands in the
 * middle as well as several do. The claim button is fixed to the bottom of the dialog.
 */
export const StoneIncomeSkin = () => (
  <Dialog title="灵脉收益" height={380}>
    <list id="incomeList" centerX={0} top={10} layout={{ kind: 'row', gap: space.row }} />
    <button id="claimBtn" skin="GoldButton" label="领取" width={240} centerX={0} bottom={0} />
  </Dialog>
);

/**
 * The scroller fills the whole window, so `Empty` needs no group of its own as it does in
 * `StoneStationSkin`. Both are in the tree, and the note should be visible only while the log has
 * no entries.
 */
export const StoneLogSkin = () => (
  <Window title="灵脉日志" height={1000}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="logList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <Empty text="还没有人来争夺灵脉" />
  </Window>
);

/**
 * One side of a fight. The caller's props are spread first, so an id or a position gets through,
 * but the width, gap and alignment set after them win over the caller's. The side is not mirrored:
 * the head is on the left and the result on the right for both fighters. The name is limited to
 * 112 so that a long one does not push the result out of the 286.
 */
const Fighter = (row: Elements['row']) => (
  <row {...row} width={286} gap={space.tight} alignY="center">
    <Head id="headGrp" />
    <column gap={2}>
      <label id="nameLbl" {...text.body} size={22} maxWidth={112} />
      <label id="vigourLbl" {...text.note} />
      <progress id="vigourBar" skin="PaperJadeBar" width={110} />
    </column>
    <image id="resultImg" source="contest_won_png" width={46} height={46} />
  </row>
);

/**
 * Both fighters carry the same inner ids, so a name or a result has to be looked up through
 * `leftGrp` or `rightGrp`. Only the right one is given a position; the left one stays at the start
 * of the group. The VS is raised by 16 from the middle because the time takes the bottom line.
 */
export const StoneLogItemSkin = () => (
  <Row height={170}>
    <group percentWidth={100} height={142}>
      <Fighter id="leftGrp" />
      <label {...text.heading} size={24} text="VS" centerX={-2} centerY={-16} />
      <Fighter id="rightGrp" right={0} />
      <label id="timeLbl" {...text.note} centerX={0} bottom={0} />
    </group>
  </Row>
);

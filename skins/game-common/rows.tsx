/** Rows of lists: rewards, tasks, offers, ranks, people. Each is as wide as its list; features make theirs of the same parts. */
import { texts } from '#data/texts/shared';
import { Head } from '../common/cells.tsx';
import { Awaited, Empty, Ground, Panel, Seal } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';
import type { Children, Elements } from '../elements/elements.ts';

/** Room for the button and what stands over it, at the right end of a row. */
const ACTIONS = 160;

/** Long texts make it higher. */
export const Row = ({ height, children }: { height: number; children: Children }) => (
  <skin
    percentWidth={100}
    minWidth={600}
    minHeight={height}
    layout={{
      kind: 'row',
      gap: space.near,
      alignY: 'center',
      paddingLeft: 18,
      paddingRight: 18,
      paddingTop: 14,
      paddingBottom: 14,
    }}
  >
    <Ground />
    {children}
  </skin>
);

/** Takes the room that the others leave. */
export const Content = ({ children, ...column }: Elements['column']) => (
  <column percentWidth={100} gap={space.tight} {...column}>
    {children}
  </column>
);

export const Actions = ({ children }: { children: Children }) => (
  <column width={ACTIONS} gap={space.tight} alignX="center" alignY="center">
    {children}
  </column>
);

/** A second line stands clear of the band behind the first. */
export const Title = ({ id }: { id: string }) => (
  <richLabel id={id} {...text.value} lineSpacing={10} maxLines={2} percentWidth={100} />
);

export const Things = ({ id }: { id: string }) => (
  <scroller percentWidth={100} height={96} direction="horizontal">
    <list id={id} layout={{ kind: 'row', gap: 10 }} />
  </scroller>
);

/** Under the title of a row whose things stand below it. */
const TitleBand = () => (
  <image source="row_title_png" inFlow={false} left={6} right={6} top={5} touchable={false} />
);

const Main = ({ skin = 'SmallJadeButton', ...button }: Elements['button']) => (
  <button skin={skin} width={148} {...button} />
);

/** A number that its class makes smaller when it is too long; it stays in the middle. */
const Fitted = ({ id, ...label }: { id: string } & Elements['label']) => (
  <group width={ACTIONS} height={30}>
    <label id={id} {...text.note} centerX={0} centerY={0} {...label} />
  </group>
);

/** What a `RewardRow` fills, for rows that hold more than that. What stands between the tags comes below its buttons. */
export const RewardParts = ({ children }: { children?: Children }) => (
  <>
    <Ground of="chosen" id="glowImg" visible={false} />
    <TitleBand />
    <Content>
      <Title id="titleLbl" />
      <Things id="rewardList" />
    </Content>
    <Actions>
      <column id="progressGrp" gap={2} alignX="center">
        <Fitted id="progressLbl" bold />
        <progress id="progressBar" skin="PaperJadeBar" width={140} />
      </column>
      <Main id="claimBtn" skin="SmallGoldButton" label="领取" />
      <Main id="goBtn" label="前往" />
      <label id="openLbl" {...text.body} color={colour.faint} text={texts.NOT_REACHED} />
      <Seal id="takenGrp" text={texts.CLAIMED} />
      {children}
    </Actions>
  </>
);

export const RewardRowSkin = () => (
  <Row height={166}>
    <RewardParts />
  </Row>
);

const Selling = ({ children }: { children?: Children }) => (
  <Actions>
    <label id="limitLbl" {...text.note} />
    {children}
    <Main id="buyBtn" skin="SmallGoldButton" label="购买" />
    <Seal id="soldGrp" text={texts.SOLD_OUT} />
    <Seal id="takenGrp" text={texts.CLAIMED} />
    <column id="lockGrp" gap={space.tight} alignX="center">
      <image source="lock_png" />
      <label id="reasonLbl" {...text.note} width={ACTIONS} maxLines={2} alignX="center" />
    </column>
  </Actions>
);

const Prices = () => <list id="priceList" layout={{ kind: 'row', gap: space.near }} />;

export const OfferRowSkin = () => (
  <Row height={152}>
    <list id="goodsList" />
    <Content>
      <label id="titleLbl" {...text.name} size={28} maxLines={2} percentWidth={100} />
      <label id="noteLbl" {...text.note} maxLines={2} percentWidth={100} />
      <Prices />
    </Content>
    <Selling />
  </Row>
);

export const PackRowSkin = () => (
  <Row height={166}>
    <TitleBand />
    <Content>
      <label id="titleLbl" {...text.value} maxLines={2} percentWidth={100} />
      <label id="noteLbl" {...text.note} maxLines={2} percentWidth={100} />
      <Things id="goodsList" />
    </Content>
    <Selling>
      <Prices />
    </Selling>
  </Row>
);

/** A price on parchment. */
export const ItemCostSkin = () => (
  <skin height={34} layout={{ kind: 'row', gap: space.tight, alignY: 'center' }}>
    <image id="iconImg" width={32} height={32} />
    <richLabel id="countLbl" {...text.body} bold />
  </skin>
);

/** The left end of a `RankRow`: the place, and who has it. */
export const PlaceParts = () => (
  <>
    <Ground of="chosen" id="ownImg" />
    <group width={86} height={104}>
      <image id="medalImg" centerX={0} centerY={0} />
      <label id="rankLbl" {...text.name} centerX={0} centerY={0} />
    </group>
    <group id="headBox" width={116} height={104}>
      <Head id="headGrp" />
      <image id="flagImg" width={74} height={90} centerX={0} centerY={0} />
    </group>
  </>
);

export const RankRowSkin = () => (
  <Row height={132}>
    <PlaceParts />
    <Content>
      <label id="nameLbl" {...text.value} maxLines={2} percentWidth={100} />
      <label id="noteLbl" {...text.note} maxLines={1} percentWidth={100} />
    </Content>
    <group width={ACTIONS} height={40}>
      <label id="valueLbl" {...text.value} color={colour.heading} right={0} centerY={0} />
    </group>
  </Row>
);

export const PrizedRankRowSkin = () => (
  <Row height={158}>
    <PlaceParts />
    <Content>
      <row percentWidth={100} gap={space.near} paddingRight={20} alignY="center">
        <label id="nameLbl" {...text.value} maxLines={1} percentWidth={100} />
        <label id="noteLbl" {...text.note} />
        <label id="valueLbl" {...text.value} />
      </row>
      <Things id="rewardList" />
    </Content>
  </Row>
);

export const PersonRowSkin = () => (
  <Row height={156}>
    <Head id="headGrp" level="1" />
    <Content gap={2}>
      <label id="nameLbl" {...text.value} maxLines={2} percentWidth={100} />
      <label id="noteLbl" {...text.note} maxLines={1} percentWidth={100} />
      <label id="presenceLbl" {...text.note} />
    </Content>
    <button id="secondBtn" skin="SmallQuietButton" />
    <button id="firstBtn" skin="SmallJadeButton" />
  </Row>
);

export const LogRowSkin = () => (
  <Row height={96}>
    <Content>
      <label id="timeLbl" {...text.note} />
      <richLabel id="textLbl" {...text.body} percentWidth={100} />
    </Content>
  </Row>
);

/** Two logs under tabs, which a `LogView` fills. */
export const LogWindow = ({ title }: { title: string }) => (
  <Window title={title} height={1000}>
    <PageTabs id="tabBar" />
    <scroller left={0} right={0} top={96} bottom={0}>
      <list id="logList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <group left={0} right={0} top={96} bottom={0} touchable={false}>
      <Empty text="还没有记录" />
    </group>
  </Window>
);

/** Where the player himself stands, at the foot of the list of all: it looks like his own row in there. */
export const OwnPlace = (group: Elements['group']) => (
  <Panel ground="chosen" left={0} right={0} bottom={0} {...group} />
);

/** Of `OwnShare`, with the gap above it. */
export const OWN_SHARE = 144;

/** What that place is worth: `told` stands beside the list `prizes`. */
export const OwnShare = ({
  told,
  prizes,
  ...panel
}: { told: Children; prizes: string } & Elements['group']) => (
  <OwnPlace height={OWN_SHARE - space.row} {...panel}>
    <column left={24} top={0} bottom={0} alignY="center" gap={space.tight}>
      {told}
    </column>
    <list id={prizes} right={24} centerY={0} height={96} layout={{ kind: 'row', gap: space.near }} />
  </OwnPlace>
);

/** A window of nothing but such rows: part `rewardScroller.rewardList`. */
export const RowList = ({ title }: { title: string }) => (
  <Window title={title} height={980}>
    <scroller id="rewardScroller" left={0} right={0} top={0} bottom={0}>
      <list id="rewardList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <Awaited />
  </Window>
);

/** Such rows under page tabs: parts `tabBar` and `rewardScroller.rewardList`. A `note` stands below them. */
export const TabbedRows = ({ title, note }: { title: string; note?: string }) => (
  <Window title={title} height={980}>
    <PageTabs id="tabBar" />
    <scroller id="rewardScroller" left={0} right={0} top={92} bottom={note === undefined ? 0 : 44}>
      <list id="rewardList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <Awaited />
    {note !== undefined && <label {...text.note} text={note} centerX={0} bottom={0} />}
  </Window>
);

/** One log: parts `logScroller.logList` and `emptyGrp`. */
export const LogSheet = ({ title, empty = '还没有战报' }: { title: string; empty?: string }) => (
  <Window title={title} height={1000}>
    <scroller id="logScroller" left={0} right={0} top={0} bottom={0}>
      <list id="logList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <Empty text={empty} />
  </Window>
);

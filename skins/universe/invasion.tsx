/** The invasion from other worlds: the centres, the ground of their cores, the windows around them, and the own plane. */

import { texts } from '#data/texts/shared';
import { BOTTOM_BAR, TOP_BAR } from '../common/dungeons.tsx';
import { TopShade } from '../common/main.tsx';
import { MapLayer } from '../common/map.tsx';
import { Ground, Heading, Panel } from '../common/panels.tsx';
import { PanelScene } from '../common/scenery.tsx';
import { RankBoard, Stand } from '../common/stands.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Dialog, Window } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';
import { LogSheet, RowList, TabbedRows } from '../game-common/rows.tsx';
import { EventOpeners, OfficialBadge } from './pieces.tsx';

const TABS = 92;
const PLACES = [1, 2, 3, 4];

const Openers = () => (
  <row id="buttonGrp" left={0} right={0} bottom={0} gap={14} alignX="center" touchable={false}>
    <EventOpeners shop="异界商店" onPaper />
  </row>
);

/** Lies flat under a core and turns. */
const Ring = ({ size, ...group }: { size: number } & Elements['group']) => (
  <group width={1} height={1} scaleX={size} scaleY={0.4 * size} touchable={false} {...group}>
    <image id="ringImg" source="place_ring_png" pivotX={95} pivotY={95} touchable={false} />
  </group>
);

// ---- the centres

const Core = ({ id }: { id: string }) => (
  <group id={id} width={72} height={140} touchable={false} childrenTouchable={false}>
    <Ring size={0.42} x={36} y={78} />
    <image id="coreImg" source="core_dragon_soul_png" width={72} height={90} />
    <group id="clipGrp" x={36} y={46} width={1} height={1} scaleX={0.42} scaleY={0.42} />
    <progress id="hpBar" skin="ThinRedBar" left={2} right={2} top={94} />
    <label id="shareLbl" {...text.lightNote} centerX={0} top={110} />
  </group>
);

const Cores = (row: Elements['row']) => (
  <row id="coreGrp" gap={2} alignX="center" touchable={false} {...row}>
    {PLACES.map(place => (
      <Core id={`core${place}`} />
    ))}
  </row>
);

/** The land of a centre, on a card: part `landImg`. */
const Land = () => (
  <>
    <Ground of="ink" />
    <group left={4} right={4} top={4} bottom={4} clipped clipRadius={12} touchable={false}>
      <image id="landImg" centerX={0} bottom={0} />
    </group>
  </>
);

const Card = ({ id }: { id: string }) => (
  <group id={id} width={314} height={392}>
    <Land />
    <image id="centreImg" source="centre_dragon_soul_png" width={150} height={150} centerX={0} top={8} />
    <richLabel id="nameLbl" {...text.lightName} width={300} alignX="center" centerX={0} top={160} />
    <Cores centerX={0} top={240} />
  </group>
);

export const AlienInvasionActSkin = () => (
  <Window title={texts.ALIEN_INVASION} height={1150} grows={false}>
    <richLabel id="meritLbl" {...text.value} left={4} top={0} />
    <richLabel id="rankLbl" {...text.value} left={250} top={0} />
    <button id="ruleBtn" skin="HelpButton" right={0} top={-14} />
    <grid id="centreGrp" left={0} top={52} columns={2} gapX={14} gapY={14} touchable={false}>
      {PLACES.map(place => (
        <Card id={`card${place}`} />
      ))}
    </grid>
    <OfficialBadge left={0} bottom={122} />
    <row height={48} paddingX={24} centerX={0} bottom={128} gap={space.row} alignY="center">
      <Ground of="pill" />
      <label {...text.lightBody} text="点击其他位面，即可攻入" />
      <label id="timeLbl" {...text.lightBody} color={0xb6f48e} />
    </row>
    <Openers />
  </Window>
);

export const AlienInvasionEntranceSkin = () => (
  <Window title="攻入异界" height={840}>
    <Panel ground="ink" left={0} right={0} top={0} height={560}>
      <PanelScene source="bg_panel_honour_png" width={870} height={556} />
      <image id="centreImg" source="centre_dragon_soul_png" width={130} height={130} left={24} top={14} />
      <label {...text.lightName} text="此界强者" left={180} top={36} />
      <richLabel id="infoLbl" {...text.lightBody} left={180} top={84} />
      <label id="stayLbl" {...text.lightNote} left={180} top={124} />
      <row id="bestGrp" centerX={0} top={176} touchable={false}>
        {[1, 2, 3].map(place => (
          <Stand id={`best${place}`} />
        ))}
      </row>
    </Panel>
    <row centerX={0} bottom={94} height={56} gap={space.near} alignY="center">
      <label {...text.body} text="攻入需要" />
      <list id="costList" layout={{ kind: 'row' }} />
    </row>
    <button id="joinBtn" skin="GoldButton" label="攻入" minWidth={240} centerX={0} bottom={0} />
  </Window>
);

const Best = ({ id, title }: { id: string; title: string }) => (
  <Panel ground="ink" id={id} width={314} height={436}>
    <PanelScene source="bg_panel_honour_png" />
    <Stand id="standGrp" centerX={0} top={34} />
    <column id="centreGrp" left={0} right={0} top={90} gap={space.near} alignX="center" touchable={false}>
      <image id="centreImg" source="centre_dragon_soul_png" />
      <richLabel id="nameLbl" {...text.lightName} width={300} alignX="center" />
    </column>
    <row height={44} paddingX={26} centerX={0} top={8} alignY="center" touchable={false}>
      <image source="badge_red_png" inFlow={false} left={0} right={0} centerY={0} />
      <label {...text.count} size={22} text={title} />
    </row>
  </Panel>
);

export const AlienInvasionTopSkin = () => (
  <Window title={texts.ALIEN_INVASION} height={1190} grows={false}>
    <row height={48} paddingX={24} left={0} top={-6} alignY="center">
      <Ground of="pill" />
      <richLabel id="stateLbl" {...text.lightBody} />
    </row>
    <button id="ruleBtn" skin="HelpButton" right={0} top={-14} />
    <grid id="bestGrp" left={0} top={54} columns={2} gapX={14} gapY={14} touchable={false}>
      <Best id="card1" title="战功第一" />
      <Best id="card2" title="破敌第一" />
      <Best id="card3" title="守土第一" />
      <Best id="card4" title="最强位面" />
    </grid>
    <OfficialBadge right={70} top={-10} />
    <Openers />
  </Window>
);

// ---- where the cores are kept

/** As the ground is painted. */
const TERRACES = [
  [450, 900],
  [1060, 760],
  [420, 480],
  [1040, 1290],
] as const;

/** Its name and life stand above it, where nobody who fights there hides them. */
const GreatCore = ({ id, x, y }: { id: string; x: number; y: number }) => (
  <group id={id} x={x - 110} y={y - 250} width={220} height={340} childrenTouchable={false}>
    <Ring size={1.2} x={110} y={250} />
    <image id="coreImg" source="core_dragon_soul_png" centerX={0} top={10} />
    <group id="clipGrp" x={110} y={150} width={1} height={1} />
    <richLabel id="nameLbl" {...text.caption} size={24} centerX={0} top={-56} />
    <progress id="hpBar" skin="ThinRedBar" width={150} centerX={0} top={-22} />
    <label id="shareLbl" {...text.caption} size={20} centerX={0} top={-10} />
  </group>
);

export const PlanesInvasionMapSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <MapLayer id="mapGrp" width={1450} height={1680}>
      <image source="bg_cores_png" />
      {TERRACES.map(([x, y], i) => (
        <GreatCore id={`core${i + 1}`} x={x} y={y} />
      ))}
    </MapLayer>

    <group id="topGrp" left={0} right={0} top={0} height={700} touchable={false}>
      <TopShade height={TOP_BAR + 190} touchable={false} />
      {/* Beside the name, where it never lies on that of a core. */}
      <row left={20} top={TOP_BAR + 8} height={48} gap={space.row} alignY="center" touchable={false}>
        <label {...text.sceneName} size={36} text={texts.PLANES_GROUND} />
        <row id="blinkImg" height={48} paddingX={28} alignY="center">
          <Ground of="pill" />
          <label {...text.lightValue} color={colour.shortLight} text={texts.ABROAD} />
        </row>
      </row>
      <column
        id="invaderGrp"
        left={20}
        top={TOP_BAR + 64}
        gap={4}
        touchable={false}
        childrenTouchable={false}
      >
        <richLabel id="stayLbl" {...text.caption} />
        <richLabel id="meritLbl" {...text.caption} />
      </column>
      {/* While there is none to fight for. */}
      <row
        id="lostGrp"
        visible={false}
        centerX={0}
        top={TOP_BAR + 76}
        height={48}
        paddingX={28}
        alignY="center"
        touchable={false}
      >
        <Ground of="pill" />
        <richLabel id="lostLbl" {...text.lightBody} wrap={false} />
      </row>
      <list id="attrList" left={12} top={TOP_BAR + 140} layout={{ kind: 'column', gap: space.tight }} />
      <column right={8} top={TOP_BAR + 12} gap={4} touchable={false}>
        <button id="logBtn" skin="FeatureButton" icon="act_log_png" label="战报" />
      </column>
      <OfficialBadge right={110} top={TOP_BAR + 4} />
    </group>
    <group id="bottomGrp" left={0} right={0} bottom={BOTTOM_BAR} height={130} touchable={false}>
      <button id="leaveBtn" skin="FeatureButton" icon="act_leave_png" label="离开" right={8} bottom={10} />
    </group>
  </skin>
);

export const SevereWoundSkin = () => (
  <skin percentWidth={100} percentHeight={100} touchable={false}>
    <column width={560} padding={space.row} gap={space.row} alignX="center" centerX={0} centerY={-40}>
      <Ground of="ink" />
      <image source="map_dead_png" inFlow={false} centerX={0} top={-30} />
      <group height={4} width={1} />
      <richLabel id="textLbl" {...text.lightBody} width={520} alignX="center" />
      <button id="leaveBtn" skin="SmallRedButton" label="离开位面" minWidth={160} />
    </column>
  </skin>
);

export const InvadeLogSkin = () => (
  <Dialog title="异界战报" height={770}>
    <image id="centreImg" source="centre_dragon_soul_png" centerX={0} top={-6} />
    <column left={0} right={0} top={206} paddingY={20} alignX="center">
      <Ground of="sunken" />
      <richLabel id="textLbl" {...text.body} size={26} width={500} lineSpacing={8} />
    </column>
  </Dialog>
);

// ---- ranks, rewards, tasks, log

const CentrePlace = ({ id, medal }: { id: string; medal: number }) => (
  <group id={id} width={314} height={392}>
    <Land />
    <image id="centreImg" source="" centerX={0} top={40} />
    <label id="emptyLbl" {...text.lightNote} text={texts.VACANT} centerX={0} centerY={0} />
    <richLabel id="nameLbl" {...text.lightName} width={300} alignX="center" centerX={0} top={280} />
    {medal <= 3 ? (
      <image source={`img_medal_${medal}_png`} width={54} height={64} left={12} top={10} />
    ) : (
      <label {...text.lightName} size={40} text={String(medal)} left={28} top={18} />
    )}
  </group>
);

export const AlienInvasionRankSkin = () => (
  <Window title="异界入侵排行" height={1120} fits={false}>
    <PageTabs id="tabBar" />
    <RankBoard id="playerBoard" top={TABS} />
    <group left={0} right={0} top={TABS} bottom={0} touchable={false}>
      <grid id="centreGrp" left={0} centerY={0} columns={2} gapX={14} gapY={14} childrenTouchable={false}>
        {PLACES.map(place => (
          <CentrePlace id={`place${place}`} medal={place} />
        ))}
      </grid>
    </group>
  </Window>
);

export const AlienInvasionRewardSkin = () => (
  <TabbedRows title="异界入侵奖励" note="入侵结束之后，奖励通过邮件发放" />
);
export const AlienInvasionTaskSkin = () => <RowList title="异界入侵任务" />;
export const AlienInvasionLogSkin = () => <LogSheet title="异界入侵战报" />;

// ---- the own plane

const ATTRS = { kind: 'grid', columns: 2, gapX: 40, gapY: 8 } as const;

const Price = ({
  listId,
  buttonId,
  label,
  skin,
}: {
  listId: string;
  buttonId: string;
  label: string;
  skin: string;
}) => (
  <column gap={space.tight} alignX="center" touchable={false}>
    <list id={listId} layout={{ kind: 'row' }} />
    <button id={buttonId} skin={skin} label={label} minWidth={230} />
  </column>
);

/** What a stage brings each day. */
const Presents = ({ id, caption }: { id: string; caption: string }) => (
  <column id={id} width={290} gap={space.tight} alignX="center" touchable={false}>
    <Heading text={caption} />
    <list id="rewardList" layout={{ kind: 'row', gap: space.tight }} />
  </column>
);

export const PlanesSkin = () => (
  <Window title={texts.OWN_PLANES} height={1150} grows={false}>
    <Panel ground="ink" left={0} right={0} top={0} height={410} clipped>
      <PanelScene source="bg_panel_fair_png" />
      <group width={1} height={1} centerX={0} top={200} scaleX={2.1} scaleY={0.9} touchable={false}>
        <image id="ringImg" source="place_ring_png" pivotX={95} pivotY={95} />
      </group>
      <group id="planeGrp" x={111} y={40} width={420} height={330} touchable={false}>
        <image source="my_plane_png" />
        <group id="clipGrp" x={210} y={120} width={1} height={1} />
      </group>
      <richLabel id="levelLbl" {...text.lightValue} left={20} top={18} />
      <row id="starGrp" centerX={0} bottom={16} gap={4}>
        {[1, 2, 3, 4, 5].map(star => (
          <image id={`star${star}`} source="star_png" />
        ))}
      </row>
    </Panel>
    <button id="ruleBtn" skin="HelpButton" right={12} top={12} />
    <button
      id="dayBtn"
      skin="FeatureButton"
      icon="act_online_reward_png"
      label="每日馈赠"
      right={10}
      top={290}
    />
    <group left={0} right={0} top={424} bottom={0} touchable={false}>
      <PageTabs id="tabBar" />
      <group id="growGrp" left={0} right={0} top={94} bottom={0} touchable={false}>
        <row left={0} right={0} top={0} gap={space.near} alignY="center">
          <label {...text.body} text="经验" />
          <progress id="expBar" skin="GoldBarOnPaper" percentWidth={100} />
        </row>
        <row left={0} right={0} top={44} gap={space.near} alignY="center">
          <label {...text.body} text="灵能" />
          <progress id="energyBar" skin="JadeBarOnPaper" percentWidth={100} />
        </row>
        <Panel ground="sunken" left={0} right={0} top={92} height={120}>
          <list id="attrList" left={24} top={12} layout={ATTRS} />
        </Panel>
        <row left={0} right={0} top={230} height={114} gap={space.near} alignX="center" alignY="center">
          <row height={44} paddingX={20} alignY="center">
            <Ground of="pill" />
            <richLabel id="leftLbl" {...text.lightNote} />
          </row>
          <label {...text.note} text="本次可得" />
          <list id="rewardList" layout={{ kind: 'row' }} />
        </row>
        <row left={0} right={0} bottom={0} gap={60} alignX="center" touchable={false}>
          <Price listId="itemList" buttonId="itemBtn" label="天晶培养" skin="JadeButton" />
          <Price listId="gemList" buttonId="gemBtn" label="仙玉培养" skin="GoldButton" />
        </row>
      </group>
      <group id="stageGrp" left={0} right={0} top={94} bottom={0} touchable={false}>
        <Panel ground="sunken" left={0} right={0} top={0} height={150}>
          <label {...text.note} text="星阶为所有英雄提升" left={24} top={12} />
          <list id="attrList" left={24} top={46} layout={ATTRS} />
        </Panel>
        <row height={48} paddingX={24} centerX={0} top={174} alignY="center">
          <Ground of="pill" />
          <richLabel id="needLbl" {...text.lightBody} />
        </row>
        <row left={0} right={0} top={250} gap={40} alignX="center" touchable={false}>
          <Presents id="nowGrp" caption="每日馈赠" />
          <Presents id="nextGrp" caption="下一星" />
        </row>
      </group>
    </group>
  </Window>
);

export const PlanesDayRewardSkin = () => (
  <Dialog title="每日馈赠" height={420}>
    <list id="rewardList" centerX={0} top={20} layout={{ kind: 'row', gap: space.row }} />
    <button id="claimBtn" skin="GoldButton" label="领取" minWidth={220} centerX={0} bottom={0} />
    <label id="doneLbl" {...text.note} text="今日已领取，明日再来" centerX={0} bottom={24} />
  </Dialog>
);

/** A player's profile: who it is, the heroes and relics, the totem, and what one can do there. */
import { texts } from '#data/texts/shared';
import { Head, ItemIcon } from '../common/cells.tsx';
import { Badge, Ground, GrowthStars, Panel } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { space, text } from '../common/theme.ts';
import { FlowFrame } from '../common/windows.tsx';

/** The states in which there is a profile to show. */
const KNOWN = ['own', 'other'];

/**
 * The frame in PersonalNewSkin is 702 wide, which leaves 30 on both sides of this.
 */
const WIDTH = 642;

/** What a line says comes with its label, in colours of its own. */
const Fact = ({ id }: { id: string }) => (
  <richLabel id={id} {...text.lightNote} size={24} width={414} maxLines={1} />
);

/**
 * The right column has 642 - 40 of padding - 146 of head - 22 of gap = 434, and the lines in it
 * are 414 wide. The name's pill comes to the same at its widest: 356 of text and twice 29 of
 * padding. ownInfoLbl is there only in the state own, so code that fills it must expect to do so
 * just for the player's own profile.
 */
const Who = () => (
  <row width={WIDTH} paddingX={20} paddingY={18} gap={22} alignY="center" only={KNOWN}>
    <Ground of="ink" />
    <column gap={space.near} alignX="center">
      <group width={146} height={140}>
        <Head id="head" centerX={0} centerY={8} scaleX={1.25} scaleY={1.25} />
      </group>
      <row gap={space.tight} alignY="center">
        <image source="icon_friend_heart_png" width={34} height={34} />
        <label id="likeLbl" {...text.lightValue} size={24} text="0" />
      </row>
    </column>
    <column gap={space.tight}>
      <row height={52} paddingX={29} alignY="center">
        <Ground of="pill" />
        <label id="nameLbl" {...text.lightName} size={26} maxWidth={356} maxLines={1} />
      </row>
      <Fact id="levelLbl" />
      <Fact id="guildLbl" />
      <Fact id="arenaLbl" />
      <Fact id="towerLbl" />
      <richLabel
        id="ownInfoLbl"
        {...text.lightNote}
        size={24}
        lineSpacing={6}
        width={414}
        maxLines={2}
        only="own"
      />
    </column>
  </row>
);

/**
 * One list serves both tabs, which works because HeroInfoItemSkin and PersonalRelicsItemSkin have
 * the same size: three cells of 204 and two gaps of 4 take 620 of the 626 inside the scroller. The
 * tabs start on the line-up, so noRelicLbl starts hidden.
 */
const Collections = () => (
  <column width={WIDTH} only={KNOWN}>
    <PageTabs id="listTabs" items={[{ name: '阵容' }, { name: '遗物' }]} selectedIndex={0} />
    <Panel ground="sunken" left={0} right={0} height={380}>
      <scroller left={8} right={8} top={8} bottom={8}>
        <list
          id="heroList"
          layout={{ kind: 'grid', columns: 3, gapX: 4, gapY: 6, paddingTop: 6, paddingBottom: 6 }}
        />
      </scroller>
      <label id="noRelicLbl" {...text.note} text="尚未得到遗物" centerX={0} centerY={0} visible={false} />
    </Panel>
  </column>
);

/**
 * totemList and noTotemGrp lie in the same place, so one has to be hidden while the other shows. A
 * totem row of 480 from 140 ends at 620, inside the panel.
 */
const Totem = () => (
  <Panel width={WIDTH} height={132} only={KNOWN}>
    <label {...text.heading} text="图腾" left={46} centerY={0} />
    <list id="totemList" left={140} centerY={0} />
    <row id="noTotemGrp" left={152} centerY={0} gap={space.row} alignY="center">
      <image id="noTotemImg" source="icon_totem_png" width={72} height={72} />
      <label {...text.note} text="尚未启用图腾" />
    </row>
  </Panel>
);

/**
 * Until the profile is known, one column of fixed height stands in for all the sections. The
 * states come from KNOWN, so the sections marked with it follow a change there. In the row of
 * buttons the two conditions add up: own shows headChangeBtn and lineupBtn, other shows blockBtn,
 * addFriendBtn and lineupBtn, waiting shows none. blockBtn has no label here and needs its text
 * set by id.
 */
export const PersonalNewSkin = () => (
  <skin percentWidth={100} percentHeight={100} states={['waiting', ...KNOWN]}>
    <FlowFrame size="window" title="个人信息" width={702} centerY={20} paddingTop={80} gap={space.row}>
      <column width={WIDTH} height={360} alignX="center" alignY="center" gap={space.row} only="waiting">
        <image source="nothing_here_png" />
        <label {...text.note} text="正在打听这位道友的消息…" />
      </column>

      <Who />
      <Collections />
      <Totem />

      <row gap={space.section} only={KNOWN}>
        <button id="headChangeBtn" skin="JadeButton" label="更换形象" only="own" />
        <button id="blockBtn" skin="QuietButton" only="other" />
        <button id="addFriendBtn" skin="JadeButton" label="加为好友" only="other" />
        <button id="lineupBtn" skin="GoldButton" label="查看阵容" />
      </row>
      <row gap={space.near} alignY="center" only="own">
        <checkBox id="soundBox" skin="Tick" label="音效" />
        <button id="settingBtn" skin="SmallQuietButton" label="设置" />
        <button id="accountBtn" skin="SmallQuietButton" label={texts.CHANGE_ACCOUNT} />
        <button id="contactBtn" skin="SmallQuietButton" label={texts.CONTACT_SERVICE} />
      </row>
    </FlowFrame>
  </skin>
);

/**
 * Shared by the hero and the relic cell, so both have a levelLbl in the same spot. It rises 15
 * above a group that starts at 14, thus 1 above the cell, which the paddingTop of 6 in heroList
 * makes room for.
 */
const LevelBadge = () => <Badge id="levelLbl" text="" centerX={0} top={-15} touchable={false} />;

/** A hero of the line-up. */
export const HeroInfoItemSkin = () => (
  <skin width={204} height={176}>
    <group width={120} height={120} centerX={0} top={14}>
      <image id="frameImg" />
      <image id="headImg" width={92} height={92} centerX={0} centerY={-1} />
      <LevelBadge />
      <GrowthStars size={24} touchable={false} centerX={0} bottom={4} />
    </group>
    <richLabel id="nameLbl" {...text.value} size={24} centerX={0} bottom={4} />
  </skin>
);

/** A relic beside the heroes: its picture, and what it has become. */
export const PersonalRelicsItemSkin = () => (
  <skin width={204} height={176}>
    <ItemIcon centerX={0} top={14} />
    <group width={120} height={120} centerX={0} top={14} touchable={false}>
      <LevelBadge />
      <GrowthStars size={24} touchable={false} centerX={0} bottom={4} />
    </group>
    <label id="nameLbl" {...text.value} size={24} maxWidth={200} maxLines={1} centerX={0} bottom={4} />
  </skin>
);

/**
 * Made for the totem panel: its height of 120 fits the 132 there. The stars do not take touches,
 * so a tap on them goes to what lies beneath.
 */
export const PersonalTotemItemSkin = () => (
  <skin width={480} height={120}>
    <ItemIcon />
    <column left={142} centerY={0} gap={space.tight}>
      <row gap={space.row} alignY="center">
        <label id="nameLbl" {...text.name} size={28} />
        <label id="levelLbl" {...text.value} size={24} />
      </row>
      <GrowthStars size={24} touchable={false} />
    </column>
  </skin>
);

/** The guild battle: the map of its fields, one field with all who fight there, ranks, rewards, and the best guild. */
import { texts } from '#data/texts/shared';
import { Head } from '../common/cells.tsx';
import { DungeonPage } from '../common/dungeons.tsx';
import { Empty, Ground, Panel } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';
import { Content, Row } from '../game-common/rows.tsx';
import { Flag } from './parts.tsx';

// ---- the map

const [WIDTH, HEIGHT] = [240, 268];
/** The way leads up from field to field. */
const PLACES = [
  [190, 690],
  [540, 634],
  [206, 430],
  [552, 376],
  [190, 184],
  [540, 136],
] as const;

/**
 * The pivot is half the size, 120 and 134, so `x` and `y` name the middle of the field and not its
 * corner: field 6 at 540, 136 spans 420 to 660 across and 2 to 270 down. The parts take no touches
 * of their own, so a tap anywhere on them counts for the whole field. Their ids repeat in each
 * field and have to be looked up inside `fieldGrp1` and so on. Nothing here hides the lock, the
 * fight sign or the captions; whoever fills the field decides which of them show.
 */
const Field = ({ id, x, y }: { id: number; x: number; y: number }) => (
  <group
    id={`fieldGrp${id}`}
    width={WIDTH}
    height={HEIGHT}
    pivotX={WIDTH / 2}
    pivotY={HEIGHT / 2}
    x={x}
    y={y}
    childrenTouchable={false}
  >
    <image source={`guild_field_${id}_png`} />
    <image id="lockImg" source="guild_field_closed_png" />
    <image id="openImg" source="guild_field_fight_png" right={6} top={52} />
    <row height={44} minWidth={140} paddingX={20} centerX={0} top={178} alignX="center" alignY="center">
      <Ground of="pill" />
      <label id="nameLbl" {...text.sceneName} size={26} />
    </row>
    <label id="waitLbl" {...text.caption} centerX={0} top={140} text="胜场未足" />
    <richLabel id="needLbl" {...text.caption} centerX={0} top={226} wrap={false} />
  </group>
);

/**
 * Fields are numbered from 1 by their order in `PLACES`: the first pair becomes `fieldGrp1` with
 * the picture `guild_field_1_png`, so reordering the pairs renumbers the fields, and a new pair
 * needs a picture of its own. The map keeps a fixed 750 by 820 and is centred between head and
 * foot, which is why the places hold for any height of the screen. The room for it starts at 166,
 * just under the head panel of 162. Both groups around the fields are untouchable themselves, so
 * the gaps between fields catch no taps.
 */
export const UnionBattleSkin = () => (
  <DungeonPage
    title={texts.GUILD_CONTEST}
    ground="bg_guild_battle_png"
    head={
      <Panel ground="ink" left={16} right={16} top={0} height={162}>
        <column left={22} width={360} top={16} bottom={14} gap={space.tight}>
          <label id="stateLbl" {...text.lightName} />
          <label id="countdownLbl" {...text.lightValue} />
          <richLabel id="hoursLbl" {...text.lightNote} percentWidth={100} />
        </column>
        <column right={18} width={284} top={16} bottom={14} gap={space.tight}>
          <label {...text.lightNote} text="领先的仙盟" />
          <scroller id="leadersScr" percentWidth={100} height={96}>
            <label id="leadersLbl" {...text.lightBody} size={22} percentWidth={100} />
          </scroller>
        </column>
      </Panel>
    }
    foot={
      <>
        <custom is="Air" of="bg_guild_battle_png" centerX={0} centerY={0} />
        <row right={10} bottom={12} gap={space.near}>
          <button id="bestBtn" skin="FeatureButton" icon="act_vip_png" label="天下第一盟" />
          <button id="rankBtn" skin="FeatureButton" icon="act_rank_png" label={texts.CONTEST_RANKS} />
          <button
            id="rewardBtn"
            skin="FeatureButton"
            icon="act_online_reward_png"
            label={texts.CONTEST_REWARDS}
          />
        </row>
      </>
    }
  >
    <group left={0} right={0} top={166} bottom={110} touchable={false}>
      <group id="fieldsGrp" width={750} height={820} centerX={0} centerY={0} touchable={false}>
        {PLACES.map(([x, y], i) => (
          <Field id={i + 1} x={x} y={y} />
        ))}
      </group>
    </group>
  </DungeonPage>
);

// ---- one field

const HEADER = 181;
/**
 * Height of the panel with the player's own standing. The list below starts at `HEADER + OWN` plus
 * two gaps, one above the panel and one under it, so 181 + 178 = 359 and twice `space.near`. A
 * change here moves the list and the notice for an empty field along with it, but the rows inside
 * the panel have fixed tops and must still fit.
 */
const OWN = 178;

/**
 * Three layers from top to bottom: the picture with its text, the panel of the player's own state,
 * and the list that takes whatever height is left. The notice for an empty field comes after the
 * scroller and so lies above it; its group is untouchable, to leave dragging to the list. The text
 * in the header and the column with the power both start at 230, so a change to one breaks their
 * common edge. The countdown and the revive button are centred as one column and stay in the
 * middle if just one takes up room.
 */
export const UnionBattleChallengeSkin = () => (
  <Window title="" height={1130}>
    <image id="fieldImg" source="guild_war_1_png" left={0} right={0} top={0} height={HEADER} />
    <column left={230} right={24} top={0} height={HEADER} gap={space.near} alignY="center">
      <label {...text.lightBody} text="停留可得积分，击败他人可得更多" maxLines={2} percentWidth={100} />
      <richLabel id="yieldLbl" {...text.lightValue} />
    </column>
    <Panel ground="ink" left={0} right={0} top={HEADER + space.near} height={OWN}>
      <row left={24} top={12} gap={space.near} alignY="center">
        <label {...text.lightNote} text="我的战况" />
        <row height={40} paddingX={16} alignY="center">
          <Ground of="pill" />
          <richLabel id="statusLbl" {...text.value} size={24} />
        </row>
      </row>
      <column left={24} top={60} gap={space.near}>
        <label id="rankLbl" {...text.lightBody} />
        <label id="scoreLbl" {...text.lightBody} />
      </column>
      <column left={230} top={60} gap={space.near}>
        <label id="powerLbl" {...text.lightBody} />
        <richLabel id="changeLbl" {...text.lightBody} wrap={false} />
      </column>
      <column right={20} width={190} top={18} bottom={14} gap={space.tight} alignX="center" alignY="center">
        <label id="countdownLbl" {...text.lightValue} />
        <button id="reviveBtn" skin="SmallGoldButton" label="立即起身" />
      </column>
    </Panel>
    <scroller left={0} right={0} top={HEADER + OWN + 2 * space.near} bottom={0}>
      <list id="attackerList" layout={{ kind: 'column', gap: space.near, paddingBottom: space.near }} />
    </scroller>
    <group left={0} right={0} top={HEADER + OWN} bottom={0} touchable={false}>
      <Empty text="此地还没有其他修士" />
    </group>
  </Window>
);

/**
 * The button, `ownLbl` and `busyLbl` are three alternatives for the end of the row: something to
 * do, an ally, or somebody already fighting. The skin hides none of them, so the code that fills
 * the row has to pick. Name and guild are held to one line each, which keeps long names from
 * growing the row past its fixed 176. The pill has no width of its own and follows the status text
 * with 12 to spare on either side.
 */
export const UnionBattleChallengeItemSkin = () => (
  <Row height={176}>
    <Head id="headGrp" />
    <Content>
      <label id="nameLbl" {...text.value} maxLines={1} percentWidth={100} />
      <label id="guildLbl" {...text.note} maxLines={1} percentWidth={100} />
      <label id="strengthLbl" {...text.note} />
      <row height={34} paddingX={12} alignY="center">
        <Ground of="pill" />
        <richLabel id="statusLbl" {...text.note} size={20} bold />
      </row>
    </Content>
    <button id="challengeBtn" skin="SmallGoldButton" label="挑战" width={148} />
    <label id="ownLbl" {...text.body} color={colour.enough} text="同盟" />
    <label id="busyLbl" {...text.body} color={colour.faint} text={texts.IN_BATTLE} />
  </Row>
);

// ---- ranks and rewards

export const UnionBattleListSkin = () => (
  <Window title="" height={1080}>
    <PageTabs id="subBar" />
    <label id="noteLbl" {...text.note} centerX={0} top={94} text="争霸结束时按积分排名，奖励通过邮件发放" />
    <scroller id="listScr" left={0} right={0} top={134} bottom={0}>
      <list id="rankList" layout={{ kind: 'column', gap: space.near, paddingBottom: space.near }} />
    </scroller>
    <list id="ownList" left={0} right={0} bottom={0} height={132} />
    <scroller id="scoreScr" left={0} right={0} top={94} bottom={0}>
      <list id="scoreList" layout={{ kind: 'column', gap: space.near, paddingBottom: space.near }} />
    </scroller>
    <Empty id="emptyLbl" />
  </Window>
);

// ---- the best guild

export const UnionBestSkin = () => (
  <Window title="天下第一盟" height={1080}>
    <Panel id="guildGrp" ground="ink" left={0} right={0} top={0} height={150}>
      <Flag left={22} centerY={0} />
      <label id="nameLbl" {...text.lightName} left={138} top={26} />
      <label id="serverLbl" {...text.lightNote} left={138} top={84} />
      <label id="daysLbl" {...text.lightValue} right={24} top={82} />
    </Panel>
    <scroller id="memberScr" left={0} right={0} top={162} bottom={162}>
      <list id="memberList" layout={{ kind: 'column', gap: space.near, paddingBottom: space.near }} />
    </scroller>
    <group left={0} right={0} top={162} bottom={162} touchable={false}>
      <Empty text="虚位以待，等候第一场争霸的胜者" />
    </group>
    <Panel ground="note" left={0} right={0} bottom={0} height={150}>
      <richLabel id="rulesLbl" {...text.note} left={20} right={20} centerY={0} />
    </Panel>
  </Window>
);

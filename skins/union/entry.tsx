/** For players without a guild: the guilds of the server, and the form to found a new one. */
import { texts as dungeonTexts } from '#data/texts/dungeon';
import { texts } from '#data/texts/shared';
import { Field } from '../common/controls.tsx';
import { Awaited, Empty, Ground, Seal } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { FlowDialog, Page, Window } from '../common/windows.tsx';
import { Flag, FlagBar, JoinLimits, NoticeField } from './parts.tsx';

/**
 * The scroller ends 100 above the bottom to keep its last row clear of the create button. The
 * notice for an empty list is laid over the same area and invites the player to use that button.
 */
export const UnionSkin = () => (
  <Page title="仙盟">
    <scroller left={0} right={0} top={0} bottom={100}>
      <list id="unionList" layout={{ kind: 'column', gap: space.near, paddingBottom: space.near }} />
    </scroller>
    <Empty text="本服还没有仙盟，由你来创建第一个吧" />
    <button id="createBtn" skin="GoldButton" label="创建仙盟" centerX={0} bottom={0} />
  </Page>
);

/**
 * The seal and the button share the right edge, so a full guild should show the seal in place of
 * the button. The level follows the name in one row and moves with its length, while the member
 * count has fixed room, from 126 to 290, before the experience begins.
 */
export const UnionItemSkin = () => (
  <skin percentWidth={100} height={150}>
    <Ground />
    <Flag left={18} centerY={-2} />
    <row left={126} top={16} gap={space.near} alignY="center">
      <label id="nameLbl" {...text.name} size={28} />
      <label id="levelLbl" {...text.value} size={24} color={colour.heading} />
    </row>
    <label id="memberLbl" {...text.note} left={126} top={62} />
    <label id="expLbl" {...text.note} left={290} top={62} />
    <label id="statusLbl" {...text.note} left={126} top={98} />
    <Seal id="fullGrp" text={dungeonTexts.CARBON_STONE_FULL} right={28} centerY={0} />
    <button id="actionBtn" skin="SmallGoldButton" right={18} width={140} centerY={0} />
  </skin>
);

/**
 * Uses the same list id and layout as `UnionSkin`, but without a way to found a guild, and with
 * `Awaited` where that page has its notice for an empty list.
 */
export const UnionListSkin = () => (
  <Window title={texts.GUILD_LIST} height={1040} fits={false}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="unionList" layout={{ kind: 'column', gap: space.near, paddingBottom: space.near }} />
    </scroller>
    <Awaited />
  </Window>
);

/**
 * The limit of 8 characters is also spelled out in the placeholder, so change both together.
 * `FlagBar`, `NoticeField` and `JoinLimits` bring the same part ids as in `UpdateUnionLimitSkin`.
 * The height of 130 replaces the default 190 because `NoticeField` spreads its arguments last.
 */
export const UnionCreateSkin = () => (
  <FlowDialog title="创建仙盟" gap={space.row}>
    <FlagBar />
    <Field id="nameInput" placeholder="仙盟名称，最多八个字" maxLength={8} percentWidth={100} />
    <NoticeField height={130} percentWidth={100} />
    <JoinLimits />
    <column gap={space.tight} alignX="center">
      <row gap={space.tight} alignY="center">
        <image id="priceImg" width={34} height={34} />
        <label id="priceLbl" {...text.body} />
      </row>
      <button id="createBtn" skin="GoldButton" label="创建" minWidth={220} />
    </column>
  </FlowDialog>
);

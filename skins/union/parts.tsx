/** What several windows of the guild have in common: its flag, and the form of its founding and its settings. */
import { Panel, RowGround } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';
import { field } from '../elements/jsx-runtime.ts';

/** Part `flagImg`, half as large with `small`. */
export const Flag = ({ small = false, ...image }: { small?: boolean } & Elements['image']) => (
  <image
    id="flagImg"
    source="guild_flag_1_png"
    width={small ? 74 : 92}
    height={small ? 90 : 112}
    touchable={false}
    {...image}
  />
);

/** One of the flags to choose from; shows the field `picture`. */
export const UnionFlagTabSkin = () => (
  <skin states={['up', 'selected']} width={118} height={138}>
    <RowGround />
    <image source={field('picture')} centerX={0} centerY={0} touchable={false} />
  </skin>
);

/** Part `flagBar`. */
export const FlagBar = (tabBar: Elements['tabBar']) => (
  <tabBar id="flagBar" itemSkin="UnionFlagTabSkin" layout={{ kind: 'row', gap: space.near }} {...tabBar} />
);

/** Who may join: parts `minusBtn`, `levelLbl`, `plusBtn`, and `openBox` for guilds that take everybody. */
export const JoinLimits = () => (
  <column gap={space.tight} alignX="center">
    <row gap={space.near} alignY="center">
      <button id="minusBtn" skin="MinusButton" />
      <group width={260} height={56}>
        <image source="input_png" left={0} right={0} top={0} bottom={0} />
        <label id="levelLbl" {...text.value} centerX={0} centerY={0} />
      </group>
      <button id="plusBtn" skin="PlusButton" />
    </row>
    <checkBox id="openBox" skin="Tick" label="无需应允，来者即入" />
  </column>
);

/** Several lines that the guild tells its members: part `noticeInput`. */
export const NoticeField = (group: Elements['group']) => (
  <Panel ground="sunken" height={190} {...group}>
    <input
      id="noticeInput"
      {...text.body}
      multiline
      maxLength={60}
      placeholder="写下给盟友的公告，最多六十字"
      placeholderColor={colour.faint}
      left={20}
      right={20}
      top={16}
      bottom={16}
    />
  </Panel>
);

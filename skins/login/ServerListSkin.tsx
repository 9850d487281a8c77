/** All servers, twenty to a page. */
import { RowGround } from '../common/panels.tsx';
import { TabGround } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';
import { field } from '../elements/jsx-runtime.ts';

/**
 * The groups take 160 on the left, the sunken panel starts 12 after them, and the servers lie
 * another 12 inside it. emptyLab is shifted by 86, half of 172, to stand in the middle of the
 * panel and not of the window.
 */
export const ServerListSkin = () => (
  <Window title="选择服务器" height={960}>
    <scroller width={160} left={0} top={0} bottom={0}>
      <list id="groupList" itemSkin="ServerGroupCell" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
    <image source="panel_sunken_png" left={172} right={0} top={0} bottom={0} />
    <label id="emptyLab" {...text.note} text="暂无服务器" centerX={86} centerY={0} />
    <scroller left={184} right={12} top={12} bottom={12}>
      <list id="serverList" layout={{ kind: 'column', gap: 10 }} />
    </scroller>
  </Window>
);

/**
 * As wide as the scroller of groupList, which names this skin as a string. In the selected state
 * the label takes on the settings of chosenTab.
 */
export const ServerGroupCell = () => (
  <skin states={['up', 'selected']} width={160} height={84}>
    <TabGround />
    <label
      text={field('label')}
      size={26}
      color={colour.sand}
      maxWidth={140}
      maxLines={1}
      centerX={0}
      centerY={-2}
      states={{ selected: text.chosenTab }}
    />
  </skin>
);

/**
 * The column stops 100 before the right edge to keep stateLab clear. Name and role are held to one
 * line, since the height is fixed at 96.
 */
export const ServerCell = () => (
  <skin states={['up', 'selected']} percentWidth={100} height={96}>
    <RowGround />
    <image id="stateImg" left={18} centerY={0} />
    <column left={66} right={100} centerY={0} gap={2}>
      <row left={0} right={0} gap={space.near} alignY="center">
        <label id="numberLab" {...text.value} />
        <label id="nameLab" {...text.value} maxLines={1} percentWidth={100} />
      </row>
      <label id="roleLab" {...text.note} maxLines={1} percentWidth={100} />
    </column>
    <label id="stateLab" {...text.note} bold right={28} centerY={0} />
  </skin>
);

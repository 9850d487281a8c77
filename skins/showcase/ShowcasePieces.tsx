/** The pieces that game classes drive, in all their states: heads, bars, tabs, answers, the joystick. */
import { Head } from '../common/cells.tsx';
import { ProcessBar } from '../common/controls.tsx';
import { Heading, Panel } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { space } from '../common/theme.ts';
import type { Children } from '../elements/elements.ts';

/**
 * Collects pieces under headings in one column of 750 by 1220, the part that ShowcaseCells sets at
 * its right edge. States are fixed through props and item arrays, and ids are given to the heads
 * and bars. Section spaces its children by space.row.
 */
const Section = (p: { title: string; children: Children }) => (
  <column left={0} right={0} gap={space.row}>
    <Heading text={p.title} centerX={0} />
    {p.children}
  </column>
);

/**
 * Each entry leaves out what it doesn't show, from a bare icon to one with frame and level. Heads
 * makes the ids from the index, head0 to head4, so the order here fixes them.
 */
const HEADS = [
  { icon: 'icon_head_png' },
  { icon: 'icon_52011_png', level: '68' },
  { icon: 'icon_54002_png', frame: 1 },
  { icon: 'icon_55006_png', frame: 2, sign: 'icon_camp_1_png' },
  { icon: 'icon_55019_png', frame: 4, level: '300' },
];

const Heads = () => (
  <Section title="头像">
    <row gap={14} centerX={0}>
      {HEADS.map((head, i) => (
        <Head id={`head${i}`} {...head} />
      ))}
    </row>
  </Section>
);

/**
 * The fill is a length and not a percentage: 72 of the width 212 is about 34 per cent, as the text
 * says, and the full bar uses 210. The text is set apart from the fill, so both have to be changed
 * together. The empty bar passes no fill at all.
 */
const Bars = () => (
  <Section title="进度">
    <row gap={space.row} centerX={0}>
      <ProcessBar id="emptyBar" width={212} text="0/12" />
      <ProcessBar id="percentBar" colour="gold" width={212} fill={72} text="34%" />
      <ProcessBar id="fullBar" colour="red" width={212} fill={210} text="已满" />
    </row>
  </Section>
);

/**
 * The top tabs are anchored at both sides, so the bar takes the width of the section, and index 0
 * marks the first.
 */
const Tabs = () => (
  <Section title="页签">
    <PageTabs items={[{ name: '积分奖励' }, { name: '排名奖励' }, { name: '我的竞猜' }]} selectedIndex={1} />
    <tabBar
      itemSkin="TopTab"
      layout={{ kind: 'row', gap: 8 }}
      left={0}
      right={0}
      items={[{ name: '天榜' }, { name: '地榜' }, { name: '人榜' }, { name: '黄榜' }]}
      selectedIndex={0}
    />
  </Section>
);

/**
 * The answers are given as plain items and drawn by the skin named in itemSkin.
 */
const Answers = () => (
  <Section title="对话">
    <list
      itemSkin="AnswerButton"
      layout={{ kind: 'column', gap: space.near }}
      left={0}
      right={0}
      items={[{ name: '向红绫打听封印的事' }, { name: '不多问，继续前行' }]}
    />
  </Section>
);

/**
 * The joystick is named by its skin as a string and centred on an ink panel 250 high.
 */
const Joystick = () => (
  <Section title="摇杆">
    <Panel ground="ink" left={0} right={0} height={250}>
      <component skin="JoystickSkin" centerX={0} centerY={0} />
    </Panel>
  </Section>
);

export const ShowcasePieces = () => (
  <skin width={750} height={1220}>
    <rect color={0x0b1413} left={0} right={0} top={0} bottom={0} />
    <Panel ground="note" left={10} right={10} top={10} bottom={10}>
      <column left={30} right={30} top={24} gap={34}>
        <Heads />
        <Bars />
        <Tabs />
        <Answers />
        <Joystick />
      </column>
    </Panel>
  </skin>
);

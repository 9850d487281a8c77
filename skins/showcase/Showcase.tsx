/** Every shared piece in all its states on one page, beside two screens that are made of them. */
import { Cost, costOf, Head, ItemIcon, Purse } from '../common/cells.tsx';
import { BuyNum, Field } from '../common/controls.tsx';
import { Badge, Bubble, Divider, Empty, Heading, Panel, Ribbon, Seal, Stars } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { qualityColour, space, text } from '../common/theme.ts';
import { Answers, Frame } from '../common/windows.tsx';
import type { Children } from '../elements/elements.ts';
import { HeroScreen } from './ShowcaseHero.tsx';
import { MainScreen } from './ShowcaseMain.tsx';
import { ShopScreen } from './ShowcaseShop.tsx';

/**
 * Builds a still gallery of 2330 by 2688 from fixed sample data; no handler or state is involved,
 * and a piece shows a state only because a prop such as selected, enabled or state is set on it.
 * Small arrays and maps at module level are turned into elements by the section components, which
 * share Section for their heading and spacing. Showcase then stacks those sections in two columns
 * on one panel and sets the four screens of 750 by 1334 beside and below it. Positions there are
 * absolute, so a section that grows doesn't push the screens away.
 */
const Section = (p: { title: string; children: Children }) => (
  <column left={0} right={0} gap={space.near}>
    <Heading text={p.title} centerX={0} />
    {p.children}
  </column>
);

/**
 * Each key is the stem of two skin names: Gold gives GoldButton and SmallGoldButton. A new key
 * therefore needs a skin in both sizes, while the value is just the text on the buttons.
 */
const LABELS = { Gold: '挑战', Jade: '购买', Red: '解散', Quiet: '取消' };

/** The three looks of one button; the pressed one is held in its state. */
const Looks = (p: { skin: string; label?: string; icon?: string }) => (
  <>
    <button {...p} />
    <button {...p} state="down" />
    <button {...p} enabled={false} />
  </>
);

/**
 * The rows follow the written order of LABELS, because Object.entries keeps it for such keys. A
 * row holds six buttons, three looks in the large size and three in the small; the empty group
 * between them widens the gap from 10 to 10 + 6 + 10 = 26. The last row passes neither label nor
 * icon, so its buttons show what their skins bring along.
 */
const Buttons = () => (
  <Section title="按钮">
    {Object.entries(LABELS).map(([name, label]) => (
      <row gap={10} alignY="center">
        <Looks skin={`${name}Button`} label={label} />
        <group width={6} />
        <Looks skin={`Small${name}Button`} label={label} />
      </row>
    ))}
    <row alignY="center">
      {['Close', 'Back', 'Plus', 'Help'].map(name => (
        <Looks skin={`${name}Button`} />
      ))}
    </row>
  </Section>
);

/**
 * The place in the array decides the quality: the purse at index 0 gets 1 and the crown at index 6
 * gets 7. An item put in the middle shifts the quality and id of those after it. Counts are
 * finished strings, so the short forms with 万 are written by hand.
 */
const ITEMS = [
  { icon: 'icon_purse_png', count: '1' },
  { icon: 'icon_herb_png', count: '12' },
  { icon: 'icon_crystal_png', count: '999' },
  { icon: 'icon_amethyst_png', count: '1.2万' },
  { icon: 'icon_sword_png', count: '3' },
  { icon: 'icon_armour_png', count: '8' },
  { icon: 'icon_crown_png', count: '128.6万' },
];

/**
 * The second row shows states that are put together here, not asked of ItemIcon: a chosen cell is
 * an icon with a frame image over it, a locked one a faded icon with a lock in the middle. The
 * image must follow the icon to be drawn on top. The frame stays out of the flow and starts at -6
 * and -5, so it can reach past the cell's edge. In costOf(9860, 680) the first number is what the
 * player has and the second the price.
 */
const Items = () => (
  <Section title="物品">
    <row gap={14}>
      {ITEMS.map((item, i) => (
        <ItemIcon id={`quality${i + 1}`} quality={i + 1} {...item} />
      ))}
    </row>
    <row gap={14} alignY="center">
      <ItemIcon id="emptyCell" />
      <group>
        <ItemIcon id="chosenCell" quality={4} icon="icon_pearl_png" />
        <image source="cell_chosen_png" left={-6} top={-5} inFlow={false} />
      </group>
      <group>
        <ItemIcon id="lockedCell" quality={2} icon="icon_silk_png" alpha={0.55} />
        <image source="lock_png" centerX={0} centerY={0} />
      </group>
      <Head id="head" level="68" icon="icon_52011_png" />
      <Purse id="purse" icon="icon_coin_png" count="128.6万" />
      <column gap={space.near} alignX="center">
        <Stars count={4} of={5} />
        <Cost id="cost" icon="icon_gem_blue_png" elements={costOf(9860, 680)} />
      </column>
    </row>
  </Section>
);

/**
 * Indexes count from 0, so the page tabs mark their first entry and the side tabs their second,
 * 法宝. The third page name is long on purpose of the sample, to show how tabs of unequal text share
 * a line. FeatureButton stands here on an ink ground, since it has its three looks as well but no
 * place among the plain buttons.
 */
const Tabs = () => (
  <Section title="页签">
    <PageTabs
      items={[{ name: '每日特惠' }, { name: '神兵材料' }, { name: '名称较长的一页' }, { name: '兑换' }]}
      selectedIndex={0}
    />
    <row gap={20} alignY="center">
      <tabBar
        itemSkin="SideTab"
        layout={{ kind: 'row', gap: 8 }}
        items={[{ name: '等级' }, { name: '法宝' }, { name: '灵兽' }, { name: '阵法' }]}
        selectedIndex={1}
      />
      <Panel ground="ink" width={336} height={136}>
        <row centerX={0} centerY={4}>
          <Looks skin="FeatureButton" icon="act_pray_tree_png" label="神树" />
        </row>
      </Panel>
    </row>
  </Section>
);

/**
 * Rows numbers these from 4, so they read 4 and 5, and puts the first on paper and the second on
 * the chosen ground. The second name tries the limit of its label: eleven full-width characters at
 * size 26 need about 286, more than the maxWidth of 250 that keeps a name away from the power at
 * the right.
 */
const RANKS = [
  { name: '沧海一粟', power: '128,640,000' },
  { name: '名字最长的一位道友在此', power: '96,400,000' },
];

/** A list cell as it stands, and as the chosen one. */
const Rows = () => (
  <Section title="列表">
    {RANKS.map(({ name, power }, i) => (
      <Panel ground={i === 0 ? 'paper' : 'chosen'} left={0} right={0} height={88}>
        <label {...text.value} text={String(i + 4)} left={26} centerY={0} />
        <label {...text.name} size={26} text={name} maxWidth={250} maxLines={1} left={72} centerY={0} />
        <label {...text.value} text={power} right={24} centerY={0} />
      </Panel>
    ))}
  </Section>
);

/**
 * The quality names are matched to qualityColour by index, which starts at 0, whereas the quality
 * given to ItemIcon starts at 1. The seventh name thus takes qualityColour[6], the colour of
 * quality 7. A name added here needs a colour at the same index.
 */
const Texts = () => (
  <Section title="文字">
    <row gap={space.near} alignY="end">
      <label {...text.name} text="名称" />
      <label {...text.body} text="正文说明要紧的事" />
      <label {...text.note} text="注解可以略过" />
    </row>
    <row gap={space.near}>
      <label {...text.value} text="123,456,789,012" />
      <label {...text.enough} text="足够 98" />
      <label {...text.short} text="不足 3" />
    </row>
    <row gap={space.near}>
      {['凡品', '良品', '上品', '极品', '仙品', '神品', '圣品'].map((name, i) => (
        <label {...text.name} color={qualityColour[i]} text={name} />
      ))}
    </row>
  </Section>
);

/**
 * Where max is given, the bar shows value as a share of it: 7 of 12 fills about 58 per cent and
 * 8420 of 9999 about 84. The field takes percentWidth 100 in its row, so it stretches over the
 * width that the search button leaves.
 */
const Controls = () => (
  <Section title="控件">
    <row gap={space.row} alignY="center">
      <checkBox skin="Tick" label="未选" />
      <checkBox skin="Tick" label="已选" selected />
      <radio skin="Radio" label="甲" />
      <radio skin="Radio" label="乙" selected />
    </row>
    <row left={0} right={0} gap={space.near}>
      <Field id="nameInput" placeholder="请输入名称" percentWidth={100} />
      <button skin="SmallJadeButton" label="搜索" />
    </row>
    <BuyNum id="buyNum" />
    <row gap={space.near} alignY="center">
      <progress skin="JadeBarOnPaper" width={176} max={12} value={7} />
      <progress skin="GoldBarOnPaper" width={176} max={9999} value={8420} />
      <progress skin="RedBar" width={176} max={100} value={18} />
    </row>
    <row gap={space.row} alignY="center">
      <progress skin="ThinJadeBar" width={80} value={80} />
      <progress skin="ThinRedBar" width={80} value={40} />
      <progress skin="ThinGoldBar" width={80} value={60} />
      <slider skin="Slide" width={240} value={55} />
    </row>
  </Section>
);

/**
 * The keys are passed on as the ground of a Panel, the values are only captions. Ink is left out
 * because its caption needs the light text style, so Panels adds that one by hand.
 */
const GROUNDS = { paper: '卡片', chosen: '已选', sunken: '凹陷', note: '注解' } as const;

/**
 * Object.keys is typed as string[], so the cast restores the exact key names; without it neither
 * the lookup in GROUNDS nor the ground prop would keep its narrow type. The later rows show pieces
 * that sit on or over others: a ribbon and a seal on a panel, then a bubble, dot and badges.
 */
const Panels = () => (
  <Section title="面板">
    <row gap={10}>
      {(Object.keys(GROUNDS) as (keyof typeof GROUNDS)[]).map(ground => (
        <Panel ground={ground} width={102} height={96}>
          <label {...text.body} text={GROUNDS[ground]} centerX={0} centerY={0} />
        </Panel>
      ))}
      <Panel ground="ink" width={102} height={96}>
        <label {...text.lightBody} text="墨底" centerX={0} centerY={0} />
      </Panel>
    </row>
    <Divider />
    <row gap={space.section} alignY="center">
      <Panel width={250} height={116}>
        <Ribbon text="热卖" />
        <Seal text="已领取" right={10} centerY={8} />
      </Panel>
      <column gap={26}>
        <Bubble width={226} height={64}>
          <label {...text.lightBody} text="点这里领奖！" centerX={0} centerY={0} />
        </Bubble>
        <row gap={space.row} alignY="center">
          <image source="dot_red_png" />
          <Badge text="99+" />
          <Badge colour="jade" text="新" />
        </row>
      </column>
    </row>
    <group left={0} right={0} height={44}>
      <image source="tips_1_png" left={0} right={0} />
      <label {...text.lightBody} text="背包已满，请先整理" centerX={0} centerY={0} />
    </group>
  </Section>
);

/**
 * Two windows share one screen, so each Frame stands in a group with bounds of its own: the dialog
 * has the upper 560 and the bag the next 760, which ends at 1320 of 1334. The half-transparent
 * black rect comes after the background and before the groups, so it dims the one and not the
 * others.
 */
const Windows = () => (
  <group width={750} height={1334} clipped>
    <image source="bg_quiet_png" centerX={0} centerY={0} />
    <rect color={0} fillAlpha={0.5} left={0} right={0} top={0} bottom={0} />
    <group id="ask" width={750} height={560}>
      <Frame size="dialog" title="提示" height={380}>
        <column gap={space.near} centerX={0} top={16} alignX="center">
          <label {...text.body} size={26} text="花费 200 灵玉立即完成修炼？" />
          <checkBox skin="Tick" label="今日不再提示" />
        </column>
        <Answers />
      </Frame>
    </group>
    <group id="bag" width={750} height={760} top={560}>
      <Frame title="灵兽" height={620}>
        <Panel ground="sunken" left={0} right={0} top={0} bottom={0}>
          <Empty text="还没有灵兽，去秘境寻找吧" />
        </Panel>
      </Frame>
    </group>
  </group>
);

/**
 * The numbers fit together by hand. The panel runs from 10 to 1550 across and to 1334 down; its
 * columns take 24 to 948 and 972 to 1516, which leaves 24 at each side. The lower screens start at
 * 1354 and end at 1354 + 1334 = 2688, the height of the skin. Across, they start at 10, 785 and
 * 1570, and the last ends at 2320. A change to one size means working out its neighbours again.
 */
export const Showcase = () => (
  <skin width={2330} height={2688}>
    <rect color={0x0b1413} left={0} right={0} top={0} bottom={0} />
    <Panel ground="note" left={10} top={10} width={1540} height={1324}>
      <column left={24} top={24} width={924} gap={50}>
        <Buttons />
        <Items />
        <Tabs />
      </column>
      <column left={972} top={24} width={544} gap={22}>
        <Texts />
        <Controls />
        <Panels />
        <Rows />
      </column>
    </Panel>
    <group left={10} top={1354}>
      <Windows />
    </group>
    <group id="heroScreen" left={785} top={1354}>
      <HeroScreen />
    </group>
    <group id="mainScreen" left={1570}>
      <MainScreen />
    </group>
    <group id="shopScreen" left={1570} top={1354}>
      <ShopScreen />
    </group>
  </skin>
);

/** A page made of shared pieces only: a hero and what makes him stronger. */
import { Cost, costOf, ItemIcon } from '../common/cells.tsx';
import { MainBoard, TopShade } from '../common/main.tsx';
import { Heading, Panel, Stars } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Frame } from '../common/windows.tsx';
import { MainTabs } from './ShowcaseMain.tsx';

/**
 * Draws a hero page from fixed values, with each entry of ATTRIBUTES turned into one line by
 * Attribute. HeroScreen is a plain group, so the gallery can place it among other screens, while
 * ShowcaseHero wraps the same group in a skin to show it alone. The bottom tabs come from the main
 * screen's module. Numbers and gains are ready-made strings; nothing is computed from them.
 */
const ATTRIBUTES = [
  { icon: 'icon_attr_5_png', name: '生命', value: '1,286,400', more: '+12,860' },
  { icon: 'icon_attr_1_png', name: '攻击', value: '98,640', more: '+986' },
  { icon: 'icon_attr_3_png', name: '防御', value: '45,210', more: '+452' },
  { icon: 'icon_attr_11_png', name: '速度', value: '1,024', more: '+10' },
];

/**
 * The value takes percentWidth 100, so it fills what the icon, name and gain leave over. That
 * pushes the gains to the right edge, where they line up under each other whatever the length of
 * the name.
 */
const Attribute = (p: (typeof ATTRIBUTES)[number]) => (
  <row left={0} right={0} gap={space.tight} alignY="center">
    <image source={p.icon} />
    <label {...text.body} color={colour.soft} text={p.name} />
    <label {...text.value} text={p.value} percentWidth={100} />
    <label {...text.enough} size={24} text={p.more} />
  </row>
);

/**
 * Inside the frame the parts are placed by hand: the sunken panel starts at 94, below the tabs,
 * and ends at 94 + 330 = 424, so the column at 440 leaves 16 between them. The bar shows 8420 of
 * 12000, about 70 per cent. MainBoard must come before MainTabs, or it would be drawn over them;
 * chosen={1} marks the second tab, 英雄.
 */
export const HeroScreen = () => (
  <group width={750} height={1334} clipped>
    <image source="bg_home_png" centerX={0} centerY={0} />
    <TopShade />
    <Frame size="page" title="英雄">
      <PageTabs
        items={[{ name: '修炼' }, { name: '装备' }, { name: '技能' }, { name: '羁绊' }]}
        selectedIndex={0}
      />
      <Panel ground="sunken" left={0} right={0} top={94} height={330}>
        <column left={20} top={18} gap={space.near}>
          <label {...text.name} text="云中君" />
          <Stars count={5} of={6} />
        </column>
        <image source="speaker_52011_png" width={310} height={323} centerX={0} bottom={3} />
        <column right={16} centerY={0} gap={10}>
          <ItemIcon id="weapon" quality={5} icon="icon_sword_png" count="+12" />
          <ItemIcon id="robe" quality={4} icon="icon_robe_png" count="+8" />
        </column>
      </Panel>
      <column left={0} right={0} top={440} gap={space.row}>
        <row left={0} right={0} gap={space.near} alignY="center">
          <label {...text.value} text="68 级" />
          <progress skin="GoldBar" percentWidth={100} max={12000} value={8420} />
        </row>
        <Heading text="属性" centerX={0} />
        <Panel left={0} right={0} height={210}>
          <column left={20} right={20} centerY={0} gap={space.near}>
            {ATTRIBUTES.map(attribute => (
              <Attribute {...attribute} />
            ))}
          </column>
        </Panel>
      </column>
      <Cost id="pill" icon="icon_exp_pill_png" elements={costOf(1280, 360)} left={6} bottom={24} />
      <row right={0} bottom={0} gap={space.near}>
        <button skin="JadeButton" label="升十级" />
        <button skin="GoldButton" label="升级" />
      </row>
    </Frame>
    <MainBoard />
    <MainTabs chosen={1} />
  </group>
);

/**
 * The skin has the same 750 by 1334 as the group, so the clipped screen fills it exactly.
 */
export const ShowcaseHero = () => (
  <skin width={750} height={1334}>
    <HeroScreen />
  </skin>
);

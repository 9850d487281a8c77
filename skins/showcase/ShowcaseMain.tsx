/** The main screen made of shared pieces only. */
import { Head, Purse } from '../common/cells.tsx';
import { MainBoard, TopShade } from '../common/main.tsx';
import { RedDot } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';

/**
 * Draws a still battle screen from three sets of data: features at both sides, tabs along the
 * bottom and fighters on the field. Features and MainTabs add a red dot where an entry has dot set
 * and nothing where it is missing. MainTabs is exported because the hero and shop screens end with
 * the same row and differ only in the index they pass. MainScreen stacks the layers from back to
 * front, and ShowcaseMain wraps it in a skin of its own.
 */
const FEATURES = {
  left: [
    { icon: 'act_first_charge_png', label: '首充豪礼', dot: true },
    { icon: 'act_sign_day8_png', label: '签到', dot: true },
    { icon: 'act_battle_pass_png', label: '战令' },
  ],
  right: [
    { icon: 'act_open_rank_png', label: '开服冲榜' },
    { icon: 'act_limit_gift_png', label: '限时特惠', dot: true },
    { icon: 'act_pray_tree_png', label: '许愿灵树' },
    { icon: 'act_wheel_png', label: '幸运转盘' },
  ],
};

/**
 * Each sign is the stem of two image names, so nav_hero needs both nav_hero_png and
 * nav_hero_on_png. The order matters to other screens, which pass an index into this array: a tab
 * put in front would shift their chosen one.
 */
const TABS = [
  { sign: 'nav_battle', name: '战斗' },
  { sign: 'nav_hero', name: '英雄', dot: true },
  { sign: 'nav_bag', name: '背包' },
  { sign: 'nav_home', name: '洞府', dot: true },
  { sign: 'nav_dungeon', name: '副本' },
  { sign: 'nav_guild', name: '仙盟' },
];

/**
 * The place is spread last and its type admits only left and right, so a caller picks the side
 * while the top stays at 190. The list is typed after FEATURES.left; at least one entry there must
 * keep its dot, or the type would lose that field.
 */
const Features = ({ list, ...place }: { list: typeof FEATURES.left; left?: number; right?: number }) => (
  <column top={190} gap={space.near} {...place}>
    {list.map(({ icon, label, dot }) => (
      <group>
        <button skin="FeatureButton" icon={icon} label={label} />
        {dot && <RedDot right={8} top={-2} />}
      </group>
    ))}
  </column>
);

/**
 * The index counts from 0 and drives two things together, the lit image and the selected flag.
 * With chosen 1 the second tab gets nav_hero_on_png and the others their plain image. An index
 * outside the array leaves all tabs unlit.
 */
export const MainTabs = (p: { chosen: number }) => (
  <row left={0} bottom={0} height={146}>
    {TABS.map(({ sign, name, dot }, i) => (
      <group>
        <toggle
          skin="MainTab"
          icon={i === p.chosen ? `${sign}_on_png` : `${sign}_png`}
          label={name}
          selected={i === p.chosen}
        />
        {dot && <RedDot right={16} top={10} />}
      </group>
    ))}
  </row>
);

/**
 * A missing foe counts as false, so the first two fight on the player's side and the last two
 * against it.
 */
const FIGHTERS = [
  { figure: 'figure_52011', x: 250, y: 850, life: 88 },
  { figure: 'figure_52031', x: 120, y: 1010, life: 60 },
  { figure: 'figure_52121', x: 500, y: 860, life: 50, foe: true },
  { figure: 'figure_52021', x: 630, y: 1020, life: 30, foe: true },
];

/**
 * The group is empty and only marks a place by name. A foe is mirrored with scaleX -1. The bar is
 * a sibling of the group, so it isn't mirrored along; it starts half its width of 96 to the left
 * and 250 higher. For x 500 and y 860 that is 452 and 610.
 */
const Fighter = ({ figure, x, y, life, foe }: (typeof FIGHTERS)[number]) => (
  <>
    <group name={figure} x={x} y={y} scaleX={foe ? -1 : 1} />
    <progress skin={foe ? 'ThinRedBar' : 'ThinJadeBar'} x={x - 48} y={y - 250} width={96} value={life} />
  </>
);

/**
 * TopShade comes after the fighters and before the head, name and purses, so it darkens the field
 * but not what is written over it. The damage text at y 552 floats just above the first foe's life
 * bar at 610.
 */
export const MainScreen = () => (
  <group width={750} height={1334} clipped>
    <image source="bg_battle_1_1_png" centerX={0} centerY={0} />
    {FIGHTERS.map(fighter => (
      <Fighter {...fighter} />
    ))}
    <label {...text.blow} text="-12.8万" x={424} y={552} />
    <TopShade />
    <Head id="head" level="68" icon="icon_52011_png" left={14} top={14} />
    <column left={142} top={30} gap={space.tight}>
      <label {...text.sceneName} text="云中君" />
      <row gap={space.tight} alignY="center">
        <image source="icon_attr_1_png" width={32} height={32} />
        <label {...text.sceneValue} text="3,286.4万" />
      </row>
    </column>
    <Purse id="coins" icon="icon_coin_png" count="128.6万" right={24} top={18} />
    <Purse id="diamonds" icon="icon_gem_blue_png" count="9,860" right={24} top={76} />
    <Features list={FEATURES.left} left={12} />
    <Features list={FEATURES.right} right={12} />
    <column centerX={0} bottom={176} gap={space.near} alignX="center">
      <label {...text.sceneValue} text="第 42 章 · 蓬莱渡口" />
      <button skin="GoldButton" label="挑战首领" />
    </column>
    <MainBoard />
    <MainTabs chosen={0} />
  </group>
);

/**
 * Shows the screen alone, in a skin of the same size as its group.
 */
export const ShowcaseMain = () => (
  <skin width={750} height={1334}>
    <MainScreen />
  </skin>
);

/** A shop made of shared pieces only: how a window looks. */
import { Cost, costOf, ItemIcon } from '../common/cells.tsx';
import { MainBoard } from '../common/main.tsx';
import { Panel } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, qualityColour, space, text } from '../common/theme.ts';
import { Frame } from '../common/windows.tsx';
import { MainTabs } from './ShowcaseMain.tsx';

/**
 * Draws a shop window with four fixed offers over a dimmed battle background. Each entry of GOODS
 * becomes a panel through Goods, which compares its price with a fixed purse of 9860 to choose
 * whether the button is enabled. ShopScreen is a group for use in the gallery, and ShowcaseShop
 * gives it a skin of its own.
 */
const GOODS = [
  {
    quality: 5,
    icon: 'icon_sword_png',
    count: '1',
    name: '赤霄剑匣',
    note: '开启后获得一件橙色神兵',
    price: 680,
  },
  {
    quality: 4,
    icon: 'icon_wake_lotus_png',
    count: '20',
    name: '九转莲心',
    note: '英雄觉醒所需的灵材',
    price: 240,
  },
  {
    quality: 3,
    icon: 'icon_ticket_png',
    count: '10',
    name: '招贤令',
    note: '可进行一次普通招募',
    price: 100,
  },
  {
    quality: 6,
    icon: 'icon_dragon_soul_png',
    count: '1',
    name: '青龙精魄',
    note: '融合后可唤醒守护神兽',
    price: 12800,
  },
];

/**
 * The panel's id is made from the quality, such as goods5, so two offers of one quality would
 * share an id.
 */
const Goods = (p: (typeof GOODS)[number]) => {
  // A price equal to the purse can still be paid. Of the samples only 12800 is above 9860, so that
  // button alone is disabled. The same 9860 goes into costOf below, and the two must stay equal or
  // cost and button would disagree.
  const dear = p.price > 9860;
  // Quality starts at 1 and the colours at index 0, hence the minus 1: quality 5 takes
  // qualityColour[4].
  return (
    <Panel id={`goods${p.quality}`} left={0} right={0} height={168}>
      <ItemIcon quality={p.quality} icon={p.icon} count={p.count} left={18} centerY={0} />
      <column left={156} centerY={0} gap={space.tight}>
        <label {...text.name} color={qualityColour[p.quality - 1]} text={p.name} />
        <label {...text.note} text={p.note} />
        <Cost id="cost" icon="icon_gem_blue_png" elements={costOf(9860, p.price)} />
      </column>
      <button skin="JadeButton" label="购买" enabled={!dear} right={16} centerY={0} />
    </Panel>
  );
};

/**
 * The dark rect lies between background and shop, so it dims only the scene. The goods start at
 * 96, below the tabs, and the refresh line is anchored to the bottom instead of following them.
 */
export const ShopScreen = () => (
  <group width={750} height={1334} clipped>
    <image source="bg_battle_1_1_png" centerX={0} centerY={0} />
    <rect color={0} fillAlpha={0.72} left={0} right={0} top={0} bottom={0} />
    <group id="shop" width={750} height={1270}>
      <Frame title="珍宝阁" height={1024}>
        <PageTabs
          items={[{ name: '每日特惠' }, { name: '神兵材料' }, { name: '仙盟商店' }, { name: '竞技兑换' }]}
          selectedIndex={0}
        />
        <column left={0} right={0} top={96} gap={space.near}>
          {GOODS.map(goods => (
            <Goods {...goods} />
          ))}
        </column>
        <label {...text.body} color={colour.soft} text="每日零点刷新　剩余 05:42:18" left={4} bottom={27} />
        <button skin="GoldButton" label="刷新" right={0} bottom={0} />
      </Frame>
    </group>
    <MainBoard />
    <MainTabs chosen={2} />
  </group>
);

/**
 * Wraps the shop screen without adding anything to it.
 */
export const ShowcaseShop = () => (
  <skin width={750} height={1334}>
    <ShopScreen />
  </skin>
);

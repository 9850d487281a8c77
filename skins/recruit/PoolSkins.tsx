/** Whom recruiting brings, and whom its bonds can choose. */
import { texts } from '#data/texts/shared';
import { Empty, Ground, Panel, Ribbon } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';
import { HeroNiche } from './pieces.tsx';

/**
 * The panel ends 84 above the bottom to leave a strip for `oddsLbl`, which stays in sight while
 * the heroes scroll.
 */
export const PreviewHeroSkin = () => (
  <Window title={texts.HERO_POOL} height={900}>
    <PageTabs id="tabBar" />
    <Panel ground="sunken" left={0} right={0} top={92} bottom={84}>
      <scroller id="heroScroller" left={15} right={15} top={14} bottom={14}>
        <list id="heroList" layout={{ kind: 'grid', columns: 4, gapX: 44, gapY: 20, paddingLeft: 0 }} />
      </scroller>
    </Panel>
    <richLabel id="oddsLbl" {...text.note} left={10} right={10} bottom={8} alignX="center" />
  </Window>
);

/**
 * The purse and the note share the top strip. The purse is 48 high, so the list at 62 begins 14
 * below it. The line in `Empty` lies over the same window as the list and is meant for when there
 * are no heroes to offer.
 */
export const ExchangeHeroSkin = () => (
  <Window title="结缘" height={1080}>
    <row height={48} paddingX={18} gap={space.tight} alignY="center">
      <Ground of="pill" />
      <image source="icon_fate_rings_png" width={34} height={34} />
      <label id="bondLbl" {...text.lightValue} color={0xffffff} />
    </row>
    <label {...text.note} text="每次招募都会得到仙缘" right={0} top={10} />
    <scroller id="heroScroller" left={0} right={0} top={62} bottom={0}>
      <list id="heroList" layout={{ kind: 'grid', columns: 2, gapX: space.near, gapY: space.near }} />
    </scroller>
    <Empty text="暂时没有可以结缘的英雄" />
  </Window>
);

/**
 * The niche leaves 12 on each side, (315 - 291) / 2, the same as above it, and ends at 216, just
 * before the row with the name. `exchangeBtn` and `lockLbl` share the bottom right corner, so
 * showing both would put one over the other. The ribbon hangs on a group of one pixel, which lets
 * the whole mark be shown or hidden through `hotGrp` without moving anything else.
 */
export const ExchangeHeroCellSkin = () => (
  <skin width={315} height={338}>
    <Ground />
    <HeroNiche width={291} height={204} centerX={0} top={12} />
    <row left={18} right={18} top={222} height={36} alignY="center">
      <label id="nameLbl" {...text.name} size={26} />
      <group percentWidth={100} />
      <label id="limitLbl" {...text.note} />
    </row>
    <row left={18} bottom={22} gap={space.tight} alignY="center">
      <image source="icon_fate_rings_png" width={32} height={32} />
      <label id="priceLbl" {...text.value} size={22} />
    </row>
    <button id="exchangeBtn" skin="SmallGoldButton" label="结缘" right={14} bottom={8} />
    <label id="lockLbl" {...text.note} color={colour.short} right={18} bottom={28} />
    <group id="hotGrp" inFlow={false} x={10} y={18} width={1} height={1}>
      <Ribbon text="稀有" />
    </group>
  </skin>
);

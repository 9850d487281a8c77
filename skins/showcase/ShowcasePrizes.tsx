/** Podium, boxes, days and pools. `tools/skins/prizeSamples.ts` fills them. */
import { BoxBar, Podium, RankBoard } from '../common/stands.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { space } from '../common/theme.ts';
import { Frame, Window } from '../common/windows.tsx';

/**
 * Stacks a podium over a window whose group starts at 490, so the two don't share space. The lists
 * are empty here and get their rows by id. BoxBar is passed null for both sides together with a
 * width of 642, so its size comes from the width and not from anchors.
 */
export const ShowcasePrizes = () => (
  <skin width={750} height={1624}>
    <image source="bg_home_png" centerX={0} top={0} />
    <Podium id="podium" left={40} right={40} top={10} />
    <group left={0} right={0} top={490} bottom={0}>
      <Frame title="七日目标" height={1080}>
        <column left={0} right={0} gap={space.section}>
          <list id="DayTabRenderer" layout={{ kind: 'row', gap: space.near }} />
          <BoxBar id="boxBar" icon="icon_diamond_png" left={null} right={null} width={642} />
          <list id="ChoiceRows" layout={{ kind: 'column', gap: space.near }} percentWidth={100} />
        </column>
      </Frame>
    </group>
  </skin>
);

/**
 * The board starts at 92 to leave room for the tabs above it.
 */
export const ShowcaseBoard = () => (
  <Window title="排行榜" height={1200}>
    <PageTabs
      id="tabBar"
      items={[{ name: '等级' }, { name: '主线' }, { name: '试炼塔' }]}
      selectedIndex={0}
    />
    <RankBoard id="boardGrp" top={92} />
  </Window>
);

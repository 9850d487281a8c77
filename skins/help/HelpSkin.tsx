/** The help centre: four pages of entries that unfold. */
import { Panel } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';

/**
 * The id goes to the list, not to the scroller around it. `bottom` falls back to 10 only when it
 * is left out, so a 0 would be kept.
 */
const Entries = (p: { id: string; gap: number; bottom?: number }) => (
  <scroller left={10} right={10} top={10} bottom={p.bottom ?? 10}>
    <list id={p.id} layout={{ kind: 'column', gap: p.gap }} />
  </scroller>
);

/**
 * The stack shows one page at a time, chosen by position, so the order of the four groups must
 * match that of the tabs, whose labels are not set here. The second page keeps 210 free below its
 * entries: the heroes stand 12 from the bottom and are 140 high, ending at 152, and their caption
 * sits above them at 164.
 */
export const HelpSkin = () => (
  <Window title="攻略" height={1130}>
    <PageTabs id="tabBar" />
    <Panel ground="sunken" left={0} right={0} top={92} bottom={0}>
      <viewStack id="pages" left={0} right={0} top={0} bottom={0}>
        <group left={0} right={0} top={0} bottom={0}>
          <Entries id="lineUpList" gap={20} />
        </group>
        <group left={0} right={0} top={0} bottom={0}>
          <Entries id="adviceList" gap={10} bottom={210} />
          <label {...text.note} text="提升哪位英雄？" left={16} bottom={164} />
          <list id="heroList" layout={{ kind: 'row', gap: 5 }} left={10} bottom={12} />
        </group>
        <group left={0} right={0} top={0} bottom={0}>
          <Entries id="resourceList" gap={10} />
        </group>
        <group left={0} right={0} top={0} bottom={0}>
          <Entries id="questionList" gap={10} />
        </group>
      </viewStack>
    </Panel>
  </Window>
);

/** A hero to choose. */
export const HelpHeroSkin = () => (
  <skin states={['up', 'selected']} width={98} height={140}>
    <image id="frameImg" width={98} height={98} />
    <image id="headImg" width={76} height={76} x={11} y={10} />
    <image
      source="cell_chosen_png"
      width={108}
      height={108}
      x={-5}
      y={-5}
      only="selected"
      touchable={false}
    />
    <label id="nameLbl" {...text.note} maxWidth={98} maxLines={1} centerX={0} bottom={0} />
  </skin>
);

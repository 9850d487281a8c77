/** The pick list: things of which the player takes one. Its class is a `PickView`, the class of its cells a `PickCell`. */
import type { Children } from '../elements/elements.ts';
import { ItemIcon } from './cells.tsx';
import { Empty, GrowthStars, Panel } from './panels.tsx';
import { colour, space, text } from './theme.ts';
import { Window } from './windows.tsx';

export const PICK_WIDTH = 642;
const HEIGHT = 1000;
const TABS = 92;

/** `empty` says what there is none of. The cells may stand in `columns`. `tabs` stand above the list. */
export const PickWindow = ({
  title,
  empty,
  columns,
  tabs,
  states,
  tabsIn,
}: {
  title: string;
  empty: string;
  columns?: number;
  tabs?: Children;
  states?: readonly string[];
  /** The state of the skin in which the tabs show; in all of them if left out. */
  tabsIn?: string;
}) => (
  <Window title={title} height={HEIGHT} {...(states && { states })}>
    {tabs && (
      <group left={0} right={0} top={0} height={80} {...(tabsIn && { only: tabsIn })}>
        {tabs}
      </group>
    )}
    <group
      left={0}
      right={0}
      top={tabs && !tabsIn ? TABS : 0}
      bottom={0}
      {...(tabsIn && { states: { [tabsIn]: { top: TABS } } })}
    >
      <scroller left={0} right={0} top={0} bottom={0}>
        <list
          id="pickList"
          virtual
          layout={
            columns
              ? { kind: 'grid', columns, gapX: space.near, gapY: space.near, paddingBottom: space.near }
              : { kind: 'column', gap: space.near, paddingBottom: space.near }
          }
        />
      </scroller>
      <Empty text={empty} />
    </group>
  </Window>
);

/** A thing with up to six facts about it, and who wears it. */
export const PickCellSkin = () => (
  <skin width={PICK_WIDTH} height={168}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <ItemIcon left={14} centerY={0} />
    <row left={148} top={14} height={40} gap={space.near} alignY="center">
      <label id="nameLbl" {...text.name} size={28} />
      <GrowthStars size={26} />
    </row>
    <richLabel id="factLbl1" {...text.note} lineSpacing={5} width={156} left={148} top={60} />
    <richLabel id="factLbl2" {...text.note} lineSpacing={5} width={156} left={310} top={60} />
    <button id="pickBtn" skin="SmallJadeButton" right={16} centerY={0} />
    <column id="wearerGrp" width={150} right={12} centerY={0} gap={2} alignX="center">
      <richLabel id="wearerLbl" {...text.value} size={24} wrap={false} />
      <label {...text.note} color={colour.faint} text="已穿戴" />
    </column>
  </skin>
);

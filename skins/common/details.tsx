/**
 * The detail popup: what a thing is, below that what it gives part by part, then a panel to buy it or buttons for what
 * can be done with it. Its class is a `DetailView`.
 */
import type { Children, Elements } from '../elements/elements.ts';
import { BuyPanel } from './buying.tsx';
import { ItemIcon } from './cells.tsx';
import { Ground, GrowthStars } from './panels.tsx';
import { space, text } from './theme.ts';
import { FlowDialog } from './windows.tsx';

const WIDTH = 690;
const TWO_COLUMNS = { kind: 'grid', columns: 2, cellWidth: 284, gapY: 2 } as const;

export const Sheet = ({ children, ...column }: Elements['column'] & { children?: Children }) => (
  <column left={0} right={0} paddingX={20} paddingY={14} gap={space.tight} {...column}>
    <Ground />
    {children}
  </column>
);

/** Attributes below what gives them: parts `headLbl` and `attrList`, for `showAttributes`. */
export const Attributes = (p: { id: string }) => (
  <Sheet id={p.id}>
    <richLabel id="headLbl" {...text.heading} size={26} />
    <list id="attrList" layout={TWO_COLUMNS} />
  </Sheet>
);

/** The thing's picture, with room for the light that runs over golden ones, and its name; `children` stand at the end of the line. */
export const DetailHead = ({ children }: { children?: Children }) => (
  <row left={0} right={0} gap={space.row} alignY="center">
    <group width={120} height={120}>
      <ItemIcon />
      <group id="effectGrp" width={120} height={120} touchable={false} childrenTouchable={false} />
    </group>
    <column percentWidth={100} gap={space.tight}>
      <label id="nameLbl" {...text.name} size={34} maxLines={1} left={0} right={0} />
      <richLabel id="noteLbl" {...text.note} maxLines={2} left={0} right={0} />
    </column>
    {children}
  </row>
);

/**
 * `children` are the buttons at its foot, four small ones at most; those that are hidden leave their room. `more` stands
 * between the head and what it tells.
 */
export const DetailPopup = ({
  title,
  more,
  children,
}: {
  title: string;
  more?: Children;
  children?: Children;
}) => (
  <FlowDialog title={title} width={WIDTH} gap={space.row}>
    <DetailHead />
    {more}
    <scroller left={0} right={0} maxHeight={740}>
      <list id="sectionList" layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <BuyPanel id="buyGrp" />
    <row id="actionsGrp" gap={space.near} alignY="center">
      {children}
    </row>
  </FlowDialog>
);

/** One part of what a thing gives. */
export const DetailSectionSkin = () => (
  <skin
    width={WIDTH - 2 * space.edge}
    layout={{
      kind: 'column',
      paddingLeft: 20,
      paddingRight: 20,
      paddingTop: 14,
      paddingBottom: 14,
      gap: space.tight,
    }}
  >
    <Ground />
    <row id="headGrp" left={0} right={0} alignY="center">
      <richLabel id="headLbl" {...text.heading} size={26} percentWidth={100} />
      <button id="infoBtn" skin="SmallQuietButton" label="查看" />
    </row>
    <GrowthStars size={32} />
    <list id="itemList" layout={{ kind: 'grid', columns: 4, gapX: 20, gapY: 10 }} />
    <list id="attrList" layout={TWO_COLUMNS} />
    <richLabel id="descLbl" {...text.body} lineSpacing={6} left={0} right={0} />
  </skin>
);

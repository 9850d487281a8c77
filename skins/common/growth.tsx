/**
 * What grows step by step: what it has now, what the next step gives, and the price; at the end of the way the highest
 * reached. `GrowthPanel` is the whole of it, the other pieces are for windows that arrange them in their own way.
 */
import { texts } from '#data/texts/shared';
import type { Children, Elements } from '../elements/elements.ts';
import { Ground, Panel } from './panels.tsx';
import { colour, space, text } from './theme.ts';

/** Rows of attributes stand closer here than in long lists. */
const ATTRIBUTES = { kind: 'column', gap: -9 } as const;

/** Attributes below what gives them: parts `stepLbl` and `attrList`. */
export const AttrColumn = ({ id, under }: { id: string; under?: Children }) => (
  <column id={id} alignX="center" minWidth={210} paddingX={20} paddingTop={4} paddingBottom={6}>
    <Ground of="note" />
    <label id="stepLbl" {...text.heading} size={26} />
    <list id="attrList" layout={ATTRIBUTES} />
    {under}
  </column>
);

/** Part `stepsGrp` with `nowGrp`, `arrowGrp` and `nextGrp`; without a next step the first one stands in the middle. */
export const Steps = ({ under, ...row }: { under?: Children } & Elements['row']) => (
  <row id="stepsGrp" centerX={0} gap={68} alignY="center" {...row}>
    {/* Below what the first step has just grown by. */}
    <group id="arrowGrp" width={28} height={44} inFlow={false} centerX={0} centerY={0}>
      <image source="more_below_png" rotation={-90} centerX={0} centerY={0} />
    </group>
    <AttrColumn id="nowGrp" under={under} />
    <AttrColumn id="nextGrp" under={under} />
  </row>
);

/** Who or what is used up beside the price: parts `iconImg` and `countLbl`. */
export const Material = () => (
  <group id="materialBox" width={84} height={84}>
    <image source="cell_empty_png" width={84} height={84} />
    <image id="iconImg" width={62} height={62} centerX={0} centerY={-1} />
    <richLabel id="countLbl" {...text.count} size={20} right={9} bottom={6} />
  </group>
);

/** Part `priceGrp` with `costList` and `goBtn`; `children` stand between them. */
export const Price = ({
  label,
  children,
  ...row
}: { label: string; children?: Children } & Elements['row']) => (
  <row id="priceGrp" centerX={0} bottom={0} height={84} gap={space.row} alignY="center" {...row}>
    <list id="costList" layout={{ kind: 'column', gap: space.tight }} />
    {children}
    <button id="goBtn" skin="GoldButton" label={label} />
  </row>
);

/** Stands in place of a price while the step waits for something else: `showBarrier` fills it. */
export const Condition = (label: Elements['label']) => (
  <label id="barrierLbl" {...text.note} color={colour.short} visible={false} inFlow={false} {...label} />
);

export const AtTheEnd = (label: Elements['label']) => (
  <label
    id="maxLbl"
    {...text.heading}
    text={texts.AT_HIGHEST}
    centerX={0}
    bottom={26}
    visible={false}
    {...label}
  />
);

/**
 * For the class `GrowthPanel`. `step` names the button that takes one step. With `many` there is a second one, which takes
 * as many as can be paid, up to ten: it tells the number in the place of `{1}`. `under` stands below the attributes of both
 * steps.
 */
export const GrowthPanel = ({
  step,
  many = '',
  under,
  ...group
}: { step: string; many?: string; under?: Children } & Elements['group']) => (
  <group left={0} right={0} top={0} bottom={0} {...group}>
    <Panel left={0} right={0} top={0} bottom={142}>
      <group left={0} right={0} top={6} bottom={6}>
        <Steps centerY={0} under={under} />
      </group>
      <richLabel
        id="noteLbl"
        {...text.note}
        centerX={0}
        bottom={10}
        maxWidth={600}
        maxLines={2}
        alignX="center"
      />
    </Panel>
    <list id="costList" layout={{ kind: 'row', gap: space.near }} centerX={0} bottom={96} />
    <row id="buttonsGrp" centerX={0} bottom={0} height={84} gap={space.edge}>
      <button id="manyBtn" skin="JadeButton" label={many} minWidth={190} />
      <button id="goBtn" skin="GoldButton" label={step} minWidth={190} />
    </row>
    <AtTheEnd />
  </group>
);

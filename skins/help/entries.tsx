/** The entries of the help centre. Their header always shows, a tap on it unfolds the rest. */
import { Ground, Panel } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import type { Children } from '../elements/elements.ts';

/**
 * The frame that all entries share. The skin has no height of its own, so it takes that of its
 * column: with `detailGrp` out of the layout only the header is left, and the entries below move
 * up. The header's 92 is a minimum. Its padding takes 2 × 14, so a picture of 72 makes it 100 high
 * and one of 84 makes it 112. The dividing line belongs to the details and goes away with them.
 */
const Entry = (p: { header: Children; children: Children }) => (
  <skin percentWidth={100} layout={{ kind: 'column' }}>
    <Ground />
    <row id="headerGrp" percentWidth={100} minHeight={92} padding={14} gap={space.near} alignY="center">
      {p.header}
    </row>
    <column
      id="detailGrp"
      percentWidth={100}
      paddingX={14}
      paddingBottom={16}
      gap={space.near}
      alignX="center"
    >
      <image source="line_paper_png" percentWidth={100} />
      {p.children}
    </column>
  </skin>
);

/** Turns over when the entry unfolds. */
const Arrow = () => (
  <group width={36} height={36}>
    <image id="arrowImg" source="more_below_png" centerX={0} centerY={0} />
  </group>
);

/**
 * Asks for the full width of the header's row, so it takes what its fixed neighbours leave and
 * pushes the button and the arrow to the right edge. The description wraps within that width, and
 * a long one makes the header higher.
 */
const Words = () => (
  <column percentWidth={100} gap={space.tight}>
    <label id="titleLbl" {...text.value} />
    <richLabel id="descLbl" {...text.note} percentWidth={100} lineSpacing={4} />
  </column>
);

/** A recommended line-up. */
export const HelpLineUpSkin = () => (
  <Entry header={[<image id="campImg" width={72} height={72} />, <Words />, <Arrow />]}>
    <list id="heroList" layout={{ kind: 'grid', columns: 3, gapX: 16, gapY: 12 }} />
  </Entry>
);

/** A way to grow stronger. */
export const HelpAdviceSkin = () => (
  <Entry
    header={[
      <group width={76} height={76}>
        <image source="img_feature_medallion_png" width={84} height={84} centerX={0} centerY={0} />
        <image id="iconImg" width={46} height={46} centerX={0} centerY={0} />
      </group>,
      <Words />,
      <button id="goBtn" skin="SmallJadeButton" label="前往" />,
      <Arrow />,
    ]}
  >
    <list id="goList" layout={{ kind: 'column', gap: space.tight }} percentWidth={100} />
  </Entry>
);

/** Where a thing is found. */
export const HelpResourceSkin = () => (
  <Entry header={[<group id="iconGrp" width={84} height={84} />, <Words />, <Arrow />]}>
    <list id="goList" layout={{ kind: 'column', gap: space.tight }} percentWidth={100} />
  </Entry>
);

/**
 * A question has no description, so its title stands directly in the header and takes the full
 * width itself, as `Words` does elsewhere. It keeps the id `titleLbl`, while the answer waits in
 * the details.
 */
export const HelpQuestionSkin = () => (
  <Entry header={[<label id="titleLbl" {...text.value} percentWidth={100} />, <Arrow />]}>
    <richLabel id="answerLbl" {...text.body} percentWidth={100} lineSpacing={8} />
  </Entry>
);

/** One way to go. */
export const HelpWaySkin = () => (
  <skin percentWidth={100} height={80}>
    <Panel ground="note" left={0} right={0} top={0} bottom={0}>
      <row left={18} right={10} top={0} bottom={0} gap={space.near} alignY="center">
        <label id="numberLbl" {...text.body} color={colour.soft} />
        <label id="nameLbl" {...text.body} bold percentWidth={100} maxLines={1} />
        <button id="goBtn" skin="SmallJadeButton" label="前往" />
      </row>
    </Panel>
  </skin>
);

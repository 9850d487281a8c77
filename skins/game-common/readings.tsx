/** Dialogs with a text to read. They are as high as the text, which scrolls when it is long. */
import { Ground } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { FlowDialog } from '../common/windows.tsx';
import type { Children } from '../elements/elements.ts';
import { field } from '../elements/jsx-runtime.ts';

/** Fits the lowest screens. */
const HIGHEST = 860;

/**
 * The ground lies outside the scroller, so it stays put while the text moves. Between 180 and 860
 * the sheet follows its text; beyond that the text scrolls.
 */
const Sheet = (p: { children: Children }) => (
  <column left={0} right={0} paddingX={space.section} paddingY={12}>
    <Ground />
    <scroller id="contentGrp" left={0} right={0} minHeight={180} maxHeight={HIGHEST}>
      {p.children}
    </scroller>
  </column>
);

/**
 * The subtitle is outside the sheet and stays in view while the rules scroll.
 */
export const RuleSkin = () => (
  <FlowDialog title="" width={680} gap={space.row}>
    <label id="subtitleLbl" {...text.heading} />
    <Sheet>
      <list
        id="lineList"
        itemSkin="RuleLine"
        layout={{ kind: 'column', gap: 14, paddingTop: 12, paddingBottom: 12 }}
      />
    </Sheet>
  </FlowDialog>
);

/**
 * `RuleSkin` asks for this by name in `itemSkin`, so rename both together.
 */
export const RuleLine = () => (
  <skin percentWidth={100}>
    <richLabel {...text.body} elements={field('elements')} lineSpacing={10} left={0} right={0} />
  </skin>
);

/**
 * The inner padding scrolls along with the text.
 */
export const TipsSkin = () => (
  <FlowDialog title="">
    <Sheet>
      <column paddingY={10}>
        <richLabel id="bodyLbl" {...text.body} lineSpacing={10} left={0} right={0} />
      </column>
    </Sheet>
  </FlowDialog>
);

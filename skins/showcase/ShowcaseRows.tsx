/** The rows of lists in a window of their own width. `tools/skins/rowSamples.ts` fills them. */
import { space } from '../common/theme.ts';
import { Frame } from '../common/windows.tsx';
import type { Children } from '../elements/elements.ts';

/**
 * Offers three sheets of empty lists, two to a sheet, that differ only in title and ids. Rows
 * makes a full-width column for one id, and Sheet gives the lists a shared ground and window.
 */
const Rows = ({ id }: { id: string }) => (
  <list id={id} layout={{ kind: 'column', gap: space.near }} percentWidth={100} />
);

/**
 * The frame of 1500 leaves 124 of the skin's height free around it.
 */
const Sheet = ({ title, children }: { title: string; children: Children }) => (
  <skin width={750} height={1624}>
    <rect color={0x0b1413} left={0} right={0} top={0} bottom={0} />
    <Frame title={title} height={1500}>
      <column left={0} right={0} gap={space.section}>
        {children}
      </column>
    </Frame>
  </skin>
);

export const ShowcaseRewardRows = () => (
  <Sheet title="奖励与任务">
    <Rows id="RewardRows" />
    <Rows id="TaskRows" />
  </Sheet>
);

export const ShowcaseOfferRows = () => (
  <Sheet title="珍宝阁">
    <Rows id="OfferRows" />
    <Rows id="PackRows" />
  </Sheet>
);

export const ShowcasePeopleRows = () => (
  <Sheet title="排行与好友">
    <Rows id="RankRows" />
    <Rows id="PersonRows" />
  </Sheet>
);

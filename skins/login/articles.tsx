/** Texts to read: notices, the age rating, agreements. */

import { Panel } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';
import type { Children } from '../elements/elements.ts';

/**
 * Frame of both reading windows. Children follow the panel in the column, so they stand below the
 * list and do not scroll with it. Both windows share the id `articleList`, which code can fill the
 * same way in either.
 */
const Articles = (p: { title: string; height: number; children?: Children }) => (
  <Window title={p.title} height={p.height}>
    <column left={0} right={0} top={0} bottom={0} gap={space.row}>
      <Panel left={0} right={0} percentHeight={100}>
        <scroller left={space.section} right={space.section} top={10} bottom={10}>
          <list
            id="articleList"
            layout={{ kind: 'column', gap: space.section, paddingTop: 10, paddingBottom: 10 }}
          />
        </scroller>
      </Panel>
      {p.children}
    </column>
  </Window>
);

/**
 * The extra line stays in view under the scrolling notices.
 */
export const NoticeSkin = () => (
  <Articles title="公告" height={960}>
    <row id="extraGrp" left={0} right={0} alignX="center">
      <label id="extraLab" {...text.note} maxWidth={620} alignX="center" />
    </row>
  </Articles>
);

/**
 * Passes no children, so the panel is alone in the column.
 */
export const PrivacySkin = () => <Articles title="" height={1130} />;

/**
 * Has no height of its own: it follows from the two texts, so long articles make tall cells.
 */
export const ArticleCell = () => (
  <skin percentWidth={100} layout={{ kind: 'column', gap: space.near }}>
    <richLabel id="titleLab" {...text.heading} left={0} right={0} alignX="center" />
    <richLabel id="textLab" {...text.body} left={0} right={0} lineSpacing={10} />
  </skin>
);

/** Writes attributes line by line into so many columns, one after the other in turn. */

import { Util } from '#core/utils/Util';
import { ON_PAPER } from '#data/const/colours';
import type { AttrPair } from '#data/tables/Tables';
import type { TextElement } from '#engine';

const VALUE = { textColor: ON_PAPER.enough };

export const attrColumns = (attrs: readonly AttrPair[], columns: number): TextElement[][] =>
  Array.from({ length: columns }, (_, column) =>
    attrs
      .filter((_, i) => i % columns === column)
      .flatMap(([attr, value], line) => [
        { text: `${line > 0 ? '\n' : ''}${Util.attrName(attr)}` },
        { text: `+${Util.attrValue2(attr, value)}`, style: VALUE },
      ]),
  );

/** The attributes that something gains at certain levels: what is reached, and below it what is still ahead. */
import { BaseView } from '#core/base/BaseView';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import type { AttrPair } from '#data/tables/Tables';
import type { TextElement } from '#engine';
import { toldAttrs } from '#rules/growth/wornAttrs';

interface Bonus {
  readonly level?: number;
  readonly addition?: readonly AttrPair[];
}
interface Bonuses {
  /** Index of the last one that is reached; -1 for none. */
  readonly activate: number;
  readonly list: readonly Bonus[];
}

const [REACHED, LEAD, VALUE] = [0x7ce24a, 0xe2cfba, 0xf1c52e].map(textColor => ({ textColor }));

export interface AddAttrListView extends Skin<'AddAttrListSkin'> {}
export class AddAttrListView extends BaseView {
  constructor() {
    super();
    this.skinName = 'AddAttrListSkin';
  }

  /** `template` says what has to reach the level, which takes the place of what stands in braces: `强化至{1}级`. */
  override onOpen(bonuses: Bonuses | null | undefined, template = '', title = ''): void {
    this.titleLbl.text = title;
    if (!bonuses) return;
    const { activate, list } = bonuses;
    const [before = '', after = ''] = template.split(/\{.*?\}/);
    for (const [part, shown, lead, value] of [
      [this.reachedGrp, list.slice(0, activate + 1), REACHED, REACHED],
      [this.aheadGrp, list.slice(activate + 1), LEAD, VALUE],
    ] as const) {
      setShown(part, shown.length > 0);
      part.levelLbl.elements = shown.flatMap(({ level = 0 }, i) => [
        { text: lineBreak(i) + before, style: lead },
        { text: String(level), style: value },
        { text: after, style: lead },
      ]);
      part.attrLbl.elements = shown.flatMap(({ addition = [] }, i): TextElement[] => [
        { text: lineBreak(i) },
        ...toldAttrs(addition).flatMap(([attr, amount]) => [
          { text: `${Util.attrName(attr)}+`, style: lead },
          { text: `${Util.attrValue(attr, amount)}  `, style: value },
        ]),
      ]);
    }
  }
}

const lineBreak = (index: number) => (index > 0 ? '\n' : '');

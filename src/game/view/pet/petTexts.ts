/** How windows speak of the pet. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ON_DARK } from '#data/const/colours';
import type { TextElement } from '#engine';

export const PET_FIGURE = 56_101;

/** On dark grounds. */
export const VALUE = { size: 24, textColor: ON_DARK.value, bold: true };

/** `nameId` is a row of the text table. */
export const pieceName = (nameId: number | undefined): string =>
  ConfigUtil.getField('DIALOG', nameId ?? 0, 'text', '');

export const qualityTexts = (quality: number): TextElement => ({
  text: UIUtil.qualityName2(quality),
  style: UIUtil.qualityStyle(quality),
});

/** How things of a quality look and what it is called. */

import type { TextKey } from '#core/const/LanguageConst';
import { getText } from '#core/getText';
import { GameConst } from '#data/const/GameConst';
import type { Label, TextStyle } from '#engine';

type Quality = number | null | undefined;
type ByQuality<Value> = readonly (Value | null)[];

/** Without a quality it is the lowest. An unknown quality has no frame. */
const frameFrom =
  (list: ByQuality<string>) =>
  (quality?: Quality): string =>
    list[quality ?? 1] ?? '';

/** Qualities above the highest count as the lowest; 0 has no colour, which is black. */
const colorFrom =
  (list: ByQuality<number>) =>
  (quality?: Quality): number =>
    list[quality == null || quality >= list.length ? 1 : quality] ?? 0;

const NAMES: Partial<Record<number, TextKey>> = {
  3: 'IMAGE_LANSE_WUJIANG',
  4: 'IMAGE_ZISE_WUJIANG',
  5: 'IMAGE_CHENGSE_WUJIANG',
  6: 'IMAGE_HONGSE_WUJIANG',
  7: 'IMAGE_JINSE_WUJIANG',
};

/** Deep enough for sunken parchment, where white and yellow would be lost: grey and dark gold stand for them. */
const ON_PARCHMENT: ByQuality<number> = [
  null,
  0x6b6255,
  0x0a6b38,
  0x125aa6,
  0x9c0fac,
  0xa03f06,
  0xb51212,
  0x7a5600,
  0x7a5600,
];

/** Light enough for small letters on dark panels. */
const ON_INK: ByQuality<number> = [
  null,
  0xe8e0d0,
  0x8fe0a8,
  0x8cc8ff,
  0xe8a8ff,
  0xffb878,
  0xff9c8c,
  0xffe27a,
  0xffe27a,
];

/** The studs below names are those in the corners of frames. */
const studsOf = (value?: Quality): number => GameConst.QUALITY_STUDS[value ?? 1] ?? 0;

export const quality = {
  qualityFrame: frameFrom(GameConst.QUALITY_FRAME),
  qualityFrameB: frameFrom(GameConst.QUALITY_FRAME_B),
  qualityFrameC: frameFrom(GameConst.QUALITY_FRAME_C),
  /** None for the lowest quality either. */
  qualityValue4: frameFrom(GameConst.QUALITY_FRAME_E),
  qualityFrameE: frameFrom(GameConst.QUALITY_FRAME_E),

  qualityColor: colorFrom(GameConst.QUALITY_COLOR),
  /** For names within a rich text, on parchment and on dark grounds. */
  qualityStyle: (value = 1): TextStyle => ({
    textColor: colorFrom(ON_PARCHMENT)(value),
    studs: studsOf(value),
  }),
  qualityStyleOnDark: (value?: Quality): TextStyle => ({
    textColor: colorFrom(GameConst.QUALITY_COLOR)(value),
    studs: studsOf(value),
  }),
  /** For names that have a label of their own, on parchment unless told otherwise. */
  showQuality(label: Label, value: Quality, color = colorFrom(ON_PARCHMENT)(value)): void {
    label.color = color;
    label.studs = studsOf(value);
  },
  /** For what its words tell as well, such as levels. */
  qualityInk: colorFrom(ON_PARCHMENT),
  qualityInkOnDark: colorFrom(ON_INK),
  /** For light grounds. */
  qualityColor2: colorFrom(GameConst.QUALITY_COLOR_DARK),
  qualityValue3: colorFrom(GameConst.QUALITY_COLOR_B),
  /** An unknown quality counts as the lowest, 0 too. */
  qualityColor4: (value?: Quality): number => colorFrom(GameConst.QUALITY_COLOR_C)(Math.max(1, value ?? 1)),

  /** Empty for the lowest quality. */
  qualityName2: (value: number): string => GameConst.QUALITY_NAME[value] ?? '',
  /** Only from blue on. */
  qualityName(value: number): string {
    const key = NAMES[value];
    return key ? getText(key) : '';
  },
  currencyName: (id: number): string =>
    (GameConst.CURRENCY_NAME as Partial<Record<number, string>>)[id] ?? '',
};

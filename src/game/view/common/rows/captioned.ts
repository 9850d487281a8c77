/** Lines that name a value, which stands out from its caption. */
import type { TextElement, TextStyle } from '#engine';

/** For a window's lines; single values may have a look of their own. */
export const captioned =
  (usual?: TextStyle) =>
  (caption: string, value: string | number, style = usual): TextElement[] => [
    { text: caption },
    { text: `${value}`, style },
  ];

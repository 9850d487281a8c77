/** A line that is nothing but a sticker: `#[12]`. */
export const stickerText = (id: number | string): string => `#[${id}]`;

export const readSticker = (content: string): number | undefined => {
  const id = content.match(/^#\[(\d+)\]$/)?.[1];
  return id === undefined ? undefined : Number(id);
};

/** 1 small, 2 large. */
export type StickerType = 1 | 2;

export interface Sticker {
  readonly id: string;
  readonly type: StickerType;
}

/** In points. */
export const stickerSize = (type: StickerType) =>
  type === 1 ? { width: 98, height: 100 } : { width: 147, height: 183 };

/** A line that is nothing but a sticker: `#[12]`. */
export const stickerText = (id: number | string): string => `#[${id}]`;

export const readSticker = (content: string): number | undefined => {
  const id = content.match(/^#\[(\d+)\]$/)?.[1];
  return id === undefined ? undefined : Number(id);
};

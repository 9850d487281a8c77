/** Finds places for pictures in atlases: rows of pictures of falling height, on as few pages as they need. */

export interface Size {
  name: string;
  width: number;
  height: number;
}

export interface Place extends Size {
  x: number;
  y: number;
}

export interface Page {
  width: number;
  height: number;
  places: Place[];
}

/** Fills pages of at most `side` by `side`, with `gap` around every picture. */
export function shelve(sizes: readonly Size[], side: number, gap: number): Page[] {
  const area = sizes.reduce((sum, { width, height }) => sum + (width + gap) * (height + gap), 0);
  const widest = Math.max(0, ...sizes.map(({ width }) => width + 2 * gap));
  const limit = Math.min(side, Math.max(widest, Math.ceil(Math.sqrt(area * 1.1))));

  const pages: Page[] = [];
  let page: Page | undefined;
  let x = gap;
  let y = gap;
  let next = gap;
  for (const size of [...sizes].sort((a, b) => b.height - a.height || b.width - a.width)) {
    const { name, width, height } = size;
    if (width + 2 * gap > side || height + 2 * gap > side) {
      throw new Error(`${name} is too large for an atlas; make it a painting`);
    }
    if (x + width + gap > limit) {
      x = gap;
      y = next;
    }
    if (!page || y + height + gap > side) {
      page = { width: 0, height: 0, places: [] };
      pages.push(page);
      x = y = next = gap;
    }
    page.places.push({ ...size, x, y });
    x += width + gap;
    next = Math.max(next, y + height + gap);
    page.width = Math.max(page.width, x);
    page.height = next;
  }
  return pages;
}

/** What the art build leaves in `.generated/art/index.json`, beside the files that it names; the pack step reads it. */

export interface PictureFrame {
  /** Place in the atlas, in its pixels. */
  x: number;
  y: number;
  width: number;
  height: number;
  /** Edges that keep their size when the picture is stretched: left, top, right, bottom, in points. */
  slice?: [number, number, number, number];
}

/** Which part of the game needs the file first: the login road, or the game proper. */
export type Package = 'start' | 'game';

export interface Atlas {
  name: string;
  package: Package;
  file: string;
  /** Pixels a point. */
  scale: number;
  /** Resource name (such as `btn_go_png`) to its place. */
  pictures: Record<string, PictureFrame>;
}

/** A file of its own: a background, clip data, an armature, a sound. */
export interface ArtFile {
  name: string;
  package: Package;
  type: 'image' | 'json' | 'sound';
  file: string;
  scale?: number;
}

export interface ArtIndex {
  atlases: Atlas[];
  files: ArtFile[];
}

/** The names that an image may ask for, and what each comes with. */
export function picturesOf({ atlases, files }: ArtIndex): Map<string, Package> {
  return new Map([
    ...atlases.flatMap(atlas => Object.keys(atlas.pictures).map(name => [name, atlas.package] as const)),
    ...files.map(file => [file.name, file.package] as const),
  ]);
}

export interface Size {
  width: number;
  height: number;
}

const TYPES = { image: 'picture', json: 'json', sound: 'sound' } as const;

/**
 * All of it as resources, by their addresses below `folder`. Where the files are at hand, `pixelsOf` lets pictures have
 * their size before they are loaded.
 */
export function resourcesOf({ atlases, files }: ArtIndex, folder = '', pixelsOf?: (file: string) => Size) {
  const infoOf = ({ file, scale = 1 }: ArtFile): Size | undefined => {
    const pixels = pixelsOf?.(file);
    return pixels && { width: pixels.width / scale, height: pixels.height / scale };
  };
  return [
    ...atlases.map(({ name, file, scale, pictures }) => {
      const url = folder + file;
      return { name, type: 'picture', url, scale, pictures };
    }),
    ...files.map(entry => {
      const { name, type, file, scale } = entry;
      const info = type === 'image' ? infoOf(entry) : undefined;
      return { name, type: TYPES[type], url: folder + file, ...(scale && { scale }), ...(info && { info }) };
    }),
  ];
}

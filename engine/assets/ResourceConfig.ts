/** Resource configuration files: which resources there are, where they lie, and which groups they form. */

/** Edges that keep their size when a picture is stretched: left, top, right, bottom, in points. */
export type Slice = readonly [number, number, number, number];

/** What is known of a picture before it has been loaded. */
export interface PictureInfo {
  /** In points. */
  readonly width: number;
  readonly height: number;
  readonly slice?: Slice | undefined;
}

/** Place of a picture in its atlas, in the atlas's pixels. */
export interface PictureFrame {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  readonly slice?: Slice | undefined;
}

/** One file. An atlas holds pictures that are resources of their own. */
export interface ResourceItem {
  readonly name: string;
  /** Picks the loader: `picture`, `json`, `text`, `bytes`, `sound`, `font`, or a type that has been registered. */
  readonly type: string;
  /** Address below `root`. */
  readonly url: string;
  /** The root that the configuration file was loaded with. */
  readonly root?: string;
  /** Pictures: pixels a point. */
  readonly scale?: number;
  readonly info?: PictureInfo;
  /** Fonts: the file holds bold letters. */
  readonly bold?: boolean;
  readonly pictures?: Readonly<Record<string, PictureFrame>>;
}

export interface ResourceConfig {
  readonly resources: readonly ResourceItem[];
  /** Group name to resource names. */
  readonly groups?: Readonly<Record<string, readonly string[]>>;
}

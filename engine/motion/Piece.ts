/** Pieces that clips and armatures cut out of their texture. */

/** All numbers are pixels of the texture; its resource says how many of them make a point (`scale`). */
export interface Piece {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  /**
   * The point of the piece, seen from its top left corner, that lies on the clip's place or on the bone: the feet of
   * a figure, the joint of an arm. It may lie outside the piece.
   */
  readonly originX: number;
  readonly originY: number;
}

/** Name to piece. For an armature this is a file of its own, for a clip it stands in the clip data. */
export type Pieces = Readonly<Record<string, Piece>>;

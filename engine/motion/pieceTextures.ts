/** Cuts the pieces of a clip or an armature out of their picture, once for all nodes that show them. */
import { Rectangle, Texture, type TextureSource } from 'pixi.js';
import type { Picture } from '../assets/Picture.ts';
import type { Pieces } from './Piece.ts';

export type PieceTextures = ReadonlyMap<string, Texture>;

const cut = new WeakMap<TextureSource, WeakMap<Pieces, PieceTextures>>();

/** A piece's origin is the anchor of its texture. */
export function pieceTextures(pieces: Pieces, picture: Picture): PieceTextures {
  const { source, frame } = picture.texture;
  const known = cut.get(source) ?? new WeakMap<Pieces, PieceTextures>();
  cut.set(source, known);
  let textures = known.get(pieces);
  if (!textures) {
    const scale = source.resolution;
    textures = new Map(
      Object.entries(pieces).map(([name, { x, y, width, height, originX, originY }]) => [
        name,
        new Texture({
          source,
          frame: new Rectangle(frame.x + x / scale, frame.y + y / scale, width / scale, height / scale),
          defaultAnchor: { x: originX / width, y: originY / height },
        }),
      ]),
    );
    known.set(pieces, textures);
  }
  return textures;
}

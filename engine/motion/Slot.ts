/** Shows a piece on a bone of an armature. */
import { shineWith } from '../display/light.ts';
import type { SlotData, SlotKeys } from './ArmatureData.ts';
import type { Bone } from './Bone.ts';
import { mixColors, valueAt } from './keys.ts';
import { PieceSprite } from './PieceSprite.ts';
import type { PieceTextures } from './pieceTextures.ts';

export class Slot {
  readonly name: string;
  readonly bone: Bone;
  readonly sprite = new PieceSprite();
  /** The piece that the game put here in place of the armature's own. */
  replacement: string | null | undefined;

  private readonly rest: SlotData;

  constructor(data: SlotData, bone: Bone) {
    this.name = data.name;
    this.bone = bone;
    this.rest = data;
    if (data.blend === 'add') shineWith(this.sprite);
  }

  /** Shows the look of a moment where the bone is. */
  draw(textures: PieceTextures | null, keys: SlotKeys | undefined, time: number): void {
    const { rest, sprite } = this;
    const piece = this.replacement === undefined ? pieceAt(keys, time, rest.piece) : this.replacement;
    const texture = piece ? textures?.get(piece) : undefined;
    // An empty slot keeps its texture and turns clear, which spares Pixi a new order of drawing.
    sprite.alpha = texture ? (keys?.alpha ? valueAt(keys.alpha, time) : (rest.alpha ?? 1)) : 0;
    if (!texture) return;
    sprite.wear(texture);
    sprite.tint = keys?.color ? valueAt(keys.color, time, mixColors) : (rest.color ?? 0xffffff);
    sprite.follow(this.bone.matrix);
  }
}

function pieceAt(keys: SlotKeys | undefined, time: number, own: SlotData['piece']): SlotData['piece'] {
  let shown = own;
  if (keys?.piece) for (const [from, piece] of keys.piece) if (from <= time) shown = piece;
  return shown;
}

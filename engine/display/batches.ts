/**
 * Pixi draws what follows each other in batches, each with up to sixteen pictures or so. One that shows a picture which its
 * batch lacks would make it put everything in a new order, which takes a frame twice the time of others. Most batches
 * have room for it.
 */
import { type BatchableElement, Batcher, type Texture } from 'pixi.js';

/** To be called before anything is drawn. */
export function teachBatches(): void {
  Batcher.prototype.checkAndUpdateTexture = takeTexture;
}

/** Whether the batch can draw `element` with `texture`. */
function takeTexture(this: Batcher, element: BatchableElement, texture: Texture): boolean {
  const { ids, textures } = element._batch.textures;
  const { source } = texture;
  let id: number | null | undefined = ids[source.uid];
  if (id === undefined || id === null) {
    const shelf = element._batch.textures;
    if (shelf.count === this.maxTextures || source.alphaMode !== textures[0]?.alphaMode) return false;
    id = shelf.count++;
    ids[source.uid] = id;
    textures[id] = source;
  }
  element._textureId = id;
  element.texture = texture;
  return true;
}

/**
 * Pixi draws what follows each other in batches, each with up to sixteen pictures or so. One that shows a picture which its
 * batch lacks would make it put everything in a new order, which takes a frame twice the time of others. Most batches
 * have room for it.
 */
import { type BatchableElement, Batcher, Texture, type WebGLRenderer } from 'pixi.js';

/** To be called before anything is drawn. */
export function teachBatches({ texture: textures }: WebGLRenderer): void {
  Batcher.prototype.checkAndUpdateTexture = takeTexture;
  // Until it gets a new order, a batch lists pictures that nobody shows any more: one that was let go would come back empty.
  const bind = textures.bindSource;
  textures.bindSource = (source, location) =>
    bind.call(textures, source.destroyed ? Texture.EMPTY.source : source, location);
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

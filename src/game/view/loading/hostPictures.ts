/** Pictures that the host may bring for the screens before the game. Without them, those of the skin stay. */
import { GameGlobal } from '#core/GameGlobal';
import type { Image } from '#engine';

export function showBackground(image: Image): void {
  const { platform, settings } = GameGlobal;
  image.source = settings.backgroundUrl || platform.backgroundUrl() || image.source;
}

export function showLogo(image: Image): void {
  const { platform, settings } = GameGlobal;
  image.source = settings.logoUrl || platform.logoUrl() || image.source;
}

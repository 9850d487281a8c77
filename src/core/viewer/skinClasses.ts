/** The classes that skins name in `<custom is="…">`. */
import { registerClass } from '#engine';
import { Air } from './Air.ts';
import { Awaited } from './Awaited.ts';
import { BannerAir } from './BannerAir.ts';
import { Gleam } from './Gleam.ts';
import { Loop } from './Loop.ts';

/**
 * Skins refer to the strings, not the identifiers: a class can be renamed here alone, but a
 * changed string must change in the skins too.
 */
export function registerSkinClasses(): void {
  registerClass('Air', Air);
  registerClass('Awaited', Awaited);
  registerClass('BannerAir', BannerAir);
  registerClass('Gleam', Gleam);
  registerClass('Loop', Loop);
}

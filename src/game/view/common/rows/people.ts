/** What rows tell of a player. */
import { heroes, player } from '#core/features';
import type { HeadCircleItem } from '../parts/HeadCircleItem.ts';

/** Some opponents in the arenas are made up, and have no profile. The sky arena knows them by higher numbers. */
export const isRobot = (role: number): boolean => role < 20_000;
export const isSkyRobot = (role: number): boolean => role <= 200_000;

/** A head as servers tell it: its own id, or 0 and the figure that the player began with. */
export interface HeadLook {
  readonly face?: number;
  readonly kind?: number;
  readonly figureClass?: number;
  readonly frame?: number;
}

export function ownHead(): HeadLook {
  const { faceModelId: face, lookPartId: frame } = heroes();
  const { figureClass, figureKind: kind } = player();
  return { face, kind, figureClass, frame };
}

export function showHead(head: HeadCircleItem, look: HeadLook): void {
  head.setHeadFrom(look.face ?? 0, look.kind ?? 0, look.figureClass ?? 0, look.frame);
}

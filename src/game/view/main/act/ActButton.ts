/** One activity button around the main screens: when it is there, what its red dot tells, where it leads. */
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import type { OpenArguments } from '#core/GameViewer';
import type { Button } from '#engine';
import type { Barrier } from '#game/model/common/Barrier';

export interface ActButton {
  /** Left out, the button is always there. */
  shows?: (onBaseView: boolean) => unknown;
  /** What keeps the player from going there: meanwhile the button is grey, and a tap tells it. */
  barrier?: () => Barrier | undefined;
  /** Something is to be done behind it. */
  waits?: () => unknown;
  /** Where its red dot stands, if not where most do. */
  dot?: readonly [top: number, right: number];
  /** For buttons whose picture tells what runs; the usual one stays while there is no such picture. */
  picture?: () => string;
  /** What is left of the time; it counts down every second. */
  time?: () => string;
  /** Runs whenever the button was shown anew. */
  after?: (isShown: boolean, button: Button) => void;
  onTap: () => unknown;
}

export type Strip = Skin<'ActButtonsSkin'>;
/** The buttons of one part of the strip; without a part, those that stand alone. */
export type ActButtons<Part = Strip> = Readonly<Record<Extract<keyof Part, `${string}Btn`>, ActButton>>;

export const CORNER = [0, 0] as const;

export const open =
  <Id extends ViewId>(id: Id, ...args: OpenArguments<Id>) =>
  () =>
    GameGlobal.viewer.open(id, ...args);

/** A window that is open already stays as the player has left it. */
export const show =
  <Id extends ViewId>(id: Id, ...args: OpenArguments<Id>) =>
  () =>
    GameGlobal.viewer.show(id, ...args);

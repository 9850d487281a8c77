/** Shows who somebody is. */
import { GameGlobal } from '#core/GameGlobal';

/** The server is a number or its text, and the own one without it. */
export function openProfile(role: number, server?: number | string | null): void {
  GameGlobal.viewer.open('PERSONAL_NEW_VIEW', role, false, server, 0.1);
}

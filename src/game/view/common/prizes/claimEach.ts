/** One tap claims all that waits in the same place, and one window tells what it has brought. */
import { GameGlobal } from '#core/GameGlobal';

export function claimEach<Claim>(ready: readonly Claim[], claim: (one: Claim) => void): void {
  const { socket, tips } = GameGlobal;
  const release = ready.length > 1 ? tips.holdGains() : undefined;
  for (const one of ready) claim(one);
  if (release) socket.whenAnswered(release);
}

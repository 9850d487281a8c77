/** Sends out copies of a picture from a place, for a moment: coins, petals. They are gone by themselves. */
import { type Group, type ParticleData, Particles } from '#engine';

/** `place` holds nothing else, and has no size. */
export function burst(place: Group, picture: string, data: ParticleData): void {
  const particles = new Particles(data, picture);
  particles.on('complete', () => particles.removeFromParent());
  place.addChild(particles);
  particles.start();
}

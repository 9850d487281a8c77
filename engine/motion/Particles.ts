/** Sends out many copies of one picture that fly, change and vanish: petals, sparks, light. */
import { Particle, ParticleContainer, type Texture } from 'pixi.js';
import type { Picture } from '../assets/Picture.ts';
import { mixColors, mixNumbers } from './keys.ts';
import { MotionNode } from './MotionNode.ts';
import type { Course, ParticleData, Spread } from './ParticleData.ts';

interface Flyer {
  readonly particle: Particle;
  /** In ms. */
  readonly life: number;
  age: number;
  /** Points a second. */
  speedX: number;
  speedY: number;
  /** Radians a second. */
  readonly spin: number;
}

/** What a hidden page or a stall left undone is left out, beyond so many ms. */
const LONGEST_STEP = 100;
const RADIANS = Math.PI / 180;

/** Needs a `start`. Tells `complete` when it has stopped and its last particle is gone. */
export class Particles extends MotionNode {
  private readonly data: ParticleData;
  private readonly container: ParticleContainer;
  private texture: Texture | null = null;
  private flyers: Flyer[] = [];
  private sending = false;
  /** From the start until the last particle is gone. */
  private busy = false;
  /** In ms. */
  private timeLeft = 0;
  /** Particles that are due; the fraction waits for the next frame. */
  private due = 0;

  /** `source` is the resource name or address of the picture. */
  constructor(data: ParticleData, source: string) {
    const container = new ParticleContainer({
      dynamicProperties: { position: true, vertex: true, rotation: true, color: true },
    });
    if (data.blend) container.blendMode = data.blend;
    super(container);
    this.container = container;
    this.data = data;
    this.source = source;
  }

  start(): void {
    this.sending = true;
    this.busy = true;
    this.timeLeft = this.data.duration ?? Number.POSITIVE_INFINITY;
  }

  /** Sends out no more; what flies already flies on to its end. */
  stop(): void {
    this.sending = false;
  }

  protected override wear(picture: Picture | null): void {
    this.texture = picture?.texture ?? null;
    this.flyers = [];
    this.container.removeParticles();
  }

  protected override advance(ms: number): void {
    if (!this.texture || !this.busy) return;
    const step = Math.min(ms, LONGEST_STEP);
    this.flyers = this.flyers.filter(flyer => this.fly(flyer, step));
    if (this.sending) this.send(step, this.texture);
    this.redraw();
    if (this.sending || this.flyers.length > 0) return;
    this.busy = false;
    this.emit('complete');
  }

  private send(step: number, texture: Texture): void {
    this.due += (this.data.rate * step) / 1000;
    for (; this.due >= 1; this.due--) this.flyers.push(this.launch(texture));
    this.timeLeft -= step;
    if (this.timeLeft <= 0) this.stop();
  }

  private launch(texture: Texture): Flyer {
    const { width = 0, height = 0, life, speed = 0, direction = 0, rotation = 0, spin = 0 } = this.data;
    const particle = new Particle({
      texture,
      anchorX: 0.5,
      anchorY: 0.5,
      x: (Math.random() - 0.5) * width,
      y: (Math.random() - 0.5) * height,
      rotation: pick(rotation) * RADIANS,
    });
    const angle = pick(direction) * RADIANS;
    const pace = pick(speed);
    const flyer: Flyer = {
      particle,
      life: pick(life),
      age: 0,
      speedX: Math.cos(angle) * pace,
      speedY: Math.sin(angle) * pace,
      spin: pick(spin) * RADIANS,
    };
    this.dress(flyer);
    this.container.addParticle(particle);
    return flyer;
  }

  /** Answers whether the particle still lives. */
  private fly(flyer: Flyer, step: number): boolean {
    const { particle } = flyer;
    flyer.age += step;
    if (flyer.age >= flyer.life) {
      this.container.removeParticle(particle);
      return false;
    }
    const seconds = step / 1000;
    flyer.speedX += (this.data.gravityX ?? 0) * seconds;
    flyer.speedY += (this.data.gravityY ?? 0) * seconds;
    particle.x += flyer.speedX * seconds;
    particle.y += flyer.speedY * seconds;
    particle.rotation += flyer.spin * seconds;
    this.dress(flyer);
    return true;
  }

  private dress({ particle, age, life }: Flyer): void {
    const { scale = [1], alpha = [1], color = [0xffffff] } = this.data;
    particle.scaleX = along(scale, age / life);
    particle.scaleY = particle.scaleX;
    particle.alpha = along(alpha, age / life);
    particle.tint = along(color, age / life, mixColors);
  }
}

function pick(spread: Spread): number {
  return typeof spread === 'number' ? spread : mixNumbers(spread[0], spread[1], Math.random());
}

/** The value at a share of the whole course. */
function along(course: Course, share: number, mix = mixNumbers): number {
  const place = share * (course.length - 1);
  const before = course[Math.floor(place)] ?? 0;
  return mix(before, course[Math.ceil(place)] ?? before, place % 1);
}

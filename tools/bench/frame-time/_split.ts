/*
 * Times moving the images and drawing them apart, for both scenes in turns within one page, and
 * returns for each side two strings, moving first, of percentiles in milliseconds.
 */
import { engineScene, pixiScene, nextFrame, median } from './scenes.ts';
export async function split() {
  const dot = document.createElement('canvas');
  dot.width = dot.height = 8;
  dot.getContext('2d')?.fillRect(0, 0, 8, 8);
  const scenes = { ours: await engineScene(dot.toDataURL()), theirs: await pixiScene(dot) } as any;
  const out: any = { ours: [[], []], theirs: [[], []] };
  let step = 0;
  for (let r = 0; r < 400; r++) for (const side of ['ours', 'theirs']) {
    const scene = scenes[side];
    await nextFrame(); step++;
    const a = performance.now();
    for (let i = 0; i < scene.images.length; i++) { const image = scene.images[i]; image.x = ((i * 37 + step * 3) % 375) / 4; image.y = ((i * 61 + step * 5) % 667) / 4; }
    const b = performance.now();
    scene.draw();
    const c = performance.now();
    // Rounds 0 to 100 only warm up, which leaves 299 samples in each list.
    if (r > 100) { out[side][0].push(b - a); out[side][1].push(c - b); }
  }
  // Of 299 sorted samples, this takes those at index 29, 74 and 149.
  return Object.fromEntries(Object.entries(out).map(([k, v]: any) => [k, v.map((x: number[]) => [0.1,0.25,0.5].map(q => x.sort((a, b) => a - b)[Math.floor(x.length*q)].toFixed(3)).join(" "))]));
}

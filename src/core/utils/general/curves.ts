/** Points on Bézier curves, along which things fly. */

interface Point {
  readonly x: number;
  readonly y: number;
}

function binomial(n: number, k: number): number {
  let result = 1;
  for (let i = 1; i <= k; i++) result = (result * (n - k + i)) / i;
  return result;
}

/** `t` runs from 0 at the first control point to 1 at the last. */
function bezierPoint(controls: readonly Point[], t: number): { x: number; y: number } {
  const degree = controls.length - 1;
  const point = { x: 0, y: 0 };
  controls.forEach(({ x, y }, i) => {
    const weight = binomial(degree, i) * (1 - t) ** (degree - i) * t ** i;
    point.x += weight * x;
    point.y += weight * y;
  });
  return point;
}

export const curves = {
  /** As many points at equal steps of `t`, without the end of the curve. */
  bezierPoints: (controls: readonly Point[], count: number): { x: number; y: number }[] =>
    Array.from({ length: count }, (_, i) => bezierPoint(controls, i / count)),
  bezierPoint,
  binomial,
};

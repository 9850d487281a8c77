/** Families lie on one host, where two fields of one name would be one. */
import { readdirSync } from 'node:fs';
import { expect, test } from 'vitest';
import { startPlay } from '#tests/bench/play';

interface Host {
  families: readonly (new (host: object) => object)[];
}
const FOLDER = '../../.generated/families/';
const files = readdirSync(new URL(FOLDER, import.meta.url));

/** Has whatever a family asks its host for. */
const anything: object = new Proxy(() => {}, {
  get: (_, name) => (name === Symbol.toPrimitive ? () => '' : anything),
  apply: () => anything,
  set: (target, name, value, receiver) => Reflect.set(target, name, value, receiver),
});

test.each(files)('no two families of %s have a field of one name', async file => {
  startPlay();
  const { families } = (await import(FOLDER + file)) as Host;
  const fields = families.flatMap(Family => Object.keys(new Family(Object.create(anything))));
  expect(fields.filter((name, i) => fields.indexOf(name) !== i)).toEqual([]);
});

/** Joins the families of the big controllers and models to their hosts, so that a new family edits no shared file. */
import { existsSync, readdirSync } from 'node:fs';
import { write } from '../art/write.ts';

/** Host to the folder of its families, which may lie in folders by subject, and the end of their names. */
const HOSTS = {
  'ctrl/CarbonCtrl': ['ctrl/fuben', 'Messages'],
  'ctrl/ActivityCtrl': ['ctrl/activity', 'Messages'],
  'ctrl/ArenaCtrl': ['ctrl/arena', 'Messages'],
  'ctrl/HeroCtrl': ['ctrl/hero', 'Messages'],
  'ctrl/UnionCtr': ['ctrl/union', 'Messages'],
  'model/CarbonModel': ['model/fuben', 'State'],
  'model/ActivityModel': ['model/activity', 'State'],
  'model/ArenaModel': ['model/arena', 'State'],
  'model/HeroModel': ['model/hero', 'State'],
  'model/ItemModel': ['model/package', 'State'],
  'model/MiniGameModel': ['model/miniGame', 'State'],
} as const;

export function buildFamilies(): void {
  for (const [host, [folder, end]] of Object.entries(HOSTS)) {
    const hostClass = host.slice(host.indexOf('/') + 1);
    const place = `src/game/${folder}`;
    // Git keeps no folder that is still empty.
    const files = (existsSync(place) ? readdirSync(place, { recursive: true, encoding: 'utf8' }) : [])
      .map(file => file.replaceAll('\\', '/'))
      .filter(file => file.endsWith(`${end}.ts`))
      .sort();
    const families = files.map(file => file.slice(file.lastIndexOf('/') + 1, -3));
    write(
      `.generated/families/${hostClass}.ts`,
      [
        `/** Made by tools/buildFamilies.ts: the families of ${hostClass}. */`,
        ...files.map((file, i) => `import { ${families[i]} } from '../../${place}/${file}';`),
        '',
        ...(families.length > 0 ? merged(host, hostClass, families) : []),
        '',
        `export const families = [${families.join(', ')}];`,
        '',
      ].join('\n'),
    );
  }
}

/** Callers find the members of all families on the host. */
const merged = (host: string, hostClass: string, families: readonly string[]) => [
  `declare module '../../src/game/${host}.ts' {`,
  `  interface ${hostClass} extends ${families.join(', ')} {}`,
  '}',
];

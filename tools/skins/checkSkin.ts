/** Finds what is wrong in a skin before a player does. */
import type { PartData, Props, SkinData } from '../../engine/skin/SkinData.ts';

export interface Known {
  skins: ReadonlySet<string>;
  /** Names of pictures; left out, pictures are not looked at. */
  pictures?: ReadonlySet<string>;
}

export function checkSkin(skin: SkinData, known: Known): string[] {
  const problems = new Set<string>();
  checkParts(skin, new Set(skin.stateNames), known, problem => problems.add(problem));
  return [...problems];
}

type Report = (problem: string) => void;

function checkParts(skin: SkinData, states: ReadonlySet<string>, known: Known, report: Report): void {
  const knownStates = [...states].join(', ') || 'none';
  const checkStates = (names: readonly string[], where: string) => {
    for (const name of names) {
      if (!states.has(name)) report(`${where} speaks of the state "${name}"; the skin has ${knownStates}`);
    }
  };
  const checkProps = (props: Props | undefined, where: string) => {
    for (const [name, value] of Object.entries(props ?? {})) {
      if (name === 'itemSkin' && typeof value === 'string') checkWorn(value, where);
      if (typeof value !== 'string' || !/^\w+_(png|jpg)$/.test(value)) continue;
      if (known.pictures && !known.pictures.has(value))
        report(`${where} shows "${value}", which no picture is called`);
    }
  };
  const checkWorn = (name: string, where: string) => {
    if (!known.skins.has(name)) report(`${where} wears "${name}", which no skin is called`);
  };

  const visit = (parts: readonly PartData[] | undefined, ids: Set<string>) => {
    for (const part of parts ?? []) {
      const where = part.id === undefined ? `a <${part.kind}>` : `"${part.id}"`;
      if (part.id !== undefined) {
        if (ids.has(part.id))
          report(`two parts are called "${part.id}"; put one into a group with an id, or rename it`);
        ids.add(part.id);
      }
      if (part.kind === 'custom' && !part.is) report(`${where} is of no class: <custom is="ClassName">`);
      checkStates([...(part.only ?? []), ...Object.keys(part.states ?? {})], where);
      for (const props of [part.props, ...Object.values(part.states ?? {})]) checkProps(props, where);
      if (typeof part.skin === 'string') checkWorn(part.skin, where);
      else if (part.skin) checkParts(part.skin, new Set(part.skin.stateNames), known, report);
      visit(part.children, part.id === undefined ? ids : new Set());
    }
  };
  visit(skin.children, new Set());
}

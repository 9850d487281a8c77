/** Finds what is wrong in a skin before a player does. */
import type { Package } from '../../art/ArtIndex.ts';
import type { PartData, Props, SkinData } from '../../engine/skin/SkinData.ts';

export interface Known {
  /** The skin is worn before the game proper has been loaded. */
  early: boolean;
  skins: ReadonlySet<string>;
  /** Names of all pictures and what each comes with; left out, pictures are not looked at. */
  pictures?: ReadonlyMap<string, Package>;
}

export function checkSkin(skin: SkinData, known: Known): string[] {
  const problems = new Set<string>();
  checkStatesOf(skin, known, problem => problems.add(problem));
  return [...problems];
}

type Report = (problem: string) => void;

/** A skin written in place has states of its own. */
function checkStatesOf(skin: SkinData, known: Known, report: Report): void {
  const states = skin.stateNames ?? [];
  checkParts(
    skin.children ?? [],
    new Set(),
    (part, name) => {
      const mentioned = [...(part.only ?? []), ...Object.keys(part.states ?? {})];
      for (const state of mentioned.filter(one => !states.includes(one))) {
        report(`${name} speaks of the state "${state}"; the skin has ${states.join(', ') || 'none'}`);
      }
      if (part.kind === 'custom' && !part.is) report(`${name} is of no class: <custom is="ClassName">`);
      if (typeof part.skin === 'object') checkStatesOf(part.skin, known, report);
      const worn = [part.skin, part.props?.itemSkin].filter(skin => typeof skin === 'string');
      for (const skin of worn.filter(one => !known.skins.has(one))) {
        report(`${name} wears "${skin}", which no skin is called`);
      }
      for (const props of [part.props, ...Object.values(part.states ?? {})]) {
        for (const picture of picturesIn(props)) checkPicture(picture, name, known, report);
      }
    },
    report,
  );
}

function checkParts(
  parts: readonly PartData[],
  ids: Set<string>,
  check: (part: PartData, name: string) => void,
  report: Report,
): void {
  for (const part of parts) {
    const { id, kind, children = [] } = part;
    if (id !== undefined && ids.has(id)) {
      report(`two parts are called "${id}"; put one into a group with an id, or rename it`);
    }
    if (id !== undefined) ids.add(id);
    check(part, id === undefined ? `a <${kind}>` : `"${id}"`);
    // A part with an id has names of its own below it.
    checkParts(children, id === undefined ? ids : new Set(), check, report);
  }
}

const picturesIn = (props: Props = {}) =>
  Object.values(props).filter(value => typeof value === 'string' && /^\w+_png$/.test(value)) as string[];

function checkPicture(picture: string, part: string, { pictures, early }: Known, report: Report): void {
  const comesWith = pictures?.get(picture);
  if (!pictures || comesWith === 'start' || (comesWith === 'game' && !early)) return;
  report(
    comesWith
      ? `${part} shows "${picture}", which comes with the game: too late for the login road`
      : `${part} shows "${picture}", which no picture is called`,
  );
}

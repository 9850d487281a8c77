/** Writes the types of all parts, so that a window that asks for a part its skin lacks does not compile. */
import type { PartData, SkinData } from '../../engine/skin/SkinData.ts';
import type { Skin } from './loadSkins.ts';

/** `addresses` tells where the class of a `custom` part stands. */
export function partTypes(
  skins: readonly Skin[],
  addressOf: (className: string) => string | undefined,
): string {
  // Joins with `&` what is known of one part: its class, its named skin and the parts inside it.
  // It and `membersOf` call each other, so nesting may go to any depth. A part `box` of kind K
  // that holds a part `ok` gives `box: kit.Kinds['K'] & { ok: ... }`.
  const typeOf = (part: PartData): string => {
    const address = part.is && addressOf(part.is);
    const types = [
      part.kind !== 'custom'
        ? `kit.Kinds['${part.kind}']`
        : address
          ? `import('${address}').${part.is}`
          : 'kit.Component',
    ];
    // A skin given by name is referred to, while one written in place has no name, so its parts
    // are listed here.
    if (typeof part.skin === 'string') types.push(`Skins['${part.skin}']`);
    const inner = [
      ...membersOf(part.children),
      ...(typeof part.skin === 'object' ? membersOf(part.skin.children) : []),
    ];
    if (inner.length > 0) types.push(`{ ${inner.join('; ')} }`);
    return types.join(' & ');
  };
  // A part without an id can't be asked for, so its children move up to the nearest owner that has
  // a name.
  const membersOf = (parts: SkinData['children']): string[] =>
    (parts ?? []).flatMap(part =>
      part.id === undefined ? membersOf(part.children) : [`${part.id}: ${typeOf(part)}`],
    );

  const lines = skins.map(({ name, file, data }) => {
    const members = membersOf(data.children).map(member => `      ${member};\n`);
    return `    /** ${file} */\n    ${name}: {\n${members.join('')}    };\n`;
  });
  // The import in the written text makes that file a module, without which `declare global` would
  // be an error.
  return `/** The parts of every skin. The skin build writes this file. */
import type * as kit from '../../skins/elements/elements.ts';

declare global {
  interface Skins {
${lines.join('')}  }

  /** What the class that wears the skin gets: \`export interface ShopBuyWin extends Skin<'ShopBuyWin'> {}\`. */
  type Skin<Name extends keyof Skins> = Skins[Name];
}
`;
}

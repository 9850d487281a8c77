/**
 * Checks that whatever servers have saved of roles and worlds still has its place: by the types of what they keep. `--note` takes
 * down what there is today.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';
import * as is from 'typescript/ast';
import { API, isUnionType, type Type } from 'typescript/sync';

const NOTES = 'tools/checks/keptFields.txt';

/**
 * Each key begins the paths of its fields in the notes, so renaming one makes all its fields look
 * gone and new.
 */
const KEPT = {
  role: ['server/world/Role.ts', 'RoleState'],
  world: ['server/world/World.ts', 'WorldState'],
  due: ['server/world/time/Agenda.ts', 'Dues'],
} as const;

const api = new API();
/**
 * The project is the one that the world's file belongs to; the other files are looked up in it,
 * too.
 */
const [{ project }] = api.createSnapshot({ openFiles: [resolve(KEPT.world[0])] }).operation.openedFiles;
const { checker, program } = project;

function typeOf([file, name]: readonly [string, string]): Type {
  const all = program.getSourceFile(resolve(file))?.statements ?? [];
  const found = all.find(one => is.isInterfaceDeclaration(one) && one.name.text === name);
  // Stops instead of going on without fields, which would look as if everything saved were gone. A
  // type alias of that name is not found either.
  if (!found) throw new Error(`${file} has no ${name}`);
  return checker.getTypeAtLocation((found as is.InterfaceDeclaration).name);
}

/**
 * Units are kept by name, so a field that goes from `Seconds` to `Milliseconds` shows as a change.
 */
const SIMPLE = /^(number|Seconds|Milliseconds|string|boolean)$/;

/** The field with all that lies in it, and what each holds. Keys of records are told as {}. */
function fieldsOf(path: string, type: Type): string[] {
  // Whether a field may be missing or null is not noted.
  const whole = checker.getNonNullableType(type);
  if (checker.isArrayType(whole)) {
    const [item] = checker.getTypeArguments(whole as never);
    return item ? fieldsOf(`${path}[]`, item) : [];
  }
  // Literals are widened first, so `'a' | 'b'` is a plain string. This has to come before the test
  // for unions, because a boolean is itself a union of true and false.
  const kind = checker.typeToString(checker.getBaseTypeOfLiteralType(whole));
  if (SIMPLE.test(kind)) return [`${path}: ${kind}`];
  if (isUnionType(whole)) return [`${path}: one of several`];
  const [index] = checker.getIndexInfosOfType(whole);
  if (index) return fieldsOf(`${path}{}`, index.valueType);
  // The properties of a tuple would include all methods of arrays, so it is written out as a whole
  // below.
  const fields = checker.isTupleType(whole) ? [] : checker.getPropertiesOfType(whole);
  const [first] = fields;
  if (!first) return [`${path}: ${checker.typeToString(whole)}`];
  // A record with numbers for keys is told by its first entry, and a new number changes nothing.
  if (/^\d+$/.test(first.name)) return fieldsOf(`${path}{}`, checker.getTypeOfSymbol(first));
  return fields.flatMap(field => fieldsOf(`${path}.${field.name}`, checker.getTypeOfSymbol(field)));
}

const now = Object.entries(KEPT).flatMap(([name, place]) => fieldsOf(name, typeOf(place)));

if (process.argv.includes('--note')) writeFileSync(NOTES, `${now.sort().join('\n')}\n`);
else {
  const noted = readFileSync(NOTES, 'utf8').split('\n').filter(Boolean);
  // Whole lines are compared, so a field whose kind changes from number to string is listed both
  // as gone and as new.
  const gone = noted.filter(field => !now.includes(field));
  const fresh = now.filter(field => !noted.includes(field));
  const list = (fields: readonly string[]) => fields.map(field => `  ${field}`).join('\n');
  if (gone.length > 0)
    console.error(
      `Players' saves have these, and nothing reads them any more. Let \`EarlierVersions.ts\` put what they hold where it belongs today:
${list(gone)}`,
    );
  if (fresh.length > 0) console.error(`These are new in saves:\n${list(fresh)}`);
  if (gone.length + fresh.length > 0) {
    console.error('Then `npx tsx tools/checks/keptFields.ts --note`.');
    // Only sets the code, which `process.exit()` below then uses.
    process.exitCode = 1;
  }
}
// The compiler runs beside it, and would be waited for.
process.exit();

/** Choices and marks that the client remembers on the device, for each role and for the device as a whole. */
import { type GlobalDataKey, LocalDataConst, type RoleDataKey } from '../const/LocalDataConst.ts';
import { changed } from '../fresh.ts';
import { GameGlobal } from '../GameGlobal.ts';
import { deviceStorage } from './deviceStorage.ts';
import { isRecord, type KeptRecord, soundValues } from './keptShapes.ts';

/**
 * A value that is empty, 0 or false reads as the default, and so does one of another kind than the default. Lists and
 * records come back as they are held: change one and set it again to have it written.
 */
export const LocalDataUtil = {
  loaded: false,
  /** What the device has kept, as this page knows it: several may be open, each with a player of its own. */
  kept: '',
  /** By role key. */
  roles: {} as Record<string, KeptRecord>,
  globals: {} as KeptRecord,

  /** The default also stands while no role is known. */
  getRoleValue<Value = string>(key: RoleDataKey, fallback = '' as Value): Value {
    LocalDataUtil.load();
    return pick(LocalDataUtil.roles[roleKey()]?.[key], fallback);
  },

  /** Does nothing while no role is known. */
  setRoleValue(key: RoleDataKey, value: unknown): void {
    const role = roleKey();
    if (!role) return;
    LocalDataUtil.read();
    LocalDataUtil.roles[role] ??= {};
    LocalDataUtil.roles[role][key] = value;
    LocalDataUtil.save();
  },

  getGlobalValue<Value = string>(key: GlobalDataKey, fallback = '' as Value): Value {
    LocalDataUtil.load();
    return pick(LocalDataUtil.globals[key], fallback);
  },

  setGlobalValue(key: GlobalDataKey, value: unknown): void {
    LocalDataUtil.read();
    LocalDataUtil.globals[key] = value;
    LocalDataUtil.save();
  },

  clearAll(): void {
    LocalDataUtil.loaded = true;
    LocalDataUtil.roles = {};
    LocalDataUtil.globals = {};
    LocalDataUtil.save();
  },

  save(): void {
    const { roles: r, globals: g } = LocalDataUtil;
    changed();
    deviceStorage.set(LocalDataConst.STORE_KEY, JSON.stringify({ r, g }));
    LocalDataUtil.kept = deviceStorage.get(LocalDataConst.STORE_KEY);
  },

  load(): void {
    if (!LocalDataUtil.loaded) LocalDataUtil.read();
  },

  /** Once in a run, and before a change if another page has written since. A damaged record counts as empty. */
  read(): void {
    const { kept, loaded } = LocalDataUtil;
    const text = deviceStorage.get(LocalDataConst.STORE_KEY);
    if (loaded && (text === '' || text === kept)) return;
    Object.assign(LocalDataUtil, { kept: text, loaded: true });
    const { r, g } = recordOf(parse(text));
    const roles = Object.entries(recordOf(r));
    LocalDataUtil.roles = Object.fromEntries(
      roles.map(([role, values]) => [role, soundValues(recordOf(values))]),
    );
    LocalDataUtil.globals = recordOf(g);
  },
};

function roleKey(): string {
  return String(GameGlobal.settings.roleKey || '');
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** An empty one for all that is none. */
const recordOf = (value: unknown): KeptRecord => (isRecord(value) ? value : {});

/** The empty text, the default of defaults, says nothing about the kind. */
function pick<Value>(stored: unknown, fallback: Value): Value {
  const isSameKind =
    typeof fallback === 'string' ||
    (typeof stored === typeof fallback && Array.isArray(stored) === Array.isArray(fallback));
  return stored && isSameKind ? (stored as Value) : fallback;
}

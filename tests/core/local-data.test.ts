/*
 * Checks how values for a role and for the whole device are kept in localStorage as one JSON
 * record, with roles under r and the rest under g. Each test writes through LocalDataUtil or
 * straight into the stubbed storage, then compares what is read back with what is stored. Which
 * role is meant depends on settings.roleKey at the time of the call. Calling restart makes the
 * next access load from storage again, so it separates what is stored from what is merely in
 * memory.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LocalDataConst, type RoleDataKey } from '#core/const/LocalDataConst';
import { GameGlobal } from '#core/GameGlobal';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { provideServices } from '#tests/bench/services';

const { STORE_KEY, ROLE, GLOBAL } = LocalDataConst;

let stored: Map<string, string>;
/** What is written, as a record. */
const record = () => JSON.parse(stored.get(STORE_KEY) ?? 'null');

beforeEach(() => {
  provideServices();
  stored = new Map();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, text: string) => stored.set(key, text),
  });
  restart();
});

afterEach(() => {
  vi.unstubAllGlobals();
});

/** The next run of the client on this device. */
function restart(): void {
  // The next access then reads the storage instead of the values in memory.
  LocalDataUtil.loaded = false;
}

test('each role has its own values, and without a role nothing is kept', () => {
  // No role is set yet, so the value is dropped and not even an empty record is written.
  LocalDataUtil.setRoleValue(ROLE.TEST, 'lost');
  expect(record()).toBeNull();
  for (const role of [7, 8]) {
    GameGlobal.settings.roleKey = role;
    LocalDataUtil.setRoleValue(ROLE.TEST, `of ${role}`);
  }
  LocalDataUtil.setGlobalValue(GLOBAL.LAST_USER, 'somebody');
  // From here on the values can come from the storage alone.
  restart();
  expect(LocalDataUtil.getRoleValue(ROLE.TEST)).toBe('of 8');
  GameGlobal.settings.roleKey = 7;
  expect(LocalDataUtil.getRoleValue(ROLE.TEST)).toBe('of 7');
  GameGlobal.settings.roleKey = '';
  expect(LocalDataUtil.getRoleValue(ROLE.TEST, 'none')).toBe('none');
  expect(LocalDataUtil.getGlobalValue(GLOBAL.LAST_USER)).toBe('somebody');
  expect(record()).toEqual({
    r: { 7: { TEST: 'of 7' }, 8: { TEST: 'of 8' } },
    g: { lastUser: 'somebody' },
  });
});

test.each([[0], [false], [''], [null]])('%j reads like nothing stored', value => {
  GameGlobal.settings.roleKey = 7;
  LocalDataUtil.setRoleValue(ROLE.TEST, value);
  expect(LocalDataUtil.getRoleValue(ROLE.TEST, 5)).toBe(5);
  // The default is returned in place of the stored value: a stored 0 reads as 5 with a default of
  // 5, and as '' when none is given.
  expect(LocalDataUtil.getRoleValue(ROLE.TEST, 0)).toBe(0);
  expect(LocalDataUtil.getRoleValue(ROLE.TEST)).toBe('');
});

test('a damaged value reads as the default', () => {
  GameGlobal.settings.roleKey = 7;
  LocalDataUtil.setRoleValue(ROLE.SMASH_EGGS, { 1: 2 });
  // A list is expected and an object was stored, so the shapes differ and the default wins.
  expect(LocalDataUtil.getRoleValue<number[]>(ROLE.SMASH_EGGS, [])).toEqual([]);
});

/** What is stored, and what the next run reads of it. */
test.each<[key: RoleDataKey, stored: unknown, read: unknown]>([
  [ROLE.CHAOTIC_FORMATION, [[null, 5], [7]], [[null, 5], [7]]],
  [ROLE.CHAOTIC_FORMATION, [null, [7]], ''],
  [ROLE.CHAOTIC_FORMATION, [['5']], ''],
  [ROLE.SMASH_EGGS_REWARD, [[1002, 5], 7], ''],
  [ROLE.GARDEN_INFO, { map: 3 }, ''],
  [ROLE.CHAT_SYSTEM_INFO, [{ content: '公告', time: 5 }, {}], ''],
  [ROLE.CHAT_FRIEND_TIME, { 5: 100, 6: {} }, { 5: 100 }],
  [ROLE.MINI_GAME, { 1: { level: 9, heroes: 5, attrs: [1] }, 2: null }, { 1: { level: 9, attrs: [1] } }],
])('of %s, which holds %j, the next run reads what is sound', (key, value, read) => {
  // Written past the setters, as damaged data would be. In a list one unsound entry spoils the
  // whole value, which then reads as ''. Records by id lose just the unsound part: of the friends'
  // times entry 6 goes, and of the mini game entry 2 and the field heroes. A null inside a
  // formation is sound, in place of a formation it is not.
  stored.set(STORE_KEY, JSON.stringify({ r: { 7: { [key]: value } } }));
  GameGlobal.settings.roleKey = 7;
  expect(LocalDataUtil.getRoleValue<unknown>(key)).toEqual(read);
});

test('several values share a key by changing the record and setting it again', () => {
  GameGlobal.settings.roleKey = 7;
  for (const box of ['exploitCoin', 'godsReplace']) {
    // The second round gets the record that the first one stored, so setting it again keeps both
    // boxes.
    const boxes = LocalDataUtil.getRoleValue<Record<string, boolean>>(ROLE.CHK_SELECTED, {});
    boxes[box] = true;
    LocalDataUtil.setRoleValue(ROLE.CHK_SELECTED, boxes);
  }
  expect(record().r[7]).toEqual({ CHK_SELECTED: { exploitCoin: true, godsReplace: true } });
  LocalDataUtil.clearAll();
  // Clearing writes an empty record; the key itself stays.
  expect(record()).toEqual({ r: {}, g: {} });
});

test('pages that are open at once keep what the others have written', () => {
  GameGlobal.settings.roleKey = 7;
  LocalDataUtil.setRoleValue(ROLE.SIGN_DAILY_TIPS, 'of 7');
  // Another page writes behind this one's back, adding role 8 and a user, while this run has long
  // loaded its values.
  stored.set(
    STORE_KEY,
    JSON.stringify({ r: { ...record().r, 8: { TEST: 'of 8' } }, g: { lastUser: 'other' } }),
  );
  // Before writing, the storage must be read again and just this change put into it. Writing the
  // values from memory would wipe out role 8 and the other user.
  LocalDataUtil.setRoleValue(ROLE.TEST, 1);
  expect(record()).toEqual({
    r: { 7: { SIGN_DAILY_TIPS: 'of 7', TEST: 1 }, 8: { TEST: 'of 8' } },
    g: { lastUser: 'other' },
  });
});

test.each(['{"r":', 'null', '5', '{"r":5,"g":5}', '{"r":{"7":5}}', '{"g":{"lastUser":"x"}}'])(
  'the run starts with what %s still tells',
  text => {
    // Cut-off JSON, values that are no record and a role that is a number must all count as empty,
    // without an error. The comparison covers the roles alone.
    stored.set(STORE_KEY, text);
    GameGlobal.settings.roleKey = 7;
    LocalDataUtil.setRoleValue(ROLE.TEST, 1);
    expect(record().r).toEqual({ 7: { TEST: 1 } });
  },
);

test.each([
  ['forbidden', { getItem: refuse, setItem: refuse }],
  ['full', { getItem: () => null, setItem: refuse }],
  ['missing', ''],
])('with a %s storage values last for the run', (_, storage) => {
  vi.stubGlobal('localStorage', storage);
  // The failed write must not throw, and the value is then read from memory.
  LocalDataUtil.setGlobalValue(GLOBAL.LAST_USER, 'somebody');
  expect(LocalDataUtil.getGlobalValue(GLOBAL.LAST_USER)).toBe('somebody');
});

/**
 * A declaration, not a constant, because the table above uses it before this line is reached.
 */
function refuse(): never {
  throw new Error('refused');
}

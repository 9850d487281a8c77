/**
 * Where several players are at once, a player's screen and the server agree on whether he stands there, whatever becomes of his line.
 * Nobody touches him while he is away, and a minute later he stands there no more.
 */
import { expect, test } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { arenaCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { AnyPlayer } from '#tests/server/AnyPlayer';
import { devilPalace } from '../../server/palace/devilPalace.ts';
import { goTo, guestOf } from '../../server/palace/PalaceFloors.ts';
import { unionBattle } from '../../server/union/unionBattle.ts';
import type { Place } from '../../server/world/people/Place.ts';
import type { Role } from '../../server/world/Role.ts';
import { copyOf } from '../../server/world/store/CopyOf.ts';

const ID = ServerConst.MESSAGE_ID;
const { PALACE_PVP } = BattleConst.BATTLE_TYPE;
const viewer = () => GameGlobal.viewer;

interface Case {
  place: Place;
  window: ViewId;
  /** When people are there. */
  now: string;
  enter(): void;
  /** The other one comes as well. */
  follow(other: AnyPlayer, role: Role): void;
  /** Gives the code of a refusal. */
  attack(other: AnyPlayer, id: number): number | undefined;
}

const upstairs = (role: Role) => goTo(role.world, guestOf(role) as never, 2);

const cases: Record<string, Case> = {
  'a field of the guild battle': {
    place: unionBattle.place,
    window: 'UNION_BATTLE_CHALLENGE_WIN',
    now: '2026-03-11T13:01:00',
    enter() {
      viewer().open('UNION_BATTLE_VIEW');
      tell(MessageConst.UNION_BATTLE_CHOOSE_FIELD, 1);
    },
    follow: other => void other.ask(ID.CS_JOIN_BTL, { id: 1 }),
    attack: (other, id) => other.ask(ID.CS_CHALLENGE_PLAYER, { id }),
  },
  'the palace of silence': {
    place: devilPalace.place,
    window: 'DEVIL_PALACE_UI',
    now: '2026-03-14T19:05:00',
    enter() {
      viewer().open('DEVIL_PALACE_ENTER_UI');
      arenaCtrl().requestPalaceEnter();
    },
    follow(other, role) {
      other.ask(ID.CS_DEVIL_PALACE_ENTER_QUIT, {});
      for (const one of [other.role, role]) upstairs(one);
    },
    attack: (other, id) =>
      other.ask(ID.CS_BATTLE_CAMPAIGN, { type: PALACE_PVP, id, bossFlag: 0, autoFlag: 0 }),
  },
};

/** How he is away, and whether he still stands there afterwards. */
const absences = {
  'three seconds': true,
  'forty seconds': true,
  'opening the game anew': true,
  'two minutes': false,
};
type Absence = keyof typeof absences;
const all = Object.keys(cases).flatMap(name =>
  Object.keys(absences).map(how => [name, how as Absence] as const),
);

test.each(all)('%s, after %s', async (name, how) => {
  const { attack, enter, follow, now, place, window } = cases[name] as Case;
  const { game, loseLine, reload, role, settle, world } = await startInWorld({
    windows,
    frameTime: 100,
    now,
  });
  const { id, ...state } = copyOf(role.state);
  const fame = { guild: '醉梦轩', position: 4 };
  const other = new AnyPlayer(world, world.createRole({ ...state, account: 'other', name: '乙二', fame }));
  const pass = async (time: number) => {
    game.wait(time);
    world.agenda.settle();
    await settle();
  };
  const stands = () => [place.has(role), viewer().getView(window) !== undefined];
  enter();
  await pass(500);
  follow(other, role);
  expect(stands()).toEqual([true, true]);

  role.client?.leaveRole();
  expect(attack(other, id)).toBeGreaterThan(0);
  if (how === 'three seconds') await loseLine(3000);
  else if (how === 'forty seconds') await loseLine(40_000);
  else {
    if (how === 'two minutes') for (let i = 0; i < 8; i++) await pass(15_000);
    expect(place.has(role)).toBe(absences[how]);
    await reload();
  }
  expect(stands()).toEqual([absences[how], absences[how]]);
});

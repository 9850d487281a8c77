/** Several players in one world, each with all that the veteran has; their requests are answered at once. */
import { ServerConst } from '#data/const/ServerConst';
import { Features } from '../../../server/world/Features.ts';
import type { Role } from '../../../server/world/Role.ts';
import { copyOf } from '../../../server/world/store/CopyOf.ts';
import { TestSwitches } from '../../../server/world/TestSwitches.ts';
import { World } from '../../../server/world/World.ts';
import { AnyPlayer } from './AnyPlayer.ts';

const { CS_BATTLE_CAMPAIGN } = ServerConst.MESSAGE_ID;
const NAMES = ['甲一', '乙二', '丙三', '丁四'] as const;

const features = await Features.load();

/** `time` is when they come into the game, as the switch for the clock takes it. */
export function playTogether(count: number, time: Parameters<TestSwitches['clock']>[0]) {
  const world = new World({ features, secret: '', log: () => {} });
  new TestSwitches(world).clock(time);
  const [veteran] = world.rolesOf('veteran') as [Role];
  const { id, ...state } = copyOf(veteran.state);
  const roles = NAMES.slice(0, count).map(name => world.createRole({ ...state, account: name, name }));
  return { world, players: roles.map(role => new AnyPlayer(world, role)) };
}

/** Begins a fight. Gives the code of a refusal. */
export const campaign = (player: AnyPlayer, type: number, id: number): number | undefined =>
  player.ask(CS_BATTLE_CAMPAIGN, { type, id, bossFlag: 0, autoFlag: 0 });

/** What the numbers of a day say: how strong the line-up is, and what makes it strong. */
import { BattleConst } from '#data/const/BattleConst';
import { fight } from '../../server/battle/Battlefield.ts';
import { heroSide, monsterSide } from '../../server/battle/BattleSides.ts';
import { type HeroRecord, powerOf } from '../../server/hero/HeroRoster.ts';
import type { Piece } from '../../server/shop/BagChange.ts';
import { Role, type RoleState } from '../../server/world/Role.ts';
import { readRow } from '../../server/world/TableRows.ts';

const [WEAKEST, STRONGEST, HALVINGS] = [0.1, 10_000, 16];

/** How strong those at the present stage could be while the line-up still beats them, in the measure of `monsterStrengthAt`. */
export function reachOf(role: Role): number {
  const { stage } = role.state.campaign;
  const [group = 0] = readRow('CAMPAIGN_FIG', stage)?.bossGroups ?? [];
  const wins = (strength: number) => {
    const sides = { attacker: heroSide(role), defender: monsterSide(group, strength) };
    return fight({ type: BattleConst.BATTLE_TYPE.Campaign, id: stage, bossFlag: 1, ...sides }).report.won;
  };
  let [low, high] = [WEAKEST, STRONGEST];
  for (let i = 0; i < HALVINGS; i++) {
    const middle = Math.sqrt(low * high);
    if (wins(middle)) low = middle;
    else high = middle;
  }
  return low;
}

const mapped = <Value>(all: Readonly<Record<string, Value>>, change: (value: Value) => Value) =>
  Object.fromEntries(Object.entries(all).map(([key, value]) => [key, change(value)]));

/** The role as it would be without one thing that makes it strong, for each of them. */
function lacking({ state, world }: Role): Record<string, Partial<RoleState>> {
  const { equipment, gear, heroes } = state;
  const raisedLess = (less: Partial<HeroRecord>) => ({
    heroes: { ...heroes, all: heroes.all.map(hero => ({ ...hero, ...less })) },
  });
  const workedLess = (less: Piece['info']) => ({
    equipment: {
      ...equipment,
      worn: mapped(equipment.worn, piece => ({ ...piece, info: { ...piece.info, ...less } })),
    },
  });
  const beginner = world.features.template({ account: state.account, veteran: false });
  const { equipment: _, gear: __, heroes: ___, ...others } = beginner;
  return {
    levels: raisedLess({ level: 1 }),
    stars: raisedLess({ star: 0 }),
    breaks: raisedLess({ breakLevel: 0 }),
    pieces: { equipment: { ...equipment, worn: {} } },
    strengthening: workedLess({ level: 0 }),
    refining: workedLess({ refine: 0 }),
    casting: workedLess({ star: 0 }),
    gems: workedLess({ gems: [] }),
    ...Object.fromEntries(Object.keys(gear).map(kind => [kind, { gear: { ...gear, [kind]: {} } }])),
    ...Object.fromEntries(Object.entries(others).map(([part, value]) => [part, { [part]: value }])),
  };
}

/** What the line-up would lose without each of them, in per cent of its power; the most important first. */
export function sharesOf(role: Role): [name: string, share: number][] {
  const whole = powerOf(role);
  return Object.entries(lacking(role))
    .map(([name, less]): [string, number] => {
      const poorer = new Role(role.world, { ...role.state, ...less });
      return [name, Math.round(100 * (1 - powerOf(poorer) / whole))];
    })
    .filter(([, share]) => share > 0)
    .sort(([, a], [, b]) => b - a);
}

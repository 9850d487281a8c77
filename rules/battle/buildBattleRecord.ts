/** Turns the server's description of a battle into the record that it is fought from. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import type {
  BattleRecord,
  BattleSideRecord,
  CombatantRecord,
  PetRecord,
  WaveRecord,
} from './BattleRecord.ts';
import { battleTypeRow } from './battleTypes.ts';

/**
 * Builds both sides of a battle wave by wave from the server's reply. The attribute pairs of each
 * fighter become an array indexed by attribute id, with rates as fractions; then standbys take the
 * places of the dead, and at the end health is multiplied. The order matters: who is dead shows
 * only after missing health has been filled in. Monsters that join later go through the same
 * attribute step, but their health is not multiplied here.
 */
export type BattleReply = Replies[typeof ServerConst.MESSAGE_ID.SC_BATTLE_DATA];
type SideReply = BattleReply['attacker'];
type WaveReply = SideReply['waves'][number];
type FighterReply = WaveReply['heros'][number];

const { ATTR } = HeroConst;
const { RATE_BASE } = BattleConst;

/** Type of the attribute pair with the health that is left. */
const HEALTH_LEFT = 2000;

/** Counted in ten-thousandths. Heroes have 0 of the second kind where nothing is said. */
const rates = [11, 12, 13, 14, 15, 16, 17, 22];
const filledRates = [26, 27, 28, 32, 33, 34, 35, 36, 38, 39, 41, 42];
/**
 * 41 is added here because monsters skip the `filledRates` pass. In `rates` itself it would be
 * divided twice for heroes.
 */
const monsterRates = [...rates, 41];

const byPosition = (a: { pos: number }, b: { pos: number }) => a.pos - b.pos;

/** Nothing when the attacker brings nobody. */
export function buildBattleRecord(reply: BattleReply): BattleRecord | undefined {
  if (!reply.attacker.waves[0]?.heros.length) return undefined;
  const record: BattleRecord = {
    battleType: reply.battleType as BattleRecord['battleType'],
    targetId: reply.targetId,
    seed: reply.seed,
    battleKey: reply.battleKey,
    bossFlag: reply.bossFlag,
    timeLimit: reply.timeLimit,
    sidesSwapped: reply.sidesSwapped,
    rogueBuffs: reply.rogueBuffs,
    lifeShare: reply.lifeShare || 1,
    attacker: buildSide(reply.attacker),
    defender: buildSide(reply.defender),
  };
  const { health = 1 } = battleTypeRow(record.battleType);
  // A type with health 2 and a `lifeShare` of 5 gives 10: 300 of 1000 health becomes 3000 of
  // 10000, so the share that is left stays the same.
  const factor = health * record.lifeShare;
  if (factor !== 1) multiplyLife([record.attacker, record.defender], factor);
  return record;
}

function buildSide({ type, roleId, waves, beastId, beastGrade, pets }: SideReply): BattleSideRecord {
  return { type, roleId, waves: waves.map(buildWave), beastId, beastGrade, pets: buildPetRecords(pets) };
}

function buildPetRecords(pets: SideReply['pets']): PetRecord[] {
  return pets
    .filter(({ id }) => id !== 0)
    .map(({ pos, id, buffIds }) => ({ pos, id, buffIds: [...buffIds] }))
    .sort(byPosition);
}

/** Those who begin dead give their places to standbys, the last of them first. */
function buildWave({ heros, standbys }: WaveReply): WaveRecord {
  const isAlive = ({ attrs }: CombatantRecord) => (attrs[ATTR.CUR_HP] ?? 0) > 0;
  const records = heros.map(buildCombatantRecord);
  const dead = records.filter(record => !isAlive(record));
  const fighting = records.filter(isAlive);
  // With dead at 2 and 5, the first standby, from place 7, takes 5, and the fallen one waits at 7;
  // the next standby takes 2. When no dead are left, standbys stay where they are. `posBk` is not
  // swapped and keeps the place that was sent.
  const waiting = standbys.map(buildCombatantRecord).map(standby => {
    const fallen = dead.pop();
    if (!fallen) return standby;
    [fallen.pos, standby.pos] = [standby.pos, fallen.pos];
    fighting.push(standby);
    return fallen;
  });
  return { heros: [...fighting, ...dead].sort(byPosition), standbys: waiting.sort(byPosition) };
}

function buildCombatantRecord(fighter: FighterReply): CombatantRecord {
  const { pos, attrs: pairs, god, ...rest } = fighter;
  const attrs = buildAttrs(
    pairs.map(({ type, value }) => [type, value] as const),
    rates,
  );
  for (const id of filledRates) attrs[id] = (attrs[id] ?? 0) / RATE_BASE;
  return { ...rest, pos, posBk: pos, attrs, god: god.id > 0 ? god : null };
}

/** A monster that joins a battle while it runs. */
export function buildMonsterRecord(
  pos: number,
  id: number,
  pairs: readonly (readonly [attr: number, value: number])[],
): CombatantRecord {
  const attrs = buildAttrs(pairs, monsterRates);
  return { pos, posBk: pos, id, attrs, type: 2, wakeLev: 0, buffIds: [] };
}

/** By id. Nobody comes wounded without being told so, and one attack stands in for the other. */
function buildAttrs(pairs: readonly (readonly [number, number])[], shares: readonly number[]): number[] {
  const attrs: number[] = [];
  for (const [type, value] of pairs) attrs[type === HEALTH_LEFT ? ATTR.CUR_HP : type] = value;
  // Missing attributes are skipped, since dividing them would store NaN.
  for (const id of shares) if (attrs[id]) attrs[id] /= RATE_BASE;
  // `??=` fills in what was not sent. A health of 0 that was sent stays 0, and by that `buildWave`
  // knows the dead.
  attrs[ATTR.CUR_HP] ??= attrs[ATTR.HP] ?? 0;
  attrs[ATTR.ATT_P] ??= attrs[ATTR.ATT_M] ?? 0;
  attrs[ATTR.ATT_M] ??= attrs[ATTR.ATT_P] ?? 0;
  return attrs;
}

function multiplyLife(sides: readonly BattleSideRecord[], factor: number): void {
  const waves = sides.flatMap(side => side.waves);
  for (const { attrs } of waves.flatMap(({ heros, standbys }) => [...heros, ...standbys])) {
    attrs[ATTR.HP] = (attrs[ATTR.HP] ?? 0) * factor;
    attrs[ATTR.CUR_HP] = (attrs[ATTR.CUR_HP] ?? 0) * factor;
  }
}

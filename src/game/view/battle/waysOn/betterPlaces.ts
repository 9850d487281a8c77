/** Whether a fight was lost by where the heroes stood: the same ones win it in good places. */
import { battles, heroes } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Battle } from '#rules/battle/Battle';
import { type BattleReply, buildBattleRecord } from '#rules/battle/buildBattleRecord';
import { inGoodPlaces } from '#rules/battle/goodPlaces';

/** It shall be more than luck. */
const ATTEMPTS = 3;

const answers = new WeakMap<BattleReply, boolean>();

type Fighters = BattleReply['attacker']['waves'][number]['heros'];

/** Some fights are fought by others than the line-up, or elsewhere than the line-up stands. */
const isLineup = (fighters: Fighters): boolean =>
  fighters.every(({ id, pos }) => heroes().getFormationHeroAt(pos)?.heroData.configId === id);

function wins(reply: BattleReply): boolean {
  const record = buildBattleRecord(reply);
  if (!record) return false;
  const battle = new Battle(record, 0, { getRow: battles().getRow, isUnwatched: true });
  while (!battle.isFinished) battle.step();
  return battle.resultCode() === 0;
}

function wouldTurn(reply: BattleReply): boolean {
  const [wave] = reply.attacker.waves;
  if (!wave || reply.sidesSwapped || !isLineup(wave.heros)) return false;
  const heros = inGoodPlaces(ConfigUtil.getRow, wave.heros, ({ id }) => id).map((hero, i) => ({
    ...hero,
    pos: i + 1,
  }));
  if (heros.every(({ pos, id }) => wave.heros.some(one => one.pos === pos && one.id === id))) return false;
  const attacker = { ...reply.attacker, waves: [{ ...wave, heros }] };
  return Array.from({ length: ATTEMPTS }, (_, i) => reply.seed + i).every(seed =>
    wins({ ...reply, attacker, seed }),
  );
}

/** Of the last fight on the screen. */
export function wouldWinElsewhere(): boolean {
  const { isIdleBattle, lastStartReply: reply } = battles();
  if (!reply || isIdleBattle) return false;
  const answer = answers.get(reply) ?? wouldTurn(reply);
  answers.set(reply, answer);
  return answer;
}

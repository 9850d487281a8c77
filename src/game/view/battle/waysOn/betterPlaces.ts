/** Whether a fight was lost by where the heroes stood: the same ones win it in good places. */
import { battles, heroes } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Battle } from '#rules/battle/Battle';
import { type BattleReply, buildBattleRecord } from '#rules/battle/buildBattleRecord';
import { inGoodPlaces } from '#rules/battle/goodPlaces';

/** It shall be more than luck. */
const ATTEMPTS = 3;

/** Places in front. */
const FRONT = 3;
/** Categories of guards and healers. */
const BEARERS: readonly number[] = [1, 2];

const answers = new WeakMap<BattleReply, boolean>();

type Fighters = BattleReply['attacker']['waves'][number]['heros'];

/** Some fights are fought by others than the line-up, or elsewhere than the line-up stands. */
const isLineup = (fighters: Fighters): boolean =>
  fighters.every(({ id, pos }) => heroes().getFormationHeroAt(pos)?.heroData.configId === id);

/** Players are told to bring guards and healers to the front, so one of them must be missing there. */
const isMisplaced = ({ id, pos }: Fighters[number]): boolean =>
  pos > FRONT && BEARERS.includes(ConfigUtil.getField('HERO', id, 'category', 0));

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
  const inOrder = inGoodPlaces(ConfigUtil.getRow, wave.heros, ({ id }) => id);
  if (!inOrder.slice(0, FRONT).some(isMisplaced)) return false;
  const heros = inOrder.map((hero, i) => ({ ...hero, pos: i + 1 }));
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

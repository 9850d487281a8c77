/** How fast the server fights a battle of two full line-ups, against the time that players watch it. */
import '../../tests/support/bench/headless.ts';
import { BattleConst } from '#data/const/BattleConst';
import { fight } from '../../server/battle/Battlefield.ts';
import { heroSide } from '../../server/battle/BattleSides.ts';
import { startServer } from '../../server/GameServer.ts';
import type { Benchmark } from '../bench.ts';

const SERVER = 8;
const BATTLES = 40;
const ROUNDS = 15;
/** So many times as fast as they are watched. */
const SPEED = 3000;

export default {
  what: 'fighting 40 battles between residents',
  against: `a ${SPEED}th of the time for which they are watched`,
  aim: 1,
  async measure() {
    const server = await startServer({ root: 'dist', log: () => {} });
    const sides = server.world
      .residentsOn(SERVER)
      .sort((a, b) => b.state.player.level - a.state.player.level)
      .slice(0, BATTLES + 1)
      .map(resident => heroSide(resident));
    await server.close();
    let watched = 0;
    let best = Number.POSITIVE_INFINITY;
    for (let round = 0; round < ROUNDS; round++) {
      // Of the processor alone: what else the machine does would count against the battles.
      const start = process.cpuUsage();
      watched = 0;
      for (let i = 0; i < BATTLES; i++) {
        const [attacker, defender] = [sides[i], sides[i + 1]];
        if (!attacker || !defender) throw new Error('The server has too few residents');
        const { report } = fight({ type: BattleConst.BATTLE_TYPE.Arena, seed: i, attacker, defender });
        watched += report.time;
      }
      best = Math.min(best, process.cpuUsage(start).user / 1000);
    }
    return { ours: best, theirs: watched / SPEED };
  },
} satisfies Benchmark;

/** How windows about a battle show its fighters and name its sides. */
import { SystemConst } from '../../../core/const/SystemConst.ts';
import { GameGlobal } from '../../../core/GameGlobal.ts';
import { ConfigUtil } from '../../../core/utils/ConfigUtil.ts';
import { UIUtil } from '../../../core/utils/UIUtil.ts';

const { BATTLE, PLAYER } = SystemConst.SYSTEM_ID;

/** The places of those after whom a group of monsters is called. */
const LEADER = 5;
const SECOND = 2;

interface Look {
  name: string;
  icon: string;
  frame: string;
}

/** Of a hero or a monster; nothing for an unknown one. */
export function fighterLook(id: number): Look | undefined {
  const hero = ConfigUtil.getRow('HERO', id);
  const row = hero ?? ConfigUtil.getRow('MONSTER_FIG', id);
  if (!row) return undefined;
  return { name: row.name, icon: UIUtil.itemIconPath(row.model), frame: UIUtil.qualityFrame(hero?.quality) };
}

interface Enemy {
  readonly id: number;
  /** On the battlefield, 1 to 6. */
  readonly pos: number;
  readonly isMonster: boolean;
}

export function sideNames(enemies: readonly Enemy[]): [own: string, enemy: string] {
  const { system } = GameGlobal;
  const { attackerName, defenderName } = system.getModel(BATTLE);
  return [attackerName || system.getModel(PLAYER).roleName, defenderName || nameOf(enemies)];
}

/** A player's own name goes before those of monsters that stand behind it. */
function nameOf(enemies: readonly Enemy[]): string {
  const opponent = GameGlobal.system.getModel(BATTLE).lastBattleExtra;
  let name = '';
  for (const { id, isMonster, pos } of enemies) {
    if (!isMonster) return typeof opponent === 'string' ? opponent : '';
    if (pos === LEADER || pos === SECOND) name = ConfigUtil.getField('MONSTER_FIG', id, 'name', '');
    if (pos === LEADER) return name;
  }
  return name;
}

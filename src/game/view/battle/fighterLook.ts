/** How windows about a battle show its fighters and name its sides. */
import { battles, player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ArtConst } from '#data/const/ArtConst';
import type { Group, Image } from '#engine';
import { battlePlan } from '#game/ctrl/battle/battlePlans';

/** The places of those after whom a group of monsters is called. */
const LEADER = 5;
const SECOND = 2;

interface Head {
  readonly frameImg: Image;
  readonly headImg: Image;
  readonly deadGrp: Group;
}

/** Shows a hero or a monster, grey once it has fallen. Gives its name; nothing is shown of an unknown one. */
export function showHead({ deadGrp, frameImg, headImg }: Head, id: number, isDead: boolean): string {
  const hero = ConfigUtil.getRow('HERO', id);
  const row = hero ?? ConfigUtil.getRow('MONSTER_FIG', id);
  frameImg.source = row ? UIUtil.qualityFrame(hero?.quality) : '';
  headImg.source = row ? UIUtil.itemIconPath(row.model) : '';
  UIUtil.setGray(headImg, isDead);
  deadGrp.visible = isDead;
  return row?.name ?? '';
}

/** A god from the belt up, for the moment in which it is called. */
export const godPicture = (id: number): string => ArtConst.SPEAKER + ArtConst.DEITY + id + ArtConst.IMAGE;

interface Enemy {
  readonly id: number;
  /** On the battlefield, 1 to 6. */
  readonly pos: number;
  readonly isMonster: boolean;
}

export function sideNames(enemies: readonly Enemy[]): [own: string, enemy: string] {
  const { attackerName, defenderName } = battles();
  return [attackerName || player().roleName, defenderName || nameOf(enemies)];
}

/** Whom the last battle was fought against. */
export function opponentName(): string {
  const { battleType, lastBattleExtra, lastStartReply } = battles();
  return battlePlan(battleType).enemyName?.(lastStartReply?.targetId ?? 0) ?? lastBattleExtra;
}

/** A player's own name goes before those of monsters that stand behind it. */
function nameOf(enemies: readonly Enemy[]): string {
  let name = '';
  for (const { id, isMonster, pos } of enemies) {
    if (!isMonster) return opponentName();
    if (pos === LEADER || pos === SECOND) name = ConfigUtil.getField('MONSTER_FIG', id, 'name', '');
    if (pos === LEADER) return name;
  }
  return name;
}

/** What a profile says of a player, line by line. */

import { game, login, player } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ON_DARK } from '#data/const/colours';
import type { TextElement } from '#engine';
import type { OtherPlayerData } from '#game/model/player/OtherPlayerData';
import { levelTitle } from './levelTitle.ts';

const GOLD = 0xf4ce2f;
const GREEN = ON_DARK.value;

const NONE = '无';

const fact = (name: string, value: string, textColor: number): TextElement[] => [
  { text: `${name}：` },
  { text: value || NONE, style: { textColor } },
];

const rankText = (rank: number): string =>
  rank > 0 ? `第${rank}名` : `${ConfigUtil.maxRewardRank()}${getText('CARBON_ARENA_RANK_WAI')}`;

/** The floor of the tower that the player holds against all others; most hold none. */
const towerText = (floor: string): string =>
  Number(floor) === 0 ? '未镇守楼层' : getText('CARBON_TOWER_OWNER', floor);

/** Empty for a level that the game does not have. */
const levelFact = (level: number): TextElement[] => {
  const title = levelTitle(level);
  return title ? fact('角色等级', title, GOLD) : [];
};

/** With the way to the next level. */
export function ownLevel(): TextElement[] {
  const { exp, level, maxExp } = player();
  const way = maxExp > 0 ? [{ text: `　经验 ${exp}/${maxExp}`, style: { size: 20 } }] : [];
  return [...levelFact(level), ...way];
}

/** Nothing for a level that the game does not have. */
export function factsOf(profile: OtherPlayerData) {
  const { arenaRank, figureKind, level, roleName, towerRecord, unionName } = profile;
  const levelLine = levelFact(level);
  if (levelLine.length === 0) return null;
  return {
    name: `${roleName} ${figureKind === 2 ? '♀' : '♂'}`,
    level: levelLine,
    guild: fact(getText('CHAT_TYPE_UNION'), unionName, GOLD),
    arena: fact(getText('ARENA_TABBAR1'), rankText(arenaRank), GREEN),
    tower: fact(getText('FUBEN_ZYT'), towerText(towerRecord), GREEN),
  };
}

/** By what the player's own account is known to the publisher's support. */
export function ownFacts(): TextElement[] {
  return [
    ...fact('编号', String(login().roleId), GOLD),
    ...fact('\n区服', String(login().getServerId() ?? ''), GREEN),
    ...fact('　开服天数', String(game().daysSinceOpen), GREEN),
  ];
}

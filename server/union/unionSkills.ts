/** The skills that members learn with their merit. The guild's level says how far; whoever leaves keeps them. */
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { guildSkillGains } from '#rules/gains/guildSkills';
import { skillId, skillTypes } from '../../data/tables/union/union.ts';
import { tellStrength } from '../hero/HeroRoster.ts';
import { countOf, pay } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { risesAt } from '../world/people/Growth.ts';
import { AT_THE_END, NOT_POSSIBLE, NOT_YET, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { ownGuild } from './Unions.ts';

/**
 * Each role keeps one row id for each type of skill, and a row stands for a type at a certain
 * level. Learning swaps the id of the present row for that of the next level, after checks against
 * the table, the guild's level and the merit in the bag. The same ids feed the strength of the
 * heroes, so both skills and strength are told again after a change.
 */
const ID = ServerConst.MESSAGE_ID;
const TOO_LITTLE_MERIT = 202;

declare module '../world/Role.ts' {
  interface RoleParts {
    /** Rows of the skill table, by the types of the skills. */
    unionSkills: { ids: number[] };
  }
}

/**
 * One id for each type, in the order of `skillTypes`, even at level 0. `CS_LEARN_SKILL` relies on
 * that: it replaces ids and never adds any.
 */
const learnt = (levelOf: (type: number) => number) => ({
  unionSkills: { ids: skillTypes.map(type => skillId(type, levelOf(type))) },
});

const tellSkills = (role: Role): void =>
  role.send(ID.SC_RECEIVE_SKILL_INFO, { skillIds: role.state.unionSkills.ids });

export const unionSkills = {
  beginner: learnt(() => 0),
  veteran: learnt(() => 4),
  // The level passed in sets how far each type has come, never beyond 8. `type - 1` gives each
  // type its own place in the sequence, so they need not rise together.
  grown: level => learnt(type => Math.min(8, risesAt(level + 12, 20, type - 1, skillTypes.length))),

  enter: tellSkills,
  strength: role => guildSkillGains(readRow, role.state.unionSkills.ids),

  requests: {
    [ID.CS_REQUEST_SKILL_INFO]: tellSkills,
    [ID.CS_LEARN_SKILL](role, { id }) {
      const guild = ownGuild(role);
      const { ids } = role.state.unionSkills;
      const row = readRow('CORPS_SKILL_FIG', id);
      // The id must be one the role holds now. That rules out skipping levels as well as paying
      // again for a row already left behind.
      if (!row || !ids.includes(id)) throw new Refusal(NOT_POSSIBLE);
      const next = skillId(row.type, row.level + 1);
      if (!readRow('CORPS_SKILL_FIG', next)) throw new Refusal(AT_THE_END);
      // With a `skillLevel` of 5, a skill at level 4 may still rise to 5, while one at 5 is
      // refused. A guild level without a row counts as 0, so nothing can be learnt.
      if (row.level >= (readRow('CORPS_FIG', guild.level)?.skillLevel ?? 0)) throw new Refusal(NOT_YET);
      // The last of the checks; from `pay` on, the merit is spent and the new row is stored.
      if (countOf(role, row.cost[0]) < row.cost[1]) throw new Refusal(TOO_LITTLE_MERIT);
      pay(role, [row.cost], CommonConst.ITEM_SOURCE.SOURCE_PROPUSE);
      // Replaced in place, so the order by type survives. The state must hold the new ids before
      // `tellSkills` and `tellStrength`, which read them from there.
      role.state.unionSkills.ids = ids.map(known => (known === id ? next : known));
      role.send(ID.SC_LEARN_SKILL_RET, { id: next });
      tellSkills(role);
      tellStrength(role);
    },
  },
} satisfies Feature;

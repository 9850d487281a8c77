/** The way into the universe, where the great events take place: its levels, and what the one who rises chooses to be. */
import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { ascensionGains } from '#rules/gains/ascensionGains';
import { monsterStrengthAt } from '../../data/tables/fuben/campaign.ts';
import { tables } from '../../data/tables/hero/ascension.ts';
import { isOpen } from '../account/openFeatures.ts';
import type { BattleSide } from '../battle/BattleKind.ts';
import { monsterSide } from '../battle/BattleSides.ts';
import { begin } from '../battle/battle.ts';
import { evenMatch } from '../battle/evenMatch.ts';
import { sendMail } from '../chat/mail.ts';
import { tellStrength } from '../hero/HeroRoster.ts';
import { pay } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { RISEN } from '../world/people/Residents.ts';
import { CANNOT_BE_FOUGHT, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { hasRisen, tellMap } from './MapInfo.ts';
import { tellPosts } from './mapPosts.ts';
import { tellDraw } from './mapTasks.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /** 1 for those who have risen. */
    universe: { state: number };
    ascent: {
      /** The last level that was won. */
      level: number;
      /** Answers given so far, and those that count. */
      draft: number[];
      choices: number[];
      /** A letter has told where the way begins. */
      isCalled?: boolean;
    };
  }
}

const ID = ServerConst.MESSAGE_ID;
const { Immortal } = BattleConst.BATTLE_TYPE;
const { SOURCE_TARGET } = CommonConst.ITEM_SOURCE;

const LEVELS = Object.keys(tables.IMMORTAL_FIG).length;
const steps = Object.entries(tables.IMMORTAREWARDL_FIG).map(([step, row]) => ({
  step: Number(step),
  ...row,
}));
const questions = steps.filter(({ choices }) => choices.length > 0);
const [price = [0, 0]] = readParameter(PARAMETER.ASCENT_RESET_PRICE);

const FIRST_GROUP = 12;

/**
 * As strong as others on the player's stage, but hardly ever beyond his heroes: nobody is shut out of the universe. The last
 * two are lost about every second time, unless somebody helps, which makes all levels easier.
 */
function guardsOf(role: Role, level: number): BattleSide {
  const group = FIRST_GROUP + 2 * level;
  const { campaign, trialHelp } = role.state;
  const byStage = monsterStrengthAt(campaign.stage) * (0.6 + 0.07 * level);
  const byHeroes = evenMatch(role, group) * (0.6 + 0.06 * level);
  return monsterSide(group, Math.min(byStage, byHeroes) * (trialHelp.isHelped ? 0.6 : 1));
}

/** Those who have risen without a choice may walk the way as well. */
const isOnWay = (role: Role): boolean => !hasRisen(role) || role.state.ascent.choices.length === 0;

/** The window opens with the first step, which asks nothing. */
const stepOf = ({ state: { ascent } }: Role): number =>
  ascent.draft.length === 0 ? 1 : (questions[ascent.draft.length]?.step ?? steps.length);

const tellLevel = (role: Role, autoNext: boolean): void =>
  role.send(ID.SC_CARBON_FEISHENGRESULT, { level: role.state.ascent.level, autoNext });
const tellStep = (role: Role): void => role.send(ID.SC_CARBON_FEISHENGATTRSRESULT, { step: stepOf(role) });

const isAnswer = (index: number, answer: number): boolean =>
  questions[index]?.choices.includes(answer) ?? false;

/** Nothing on the main screen leads there, and the great events above are for those who have risen. */
function call(role: Role): void {
  const { ascent } = role.state;
  if (ascent.isCalled || !isOnWay(role) || !isOpen(role, SystemConst.FEATURE_ID.UNIVERSE)) return;
  ascent.isCalled = true;
  sendMail(
    role,
    '天门已开',
    '天界之门已开，登天之路就在「副本」中的「天界」。飞升之后，方可踏足诸界、迎战异界入侵。',
  );
}

export const universe = {
  beginner: { universe: { state: 0 }, ascent: { level: 0, draft: [], choices: [] } },
  veteran: { universe: { state: 1 } },
  /** Players come here in their second week. */
  grown: level => ({ universe: { state: level >= RISEN ? 1 : 0 } }),

  enter(role) {
    role.send(ID.SC_CARBON_FEISHENGINFO, role.state.universe);
    tellLevel(role, false);
    tellStep(role);
  },
  newDay: call,
  opened: { [SystemConst.FEATURE_ID.UNIVERSE]: call },
  strength: ({ state }) => ascensionGains(readRow, state.ascent.choices),

  requests: {
    [ID.CS_CARBON_FEISHENGBATTLE](role, { id }) {
      const { level } = role.state.ascent;
      const mayFight = isOnWay(role) && isOpen(role, SystemConst.FEATURE_ID.UNIVERSE);
      if (!mayFight || id !== level + 1 || id > LEVELS) throw new Refusal(CANNOT_BE_FOUGHT);
      begin(role, { type: Immortal, id, defender: guardsOf(role, id) });
    },

    [ID.CS_CARBON_FEISHENGATTRS](role, { id, attr }) {
      const { draft, level } = role.state.ascent;
      const question = questions[draft.length];
      if (!isOnWay(role) || level < LEVELS || question?.step !== id || !isAnswer(draft.length, attr))
        throw new Refusal(NOT_NOW);
      draft.push(attr);
      tellStep(role);
    },

    [ID.CS_CARBON_FEISHENGIMMORTAL](role) {
      const { ascent, universe: rise } = role.state;
      if (!isOnWay(role) || ascent.draft.length < questions.length) throw new Refusal(NOT_NOW);
      ascent.choices = ascent.draft;
      ascent.draft = [];
      rise.state = 1;
      tellStrength(role);
      // First what the universe's windows show, then the news that opens them.
      tellMap(role);
      tellPosts(role);
      tellDraw(role);
      role.send(ID.SC_CARBON_FEISHENGINFO, rise);
      tellStep(role);
    },

    [ID.CS_UNIVERSE_ATTR_RESET](role, { vType }) {
      const { ascent } = role.state;
      const isWhole = vType.length === questions.length && vType.every((answer, i) => isAnswer(i, answer));
      if (!hasRisen(role) || ascent.choices.length === 0 || !isWhole) throw new Refusal(NOT_NOW);
      pay(role, [price], SOURCE_TARGET);
      ascent.choices = [...vType];
      tellStrength(role);
      tellMap(role);
    },
  },

  battles: {
    [Immortal]: {
      /** As it begins: the client tells of no end. */
      end(role, { id, won }) {
        if (won) role.state.ascent.level = id;
        tellLevel(role, won && id < LEVELS);
        return {};
      },
    },
  },
} satisfies Feature;

/** The answers to a login and to a new role, and the four peoples that a player can choose from. */
import type { TextKey } from './textKeys.ts';
import type { ValueOf } from './ValueOf.ts';

/**
 * The numbers have gaps and follow no order, so a result is looked up by its code and not by its
 * place. 3, 5 and 6 also occur in `LOGIN_RESULT` with other meanings.
 */
const CREATE_RESULT = {
  SUCCESS: 0,
  ERR_LENLIMIT: 14,
  ERR_EXSITNAME: 12,
  ERR_FULL: 3,
  ERR_WORDS: 13,
  ERR_WORDS2: 5,
  ERR_SEX: 6,
} as const;

/**
 * Runs from 0 to 9 without a gap. 0 is success here as in `CREATE_RESULT`, but a 3 means `FCM`
 * here and `ERR_FULL` there.
 */
const LOGIN_RESULT = {
  SUCC: 0,
  FAIL: 1,
  FORBID: 2,
  FCM: 3,
  IP_FORBID: 4,
  LOGIN_TIMEOUT: 5,
  SERVER_ERROR: 6,
  SERVER_CLOSED: 7,
  SERVER_MAINTAIN: 8,
  SERVER_NUM_LIMIT: 9,
} as const;

/**
 * Counts from 0, so a test for truth would take `HUMAN` for no camp at all. `TIER_TEXT_KEY` in
 * `GameConst` leaves its entry 0 empty, so these numbers do not index it.
 */
const CAMP = { HUMAN: 0, IMMORTAL: 1, DEMON: 2, MONSTER: 3 } as const;

/**
 * The union of the literal codes. Without `as const` above it would widen to `number`, and the
 * text table could lack a code unnoticed.
 */
type CreateResult = ValueOf<typeof CREATE_RESULT>;
type LoginResult = ValueOf<typeof LOGIN_RESULT>;
type Camp = ValueOf<typeof CAMP>;

/**
 * Each `satisfies Record` makes the compiler refuse a table that lacks a code or names an unknown
 * text, so a new code needs its text in the same change. At run time nothing checks: a number
 * outside the table gives `undefined`. `RACE_NAME` and `RACE_DESC` go by words and not by `CAMP`
 * numbers, and have no such check.
 */
export const LoginConst = {
  CREATE_RESULT,
  CREATE_RESULT_TEXT: {
    [CREATE_RESULT.SUCCESS]: 'ROLE_RESULT_SUCCESS',
    [CREATE_RESULT.ERR_LENLIMIT]: 'ROLE_RESULT_LENLIMIT',
    [CREATE_RESULT.ERR_EXSITNAME]: 'ROLE_RESULT_EXSITNAME',
    [CREATE_RESULT.ERR_FULL]: 'ROLE_RESULT_FULL',
    [CREATE_RESULT.ERR_WORDS]: 'ROLE_RESULT_WORDS',
    [CREATE_RESULT.ERR_WORDS2]: 'ROLE_RESULT_WORDS2',
    [CREATE_RESULT.ERR_SEX]: 'ROLE_RESULT_SEX',
  } satisfies Record<CreateResult, TextKey>,

  LOGIN_RESULT,
  LOGIN_RESULT_TEXT: {
    [LOGIN_RESULT.SUCC]: 'LOGIN_SUCC',
    [LOGIN_RESULT.FAIL]: 'LOGIN_FAIL',
    [LOGIN_RESULT.FORBID]: 'LOGIN_FORBID',
    [LOGIN_RESULT.FCM]: 'LOGIN_FCM',
    [LOGIN_RESULT.IP_FORBID]: 'LOGIN_IP_FORBID',
    [LOGIN_RESULT.LOGIN_TIMEOUT]: 'LOGIN_TIMEOUT',
    [LOGIN_RESULT.SERVER_ERROR]: 'LOGIN_SERVER_ERROR',
    [LOGIN_RESULT.SERVER_CLOSED]: 'LOGIN_SERVER_CLOSED',
    [LOGIN_RESULT.SERVER_MAINTAIN]: 'LOGIN_SERVER_MAINTAIN',
    [LOGIN_RESULT.SERVER_NUM_LIMIT]: 'LOGIN_SERVER_NUM_LIMIT',
  } satisfies Record<LoginResult, TextKey>,

  CAMP,
  CAMP_NAME: {
    [CAMP.HUMAN]: 'ROLE_TYPE_NAME_HUMAN',
    [CAMP.IMMORTAL]: 'ROLE_TYPE_NAME_IMMORTAL',
    [CAMP.DEMON]: 'ROLE_TYPE_NAME_DEMON',
    [CAMP.MONSTER]: 'ROLE_TYPE_NAME_MONSTER',
  } satisfies Record<Camp, TextKey>,
  CAMP_TEXT: {
    [CAMP.HUMAN]: 'ROLE_TYPE_DESC_HUMAN',
    [CAMP.IMMORTAL]: 'ROLE_TYPE_DESC_IMMORTAL',
    [CAMP.DEMON]: 'ROLE_TYPE_DESC_DEMON',
    [CAMP.MONSTER]: 'ROLE_TYPE_DESC_MONSTER',
  } satisfies Record<Camp, TextKey>,
  /** The skill and the great skill. */
  CAMP_TEXT_PAIR: {
    [CAMP.HUMAN]: ['ROLE_TYPE_SKILL_HUMAN', 'ROLE_TYPE_BIG_SKILL_HUMAN'],
    [CAMP.IMMORTAL]: ['ROLE_TYPE_SKILL_IMMORTAL', 'ROLE_TYPE_BIG_SKILL_IMMORTAL'],
    [CAMP.DEMON]: ['ROLE_TYPE_SKILL_DEMON', 'ROLE_TYPE_BIG_SKILL_DEMON'],
    [CAMP.MONSTER]: ['ROLE_TYPE_SKILL_MONSTER', 'ROLE_TYPE_BIG_SKILL_MONSTER'],
  } satisfies Record<Camp, [TextKey, TextKey]>,

  RACE_NAME: { PERSON: '人族', BEAST: '妖族', ELF: '仙族', GHOST: '魔族' },
  RACE_DESC: {
    PERSON: '以凡躯问天道，攻守兼备，愈战愈勇',
    BEAST: '承上古血脉，画符为阵，令强敌寸步难行',
    ELF: '御清风而立如山，为同伴挡下风雨',
    GHOST: '踏夜而行，摄魂夺魄，令强敌束手',
  },
} as const;

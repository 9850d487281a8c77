/**
 * What others do to a role: whoever is there reads it at once, on whatever page. Whoever is away, or has read too much of the
 * same player, finds it in a letter that goes on.
 */
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE } from '#data/const/time';
import type { Feature } from '../world/Feature.ts';
import { Memory } from '../world/Memory.ts';
import { nameFor } from '../world/people/People.ts';
import type { Role } from '../world/Role.ts';
import { type Change, type ChangeBy, type Deed, deeds, type Manner } from './DeedsOfOthers.ts';
import { continueMail, sendNews } from './mail.ts';

const { SC_SYS_ERROR } = ServerConst.MESSAGE_ID;
/** Its text is all that the code says. */
const TIDINGS = 4260;

/** Deeds of one kind about the same thing are told in one line. */
interface Told {
  deed: Deed;
  by: string[];
  change: Change;
}

declare module '../world/Role.ts' {
  interface RoleParts {
    /** What has happened since the player has left, by the title of the letter that tells it. */
    tidings: { letters: Record<string, { id: number; told: Told[] }> };
  }
}

/** Of all that needs no letter of its own: many deeds of one night make one letter. */
const MEANWHILE = '离线见闻';
const MOST_NAMES = 2;

const sentence = ({ deed, by, change }: Told): string => {
  const who = by.slice(-MOST_NAMES).join('、') + (by.length > MOST_NAMES ? `等${by.length}人` : '');
  return `${deeds[deed].text(who, change as Required<Change>)}。`;
};

function tellLater({ state }: Role, title: string, news: Told): Told[] {
  const told = state.tidings.letters[title]?.told ?? [];
  const alike = told.find(({ deed, change }) => deed === news.deed && change.what === news.change.what);
  if (!alike) return [...told, news];
  const { change } = news;
  const goods = [...(alike.change.goods ?? []), ...(change.goods ?? [])];
  const both: Told = {
    deed: news.deed,
    by: [...new Set([...alike.by, ...news.by])],
    change: { ...change, from: alike.change.from ?? 0, goods },
  };
  return [...told.filter(one => one !== alike), both];
}

/** For news that the client has a text for; `request` is what they answer, if anything. */
export const tipCode = (role: Role, code: number, request: number = SC_SYS_ERROR): void =>
  role.send(SC_SYS_ERROR, { kind: 1, code, request, args: [] });

/** Whoever is there reads it above whatever is open; it is worded as letters are. */
export function speakTo(role: Role, text: string): void {
  const args = [text.replaceAll('您', '你')];
  role.send(SC_SYS_ERROR, { kind: 1, code: TIDINGS, request: 0, args });
}

/** In a minute somebody's deeds are spoken of so often; whoever does one thing again and again must not fill the screen. */
const MOST_SPOKEN = 5;
const spoken = new Memory<Role, readonly { by: Role; at: number }[]>();

/** Notes it, too. */
function maySpeakOf(by: Role, role: Role): boolean {
  const { now } = role.world.clock;
  const lately = (spoken.get(role) ?? []).filter(({ at }) => now - at < MINUTE);
  if (lately.filter(one => one.by === by).length >= MOST_SPOKEN) return false;
  spoken.set(role, [...lately, { by, at: now }]);
  return true;
}

/** Tells the role what `by` has done to it. */
export function hearOf<Kind extends Deed>(role: Role, deed: Kind, by: Role, change: ChangeBy<Kind>): void {
  if (role.isResident || role === by) return;
  const news: Told = { deed, by: [nameFor(role, by)], change };
  const { brings, title, worded }: Manner = deeds[deed];
  const goods = (brings && news.change.goods) || [];
  if (role.client && maySpeakOf(by, role)) {
    const text = sentence(news);
    if (!worded) speakTo(role, text.slice(0, -1));
    if (title) sendNews(role, title, text, goods);
    return;
  }
  const group = title ?? MEANWHILE;
  const told = tellLater(role, group, news);
  const before = role.state.tidings.letters[group]?.id ?? 0;
  const id = continueMail(role, before, { title: group, text: told.map(sentence).join('\n'), goods });
  role.state.tidings.letters[group] = { id, told };
}

export const tidings = {
  beginner: { tidings: { letters: {} } },
  /** What comes now is told at once, and the next absence has letters of its own. */
  enter(role) {
    role.state.tidings.letters = {};
  },
} satisfies Feature;

/** Links within lines of the chat: how server and windows write them, and what a tap on one leads to. */
import { ChatConst } from '#data/const/ChatConst';
import type { ValueOf } from '#data/const/ValueOf';

const { RED_BAG, UNION_CREATE, BUZHEN_INFO, TEAM_FUEBN_JOIN } = ChatConst.NOTICE_KIND;

export type LinkKind = ValueOf<typeof ChatConst.NOTICE_KIND>;

/** Between the parts of a marker; names that players search for do not hold it. */
export const SEPARATOR = ' ';
const MARKER = /\?link %(\d+)% ([\s\S]*?) link\?/g;

/** Between the parts of a target. */
const JOINT = ',';
const TAG = 'link';

/** Those that players may say; they lead only to the speaker or to the team. */
const PLAYERS_LINKS: readonly number[] = [UNION_CREATE, BUZHEN_INFO, TEAM_FUEBN_JOIN];

export interface Link {
  readonly kind: number;
  readonly params: readonly number[];
}

/** What stands in a line for a link. The shown text has no blanks. Other texts of the line stand in tags of their own. */
export const linkMarker = (kind: LinkKind, shown: string, ...params: readonly number[]): string =>
  `?link %${kind}% ${[...params, shown].join(SEPARATOR)} link?`;

/** Whom or what the link of a line is about. */
export interface LinkSource {
  readonly unionId?: number;
  readonly channel?: number;
}

const subjectOf = (kind: number, { unionId, channel }: LinkSource) => {
  if (kind === UNION_CREATE) return unionId;
  return kind === RED_BAG ? channel : undefined;
};

/** The links of a text, each with its target; none for a plain text. */
export function linksIn(text: string, source: LinkSource = {}): { text: string; href: string }[] {
  return [...text.matchAll(MARKER)].map(([, kind = '', rest = '']) => {
    const params = rest.split(SEPARATOR);
    const shown = params.pop() ?? '';
    return { text: shown, href: [TAG, subjectOf(Number(kind), source) ?? '', kind, ...params].join(JOINT) };
  });
}

export function readLink(href: string): Link | null {
  const [tag, , kind, ...params] = href.split(JOINT);
  return tag === TAG && Number(kind) ? { kind: Number(kind), params: params.map(Number) } : null;
}

/** Whether a player may say it: no markup, and of the links only those of players. */
export function isPlayersText(content: string): boolean {
  const plain = content.replace(MARKER, (marker, kind, rest) =>
    PLAYERS_LINKS.includes(Number(kind)) ? rest : marker,
  );
  return !plain.includes('<') && !plain.includes('?link %');
}

/** Keeps a typed text from passing for a link. */
export const withoutLinks = (typed: string): string => typed.replaceAll('?link %', '？link %');

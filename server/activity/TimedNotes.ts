/** What a role does in a day, a week or another span that is no activity: daily gifts, and those of a server's first day. */
import type { ItemCount } from '../../data/tables/Tables.ts';
import { IS_OVER, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { EndingNotes } from './EndingNotes.ts';

interface Span<Notes> {
  /** When the present one ends, in milliseconds; nothing while there is none. */
  readonly until: (role: Role) => number | undefined;
  readonly begin: (role: Role) => Notes;
  /** What the role has earned and not taken. */
  readonly left: (notes: Notes, role: Role) => readonly ItemCount[];
  /** It comes by letter after the end, whether or not the role is in the game then. */
  readonly send: (role: Role, left: readonly ItemCount[]) => void;
  /** Says how it stands. It runs by itself when the player comes, and on every new day; requests call it themselves. */
  readonly tell: (role: Role) => void;
}

const tellers = new Set<(role: Role) => void>();

/** Several spans may be told of together, and are told of once. */
export function tellSpans(role: Role): void {
  for (const tell of tellers) tell(role);
}

export class TimedNotes<Notes extends object> extends EndingNotes<Notes> {
  private readonly name: string;
  private readonly span: Span<Notes>;

  /** The name stands in the save file. It begins with a letter. */
  constructor(name: string, span: Span<Notes>) {
    super();
    this.name = name;
    this.span = span;
    tellers.add(span.tell);
  }

  isOn(role: Role): boolean {
    return this.span.until(role) !== undefined;
  }

  /** Refuses while there is none. */
  of(role: Role): Notes {
    const until = this.span.until(role);
    if (until === undefined) throw new Refusal(IS_OVER);
    return this.open(role, this.name, until);
  }

  override owns(key: string): boolean {
    return key === this.name;
  }

  protected override runOf(role: Role): number | undefined {
    return this.span.until(role);
  }

  protected override begin(role: Role): Notes {
    return this.span.begin(role);
  }

  protected override keep(): undefined {}

  protected override end(role: Role, _: string, notes: Notes): void {
    const left = this.span.left(notes, role).filter(([, count]) => count > 0);
    if (left.length > 0) this.span.send(role, left);
  }
}

/** What a role does in a day, a week or another span that is no activity: daily gifts, and those of a server's first day. */
import type { ItemCount } from '../../data/tables/Tables.ts';
import { IS_OVER, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { SavedNames } from '../world/SavedNames.ts';
import { EndingNotes } from './EndingNotes.ts';

interface Span<Notes> {
  /** When the one of a moment ends, in milliseconds; nothing while there is none. */
  readonly until: (role: Role, moment: number) => number | undefined;
  readonly begin: (role: Role) => Notes;
  /** What the role has earned and not taken. */
  readonly left: (notes: Notes, role: Role) => readonly ItemCount[];
  /** It comes by letter after the end, whether or not the role is in the game then. */
  readonly send: (role: Role, left: readonly ItemCount[]) => void;
  /** Says how it stands. It runs by itself when the player comes, and on every new day; requests call it themselves. */
  readonly tell: (role: Role) => void;
}

const spans = new SavedNames<object>();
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
    spans.set(name, this);
  }

  isOn(role: Role): boolean {
    return this.runOf(role) !== undefined;
  }

  /** Refuses while there is none. */
  of(role: Role): Notes {
    return this.open(role, this.name, this.runAt(role, role.world.clock.now));
  }

  /** Counts something that was done at that moment, which may lie in a span that is over. */
  count(role: Role, at: number, count: (notes: Notes) => void): void {
    this.countIn(role, this.name, this.runAt(role, at), count);
  }

  override owns(key: string): boolean {
    return key === this.name;
  }

  protected override runOf(role: Role): number | undefined {
    return this.span.until(role, role.world.clock.now);
  }

  protected override begin(role: Role): Notes {
    return this.span.begin(role);
  }

  protected override keep(): undefined {}

  protected override left(role: Role, _: string, notes: Notes): readonly ItemCount[] {
    return this.span.left(notes, role);
  }

  protected override send(role: Role, _: string, goods: readonly ItemCount[]): void {
    const left = goods.filter(([, count]) => count > 0);
    if (left.length > 0) this.span.send(role, left);
  }

  private runAt(role: Role, at: number): number {
    const until = this.span.until(role, at);
    if (until === undefined) throw new Refusal(IS_OVER);
    return until;
  }
}

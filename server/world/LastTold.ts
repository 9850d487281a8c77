/** What clients were told last, for records that are sent again only when they have changed. */
import { Memory } from './Memory.ts';
import type { Role } from './Role.ts';

export class LastTold {
  private readonly texts = new Memory<Role, string>();

  /** Remembers the record, and says whether the role's client knew it otherwise. */
  isNews(role: Role, record: unknown): boolean {
    const text = JSON.stringify(record);
    const isNews = this.texts.get(role) !== text;
    this.texts.set(role, text);
    return isNews;
  }

  /** Whatever is told next is news. */
  forget(role: Role): void {
    this.texts.delete(role);
  }
}

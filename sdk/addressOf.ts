/** The address of a question to one of the publisher's services. */
import type { Questions } from './services.ts';

export function addressOf<Name extends keyof Questions>(
  base: string | undefined,
  name: Name,
  ask: Questions[Name]['ask'],
): string {
  const query = new URLSearchParams(ask as Record<string, string>).toString();
  return `${base}${name}${query && '?'}${query}`;
}

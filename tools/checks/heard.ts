/** Checks that the client hears every message that the server sends: whoever forgets a listener tells players nothing. */
import { readFileSync } from 'node:fs';
import { codeFiles } from '../codeFiles.ts';

/** Names in types say what a message carries; nobody hears them there. */
const IN_TYPES = /Reply<'\w+'>|Replies\[[^\]]*\]|typeof [\w.]+/g;

function messagesIn(folder: string): Set<string> {
  const texts = codeFiles(folder).map(file => readFileSync(file, 'utf8').replace(IN_TYPES, ''));
  return new Set(texts.join('\n').match(/\bSC_\w+/g));
}

const heard = messagesIn('src');
const unheard = [...messagesIn('server')].filter(name => !heard.has(name));
if (unheard.length > 0) {
  console.error(`The server sends these, and nothing in src/ hears them:\n  ${unheard.join('\n  ')}`);
  process.exit(1);
}

/** Checks that the client hears every message that the server sends: whoever forgets a listener tells players nothing. */
import { readdirSync, readFileSync } from 'node:fs';

/** Names in types say what a message carries; nobody hears them there. */
const IN_TYPES = /Reply<'\w+'>|Replies\[[^\]]*\]|typeof [\w.]+/g;

function messagesIn(folder: string): Set<string> {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter(file =>
    file.endsWith('.ts'),
  );
  const texts = files.map(file => readFileSync(`${folder}/${file}`, 'utf8').replace(IN_TYPES, ''));
  return new Set(texts.join('\n').match(/\bSC_\w+/g));
}

const heard = messagesIn('src');
const unheard = [...messagesIn('server')].filter(name => !heard.has(name));
if (unheard.length > 0) {
  console.error(`The server sends these, and nothing in src/ hears them:\n  ${unheard.join('\n  ')}`);
  process.exit(1);
}

/** `npx tsx art/listen.ts` tells how loud each sound is. */
import { soundLevels } from './soundLevels.ts';

console.table(await soundLevels());

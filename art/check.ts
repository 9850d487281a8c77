/** Names all that the game asks for and the art does not give: `npx tsx art/check.ts`. */
import { buildArt } from './build.ts';
import { missingArt } from './missing.ts';

const complaints = await missingArt(await buildArt());
if (complaints.length > 0) {
  console.error(complaints.join('\n'));
  process.exit(1);
}

/** What somebody at the mine has left of his vigour. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { Label, ProgressBar } from '#engine';

/** Row of the parameters: most of item 1023. */
const MOST = 1612;

interface VigourPart {
  readonly vigourLbl: Label;
  readonly vigourBar: ProgressBar;
}

export function showVigour({ vigourBar, vigourLbl }: VigourPart, left: number, caption = ''): void {
  const most = ConfigUtil.getParam(MOST, 0);
  vigourLbl.text = `${caption}${left}/${most}`;
  vigourBar.max = Math.max(1, most);
  vigourBar.value = left;
}

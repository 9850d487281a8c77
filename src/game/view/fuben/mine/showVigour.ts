/** What somebody at the mine has left of his vigour. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { PARAMETER } from '#data/const/parameters';
import type { Label, ProgressBar } from '#engine';

/**
 * Writes the vigour left into any object that carries these two parts, as text and as a bar.
 */
interface VigourPart {
  readonly vigourLbl: Label;
  readonly vigourBar: ProgressBar;
}

export function showVigour({ vigourBar, vigourLbl }: VigourPart, left: number, caption = ''): void {
  const most = ConfigUtil.getParam(PARAMETER.MOST_VIGOUR, 0);
  vigourLbl.text = `${caption}${left}/${most}`;
  // Kept at 1 or more, so that a parameter of 0 gives no empty range.
  vigourBar.max = Math.max(1, most);
  vigourBar.value = left;
}

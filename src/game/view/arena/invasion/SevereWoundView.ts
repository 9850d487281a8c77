/** While the player is badly wounded in the invasion: by whom, and how long it takes. */
import { BaseView } from '#core/base/BaseView';
import { arena } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import { ON_DARK } from '#data/const/colours';
import type { TextElement } from '#engine';
import { confirmGoingHome } from './goingHome.ts';

/**
 * Tells a wounded player who did it and how long recovery takes, and closes itself when that time
 * is over. The side given to onOpen is kept in woundSide and picks the source on each tick: the
 * position in the invasion for a foreigner, the wound on the own plane otherwise. Both sources are
 * brought into the same Wound shape, so tick can draw and time them alike.
 */
const { FOREIGNER } = ArenaConst.ORIGIN;
const [WHO, LEFT] = [0xff7e00, ON_DARK.value];

interface Wound {
  /**
   * Decides when the window closes. The times in the texts are formatted separately and may run
   * longer.
   */
  readonly end: number;
  readonly name: string;
  readonly middle: string;
  readonly last: string;
}

export interface SevereWoundView extends Skin<'SevereWoundSkin'> {}
export class SevereWoundView extends BaseView {
  override hasMask = false;
  private woundSide = 0;

  constructor() {
    super();
    this.skinName = 'SevereWoundSkin';
    UIUtil.onTap(this.leaveBtn, this.onLeaveTap, this);
  }

  override onEnter(): void {
    this.fitStage();
  }

  override onOpen(side: number): void {
    // Needs woundSide to be set already, and fills in the text at once.
    this.woundSide = side;
    setShown(this.leaveBtn, side === FOREIGNER);
    this.tick();
  }

  override tick(): void {
    const wound = this.woundSide === FOREIGNER ? this.woundAbroad() : this.woundAtHome();
    // With no wound known the window stays open and keeps its text.
    if (!wound) return;
    if (Util.remainingMs(wound.end) <= 0) {
      this.close();
      return;
    }
    const { last, middle, name } = wound;
    // Built anew on each tick because the durations inside the texts go down.
    this.textLbl.elements = [
      { text: '你被 ' },
      { text: name, style: { textColor: WHO } },
      { text: ' 击成重伤' },
      { text: middle },
      { text: last, style: { textColor: LEFT } },
    ] satisfies TextElement[];
  }

  private woundAtHome(): Wound | null {
    const { planesWound } = arena();
    if (!planesWound) return null;
    const { endTime: end, name } = planesWound;
    return { end, name, middle: '', last: `\n${Util.formatDuration(end)} 后恢复` };
  }

  /** Over with the stay, at the latest. */
  private woundAbroad(): Wound | null {
    const { invasionPosition } = arena();
    if (!invasionPosition) return null;
    const { score, stayEnd, woundEnd, woundName: name, woundNumber } = invasionPosition;
    // If the stay ends in 3 minutes and the wound in 5, the window closes after 3, though the last
    // line still counts towards 5.
    const end = Math.min(stayEnd, woundEnd);
    return {
      end,
      name,
      middle: `\n已得战功 ${score}，还可停留 ${Util.formatDuration(stayEnd)}`,
      last: `\n第${woundNumber}次重伤，${Util.formatDuration(woundEnd)} 后恢复`,
    };
  }

  private onLeaveTap(): void {
    confirmGoingHome(() => this.close());
  }
}

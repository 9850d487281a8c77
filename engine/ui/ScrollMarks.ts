/** Where the content of a scroller goes on, its edge lies in a soft shade; an arrow shows the way that leads on. */
import { Image } from './Image.ts';
import type { Scroller } from './Scroller.ts';

export interface MarkPictures {
  /** Darker towards its lower end; it is as wide as the scroller. */
  shade: string;
  /** Points down. */
  arrow: string;
}

/** Less than this, in points, is not worth a mark. */
const LEAST = 12;

/** Turns of a picture that is drawn for the lower edge. */
const TURN = { top: 180, bottom: 0, left: 90, right: -90 } as const;
type Edge = keyof typeof TURN;

export class ScrollMarks {
  private readonly scroller: Scroller;
  private readonly pictures: MarkPictures;
  private readonly marks = new Map<Edge, Image[]>();

  constructor(scroller: Scroller, pictures: MarkPictures) {
    this.scroller = scroller;
    this.pictures = pictures;
  }

  /** `past` and `ahead`: how much content lies before and behind what shows. */
  show(isHorizontal: boolean, past: number, ahead: number): void {
    this.mark(isHorizontal ? 'left' : 'top', past > LEAST);
    this.mark(isHorizontal ? 'right' : 'bottom', ahead > LEAST);
  }

  private mark(edge: Edge, isWanted: boolean): void {
    const marks = this.marks.get(edge) ?? (isWanted ? this.make(edge) : []);
    for (const mark of marks) mark.visible = isWanted;
    if (isWanted) this.place(edge, marks);
  }

  private make(edge: Edge): Image[] {
    const { shade, arrow } = this.pictures;
    const leadsOn = edge === 'bottom' || edge === 'right';
    const marks = (leadsOn ? [shade, arrow] : [shade]).map(source => new Image(source));
    for (const mark of marks) {
      mark.touchable = false;
      mark.inFlow = false;
      mark.rotation = TURN[edge];
      this.scroller.addChild(mark);
    }
    this.marks.set(edge, marks);
    return marks;
  }

  private place(edge: Edge, [shade, arrow]: readonly Image[]): void {
    const { width, height } = this.scroller;
    const isLevel = edge === 'top' || edge === 'bottom';
    if (shade) {
      shade.width = isLevel ? width : height;
      shade.pivotX = shade.width / 2;
      shade.pivotY = shade.height;
      shade.x = edge === 'left' ? 0 : edge === 'right' ? width : width / 2;
      shade.y = edge === 'top' ? 0 : edge === 'bottom' ? height : height / 2;
    }
    if (!arrow) return;
    arrow.pivotX = arrow.width / 2;
    arrow.pivotY = arrow.height;
    arrow.x = isLevel ? width / 2 : width;
    arrow.y = isLevel ? height : height / 2;
  }
}

/**
 * Where the content of a scroller goes on, its edge lies in a soft shade; an arrow shows the way that leads on, and with
 * it what waits there.
 */
import type { DisplayNode } from '../display/DisplayNode.ts';
import { Image } from './Image.ts';
import type { Scroller } from './Scroller.ts';

export interface MarkPictures {
  /** Darker towards its lower end; it is as wide as the scroller. */
  shade: string;
  /** Points down. */
  arrow: string;
  /** What nobody should miss in the content, such as the dots of tabs, the most important first. */
  newsIn?: (content: DisplayNode) => readonly Image[];
}

/** Less than this, in points, is not worth a mark. */
const LEAST = 12;

/** Turns of a picture that is drawn for the lower edge. */
const TURN = { top: 180, bottom: 0, left: 90, right: -90 } as const;
type Edge = keyof typeof TURN;

interface Marks {
  readonly shade: Image;
  readonly arrow: Image;
  readonly news: Image;
}

/** Points from the edge, and from the arrow's middle, to the middle of the news beside it. */
const NEWS = { inside: 20, aside: 28 } as const;

export class ScrollMarks {
  private readonly scroller: Scroller;
  private readonly pictures: MarkPictures;
  private readonly marks = new Map<Edge, Marks>();
  private news: readonly Image[] = [];

  constructor(scroller: Scroller, pictures: MarkPictures) {
    this.scroller = scroller;
    this.pictures = pictures;
  }

  /** The content has changed. */
  lookForNews(): void {
    const { viewport } = this.scroller;
    this.news = (viewport && this.pictures.newsIn?.(viewport)) ?? [];
  }

  /** `past` and `ahead`: how much content lies before and behind what shows. */
  show(isHorizontal: boolean, past: number, ahead: number): void {
    const { overlaid, width, height } = this.scroller;
    const places = this.news.map(news => {
      const { x, y } = news.toStage(news.width / 2, news.height / 2);
      const place = this.scroller.fromStage(x, y);
      return isHorizontal ? place.x : place.y;
    });
    const length = isHorizontal ? width : height - overlaid;
    const before = this.news.find((news, i) => news.isShown && (places[i] ?? 0) < 0);
    const behind = this.news.find((news, i) => news.isShown && (places[i] ?? 0) > length);
    this.mark(isHorizontal ? 'left' : 'top', past > LEAST, before);
    this.mark(isHorizontal ? 'right' : 'bottom', ahead > LEAST, behind);
  }

  private mark(edge: Edge, isWanted: boolean, waiting: Image | undefined): void {
    const marks = this.marks.get(edge) ?? (isWanted ? this.make(edge) : null);
    if (!marks) return;
    const { shade, arrow, news } = marks;
    shade.visible = isWanted && this.scroller.shaded;
    // Everybody knows the way back: it has an arrow only where something waits.
    const leadsOn = this.scroller.arrowed && (edge === 'bottom' || edge === 'right');
    arrow.visible = isWanted && (waiting !== undefined || leadsOn);
    news.visible = isWanted && waiting !== undefined;
    if (waiting) news.source = waiting.source;
    if (isWanted) this.place(edge, marks);
  }

  private make(edge: Edge): Marks {
    const add = (source: string, rotation: number): Image => {
      const mark = this.scroller.addChild(new Image(source));
      Object.assign(mark, { touchable: false, inFlow: false, rotation });
      return mark;
    };
    const { shade, arrow } = this.pictures;
    const marks = { shade: add(shade, TURN[edge]), arrow: add(arrow, TURN[edge]), news: add('', 0) };
    this.marks.set(edge, marks);
    return marks;
  }

  private place(edge: Edge, { shade, arrow, news }: Marks): void {
    const { overlaid, width, height } = this.scroller;
    const isLevel = edge === 'top' || edge === 'bottom';
    const x = edge === 'left' ? 0 : edge === 'right' ? width : width / 2;
    const y = edge === 'top' ? 0 : edge === 'bottom' ? height - overlaid : height / 2;
    shade.width = isLevel ? width : height;
    for (const mark of [shade, arrow]) {
      mark.pivotX = mark.width / 2;
      mark.pivotY = mark.height;
      mark.x = x;
      mark.y = y;
    }
    const inside = edge === 'top' || edge === 'left' ? NEWS.inside : -NEWS.inside;
    news.pivotX = news.width / 2;
    news.pivotY = news.height / 2;
    news.x = isLevel ? x + NEWS.aside : x + inside;
    news.y = isLevel ? y + inside : y - NEWS.aside;
  }
}

/** A text whose parts have styles of their own and may be links. */
import type { NodeEvent, Touch } from '../display/NodeEvent.ts';
import { Label } from './Label.ts';
import { FontFace } from './text/FontFace.ts';
import type { TextRun } from './text/TextBlock.ts';

/** What an element leaves out is as the label says. */
export interface TextStyle {
  textColor?: number;
  size?: number;
  bold?: boolean;
  stroke?: number;
  strokeColor?: number;
  underline?: boolean;
  /** So many small diamonds stand below the element. */
  studs?: number;
  /** A tap on the element fires `link` with this text. */
  href?: string;
}

export interface TextElement {
  text: string;
  style?: TextStyle;
}

/** A finger that comes down so many points beside a link, but on the label, means the link. */
const REACH = 24;

export class RichLabel extends Label {
  private parts: readonly TextElement[] = [];

  constructor() {
    super();
    this.kit.add('tap', this.follow, this);
  }

  /** Shown one after another. Writing `text` replaces them with a single one; reading it joins their texts. */
  get elements(): readonly TextElement[] {
    return this.parts;
  }
  set elements(value: readonly TextElement[]) {
    this.parts = value;
    this.textChanged();
  }

  override get text(): string {
    return this.parts.map(part => part.text).join('');
  }
  override set text(value: string) {
    this.elements = value ? [{ text: String(value) }] : [];
  }

  protected override get runs(): readonly TextRun[] {
    return this.parts.map(({ text, style = {} }) => {
      const { look } = this;
      return {
        text: String(text ?? ''),
        look: {
          face: style.bold === undefined ? look.face : FontFace.of(this.font, style.bold),
          size: style.size ?? look.size,
          color: style.textColor ?? look.color,
          stroke: style.stroke ?? look.stroke,
          strokeColor: style.strokeColor ?? look.strokeColor,
          underline: style.underline ?? look.underline,
          studs: style.studs ?? look.studs,
          href: style.href,
        },
      };
    });
  }

  private follow({ data }: NodeEvent<Touch>): void {
    const links = this.lettersAround(this.fromStage(data.stageX, data.stageY))
      .filter(({ letter, distance }) => letter.look.href && distance <= REACH)
      .sort((a, b) => a.distance - b.distance);
    const [nearest] = links;
    if (nearest?.letter.look.href) this.emit('link', nearest.letter.look.href);
  }
}

/** What somebody has said on a channel, ready to be shown. */
import { TextUtil } from '#core/utils/TextUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import type { RecordOf } from '#data/messages/Messages';
import type { chatLine } from '#data/messages/main/chat';
import type { TextElement } from '#engine';
import { type LinkSource, linksIn } from '#rules/chat/links';

export type RawLine = RecordOf<typeof chatLine>;

export interface ChatLine extends RawLine {
  namePart: string;
  /** The number of the speaker's server. */
  serverPart: string;
  segments: TextElement[];
  hasLink?: boolean;
}

const LINK_COLOUR = 0x91d681;

/** Links take the place of the element that holds them, and keep its colour if it has one. */
export function segmentsOf(content: string, source?: LinkSource): TextElement[] {
  return TextUtil.parseRichText(content).flatMap((element): TextElement[] => {
    const links = linksIn(element.text, source);
    if (links.length === 0) return [element];
    return links.map(({ text, href }) => ({
      text,
      style: { textColor: LINK_COLOUR, ...element.style, underline: true, href },
    }));
  });
}

export const hasLinkTarget = ({ segments }: ChatLine): boolean => segments.some(({ style }) => style?.href);

/** Changes the record itself. */
export function prepareChatLine(raw: RawLine): ChatLine {
  const line = raw as ChatLine;
  line.namePart = ToolUtil.namePart(raw.name);
  line.serverPart = ToolUtil.serverPart(raw.name);
  line.segments = segmentsOf(raw.content, raw);
  if (hasLinkTarget(line)) line.hasLink = true;
  return line;
}

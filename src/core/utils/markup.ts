/**
 * The markup of rich texts, as texts, tables and the server use it:
 * `<font color="#3aa148" size="24">拥有</font>`, `<b>`, `<u>`, `<a href="shop">`, which may stand in each other.
 */
import type { TextElement } from '#engine';

type Style = NonNullable<TextElement['style']>;

const TOKEN = /<(\/?)(font|b|u|a)((?:\s+[a-z]+="[^"]*")*)\s*>|[^<]+|</g;
const ATTRIBUTE = /([a-z]+)="([^"]*)"/g;
const ENTITIES: Record<string, string> = { '&lt;': '<', '&gt;': '>', '&quot;': '"', '&amp;': '&' };

const decode = (text: string) => text.replace(/&(?:lt|gt|quot|amp);/g, entity => ENTITIES[entity] as string);

/** Colours are written as in `#3aa148` or `0x3aa148`. */
const toColor = (text: string) => Number(text.replace('#', '0x'));

const ATTRIBUTES: Record<string, (value: string) => Style> = {
  color: value => ({ textColor: toColor(value) }),
  size: value => ({ size: Number(value) }),
  stroke: value => ({ stroke: Number(value) }),
  strokecolor: value => ({ strokeColor: toColor(value) }),
  href: value => ({ href: decode(value) }),
};

function styleOf(tag: string, attributes: string): Style {
  const style: Style = {};
  if (tag === 'b') style.bold = true;
  if (tag === 'u' || tag === 'a') style.underline = true;
  for (const [, name = '', value = ''] of attributes.matchAll(ATTRIBUTE)) {
    const read = ATTRIBUTES[name];
    if (!read) throw new Error(`<${tag}> has no "${name}"`);
    Object.assign(style, read(value));
  }
  return style;
}

/** Throws when tags do not match. What is no tag is text. */
export function parseMarkup(markup: string): TextElement[] {
  const elements: TextElement[] = [];
  const open: { tag: string; style: Style }[] = [];
  for (const [token, closing, tag, attributes = ''] of markup.matchAll(TOKEN)) {
    const around = open.at(-1);
    if (!tag) elements.push({ text: decode(token), style: { ...around?.style } });
    else if (!closing) open.push({ tag, style: { ...around?.style, ...styleOf(tag, attributes) } });
    else if (open.pop()?.tag !== tag) throw new Error(`</${tag}> closes nothing`);
  }
  if (open.length > 0) throw new Error(`<${open.at(-1)?.tag}> is not closed`);
  return elements;
}

/** A text in a colour; it is no markup itself. */
export const coloured = (text: string, color: number): string =>
  `<font color="#${color.toString(16).padStart(6, '0')}">${escapeMarkup(text)}</font>`;

/** Keeps what players typed from being read as markup. */
export const escapeMarkup = (text: string): string =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('"', '&quot;');

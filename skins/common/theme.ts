/** The game's spaces, colours and text styles by name. No skin invents its own. */
import { ON_DARK, ON_PAPER } from '#data/const/colours';

/** Points: inside a row, between things, between rows, between sections, from a window's edge to its content. */
export const space = { tight: 6, near: 12, row: 16, section: 24, edge: 30 } as const;

export const colour = {
  /** On parchment. */
  ink: ON_PAPER.text,
  soft: ON_PAPER.soft,
  faint: ON_PAPER.faint,
  heading: 0x8a2419,
  enough: ON_PAPER.enough,
  short: ON_PAPER.short,
  /** On dark grounds. */
  cream: ON_DARK.text,
  sand: 0xd9c08c,
  gold: 0xf4d58a,
  enoughLight: ON_DARK.enough,
  shortLight: ON_DARK.short,
  /** Outlines of light texts. */
  night: 0x1d120b,
} as const;

const outlined = { stroke: 3.4, strokeColor: colour.night } as const;

/** Spread into a label: `<label {...text.body} text="..." />`. */
export const text = {
  /** A window's name on its plate. */
  title: { size: 42, bold: true, letterSpacing: 6, color: 0xffeebb, stroke: 2, strokeColor: 0x4b120d },
  /** Above a section of a window. */
  heading: { size: 30, bold: true, color: colour.heading },
  /** The name of what a row or a card shows. */
  name: { size: 30, bold: true, color: colour.ink },
  body: { size: 24, color: colour.ink },
  /** What explains, and may be skipped. */
  note: { size: 22, color: colour.soft },
  value: { size: 26, bold: true, color: colour.ink },
  enough: { size: 26, bold: true, color: colour.enough },
  short: { size: 26, bold: true, color: colour.short },

  /** The same on dark panels. */
  lightName: { size: 30, bold: true, color: colour.cream },
  lightBody: { size: 24, color: colour.cream },
  lightNote: { size: 22, color: colour.sand },
  lightValue: { size: 26, bold: true, color: colour.gold },

  /** The name on a chosen tab, beside the tab's own size. */
  chosenTab: { color: 0xfff1c4, bold: true, stroke: 1.5, strokeColor: 0x0a3429 },

  /** Over pictures, where the ground may be anything. */
  caption: { size: 22, bold: true, color: colour.cream, ...outlined },
  /** The same on paper, where light letters with a dark rim look smeared. */
  paperCaption: { size: 22, bold: true, color: colour.ink },
  sceneName: { size: 30, bold: true, color: colour.cream, ...outlined },
  sceneValue: { size: 26, bold: true, color: colour.gold, ...outlined },
  /** What a blow takes. */
  blow: { size: 46, bold: true, color: 0xffe27a, stroke: 4, strokeColor: 0x6b1d10 },
  /** A number in the corner of an icon. */
  count: { size: 24, bold: true, color: 0xffffff, stroke: 1.6, strokeColor: colour.night },
  /** On a bar that lies on paper: it can be read on what fills the bar, and beside that. */
  barValue: { size: 22, bold: true, color: colour.ink, stroke: 3, strokeColor: 0xfff4d8 },
} as const;

/** Names of things on parchment by quality, 1 to 7. */
export const qualityColour = [0x6b6255, 0x14703f, 0x1560a8, 0x8d1f9c, 0xa34a0e, 0xa32018, 0x8a6200] as const;

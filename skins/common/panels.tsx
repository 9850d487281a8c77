/** What divides the inside of a window: panels, headings, lines, hints. */
import { texts } from '#data/texts/shared';
import type { Children, Elements } from '../elements/elements.ts';
import { colour, space, text } from './theme.ts';

const GROUNDS = {
  /** Cream with a thin edge: rows, cards. */
  paper: 'panel_paper_png',
  /** The chosen one among papers. */
  chosen: 'panel_chosen_png',
  /** Lower than the window: what belongs together, lists of items. */
  sunken: 'panel_sunken_png',
  /** Barely there: remarks, rules. */
  note: 'panel_note_png',
  /** Dark, for light texts. */
  ink: 'panel_ink_png',
  /** Dark and round, behind one line of text. */
  pill: 'panel_pill_png',
} as const;

export const Panel = ({
  ground = 'paper',
  children,
  ...group
}: Elements['group'] & { ground?: keyof typeof GROUNDS }) => (
  <group {...group}>
    <image source={GROUNDS[ground]} left={0} right={0} top={0} bottom={0} />
    {children}
  </group>
);

/** Lies behind all that a row or a column arranges, and grows with it. */
export const Ground = ({ of = 'paper', ...image }: Elements['image'] & { of?: keyof typeof GROUNDS }) => (
  <image source={GROUNDS[of]} inFlow={false} left={0} right={0} top={0} bottom={0} {...image} />
);

/** The ground of a list cell that can be chosen; the cell's skin has the state `selected`. */
export const RowGround = (image: Elements['image']) => (
  <Ground states={{ selected: { source: GROUNDS.chosen } }} {...image} />
);

/** The name of a section between two marks. */
export const Heading = ({ text: name, id, ...row }: { text?: string } & Elements['row']) => (
  <row gap={space.near} alignY="center" {...row}>
    <image source="heading_png" />
    <label {...(id && { id })} {...text.heading} text={name ?? ''} />
    <image source="heading_png" scaleX={-1} pivotX={36} />
  </row>
);

export const Divider = (image: Elements['image']) => (
  <image source="line_paper_png" left={0} right={0} {...image} />
);

/** Beside a list, or the scroller that holds it: says that its rows are on their way, until they are there. */
export const Awaited = () => <custom is="Awaited" />;

/**
 * What a list shows while it holds nothing: part `emptyGrp`, hidden until the server has answered. With an `id`, its label says
 * something else each time.
 */
export const Empty = (p: { text?: string; id?: string; children?: Children }) => (
  <>
    <Awaited />
    <column id="emptyGrp" centerX={0} centerY={0} gap={space.row} alignX="center">
      <image source="nothing_here_png" />
      <label {...(p.id && { id: p.id })} {...text.note} text={p.text ?? ''} />
      {p.children}
    </column>
  </>
);

/** A dark bubble that points down at what it speaks of. */
export const Bubble = ({ children, tail, ...group }: Elements['group'] & { tail?: Elements['image'] }) => (
  <group {...group}>
    <image source="panel_ink_png" left={0} right={0} top={0} bottom={0} />
    <image source="bubble_tail_png" centerX={0} bottom={-22} {...tail} />
    {children}
  </group>
);

/** Something waits here. For dots that come and go with the game's state there is `UIUtil.setRedDot`. */
export const RedDot = (image: Elements['image']) => (
  <image source="dot_red_png" right={-6} top={-6} inFlow={false} touchable={false} {...image} />
);

/** A word on a ribbon, for the upper left corner of a card. */
export const Ribbon = (p: { text: string; id?: string }) => (
  <row left={-4} top={-8} height={44} paddingLeft={14} paddingRight={30} inFlow={false}>
    <image source="ribbon_png" inFlow={false} left={0} right={0} />
    <label {...(p.id && { id: p.id })} size={22} bold color={colour.cream} text={p.text} centerY={-3} />
  </row>
);

/** Tells how to go on from what covers the scene. It has a shade of its own, since the scene may have texts there. */
export const SceneHint = ({ text: hint, ...group }: { text: string } & Elements['group']) => (
  <group width={460} height={48} centerX={0} touchable={false} childrenTouchable={false} {...group}>
    <image source="band_ink_png" left={0} right={0} />
    <label {...text.lightBody} text={hint} centerX={0} centerY={0} />
  </group>
);

/** A word under a red seal: taken, sold out, done. It is turned around its own middle. */
export const Seal = ({ text: word, children, ...group }: { text: string } & Elements['group']) => (
  <group width={132} height={84} touchable={false} {...group}>
    <group width={132} height={84} x={66} y={42} pivotX={66} pivotY={42} rotation={-12}>
      {children}
      <image source="seal_png" />
      <label size={30} bold color={0xb3261a} text={word} centerX={0} centerY={0} />
    </group>
  </group>
);

/** A seal on a slip of paper, small enough for the upper part of an item's icon: the count below stays readable. */
export const ItemSeal = (group: { text: string } & Elements['group']) => (
  <Seal scaleX={0.63} scaleY={0.63} {...group}>
    <rect color={0xfff7e0} fillAlpha={0.92} radius={16} left={2} right={2} top={2} bottom={2} />
  </Seal>
);

/** A rank in stars: won ones bright, the rest hollow. */
export const Stars = ({ count, of, ...row }: { count: number; of: number } & Elements['row']) => (
  <row gap={2} {...row}>
    {Array.from({ length: of }, (_, i) => (
      <image source={i < count ? 'star_png' : 'star_off_png'} />
    ))}
  </row>
);

/** Up to five stars for how far something has come: part `starGrp`, which `showStars` fills. */
export const GrowthStars = ({
  size,
  count = 5,
  ...row
}: { size?: number; count?: number } & Elements['row']) => (
  <row id="starGrp" gap={-2} {...row}>
    {Array.from({ length: count }, () => (
      <image source="star_png" {...(size && { width: size, height: size })} />
    ))}
  </row>
);

/** A number or a word on a corner. */
export const Badge = ({
  text: word,
  colour: ground = 'red',
  id,
  ...row
}: { text: string; colour?: 'red' | 'jade' } & Elements['row']) => (
  <row height={36} minWidth={44} paddingX={12} alignX="center" {...row}>
    <image source={`badge_${ground}_png`} inFlow={false} left={0} right={0} />
    <label {...(id && { id })} {...text.count} size={22} text={word} centerY={-1} />
  </row>
);

/** Of the small pictures in the strips along the top of growth pages; the level stands above them, the name below. */
export const PORTRAIT = { width: 96, height: 96, centerX: 0, top: 22 } as const;

/** Whoever looks out of it, with the chin above the stars. */
export const FACE = { width: 70, height: 70, centerX: 0, bottom: 14 } as const;

/** On the lower edge of its frame. */
export const PortraitStars = (stars: Parameters<typeof GrowthStars>[0]) => (
  <GrowthStars size={21} gap={-3} centerX={0} bottom={-2} {...stars} />
);

/** How far somebody in a `PORTRAIT` has come, clear of its frame: part `levelLbl`. */
export const LevelMark = () => (
  <label id="levelLbl" {...text.count} size={22} centerX={0} top={-PORTRAIT.top - 4} touchable={false} />
);

/** Around the `PORTRAIT` that is looked at. */
export const ChosenPortrait = () => (
  <image
    source="cell_chosen_png"
    width={PORTRAIT.width + 10}
    height={PORTRAIT.height + 10}
    left={-5}
    top={-5}
    only="selected"
  />
);

/** Says that a look is worn. */
export const Worn = (row: Elements['row']) => (
  <row id="useGrp" height={34} paddingX={12} touchable={false} {...row}>
    <image source="badge_jade_png" inFlow={false} left={0} right={0} />
    <label {...text.count} size={20} text={texts.IN_USE} centerY={-1} />
  </row>
);

/**
 * Windows of four sizes: `WholePage` covers the screen, `Page` fills the room between the two bars of the main screen,
 * `Window` is for features and lists, `Dialog` for one thing or one question. Each is a whole skin with the parts
 * `titleLbl` and `closeBtn`.
 */
import type { Children, Elements } from '../elements/elements.ts';
import { Scenery } from './scenery.tsx';
import { space, text } from './theme.ts';

const FRAMES = {
  page: {
    place: { left: 8, right: 8, top: 200, bottom: 170 },
    source: 'img_common_tc1_png',
    title: 430,
    close: -4,
  },
  whole: {
    place: { left: 8, right: 8, top: 84, bottom: 30 },
    source: 'img_common_tc1_png',
    title: 430,
    close: -4,
  },
  window: {
    place: { width: 702, centerX: 0, centerY: 20 },
    source: 'img_common_tc1_png',
    title: 430,
    close: -18,
  },
  dialog: {
    place: { width: 620, centerX: 0, centerY: 20 },
    source: 'img_common_tc2_png',
    title: 360,
    close: -18,
  },
} as const;

interface Content {
  title?: string;
  /** Pages that a tab of the bottom bar shows are left by another tab. */
  closes?: boolean;
  children?: Children;
}

/** A window at least so high fills tall phones, even if nobody knows what it will hold. */
const TALL = 1000;
const STAGE = 1334;

/** As high as told on the lowest stage, and with the same room above and below on all others. */
const growing = (height: number) => {
  const room = (STAGE - height) / 2;
  const { centerY } = FRAMES.window.place;
  return { centerY: null, top: room + centerY, bottom: room - centerY };
};

/** The frame pictures reach so far beyond the frame, for its shadow. */
const SHADOW = 16;

interface Sized {
  size?: keyof typeof FRAMES;
}

/** Paper and edge of a frame, for windows that arrange what lies on it in their own way. */
export const FrameGround = ({ size = 'window' }: Sized) => (
  <group inFlow={false} left={0} right={0} top={0} bottom={0}>
    <image source={FRAMES[size].source} left={-SHADOW} right={-SHADOW} top={-SHADOW} bottom={-SHADOW} />
    <image source="paper_grain_png" tiled left={16} right={16} top={16} bottom={16} alpha={0.5} />
  </group>
);

/** What can be done here, on paper at the foot of a scene. Its parts stand clear of the frame. */
export const SceneSheet = ({ children, ...group }: Elements['group']) => (
  <group {...group}>
    <FrameGround size="dialog" />
    <group left={space.edge} right={space.edge} top={26} bottom={24} touchable={false}>
      {children}
    </group>
  </group>
);

/** Longer names are written closer, clear of the ornaments beside them. */
const LONG_TITLE = 4;

/** The window's name on the upper edge of its frame. */
export const TitlePlate = ({
  size = 'window',
  id = 'titleLbl',
  text: name = '',
}: Sized & { id?: string; text?: string | undefined }) => (
  <group inFlow={false} centerX={0} top={-50} width={FRAMES[size].title} height={110}>
    <image source="plate_title_png" left={0} right={0} />
    <label
      id={id}
      {...text.title}
      {...(name.length > LONG_TITLE && { size: 36, letterSpacing: 2 })}
      text={name}
      centerX={3}
      centerY={-4}
    />
  </group>
);

/** Lower than this no frame looks like one, whatever little it holds. */
const LEAST = 340;

/**
 * The frame of a window without the skin around it, for windows that hold more than the frame. It is as high as told, or
 * lower when it holds less; on tall phones it may be higher, and does not cut what has room there. With `fits={false}` it
 * keeps its height, and shows hills on the paper that nothing covers.
 */
export const Frame = ({
  size = 'window',
  height,
  title,
  closes = true,
  hangs = false,
  fits = hangs || height !== undefined,
  grows = fits,
  children,
}: Content & Sized & { height?: number; grows?: boolean; fits?: boolean; hangs?: boolean }) => {
  const parts = (
    <>
      <FrameGround size={size} />
      {!fits && <image source="paper_hills_png" left={16} right={16} bottom={16} alpha={0.45} />}
      <group left={space.edge} right={space.edge} top={76} bottom={space.edge}>
        {children}
      </group>
      <TitlePlate size={size} text={title} />
      {closes && <button id="closeBtn" skin="CloseButton" right={FRAMES[size].close} top={-36} />}
    </>
  );
  const place = { ...FRAMES[size].place, ...(height && (grows ? growing(height) : { height })) };
  if (!fits) return <group {...place}>{parts}</group>;
  return (
    <group {...place} touchable={false}>
      <fitting
        left={0}
        right={0}
        minHeight={Math.min(height ?? LEAST, LEAST)}
        {...(hangs && { top: 0, centerY: null })}
        {...(height && { usualHeight: height })}
      >
        {parts}
      </fitting>
    </group>
  );
};

interface Whole extends Content {
  states?: readonly string[];
  /** Parts beside the frame. */
  around?: Children;
}

const whole = ({ states = [], around }: Whole, frame: Children) => (
  <skin percentWidth={100} percentHeight={100} states={states}>
    {frame}
    {around}
  </skin>
);

export const Page = (p: Whole) => whole(p, <Frame size="page" {...p} />);
/**
 * Covers the whole screen, the two bars as well: around its frame there is a painting. It `fits` what it holds, or fills the
 * screen. With `hangs` it fits from the top down: its tabs stay where they are when another page needs more room.
 */
export const WholePage = ({ scene, ...p }: Whole & { scene: string; fits?: boolean; hangs?: boolean }) =>
  whole(
    p,
    <>
      <Scenery source={scene} />
      <Frame size="whole" {...p} />
    </>,
  );
/** With `grows={false}` it stays as it is on tall phones, for what never is more. */
export const Window = (p: Whole & { height: number; grows?: boolean; fits?: boolean }) =>
  whole(p, <Frame size="window" grows={p.fits !== false || p.height >= TALL} {...p} />);
export const Dialog = (p: Whole & { height: number }) => whole(p, <Frame size="dialog" {...p} />);

/** A frame as high as what it holds, whose parts stand below each other. `titleId` names the label of the title. */
export const FlowFrame = ({
  size = 'dialog',
  title,
  titleId,
  closes = true,
  children,
  ...column
}: Sized & {
  title?: string;
  titleId?: string;
  closes?: boolean;
  children?: Children;
} & Elements['column']) => (
  <column
    width={620}
    centerX={0}
    centerY={0}
    paddingX={space.edge}
    paddingTop={84}
    paddingBottom={space.edge}
    gap={space.section}
    alignX="center"
    {...column}
  >
    <FrameGround size={size} />
    <TitlePlate size={size} text={title} {...(titleId && { id: titleId })} />
    {closes && <button id="closeBtn" skin="CloseButton" inFlow={false} right={-18} top={-36} />}
    {children}
  </column>
);

/** A dialog as high as what it holds. Without `closeBtn` it has to be answered. */
export const FlowDialog = (p: Parameters<typeof FlowFrame>[0] & { title: string }) => (
  <skin percentWidth={100} percentHeight={100}>
    <FlowFrame {...p} />
  </skin>
);

/** The two answers at the foot of a dialog: parts `noBtn` and `yesBtn`. */
export const Answers = (p: { no?: string; yes?: string }) => (
  <row gap={40} centerX={0} bottom={0}>
    <button id="noBtn" skin="QuietButton" label={p.no ?? '取消'} minWidth={190} />
    <button id="yesBtn" skin="GoldButton" label={p.yes ?? '确定'} minWidth={190} />
  </row>
);

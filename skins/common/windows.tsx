/**
 * Windows of three sizes: `Page` fills the room between the two bars of the main screen, `Window` is for features and
 * lists, `Dialog` for one thing or one question. Each is a whole skin with the parts `titleLbl` and `closeBtn`.
 */
import type { Children } from '../elements/elements.ts';
import { space, text } from './theme.ts';

const FRAMES = {
  page: { left: 8, right: 8, top: 200, bottom: 170, source: 'img_common_tc1_png', title: 430 },
  window: { width: 702, centerX: 0, centerY: 20, source: 'img_common_tc1_png', title: 430 },
  dialog: { width: 620, centerX: 0, centerY: 20, source: 'img_common_tc2_png', title: 360 },
} as const;

interface Content {
  title?: string;
  children?: Children;
}

/** The frame pictures reach so far beyond the frame, for its shadow. */
const SHADOW = 16;

/** The frame of a window without the skin around it, for windows that hold more than the frame. */
export const Frame = ({
  size = 'window',
  height,
  title: name,
  children,
}: Content & { size?: keyof typeof FRAMES; height?: number }) => {
  const { source, title, ...place } = FRAMES[size];
  return (
    <group {...place} {...(height && { height })}>
      <image source={source} left={-SHADOW} right={-SHADOW} top={-SHADOW} bottom={-SHADOW} />
      <image source="paper_grain_png" tiled left={16} right={16} top={16} bottom={16} alpha={0.5} />
      <group left={space.edge} right={space.edge} top={76} bottom={space.edge}>
        {children}
      </group>
      <group centerX={0} top={-50} width={title} height={110}>
        <image source="plate_title_png" left={0} right={0} />
        <label id="titleLbl" {...text.title} text={name ?? ''} centerX={3} centerY={-4} />
      </group>
      <button id="closeBtn" skin="CloseButton" right={size === 'page' ? -4 : -18} top={-36} />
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
export const Window = (p: Whole & { height: number }) => whole(p, <Frame size="window" {...p} />);
export const Dialog = (p: Whole & { height: number }) => whole(p, <Frame size="dialog" {...p} />);

/** The two answers at the foot of a dialog: parts `noBtn` and `yesBtn`. */
export const Answers = (p: { no?: string; yes?: string }) => (
  <row gap={40} centerX={0} bottom={0}>
    <button id="noBtn" skin="QuietButton" label={p.no ?? '取消'} minWidth={190} />
    <button id="yesBtn" skin="GoldButton" label={p.yes ?? '确定'} minWidth={190} />
  </row>
);

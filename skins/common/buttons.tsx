/**
 * Buttons to wear: `<button skin="GoldButton" label="购买" />`. Gold is for the one main action of a window, jade for
 * go, red for what cannot be undone, quiet for not now. They grow with their text.
 */
import { ColorConst } from '#data/const/ColorConst';
import type { Elements } from '../elements/elements.ts';
import { text } from './theme.ts';

const TEXTS = {
  gold: { color: 0x4a2208 },
  jade: { color: 0xfff8e2, stroke: 1.5, strokeColor: 0x0f4a3a },
  red: { color: 0xfff3df, stroke: 1.5, strokeColor: 0x571610 },
  quiet: { color: 0x5a3a22 },
};
const OFF_TEXT = { color: 0xf0f0f0, stroke: 1.5, strokeColor: 0x585858 };

const Pill = ({ colour, small }: { colour: keyof typeof TEXTS; small?: boolean }) => {
  const size = small ? '_small' : '';
  const padding = small ? 24 : 32;
  return (
    <skin
      states={['up', 'down', 'disabled']}
      height={small ? 72 : 84}
      minWidth={small ? 120 : 160}
      layout={{ kind: 'row', paddingLeft: padding, paddingRight: padding, alignX: 'center' }}
    >
      <image
        source={`btn_${colour}${size}_png`}
        inFlow={false}
        left={0}
        right={0}
        centerY={0}
        states={{
          down: { source: `btn_${colour}${size}_down_png` },
          disabled: { source: `btn_off${size}_png` },
        }}
      />
      {colour === 'gold' && !small && (
        <custom
          is="Gleam"
          inFlow={false}
          left={6}
          right={6}
          top={0}
          bottom={0}
          states={{ disabled: { visible: false } }}
        />
      )}
      <label
        id="textLbl"
        size={small ? 24 : 28}
        bold
        {...TEXTS[colour]}
        centerY={-5}
        states={{ down: { centerY: -1 }, disabled: OFF_TEXT }}
      />
    </skin>
  );
};

export const GoldButton = () => <Pill colour="gold" />;
export const JadeButton = () => <Pill colour="jade" />;
export const RedButton = () => <Pill colour="red" />;
export const QuietButton = () => <Pill colour="quiet" />;

export const SmallGoldButton = () => <Pill colour="gold" small />;
export const SmallJadeButton = () => <Pill colour="jade" small />;
export const SmallRedButton = () => <Pill colour="red" small />;
export const SmallQuietButton = () => <Pill colour="quiet" small />;

/** Its picture may be smaller than the place that takes touches. */
const Round = (p: { sign: string }) => (
  <skin states={['up', 'down', 'disabled']} minWidth={72} minHeight={72}>
    <image
      source={`btn_${p.sign}_png`}
      centerX={0}
      centerY={0}
      states={{ down: { source: `btn_${p.sign}_down_png` }, disabled: { source: `btn_${p.sign}_off_png` } }}
    />
  </skin>
);

export const CloseButton = () => <Round sign="close" />;
export const BackButton = () => <Round sign="back" />;
export const HelpButton = () => <Round sign="help" />;
export const PlusButton = () => <Round sign="plus" />;
export const MinusButton = () => <Round sign="minus" />;
/** Gives another name by chance. */
export const DiceButton = () => <Round sign="dice" />;
/** Small, at the end of an amount. */
export const AddButton = () => <Round sign="add" />;

/** To the neighbours of what is shown. `turn` is the way in which an arrow that points down is turned. */
const arrow = (turn: 90 | -90) => (
  <skin states={['up', 'down']} width={72} height={72}>
    <image
      source="more_below_png"
      x={36}
      y={36}
      pivotX={22}
      pivotY={14}
      rotation={turn}
      states={{ down: { alpha: 0.6 } }}
    />
  </skin>
);
export const PreviousButton = () => arrow(90);
export const NextButton = () => arrow(-90);

const Feature = ({ name }: { name: Elements['label'] }) => (
  <skin states={['up', 'down', 'disabled']} width={108} height={114}>
    <image
      id="iconImg"
      centerX={0}
      states={{ down: { scaleX: 0.93, scaleY: 0.93 }, disabled: { filters: [ColorConst.GRAY] } }}
    />
    <label id="textLbl" {...name} centerX={0} bottom={0} />
  </skin>
);

/** A feature's sign with its name below, as around the main screen: `icon` is a picture `act_..._png`. */
export const FeatureButton = () => <Feature name={text.caption} />;
/** The same within windows. */
export const PaperFeatureButton = () => <Feature name={text.paperCaption} />;

/** What players tick, push and read off. */
import type { Elements } from '../elements/elements.ts';
import { colour, space, text } from './theme.ts';

const Choice = (p: { sign: string }) => (
  <skin
    states={['up', 'selected', 'disabled']}
    height={72}
    layout={{ kind: 'row', gap: space.tight, alignY: 'center' }}
  >
    <image
      source={`${p.sign}_png`}
      states={{ selected: { source: `${p.sign}_on_png` }, disabled: { alpha: 0.5 } }}
    />
    <label id="textLbl" {...text.body} states={{ disabled: { color: colour.faint } }} />
  </skin>
);

/** `<checkBox skin="Tick" label="今日不再提示" />` */
export const Tick = () => <Choice sign="check" />;
export const Radio = () => <Choice sign="radio" />;

/** Dark troughs lie on pictures and dark panels; on paper an empty one would look like a stroke of ink. */
const TROUGHS = {
  dark: { track: 'bar_track_png', value: { ...text.count, size: 22 } },
  paper: { track: 'bar_points_track_png', value: text.barValue },
} as const;

const Bar = ({
  ground = 'dark',
  ...p
}: {
  colour: string;
  plain?: boolean;
  ground?: keyof typeof TROUGHS;
}) => (
  <skin height={32} minWidth={120}>
    <image source={TROUGHS[ground].track} left={0} right={0} />
    <group left={4} right={4} top={4} bottom={4}>
      <image id="fill" source={`bar_${p.colour}_png`} />
    </group>
    {!p.plain && <label id="textLbl" {...TROUGHS[ground].value} centerX={0} centerY={0} />}
  </skin>
);

/** Progress of a task. */
export const JadeBar = () => <Bar colour="jade" />;
/** Experience, levels. */
export const GoldBar = () => <Bar colour="gold" />;
/** Where something else tells how far it is. */
export const PlainGoldBar = () => <Bar colour="gold" plain />;
/** The same on paper. */
export const PointsBar = () => <Bar colour="gold" plain ground="paper" />;
export const JadeBarOnPaper = () => <Bar colour="jade" ground="paper" />;
export const GoldBarOnPaper = () => <Bar colour="gold" ground="paper" />;
/** What is lost or runs out. */
export const RedBar = () => <Bar colour="red" />;
export const PlainRedBar = () => <Bar colour="red" plain />;

/** A bar on paper that the game's class `Process` drives: parts `fillImg`, so many points wide, and `textLbl`. */
export const ProcessBar = ({
  colour: name = 'jade',
  fill = 0,
  text: value = '',
  ...group
}: { colour?: string; fill?: number; text?: string } & Elements['group']) => (
  <group height={32} {...group}>
    <image source={TROUGHS.paper.track} left={0} right={0} />
    <group left={4} right={4} top={4} bottom={4} clipped clipRadius={12}>
      <image id="fillImg" source={`bar_${name}_png`} width={fill} visible={fill > 0} />
    </group>
    <label id="textLbl" {...TROUGHS.paper.value} text={value} centerX={0} centerY={0} />
  </group>
);

const ThinBar = ({ colour: name, ground = 'thin' }: { colour: string; ground?: 'thin' | 'paper' }) => (
  <skin height={14} minWidth={60}>
    <image source={`bar_${ground}_track_png`} left={0} right={0} />
    <group left={2} right={2} top={2} bottom={2}>
      <image id="fill" source={`bar_thin_${name}_png`} />
    </group>
  </skin>
);

/** Without a text, for life over a head and the like. */
export const ThinJadeBar = () => <ThinBar colour="jade" />;
export const ThinRedBar = () => <ThinBar colour="red" />;
export const ThinGoldBar = () => <ThinBar colour="gold" />;
/** The same on paper. */
export const PaperJadeBar = () => <ThinBar colour="jade" ground="paper" />;
export const PaperGoldBar = () => <ThinBar colour="gold" ground="paper" />;

/** `<slider skin="Slide" max={100} />` */
export const Slide = () => (
  <skin height={72} minWidth={200}>
    <image source="bar_track_png" left={0} right={0} centerY={0} />
    <group left={4} right={4} height={24} centerY={0}>
      <group id="fill" height={24}>
        <image source="bar_jade_png" left={0} right={0} />
        <image source="slider_thumb_png" right={-28} centerY={0} />
      </group>
    </group>
  </skin>
);

/** A line to type into: `<Field id="nameInput" placeholder="请输入名称" width={400} />` */
export const Field = ({
  id,
  placeholder = '',
  maxLength = 0,
  ...group
}: Pick<Elements['input'], 'placeholder' | 'maxLength'> & Elements['group']) => (
  <group height={72} {...group}>
    <image source="input_png" left={0} right={0} top={4} bottom={4} />
    <input
      {...(id && { id })}
      {...text.body}
      placeholder={placeholder}
      placeholderColor={colour.faint}
      maxLength={maxLength}
      left={20}
      right={20}
      top={0}
      bottom={0}
    />
  </group>
);

/** The picker of every buy dialog: parts `minusBtn`, `plusBtn`, `countLbl`, `minBtn`, `maxBtn`. */
export const BuyNum = ({
  least = { id: 'minBtn', label: '最小' },
  ...row
}: { least?: Elements['button'] } & Elements['row']) => (
  <row gap={8} alignY="center" {...row}>
    <button skin="SmallQuietButton" {...least} />
    <button id="minusBtn" skin="MinusButton" />
    <group width={130} height={56}>
      <image source="input_png" left={0} right={0} top={0} bottom={0} />
      <label id="countLbl" {...text.value} text="1" centerX={0} centerY={0} />
    </group>
    <button id="plusBtn" skin="PlusButton" />
    <button id="maxBtn" skin="SmallQuietButton" label="最大" />
  </row>
);

/** Part `countInput`. */
export const CountField = () => (
  <group width={130} height={72}>
    <image source="input_png" left={0} right={0} top={8} bottom={8} />
    <input
      id="countInput"
      {...text.value}
      maxLength={6}
      alignX="center"
      left={8}
      right={8}
      top={0}
      bottom={0}
    />
  </group>
);

/** A count that the player may type, too: parts `minusBtn`, `countInput`, `plusBtn` and the two buttons around them. */
export const TypedCount = ({ least, most }: Record<'least' | 'most', Elements['button']>) => (
  <row gap={8} alignY="center">
    <button skin="SmallQuietButton" {...least} />
    <button id="minusBtn" skin="MinusButton" />
    <CountField />
    <button id="plusBtn" skin="PlusButton" />
    <button skin="SmallQuietButton" {...most} />
  </row>
);

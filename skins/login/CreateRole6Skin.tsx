/** Where a new player chooses one of four figures and gives it a name. */
import { space, text } from '../common/theme.ts';
import { Painting } from './title.tsx';

/** The name box with its dice, and the way into the game. */
export const NameAndGo = () => (
  <column left={0} right={0} bottom={44} gap={space.section} alignX="center">
    <row gap={space.near} alignY="center">
      <group width={400} height={80}>
        <image source="input_png" left={0} right={0} top={0} bottom={0} />
        <input
          id="nameInput"
          {...text.value}
          size={30}
          left={24}
          right={24}
          top={4}
          bottom={4}
          alignX="center"
          placeholder="给自己起个名字"
        />
      </group>
      <button id="diceBtn" skin="DiceButton" />
    </row>
    <button id="createBtn" skin="GoldButton" label="踏入九霄" minWidth={320} />
  </column>
);

/**
 * The number makes both the id and the picture's name: 3 gives choice3 and img_create_3_png, so a
 * further choice needs a picture named alike. buttonImg and markImg recur in each copy and are
 * told apart by the group's id.
 */
const Choice = (p: { number: number; x: number; y: number }) => (
  <group id={`choice${p.number}`} width={172} height={212} centerX={p.x} centerY={p.y}>
    <image id="buttonImg" source={`img_create_${p.number}_png`} left={0} right={0} top={0} bottom={0} />
    <image id="markImg" source="img_create_mark_png" right={8} top={108} />
  </group>
);

/**
 * The choices flank the figure: at 276 from the centre and 172 wide, they leave 380 free in the
 * middle and reach 362 to either side. Rows lie 250 apart, which leaves 38 between choices 212
 * high. The figure is drawn before them at 1.4 of its size, so a wide one passes behind the
 * choices. The title and its line start without text.
 */
export const CreateRole6Skin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <Painting source="bg_create_png" ground={0x2a2748} />
    <column left={0} right={0} centerY={-470} gap={space.near} alignX="center" touchable={false}>
      <label id="titleLbl" {...text.title} size={72} letterSpacing={16} />
      <group width={690} height={64}>
        <image source="img_dl_xuanfu_png" left={0} right={0} centerY={0} />
        <label id="descLbl" {...text.lightBody} size={26} centerX={0} centerY={0} />
      </group>
    </column>
    <group id="figureGrp" centerX={0} centerY={372} scaleX={1.4} scaleY={1.4} />
    <Choice number={1} x={-276} y={-170} />
    <Choice number={2} x={-276} y={80} />
    <Choice number={3} x={276} y={-170} />
    <Choice number={4} x={276} y={80} />
    <NameAndGo />
  </skin>
);

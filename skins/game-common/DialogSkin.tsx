/** A person of the story above what it says. Taps beside the buttons go through to the window's mask. */
import { space, text } from '../common/theme.ts';
import { FrameGround } from '../common/windows.tsx';
import { field } from '../elements/jsx-runtime.ts';

/**
 * The state moves the speaker from 130 left of the centre to 130 right and mirrors the picture, so
 * it faces inwards either way. The outer column hangs from the bottom, so the box grows upwards
 * with its text, rewards and answers, and carries the speaker along. Frame and `nextGrp` are out
 * of the flow and take no room from the rest. Each container needs its own `touchable={false}`,
 * because that leaves its children touchable; the frame adds `childrenTouchable={false}` since its
 * parts would otherwise catch taps. A new container without it would block the mask behind.
 */
export const DialogSkin = () => (
  <skin percentWidth={100} percentHeight={100} states={['left', 'right']}>
    <column left={0} right={0} bottom={40} alignX="center" touchable={false}>
      <group width={750} height={440} touchable={false}>
        <image
          id="speakerImg"
          centerX={-130}
          bottom={-30}
          touchable={false}
          states={{ right: { centerX: 130, scaleX: -1 } }}
        />
      </group>
      <column
        width={710}
        minHeight={270}
        paddingX={44}
        paddingTop={40}
        paddingBottom={44}
        gap={space.section}
        alignX="center"
        touchable={false}
      >
        <group
          inFlow={false}
          left={0}
          right={0}
          top={0}
          bottom={0}
          touchable={false}
          childrenTouchable={false}
        >
          <FrameGround size="dialog" />
        </group>
        <richLabel
          id="textLbl"
          {...text.body}
          size={28}
          lineSpacing={10}
          left={0}
          right={0}
          touchable={false}
        />
        <column id="rewardGrp" gap={space.section} alignX="center">
          <list id="rewardList" layout={{ kind: 'row', gap: 14 }} />
          <button id="claimBtn" skin="GoldButton" label="收下" minWidth={220} />
        </column>
        <list
          id="answerList"
          itemSkin="AnswerButton"
          layout={{ kind: 'column', gap: space.near }}
          left={0}
          right={0}
        />
        <group id="nextGrp" inFlow={false} width={44} height={28} right={34} bottom={26} touchable={false}>
          <image id="nextImg" source="more_below_png" touchable={false} />
        </group>
      </column>
    </column>
  </skin>
);

/** One answer of the player. */
export const AnswerButton = () => (
  <skin states={['up', 'down']} height={84} percentWidth={100}>
    <image
      source="btn_jade_png"
      left={0}
      right={0}
      centerY={0}
      states={{ down: { source: 'btn_jade_down_png' } }}
    />
    <label
      text={field('name')}
      size={28}
      bold
      color={0xfff8e2}
      stroke={1.5}
      strokeColor={0x0f4a3a}
      maxLines={1}
      maxWidth={560}
      centerX={0}
      centerY={-5}
      states={{ down: { centerY: -1 } }}
    />
  </skin>
);

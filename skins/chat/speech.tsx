/** What players say: who speaks and when, the words in a bubble; and what they speak with. */
import { Head } from '../common/cells.tsx';
import { Field } from '../common/controls.tsx';
import { Ground } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

/** Widest bubble, in points. */
const BUBBLE = 349;
/**
 * Room between the bubble's edge and its words, on each side. It counts twice in the width of the
 * text: 349 - 2 * 18 leaves 313 points before a line wraps.
 */
const INSET = 18;

/** A title, which reaches over the row that it stands in. */
const Title = ({ id }: { id: string }) => (
  <group id={`${id}Grp`} width={200} height={40}>
    <image id={id} centerX={0} centerY={0} touchable={false} />
  </group>
);

/** One line, which the class `SpeechBubble` fills; the player's own stand at the right edge. */
const Speech = ({ own = false, ...row }: { id: string; own?: boolean } & Elements['row']) => {
  // Used for the whole row and again for the column in it, so that name line and bubble keep to
  // the same edge as the head.
  const side = own ? 'end' : 'start';
  // `Head` draws its badge with `levelLbl` only when a level is given; without one here, that part
  // would not exist.
  const head = <Head id="headGrp" level="1" />;
  // Made once, then placed on the inner side of the bubble: after it for others, before it for the
  // player's own. The two conditions exclude each other, so a line has one `timeLbl`; the same
  // goes for the head.
  const time = <label id="timeLbl" {...text.note} />;
  // Listed from the head outwards. `reverse()` below turns this very array round, which works
  // because each call builds a new one; as a shared constant it would flip again with every own
  // line.
  const names = [
    <image id="postImg" width={40} height={40} />,
    <label id="nameLbl" {...text.value} size={24} />,
    <Title id="lookImg" />,
    <Title id="titleImg" />,
  ];
  // `row` is spread last, so a caller's values replace the ones above it. Within `textGrp` the
  // bubble picture is out of the flow and tied to all four edges: the words alone set the size,
  // and the picture stretches to it. `stickerImg` is a sibling of `textGrp`, so a sticker stands
  // without a bubble behind it.
  return (
    <row
      percentWidth={100}
      gap={space.near}
      alignX={side}
      paddingLeft={8}
      paddingRight={8}
      paddingBottom={14}
      {...row}
    >
      {!own && head}
      <column gap={space.tight} alignX={side}>
        <row gap={5} height={40} alignY="center">
          {own ? names.reverse() : names}
        </row>
        <row gap={space.near} alignY="end">
          {own && time}
          <group id="bubbleGrp" layout={{ kind: 'column' }}>
            <column id="textGrp" maxWidth={BUBBLE} paddingX={INSET} paddingY={14}>
              <image
                source={own ? 'bubble_own_png' : 'bubble_theirs_png'}
                inFlow={false}
                left={0}
                right={0}
                top={0}
                bottom={0}
              />
              <richLabel id="contentLbl" {...text.lightBody} maxWidth={BUBBLE - 2 * INSET} lineSpacing={6} />
            </column>
            <image id="stickerImg" />
          </group>
          {!own && time}
        </row>
      </column>
      {own && head}
    </row>
  );
};

/**
 * `own` is left out, so the head is on the left whoever speaks.
 */
export const ChatLineSkin = () => (
  <skin percentWidth={100}>
    <Speech id="speechGrp" />
  </skin>
);

/**
 * Both sides are built, and nothing here hides either. Their inner parts have equal ids, such as
 * `contentLbl`, so they must be told apart by way of `theirsGrp` and `ownGrp`.
 */
export const ChatFriendLineSkin = () => (
  <skin percentWidth={100}>
    <Speech id="theirsGrp" />
    <Speech id="ownGrp" own />
  </skin>
);

/** News of the server. */
export const ChatSystemLineSkin = () => (
  <skin
    percentWidth={100}
    layout={{ kind: 'column', gap: 2, paddingLeft: 18, paddingRight: 18, paddingTop: 12, paddingBottom: 14 }}
  >
    <Ground of="ink" />
    <label id="timeLbl" {...text.lightNote} />
    <richLabel id="contentLbl" {...text.lightBody} percentWidth={100} lineSpacing={4} />
  </skin>
);

export const StickerCellSkin = () => (
  <skin>
    <image id="stickerImg" />
  </skin>
);

/** A line to type into, with stickers above it: the class `SpeechBar`. */
export const SpeechBar = (group: { id: string } & Elements['group']) => (
  <group left={0} right={0} height={76} {...group}>
    <row left={0} right={0} bottom={0} gap={space.near} alignY="center">
      <button id="stickerBtn" skin="StickerButton" />
      <Field id="textInput" placeholder="说点什么…" maxLength={60} percentWidth={100} />
      <button id="sendBtn" skin="SmallGoldButton" label="发送" />
    </row>
    <group id="stickersGrp" left={0} right={0} bottom={84} height={520} inFlow={false}>
      <Ground of="ink" />
      <tabBar
        id="tabBar"
        itemSkin="TopTab"
        layout={{ kind: 'row', gap: 6 }}
        left={16}
        right={16}
        top={14}
        height={76}
      />
      <scroller id="stickerScr" width={588} centerX={0} top={100} bottom={16}>
        <list id="stickerList" />
      </scroller>
    </group>
  </group>
);

/**
 * Pressing shrinks the one picture to 0.93 instead of loading another, and the skin itself stays
 * 72 square, as high as the `Field` beside it in `SpeechBar`. There is no `disabled` state.
 */
export const StickerButton = () => (
  <skin states={['up', 'down']} width={72} height={72}>
    <image
      source="btn_sticker_png"
      centerX={0}
      centerY={0}
      states={{ down: { scaleX: 0.93, scaleY: 0.93 } }}
    />
  </skin>
);

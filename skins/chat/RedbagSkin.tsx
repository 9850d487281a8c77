/** Red envelopes: those that others give, and what the player has got out of one. */
import { Empty, Ground } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';

/**
 * Three cells as wide as `RedbagItemSkin`, 204 each, and two gaps of 12 take 636 points; a wider
 * cell or a fourth column has to fit the window, too.
 */
export const RedbagSkin = () => (
  <Window title="红包" height={820}>
    <PageTabs id="tabBar" top={0} />
    <scroller id="envelopeScr" left={0} right={0} top={96} bottom={0}>
      <list
        id="envelopeList"
        layout={{ kind: 'grid', columns: 3, gapX: 12, gapY: space.row, alignX: 'center' }}
      />
    </scroller>
    <Empty text="现在没有人发红包" />
  </Window>
);

/**
 * The envelope is 266 high in a cell of 290, so 24 points remain below it for `timeLbl`. The stamp
 * comes last and so lies over the picture; it has no fixed width, but grows with its text plus 24
 * on either side.
 */
export const RedbagItemSkin = () => (
  <skin width={204} height={290}>
    <image id="envelopeImg" source="img_red_envelope_png" width={204} height={266} />
    <label id="nameLbl" {...text.caption} centerX={0} top={190} maxWidth={170} maxLines={1} />
    <label id="timeLbl" {...text.note} centerX={0} bottom={0} />
    <row id="stampGrp" centerX={0} top={104} height={52} paddingX={24} rotation={-10} alignY="center">
      <Ground of="pill" />
      <label id="stampLbl" {...text.lightValue} />
    </row>
  </skin>
);

/**
 * The outer skin fills its parent, while `contentGrp` has exactly the size of the picture. Labels
 * and the close button are placed by offsets within that group, so they keep their spots on the
 * envelope wherever it is centred. Another picture size means new offsets.
 */
export const RedbagReceiveSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <group id="contentGrp" width={520} height={680} centerX={0} centerY={-20}>
      <image source="img_red_envelope_open_png" width={520} height={680} />
      <label id="nameLbl" {...text.value} maxWidth={300} maxLines={1} centerX={0} top={72} />
      <label
        id="amountLbl"
        size={54}
        bold
        color={colour.gold}
        stroke={3}
        strokeColor={0x4b120d}
        centerX={0}
        top={182}
      />
      <label id="timeLbl" {...text.caption} centerX={0} top={540} />
      <button id="closeBtn" skin="CloseButton" right={8} top={10} />
    </group>
  </skin>
);

/** What the two full screens before the game have in common. */
import { texts } from '#data/texts/shared';
import { Scenery } from '../common/scenery.tsx';
import { space, text } from '../common/theme.ts';
import type { Children } from '../elements/elements.ts';

/** Readable on any painting. */
const smallPrint = { alignX: 'center', color: 0xfffbf9, stroke: 2, strokeColor: 0x302e2e } as const;

/**
 * As high as the longest phones, or higher. The host may bring another picture of that size. Until it has come, `ground`
 * hides what lies below.
 */
export const Painting = ({ source, ground = null }: { source: string; ground?: number | null }) => (
  <Scenery id="bgImg" source={source} ground={ground} width={750} percentHeight={100} minHeight={1734} />
);

/** Painting, name of the game, start button, consent and small print; the host may bring its own pictures. */
export const Title = (p: { painting: string; children?: Children }) => (
  <skin percentWidth={100} percentHeight={100}>
    <Painting source={p.painting} />
    <group left={0} right={0} top={0} height={362} touchable={false}>
      <image id="logoImg" source="logo_png" centerX={0} centerY={0} />
    </group>
    <label id="verLab" {...text.caption} top={42} left={31} visible={false} />
    {p.children}
    <image id="startBtn" source="btn_start_png" centerX={0} bottom={250} />
    <row id="agreementGroup" centerX={0} bottom={162} alignY="center">
      <image source="img_dl_xuanfu_png" inFlow={false} left={-20} right={-50} centerY={0} touchable={false} />
      <checkBox id="agreementCheck" skin="ConsentTick" />
      <richLabel id="agreementText" {...text.caption} size={24} height={72} alignY="center" />
    </row>
    <column id="bottomUI" left={0} right={0} bottom={25} gap={space.near} alignX="center" touchable={false}>
      <label id="infoLab" {...smallPrint} size={22} lineSpacing={4} />
      <label id="copyrightLbl" {...smallPrint} size={20} text={texts.COPYRIGHT} />
    </column>
  </skin>
);

/** The words stand beside it, since the links among them take taps of their own. */
export const ConsentTick = () => (
  <skin states={['up', 'selected']} width={72} height={72}>
    <image source="check_png" centerX={0} centerY={0} states={{ selected: { source: 'check_on_png' } }} />
  </skin>
);

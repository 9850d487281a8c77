/** Horcruxes: a shelf for each suit, and what one of them does. */
import { DetailPopup } from '../common/details.tsx';
import { Ground } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';

/**
 * Room for three members: 3 × 200 and two gaps of 6 make 612. A fourth would need 806.
 */
const WIDTH = 642;

/**
 * Growing is switched off for this window, so longer content is reached by scrolling.
 */
export const HorcruxSkin = () => (
  <Window title="魂器" height={1100} grows={false}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="suitList" layout={{ kind: 'column', gap: space.row }} />
    </scroller>
  </Window>
);

/**
 * The shelf starts at 26, half the height of the name plate, so the plate straddles its upper
 * edge. Members start 10 below the plate and end at 62 + 232 = 294.
 */
export const HorcruxSuitSkin = () => (
  <skin width={WIDTH} height={318}>
    <image source="horcrux_shelf_png" left={0} right={0} top={26} bottom={0} />
    <row height={52} minWidth={220} paddingX={30} centerX={0} top={0} alignX="center" alignY="center">
      <Ground />
      <label id="nameLbl" {...text.heading} size={28} />
    </row>
    <list id="memberList" layout={{ kind: 'row', gap: 6 }} centerX={0} top={62} />
  </skin>
);

/**
 * tapGrp covers the whole cell and holds all its parts. The light comes first to shine from behind
 * the icon; sleepImg comes later to lie on top of it.
 */
export const HorcruxItemSkin = () => (
  <skin width={200} height={232}>
    <group id="tapGrp" left={0} right={0} top={0} bottom={0}>
      <image id="lightImg" source="treasure_light_png" width={176} height={176} centerX={0} top={-6} />
      <image id="iconImg" width={118} height={118} centerX={0} top={24} />
      <image id="sleepImg" source="lock_png" width={40} height={44} centerX={0} top={66} />
      <group left={0} right={0} bottom={8} height={38}>
        <label id="nameLbl" {...text.value} size={24} centerX={0} centerY={0} />
      </group>
    </group>
  </skin>
);

/**
 * Only the costs and the button are added here; the frame around them comes from DetailPopup.
 */
export const HorcruxInfoSkin = () => (
  <DetailPopup title="魂器">
    <list id="costList" />
    <button id="wakeBtn" skin="GoldButton" label="唤醒" minWidth={190} />
  </DetailPopup>
);

/** The pages on which one piece of equipment grows, for the classes of `src/game/view/hero/equip/`. */
import { texts } from '#data/texts/shared';
import { ProcessBar } from '../common/controls.tsx';
import { AtTheEnd, GrowthPanel, Steps } from '../common/growth.tsx';
import { SheetPage } from '../common/lineup.tsx';
import { Divider } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

/**
 * Side of a gem's socket. The chosen frame is 8 larger and centred, so it juts out by 4 on each
 * side, and the growth panel below starts at 88 to leave room for it.
 */
const SOCKET = 80;

/** For `GemChooseItem`. */
const GemSocket = (group: Elements['group']) => (
  <group width={SOCKET} height={SOCKET} {...group}>
    <image source="cell_empty_png" width={SOCKET} height={SOCKET} />
    <image
      id="chosenImg"
      source="cell_chosen_png"
      width={SOCKET + 8}
      height={SOCKET + 8}
      centerX={0}
      centerY={0}
    />
    <image id="iconImg" width={50} height={50} centerX={0} top={8} touchable={false} />
    <label id="levelLbl" {...text.count} size={20} centerX={0} bottom={6} touchable={false} />
  </group>
);

/**
 * The sockets get the ids `gem1` to `gem4` from the array. Like the other pages in this file it
 * starts hidden, so whoever opens the window must show the one that is wanted.
 */
export const GemPage = () => (
  <SheetPage id="gemGrp" visible={false}>
    <row centerX={0} top={0} gap={space.section}>
      {[1, 2, 3, 4].map(socket => (
        <GemSocket id={`gem${socket}`} />
      ))}
    </row>
    <GrowthPanel id="growthGrp" step="升级" many={texts.UPGRADE_ALL} top={SOCKET + 8} />
  </SheetPage>
);

/**
 * A bare growth panel without a `SheetPage` around it, so its parts lie directly under `starGrp`.
 */
export const StarPage = () => <GrowthPanel id="starGrp" step="升星" many="一键升星" visible={false} />;

/**
 * Two faces of one step, side by side in a fragment: `identifyGrp` for a piece still to be
 * identified, `identifiedGrp` for the camp and enchantment it has afterwards. Both start hidden;
 * show one and hide the other.
 */
export const IdentifyPages = () => (
  <>
    <GrowthPanel id="identifyGrp" step="鉴定" visible={false} />
    <SheetPage id="identifiedGrp" visible={false}>
      <column width={150} left={0} top={10} gap={space.tight} alignX="center">
        <group width={110} height={110}>
          <image source="cell_empty_png" width={110} height={110} />
          <image id="campImg" width={76} height={76} centerX={0} centerY={0} />
        </group>
        <label id="campLbl" {...text.value} size={24} />
        <label id="bonusLbl" {...text.note} color={colour.enough} />
      </column>
      <label id="enchantLbl" {...text.heading} size={26} left={170} top={6} />
      <list id="rangeList" layout={{ kind: 'column', gap: 8 }} left={166} top={52} />
      <label {...text.note} text="同阵营的英雄穿戴，拓印才会生效" centerX={0} bottom={112} />
      <Divider bottom={104} />
      <row centerX={0} bottom={0} gap={space.edge}>
        <button id="imprintBtn" skin="JadeButton" label="拓印" minWidth={190} />
        <button id="enchantBtn" skin="GoldButton" label="附魔" minWidth={190} />
      </row>
    </SheetPage>
  </>
);

/**
 * The steps and the bar stand outside `growthGrp`, so hiding that group takes away the items, the
 * empty message and the buttons but leaves the progress in view. Here `growthGrp` is a plain
 * group, while on the gem page the same id names a `GrowthPanel`. `autoBtn` has no label of its
 * own and needs one from code.
 */
export const ForgePage = () => (
  <SheetPage id="forgeGrp" visible={false}>
    <Steps top={0} />
    <AtTheEnd />
    <ProcessBar id="barGrp" colour="gold" left={80} right={80} top={86} />
    <group id="growthGrp" left={0} right={0} top={126} bottom={0}>
      <scroller width={612} centerX={0} top={0} bottom={92}>
        <list
          id="feedList"
          virtual
          layout={{ kind: 'grid', columns: 7, gapX: 7, gapY: 7, paddingBottom: space.tight }}
        />
      </scroller>
      <label id="emptyLbl" {...text.note} centerX={0} top={60} />
      <row centerX={0} bottom={0} gap={space.edge}>
        <button id="autoBtn" skin="JadeButton" minWidth={190} />
        <button id="forgeBtn" skin="GoldButton" label="锻造" minWidth={190} />
      </row>
    </group>
  </SheetPage>
);

/**
 * The size is tied to the grid of `feedList`: seven items of 81 and six gaps of 7 make 609, inside
 * a scroller of 612. At 82 they would need 616 and no longer fit.
 */
export const ForgeItemSkin = () => (
  <skin width={81} height={81}>
    <image id="frameImg" width={81} height={81} />
    <image id="iconImg" width={58} height={58} centerX={0} centerY={-1} />
    <image id="chosenImg" source="check_on_png" width={36} height={36} right={0} bottom={0} />
  </skin>
);

/** What a relic or a totem gives, part by part. */
import { Attributes, DetailHead, Sheet } from '../common/details.tsx';
import { space, text } from '../common/theme.ts';
import { FlowDialog } from '../common/windows.tsx';
import type { Children } from '../elements/elements.ts';
import { BookSlot } from '../hero/slots.tsx';

/**
 * Grows with its content up to 900 and scrolls beyond that. The title and DetailHead stay outside
 * it, so they remain in view.
 */
const Parts = ({ children }: { children: Children }) => (
  <scroller left={0} right={0} maxHeight={900}>
    <column gap={space.near}>{children}</column>
  </scroller>
);

/**
 * The map gives the book slots the ids slot1 to slot6, counted from 1 and not from 0. Six slots of
 * 94 with five gaps of 4 take 584 of the 690 wide dialog.
 */
export const RelicsInfoSkin = () => (
  <FlowDialog title="遗物" width={690} gap={space.row}>
    <DetailHead>
      <button id="infoBtn" skin="SmallJadeButton" label="详情" />
    </DetailHead>
    <Parts>
      <Attributes id="totalGrp" />
      <Attributes id="levelGrp" />
      <Attributes id="refineGrp" />
      <Sheet>
        <label {...text.heading} size={26} text="秘典" />
        <row id="slotGrp" gap={4}>
          {[1, 2, 3, 4, 5, 6].map(slot => (
            <BookSlot id={`slot${slot}`} width={94} caption={text.paperCaption} />
          ))}
        </row>
      </Sheet>
      <Sheet gap={space.near}>
        <row gap={space.near} alignY="center">
          <image id="effectImg" width={56} height={56} />
          <label id="effectLbl" {...text.heading} size={26} />
        </row>
        <richLabel id="effectDescLbl" {...text.body} lineSpacing={6} left={0} right={0} />
      </Sheet>
    </Parts>
  </FlowDialog>
);

/**
 * Shares totalGrp, levelGrp and effectDescLbl with RelicsInfoSkin, but effectLbl is a richLabel
 * here and a plain label there, so code that serves both must not treat it alike.
 */
export const TotemPopSkin = () => (
  <FlowDialog title="图腾" width={690} gap={space.row}>
    <DetailHead />
    <Parts>
      <Attributes id="totalGrp" />
      <Attributes id="levelGrp" />
      <Attributes id="stageGrp" />
      <Attributes id="trainGrp" />
      <Sheet gap={space.near}>
        <richLabel id="effectLbl" {...text.heading} size={26} />
        <richLabel id="effectDescLbl" {...text.body} lineSpacing={6} left={0} right={0} />
      </Sheet>
    </Parts>
  </FlowDialog>
);

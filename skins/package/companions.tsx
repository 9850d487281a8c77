/** What a relic or a totem gives, part by part. */
import { ItemIcon } from '../common/cells.tsx';
import { Ground } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { FlowDialog } from '../common/windows.tsx';
import type { Children, Elements } from '../elements/elements.ts';

const Sheet = ({ children, ...column }: Elements['column'] & { children?: Children }) => (
  <column left={0} right={0} paddingX={20} paddingY={14} gap={space.tight} {...column}>
    <Ground />
    {children}
  </column>
);

/** Attributes below what gives them: parts `headLbl` and `attrList`. */
const Attributes = (p: { id: string }) => (
  <Sheet id={p.id}>
    <richLabel id="headLbl" {...text.heading} size={26} />
    <list id="attrList" layout={{ kind: 'grid', columns: 2, cellWidth: 284, gapY: 2 }} />
  </Sheet>
);

const Header = ({ children }: { children?: Children }) => (
  <row left={0} right={0} gap={space.row} alignY="center">
    <ItemIcon />
    <label id="nameLbl" {...text.name} size={34} percentWidth={100} maxLines={1} />
    {children}
  </row>
);

const Parts = ({ children }: { children: Children }) => (
  <scroller left={0} right={0} maxHeight={900}>
    <column gap={space.near}>{children}</column>
  </scroller>
);

export const RelicsInfoSkin = () => (
  <FlowDialog title="遗物" width={690} gap={space.row}>
    <Header>
      <button id="infoBtn" skin="SmallJadeButton" label="详情" />
    </Header>
    <Parts>
      <Attributes id="totalGrp" />
      <Attributes id="levelGrp" />
      <Attributes id="refineGrp" />
      <Sheet>
        <label {...text.heading} size={26} text="秘典" />
        <row id="slotGrp" gap={8}>
          {[1, 2, 3, 4, 5, 6].map(slot => (
            <RelicSlot id={`slot${slot}`} />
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

/** For `HeroRelicsSkillItem`. */
const RelicSlot = (group: Elements['group']) => (
  <group width={88} height={120} {...group}>
    <group width={88} height={88}>
      <image id="frameImg" width={88} height={88} />
      <image id="iconImg" width={64} height={64} centerX={0} centerY={-1} touchable={false} />
    </group>
    <label id="nameLbl" {...text.note} size={20} centerX={0} bottom={0} />
  </group>
);

export const TotemPopSkin = () => (
  <FlowDialog title="图腾" width={690} gap={space.row}>
    <Header />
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

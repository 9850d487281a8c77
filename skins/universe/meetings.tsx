/** Before a map is entered, and when somebody is met on it. */

import { Ground, Panel } from '../common/panels.tsx';
import { PanelScene } from '../common/scenery.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Dialog, Window } from '../common/windows.tsx';

export const UniverseEnterSkin = () => (
  <Dialog title="" height={760}>
    <group left={0} right={0} top={0} height={300} clipped clipRadius={14}>
      <image id="mapImg" width={560} height={560} top={-130} centerX={0} />
    </group>
    <label id="textLbl" {...text.body} left={0} right={0} top={316} />
    <Panel ground="sunken" left={0} right={0} top={430} height={132}>
      <column left={20} top={16} gap={space.tight}>
        <richLabel id="needLbl" {...text.body} />
        <richLabel id="costLbl" {...text.body} />
      </column>
    </Panel>
    <button id="enterBtn" skin="GoldButton" label="进入" centerX={0} bottom={0} minWidth={220} />
  </Dialog>
);

export const OperateItemSkin = () => (
  <skin width={180} height={72}>
    <button id="actionBtn" skin="SmallJadeButton" width={176} />
  </skin>
);

export const UniverseOperateSkin = () => (
  <Window title="" height={730}>
    <Panel ground="ink" left={0} right={0} top={0} height={330}>
      <PanelScene source="bg_panel_honour_png" />
      <image source="hero_pedestal_png" width={210} height={70} left={40} top={242} />
      <group id="figureGrp" x={145} y={270} width={1} height={1} touchable={false} />
      <column left={276} right={16} top={24} gap={space.near} paddingX={18} paddingY={14}>
        <Ground of="ink" />
        <label id="gradeLbl" {...text.lightValue} />
        <row gap={space.near}>
          <label id="serverLbl" {...text.lightNote} />
          <label id="strengthLbl" {...text.lightNote} />
        </row>
        <group id="lookGrp" width={240} height={70}>
          <image id="lookImg" centerX={0} centerY={0} />
          <label id="lookLbl" {...text.lightNote} text="未佩戴称号" left={0} centerY={0} />
        </group>
        <richLabel id="mottoLbl" {...text.lightBody} width={314} />
      </column>
    </Panel>
    <column id="countGrp" left={0} right={0} top={340} height={116} gap={4} alignX="center" alignY="center">
      {[1, 2, 3].map(number => (
        <richLabel id={`countLbl${number}`} {...text.note} color={colour.soft} />
      ))}
    </column>
    <list
      id="upperList"
      left={0}
      right={0}
      top={460}
      height={72}
      layout={{ kind: 'row', gap: space.near, alignX: 'center' }}
    />
    <list
      id="lowerList"
      left={0}
      right={0}
      top={548}
      layout={{ kind: 'row', gap: space.near, alignX: 'center' }}
    />
  </Window>
);

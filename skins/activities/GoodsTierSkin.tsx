/** A level of a shop whose better goods open with time, and what it sells. */

import { Ground, Panel } from '../common/panels.tsx';
import { text } from '../common/theme.ts';

export const GoodsTierSkin = () => (
  <skin percentWidth={100} height={238}>
    <Ground of="sunken" />
    <Panel ground="ink" id="headGrp" left={0} right={0} top={0} height={34}>
      <label id="nameLbl" {...text.lightName} size={22} centerX={0} centerY={0} />
    </Panel>
    <list id="goodsList" centerX={0} top={38} layout={{ kind: 'row', gap: 18 }} />
  </skin>
);

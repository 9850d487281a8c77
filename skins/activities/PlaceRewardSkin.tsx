/** What some places on a board bring, what it takes to hold them, and what comes on top. */
import { colour, text } from '../common/theme.ts';
import { Content, Row, Things } from '../game-common/rows.tsx';

export const PlaceRewardSkin = () => (
  <Row height={158}>
    <group width={112} height={100}>
      <image id="medalImg" centerX={0} centerY={0} />
      <label id="rankLbl" {...text.name} maxWidth={112} centerX={0} centerY={0} alignX="center" />
    </group>
    <Content>
      <label id="needLbl" {...text.note} />
      <Things id="rewardList" />
    </Content>
    <column id="extraGrp" width={116} gap={2} alignX="center">
      <image source="img_box_png" width={72} height={66} />
      <label id="extraLbl" {...text.note} color={colour.heading} alignX="center" />
    </column>
  </Row>
);

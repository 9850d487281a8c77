/** The home base: a tall map of islands with buildings, under the bars, the activities and the queue of the work. */
import { texts } from '#data/texts/shared';
import { AtFoot } from '../common/main.tsx';
import { Panel } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import type { Children } from '../elements/elements.ts';
import { Site } from './site.tsx';

/** Of the map. */
const HEIGHT = 2390;
const [LEFT, RIGHT] = [74, 406];

const BESIDE = 76;
/** The queue and the tabs below it, as high as they reach on the longest phones. */
const BARS = 268;

/** At rest, rows of buildings are either seen whole or lie wholly below the queue, on short and on tall phones. */
const Sites = () => (
  <>
    <Site id="building1" width={420} height={370} work={196} centerX={0} y={218} />
    <Site id="building6" x={LEFT} y={610} />
    <Site id="building14" x={RIGHT} y={660} />
    <Site id="building17" x={LEFT} y={940} />
    <Site id="building2" x={RIGHT} y={965} />
    <Site id="building16" x={LEFT} y={1275} />
    <Site id="building5" x={RIGHT} y={1300} />
    <Site id="building4" x={LEFT} y={1510} />
    <Site id="building19" x={RIGHT} y={1550} />
    <Site id="building18" x={LEFT} y={1740} />
    <Site id="building20" x={RIGHT} y={1790} />
  </>
);

const Queue = ({ id, children }: { id: string; children?: Children }) => (
  <Panel ground="ink" id={id} width={258} height={76}>
    <label id="nameLbl" {...text.lightNote} left={14} top={8} maxWidth={164} />
    <label id="stateLbl" {...text.lightValue} size={22} left={14} bottom={8} maxWidth={164} />
    <button id="speedBtn" skin="HasteButton" right={2} centerY={0} />
    {children}
  </Panel>
);

/** Over the mine once there is something to fetch. */
export const CollectButton = () => (
  <skin states={['up', 'down']} width={110} height={112}>
    <image source="panel_ink_png" left={4} right={4} top={0} height={92} />
    <image source="bubble_tail_png" centerX={0} top={86} />
    <image
      source="icon_water_png"
      width={52}
      height={52}
      centerX={0}
      top={6}
      states={{ down: { scaleX: 0.93, scaleY: 0.93 } }}
    />
    <label {...text.lightBody} size={22} color={colour.gold} text="收取" centerX={0} top={56} />
  </skin>
);

export const BuildSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <scroller id="mapScroller" shaded={false} overlaid={BARS} left={0} right={0} top={0} bottom={0}>
      <group id="mapGrp">
        <image id="groundImg" width={750} height={HEIGHT} centerX={0} />
        <image id="cloudImg1" x={-500} y={560} touchable={false} />
        <group id="siteGrp" width={750} height={HEIGHT} centerX={0}>
          <Sites />
          <button id="collectBtn" skin="CollectButton" x={LEFT + 80} y={560} visible={false} />
          <image
            id="titleMarkImg"
            source="build_plus_png"
            x={LEFT + 190}
            y={690}
            touchable={false}
            visible={false}
          />
        </group>
        <image id="cloudImg2" x={-500} y={1330} touchable={false} />
      </group>
    </scroller>
    <group id="barsGrp" left={0} right={0} top={0} bottom={0} touchable={false}>
      {/* Between the columns of activities, and below their rows. */}
      <button id="godsBtn" skin="GodsEntry" left={BESIDE} top={328} visible={false} />
      <button id="featureBtn" skin="NextFeatureSkin" right={BESIDE} top={330} visible={false} />
      <AtFoot>
        {/* The land goes on below: it sinks into the dark, not into a slit between the bars. */}
        <image source="shade_ink_png" left={0} right={0} y={50} height={190} scaleY={-1} touchable={false} />
        <row left={BESIDE} bottom={0} gap={space.tight}>
          <Queue id="queue1" />
          <Queue id="queue2">
            <button
              id="monthCardBtn"
              skin="SmallGoldButton"
              label="月卡"
              right={4}
              centerY={2}
              visible={false}
            />
          </Queue>
        </row>
      </AtFoot>
    </group>
    <component id="activityButtonLayer" skin="ActButtonsSkin" left={0} right={0} top={0} bottom={0} />
  </skin>
);

/** The way to the gods, on a plate in the sky. */
export const GodsEntry = () => (
  <skin states={['up', 'down']} width={330} height={88}>
    <image source="panel_ink_png" left={6} right={10} top={10} bottom={10} />
    <group id="clipGrp" width={0} height={0} x={52} y={44} />
    <label
      {...text.sceneName}
      text={texts.GODS_HALL}
      x={102}
      centerY={0}
      states={{ down: { scaleX: 0.97, scaleY: 0.97 } }}
    />
    <image id="lockImg" source="lock_png" width={38} height={42} right={40} centerY={0} />
  </skin>
);

/** The world maps: the land, who walks on it, and what is done there. */
import { texts as arenaTexts } from '#data/texts/arena';
import { texts } from '#data/texts/shared';
import { BOTTOM_BAR, TOP_BAR } from '../common/dungeons.tsx';
import { SideShades, TopShade } from '../common/main.tsx';
import { MapLayer, MapUnit } from '../common/map.tsx';
import { Ground } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { OfficialBadge } from './pieces.tsx';

const SIDE = 4000;
const HALF = SIDE / 2;
/** Across the small map. */
const SMALL = 172;

/** Somebody on a map: state, name, how long everybody may attack, and in invasions office and life. */
export const UniverseItemSkin = () => (
  <skin width={200} height={200}>
    <MapUnit>
      <image id="stateImg" centerX={0} top={-26} touchable={false} />
      <label
        id="busyLbl"
        {...text.caption}
        color={colour.shortLight}
        centerX={0}
        top={210}
        touchable={false}
      />
      <row id="officialGrp" height={36} minWidth={160} centerX={0} top={-4} alignX="center" alignY="center">
        <image source="badge_red_png" inFlow={false} left={0} right={0} />
        <label id="postLbl" {...text.count} size={22} centerY={-1} />
      </row>
      <progress id="hpBar" skin="ThinRedBar" width={110} centerX={0} top={199} touchable={false} />
      <label id="hpLbl" {...text.caption} size={19} centerX={0} top={212} touchable={false} />
    </MapUnit>
  </skin>
);

const Piece = ({ number }: { number: number }) => (
  <image
    id={`pieceImg${number}`}
    x={((number - 1) % 2) * HALF}
    y={Math.floor((number - 1) / 2) * HALF}
    width={HALF}
    height={HALF}
  />
);

const COUNTS = [1, 2];

export const UniverseSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <MapLayer id="mapGrp" width={SIDE} height={SIDE}>
      {[1, 2, 3, 4].map(number => (
        <Piece number={number} />
      ))}
      <image
        id="turnImg"
        source="place_ring_png"
        x={HALF}
        y={HALF}
        pivotX={95}
        pivotY={95}
        touchable={false}
      />
      <group id="bossGrp" width={200} height={220} touchable={false}>
        <group id="figureGrp" x={100} y={180} width={1} height={1} />
        <label id="levelLbl" {...text.caption} color={0xb6f48e} centerX={0} top={196} touchable={false} />
      </group>
      <group id="gateGrp" width={200} height={200} childrenTouchable={false}>
        <image
          id="ringImg"
          source="place_ring_png"
          x={100}
          y={100}
          pivotX={95}
          pivotY={95}
          touchable={false}
        />
        <group id="clipGrp" x={100} y={100} width={1} height={1} touchable={false} />
        <label {...text.caption} text="异界之门" centerX={0} top={186} touchable={false} />
      </group>
    </MapLayer>

    <group id="topGrp" left={0} right={0} top={0} bottom={0} touchable={false}>
      <SideShades />
      <TopShade height={TOP_BAR + 190} touchable={false} />
      <column left={20} top={TOP_BAR + 14} gap={4} touchable={false} childrenTouchable={false}>
        <row gap={space.row} alignY="center">
          <label id="titleLbl" {...text.sceneName} size={38} />
          <row id="blinkImg" height={48} paddingX={28} alignY="center" visible={false}>
            <Ground of="pill" />
            <label {...text.lightValue} color={colour.shortLight} text={texts.ABROAD} />
          </row>
        </row>
        {COUNTS.map(number => (
          <richLabel id={`countLbl${number}`} {...text.caption} color={colour.gold} />
        ))}
      </column>
      <column id="woundGrp" left={20} top={TOP_BAR + 66} gap={4} touchable={false} childrenTouchable={false}>
        <label id="timeLbl" {...text.caption} color={0xb6f48e} />
        <label id="powerLbl" {...text.caption} color={0xff7e00} />
      </column>
      <list id="attrList" left={12} top={TOP_BAR + 140} layout={{ kind: 'column', gap: space.tight }} />

      <group id="smallGrp" right={14} top={TOP_BAR + 12} width={SMALL} height={SMALL} touchable={false}>
        <group id="frameGrp" width={SMALL} height={SMALL} clipped clipRadius={SMALL / 2} touchable={false}>
          <group id="contentGrp" width={440} height={440} childrenTouchable={false}>
            <image id="mapImg" left={0} right={0} top={0} bottom={0} />
            <group id="dotGrp" left={0} right={0} top={0} bottom={0} />
            <image id="ownImg" source="dot_map_own_png" width={20} height={20} />
          </group>
        </group>
        <image source="map_frame_png" centerX={0} centerY={0} touchable={false} />
      </group>

      <column left={8} top={TOP_BAR + 140} gap={4} touchable={false}>
        <button id="taskBtn" skin="FeatureButton" icon="act_task_png" label={texts.HEAVEN_TASKS} />
        <button id="danBtn" skin="FeatureButton" icon="act_pill_png" label="炼丹" />
        <button id="jobBtn" skin="FeatureButton" icon="act_office_png" label="官职" />
        <button id="turnBtn" skin="FeatureButton" icon="act_wheel_png" label={texts.HEAVEN_WHEEL} />
        <button
          id="shopBtn"
          skin="FeatureButton"
          icon="act_shop_png"
          label={arenaTexts.ARENA_UNIVERSE_SHOP}
        />
      </column>
      <column right={8} top={TOP_BAR + 206} gap={4} touchable={false}>
        <button id="logBtn" skin="FeatureButton" icon="act_log_png" label="纪事" />
        <button id="refreshBtn" skin="FeatureButton" icon="act_refresh_png" label={texts.OTHERS_PLEASE} />
        <button id="planesBtn" skin="FeatureButton" icon="act_plane_png" label={texts.OWN_PLANES} />
        <column id="devilGrp" alignX="center" touchable={false}>
          <button id="devilBtn" skin="FeatureButton" icon="act_devil_comes_png" label={texts.DEVIL_COMES} />
          <label id="lockLbl" {...text.caption} width={112} maxLines={2} alignX="center" touchable={false} />
        </column>
        <button id="chargeBtn" skin="FeatureButton" icon="act_recharge_png" label="充值" />
      </column>
      <OfficialBadge centerX={0} top={TOP_BAR + 112} />
    </group>
    <group id="bottomGrp" left={0} right={0} bottom={BOTTOM_BAR} height={130} touchable={false}>
      <button
        id="leaveBtn"
        skin="FeatureButton"
        icon="act_leave_png"
        label={texts.BACK_TO_HEAVEN}
        right={8}
        bottom={10}
      />
    </group>
  </skin>
);

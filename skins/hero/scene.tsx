/** Pieces that the windows about one hero share. */
import { Ground, GrowthStars } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import type { Children, Elements } from '../elements/elements.ts';

const HEIGHT = 330;
/** Where the hero stands. */
const [X, Y] = [166, HEIGHT - 72];

/** The hero before the mountains, and what the class `HeroPortrait` tells of it; `children` stand below that. */
export const HeroScene = ({ id, children }: { id: string; children?: Children }) => (
  <group id={id} left={0} right={0} height={HEIGHT}>
    <group left={0} right={0} top={0} bottom={0} clipped clipRadius={16}>
      <image source="bg_home_png" centerX={0} y={-700} />
      <image source="hero_pedestal_png" x={X - 155} y={Y - 40} width={310} height={104} />
    </group>
    <group id="figureGrp" width={0} height={0} x={X} y={Y} scaleX={0.58} scaleY={0.58} />
    <column left={340} right={16} top={18} gap={10}>
      <row height={52} minWidth={200} paddingX={14} gap={space.tight} alignY="center">
        <Ground />
        <image id="signImg" width={36} height={36} />
        <richLabel id="nameLbl" {...text.name} size={26} wrap={false} />
      </row>
      <GrowthStars />
      <row height={40} paddingX={16} alignY="center">
        <Ground of="pill" />
        <richLabel id="valueLbl" {...text.lightBody} wrap={false} />
      </row>
      {children}
    </column>
  </group>
);

/** A skill that can be explained. */
export const SkillButton = () => (
  <skin states={['up', 'down']} width={88} height={88}>
    <image source="hero_niche_png" left={0} right={0} top={0} bottom={0} />
    <image
      id="iconImg"
      width={76}
      height={76}
      centerX={0}
      centerY={0}
      states={{ down: { width: 70, height: 70 } }}
    />
  </skin>
);

/** Leads on to something else; its name stands below. */
export const Medal = (button: Elements['button']) => <button skin="ActButton" {...button} />;

export const Costs = (list: Elements['list']) => (
  <list id="costList" layout={{ kind: 'row', gap: space.near }} {...list} />
);

/** What comes back, or goes: a sheet of items that scrolls when there are many. */
export const ItemSheet = ({ columns = 4, ...group }: { columns?: number } & Elements['column']) => (
  <column id="itemsGrp" left={0} right={0} minHeight={160} padding={18} alignX="center" {...group}>
    <Ground of="sunken" />
    <scroller maxHeight={400}>
      <list id="itemList" layout={{ kind: 'grid', columns, gapX: 10, gapY: 12 }} />
    </scroller>
  </column>
);

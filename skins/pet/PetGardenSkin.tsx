/** The garden of the pet: its places on islands in the air, and what lies in the grass. */
import { texts as petTexts } from '#data/texts/pet';
import { DungeonPage } from '../common/dungeons.tsx';
import { Ground } from '../common/panels.tsx';
import { text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

const Plate = ({ id, name = '', ...row }: { id?: string; name?: string } & Elements['row']) => (
  <row height={42} minWidth={120} paddingX={18} centerX={0} alignX="center" alignY="center" {...row}>
    <Ground of="pill" />
    <richLabel {...(id && { id })} {...text.caption} size={24} text={name} wrap={false} />
  </row>
);

/** `floatGrp` moves, and the name stays. */
const Place = ({
  id,
  picture,
  name,
  ...group
}: { id: string; picture: string; name: string } & Elements['group']) => (
  <group id={id} width={230} height={270} {...group}>
    <group id="floatGrp" width={230} height={250}>
      <image source={picture} />
    </group>
    <Plate name={name} bottom={0} />
  </group>
);

/** The thing comes first: it vanishes when it was picked up. The clip plays in `clipGrp`. */
const Spot = ({ id, ...group }: { id: string } & Elements['group']) => (
  <group id={id} width={104} height={104} scaleX={1.25} scaleY={1.25} {...group}>
    <image id="thingImg" width={72} height={72} centerX={0} centerY={0} touchable={false} />
    <group id="clipGrp" width={0} height={0} x={52} y={96} touchable={false} childrenTouchable={false} />
    <image id="grassImg" source="pet_grass_png" centerX={0} bottom={-4} touchable={false} />
  </group>
);

export const PetGardenSkin = () => (
  <DungeonPage title={petTexts.MAID_WENDAO} hasBar={false} ground="bg_pet_garden_png">
    <custom is="Air" of="bg_pet_garden_png" centerX={0} centerY={-52} />
    {/* On tall phones the places spread: the upper ones stay below the title, the things in the grass near the foot. */}
    <group id="placesGrp" width={750} top={85} bottom={0} minHeight={1145} centerX={0}>
      <Place id="treeGrp" picture="pet_tree_png" name="灵树" x={14} y={10} />
      <Place id="guardianGrp" picture="pet_guardian_png" name="守护" x={506} y={26} />
      <Place id="fountainGrp" picture="pet_fountain_png" name="灵泉" x={4} centerY={-104} />
      <Place id="altarGrp" picture="pet_altar_png" name="灵坛" x={516} centerY={-94} />
      <group id="petGrp" width={270} height={400} x={240} centerY={-130}>
        <image
          id="ringImg"
          source="pet_ring_png"
          width={420}
          height={420}
          pivotX={210}
          pivotY={210}
          x={135}
          y={196}
          scaleX={0.72}
          scaleY={0.72}
        />
        <group id="figureGrp" width={0} height={0} x={128} y={330} scaleX={0.6} scaleY={0.6} />
        <Plate id="nameLbl" bottom={0} />
      </group>
      <Spot id="spot1" x={96} bottom={316} />
      <Spot id="spot2" x={226} bottom={152} />
      <Spot id="spot3" x={324} bottom={336} />
      <Spot id="spot4" x={466} bottom={160} />
      <Spot id="spot5" x={568} bottom={322} />
      <Plate id="pickupsLbl" bottom={46} />
    </group>
  </DungeonPage>
);

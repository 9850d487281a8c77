/** A scroll with four classes to choose from. */
import { colour, space, text } from '../common/theme.ts';
import { field } from '../elements/jsx-runtime.ts';
import { NameAndGo } from './CreateRole6Skin.tsx';
import { Painting } from './title.tsx';

/**
 * Picture and name come from the fields of the list's entry. classList refers to this skin by its
 * name as a string, so renaming it means changing both. Its size fills the list exactly: two
 * columns of 157 make 314 and two rows of 87 make 174, room for four classes.
 */
export const RoleClassCell = () => (
  <skin width={157} height={87}>
    <image source={field('icon')} width={82} height={84} />
    <label {...text.name} size={26} text={field('name')} left={88} centerY={6} />
  </skin>
);

/** It unrolls from its middle, so what is written on it keeps its place there. */
const Scroll = () => (
  <group id="panel" width={748} height={620} centerX={0} centerY={-40} clipped>
    <group width={750} height={620} centerX={0}>
      <image source="img_wz_bg_png" />
      <image id="schoolImg" centerX={0} top={48} />
      <group width={314} height={174} centerX={0} top={172} scaleX={1.4} scaleY={1.4}>
        <list
          id="classList"
          itemSkin="RoleClassCell"
          layout={{ kind: 'grid', columns: 2 }}
          width={314}
          height={174}
        />
        <image id="markImg" source="img_create_mark_on_png" touchable={false} />
      </group>
      <column left={60} right={60} top={440} gap={space.near} alignX="center" touchable={false}>
        <row gap={space.row}>
          <richLabel id="schoolLbl" {...text.heading} size={34} />
          <richLabel id="classLbl" {...text.heading} size={34} color={colour.ink} />
        </row>
        <richLabel id="skillLbl" {...text.body} size={26} />
      </column>
    </group>
  </group>
);

/**
 * NameAndGo is the same part as in CreateRole6Skin, so nameInput, diceBtn and createBtn keep their
 * ids in both screens and a change to it shows in both. The scroll spans from 350 above the centre
 * to 270 below, between the logo and the name box.
 */
export const CreateRoleSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <Painting source="bg_server_png" />
    <group left={0} right={0} top={0} height={362} touchable={false}>
      <image id="logoImg" source="logo_png" centerX={0} centerY={-10} />
    </group>
    <Scroll />
    <NameAndGo />
  </skin>
);

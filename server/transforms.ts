/** Other heroes' shapes that the role has, for its heroes to take. */
import { ServerConst } from '#core/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import type { Feature } from './Feature.ts';

const { CS_GET_HUASHEN_INFO, SC_GET_HUASHEN_INFO } = ServerConst.MESSAGE_ID;

declare module './Role.ts' {
  interface RoleParts {
    /** A hero that has taken a shape keeps its id and star. */
    transforms: Replies[typeof SC_GET_HUASHEN_INFO];
  }
}

const shape = (id: number) => ({ id, level: 1, star: 0 });

export const transforms = {
  beginner: { transforms: { transforms: [], current: 0, suits: [] } },
  veteran: { transforms: { transforms: [shape(2), shape(1)], current: 2, suits: [] } },

  requests: {
    [CS_GET_HUASHEN_INFO](role) {
      role.send(SC_GET_HUASHEN_INFO, role.state.transforms);
    },
  },
} satisfies Feature;

/** For classes whose methods stand in files of their own, one for each topic: a plain object of methods. */

type Topics = readonly object[];

export type MethodsOf<All> = All extends readonly [infer First, ...infer Rest]
  ? First & MethodsOf<Rest>
  : unknown;

type NameIn<Topic> = Topic extends unknown ? keyof Topic : never;
type Repeated<All> = All extends readonly [infer First, ...infer Rest]
  ? (keyof First & NameIn<Rest[number]>) | Repeated<Rest>
  : never;

/** One method would silently take the place of another of its name: the compiler refuses two topics that share one. */
type Distinct<All> = [Repeated<All>] extends [never] ? unknown : { standsTwice: Repeated<All> };

export function joinTopics<All extends Topics>(
  owner: { prototype: object },
  topics: All & Distinct<All>,
): void {
  const { prototype } = owner;
  for (const topic of topics as Topics) {
    for (const name of Object.keys(topic))
      if (Object.hasOwn(prototype, name)) throw new Error(`${name} stands in the class itself, too`);
    Object.assign(prototype, topic);
  }
}

/** Names the skins that have certain parts, for bases of windows that wear different ones. */
export type SkinWith<Parts> = {
  [Name in keyof Skins]: Skins[Name] extends Parts ? Name : never;
}[keyof Skins];

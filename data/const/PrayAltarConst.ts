/** Names of what moves at the pray altar, as the client asks for them and the art build draws them. */
export const PrayAltarConst = {
  /** Before the number of a pool the box of its prizes, which opens with `ACTION.PLAY`. */
  BOX: 'altar_box_',
  /** What an opening box announces: the light bursts out, and the prize can be seen. */
  MOMENT: { FLASH: 'flash', REWARD: 'reward' },
  /** Figure of the robber, and before 1 to 3 what glitters around him. */
  ROBBER: 65_002,
  LOOT_CLIP: 'clip_altar_loot_',
  /** Before the theme of the activity: what hops past him. It plays `1` on the one side and `2` on the other. */
  FLIGHT: 'altar_flight_',
} as const;

/** 大盗贪狼, who robs the pray altar: a stout fellow with tusks, and a basket full of what is not his. */
import { PrayAltarConst } from '#data/const/PrayAltarConst';
import { figuresOf } from './doll/figure.ts';

export const { pictures, skeletons } = figuresOf({
  [PrayAltarConst.ROBBER]: {
    build: 'stout',
    stance: 'low',
    cut: 'tunic',
    mood: 'sly',
    snout: 'tusks',
    skin: '#c98a6a',
    eyes: '#3a2a1a',
    hair: '#2a1c18',
    hairBack: 'none',
    hairFront: 'none',
    headdress: 'turban',
    robe: '#3f3354',
    trim: '#e0a03c',
    sash: '#c8402e',
    weapon: 'club',
    weaponColour: '#b98048',
    back: 'basket',
  },
});

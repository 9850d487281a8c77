export { assets, type GroupOptions, type VersionController } from './assets/Assets.ts';
export { adapters } from './assets/adapters.ts';
export { loadTheme } from './assets/loadTheme.ts';
export { Picture } from './assets/Picture.ts';
export { PictureFinder } from './assets/PictureFinder.ts';
export { type PictureData, PictureSheet } from './assets/PictureSheet.ts';
export type {
  PictureFrame,
  PictureInfo,
  ResourceConfig,
  ResourceItem,
  Slice,
} from './assets/ResourceConfig.ts';
export { addressOf, type LoaderHost, type ResourceLoader } from './assets/ResourceLoader.ts';
export { sendQuickly } from './assets/sendSheet.ts';
export { ThemeFinder } from './assets/ThemeFinder.ts';
export { usePicture } from './assets/usePicture.ts';
export { device, type SystemName } from './device/Device.ts';
export { Sound, soundLoader } from './device/Sound.ts';
export type { SoundChannel } from './device/SoundChannel.ts';
export { sound } from './device/SoundPlayer.ts';
export type { ColorMatrix } from './display/colorFilter.ts';
export { DisplayNode, type Place, type Size } from './display/DisplayNode.ts';
export { type Listener, onHandlerError, reportError } from './display/Emitter.ts';
export { Group } from './display/Group.ts';
export type { Align, AlignDown, ColumnLayout, GridLayout, Layout, RowLayout } from './display/layout.ts';
export {
  type ItemTap,
  NodeEvent,
  type NodeEvents,
  type NodeEventType,
  type NodeListener,
  type Touch,
  type Wheel,
} from './display/NodeEvent.ts';
export { type ScaleMode, Stage } from './display/Stage.ts';
export type { ViewportOptions } from './display/Viewport.ts';
export { Armature } from './motion/Armature.ts';
export type {
  AnimationData,
  ArmatureData,
  BoneData,
  BoneKeys,
  Key,
  SlotData,
  SlotKeys,
} from './motion/ArmatureData.ts';
export type { ClipData } from './motion/ClipData.ts';
export { FrameClip } from './motion/FrameClip.ts';
export { MapObject } from './motion/map/MapObject.ts';
export { ObjectLayer } from './motion/map/ObjectLayer.ts';
export { TileLayer } from './motion/map/TileLayer.ts';
export { TileMap } from './motion/map/TileMap.ts';
export type { ParticleData } from './motion/ParticleData.ts';
export { Particles } from './motion/Particles.ts';
export type { Piece, Pieces } from './motion/Piece.ts';
export { ByteBuffer } from './net/ByteBuffer.ts';
export { type MessageKind, type SocketEvents, WebSocketClient } from './net/WebSocketClient.ts';
export { PartProperty } from './skin/PartProperty.ts';
export { registerClass, themes } from './skin/registry.ts';
export type { ThemeData } from './skin/SkinData.ts';
export { clock, type Timer } from './time/Clock.ts';
export { type Ease, type EaseName, ease } from './time/ease.ts';
export {
  stopAllTweens,
  stopTweens,
  stopTweensDeep,
  type Tween,
  tween,
  tweenTargets,
} from './time/Tween.ts';
export { Button } from './ui/Button.ts';
export { CheckBox } from './ui/CheckBox.ts';
export { Component } from './ui/Component.ts';
export { Fitting } from './ui/Fitting.ts';
export { Image } from './ui/Image.ts';
export { ItemRenderer } from './ui/ItemRenderer.ts';
export { Label } from './ui/Label.ts';
export { type CellClass, List } from './ui/List.ts';
export { ProgressBar } from './ui/ProgressBar.ts';
export { RadioButton } from './ui/RadioButton.ts';
export { type Hole, Rect } from './ui/Rect.ts';
export { RichLabel, type TextElement, type TextStyle } from './ui/RichLabel.ts';
export { Ring } from './ui/Ring.ts';
export { Scroller } from './ui/Scroller.ts';
export { Slider } from './ui/Slider.ts';
export { TabBar } from './ui/TabBar.ts';
export { TextInput } from './ui/TextInput.ts';
export { ToggleButton } from './ui/ToggleButton.ts';
export { ViewStack } from './ui/ViewStack.ts';

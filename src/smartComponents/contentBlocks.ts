import { Color } from "@/api";
import { Theme } from "@/library/theme";
import { type BlockInfo, BlockType } from "@/library/UI/Blocks";
import { flag, number, type Of, record, text } from "@/library/Utils/shapes";
import { slCarFacts } from "@/store/selectors/carFacts";
import { slGetFlyersForPlace } from "@/store/selectors/flyers";
import type { RootState } from "@/store/types";

const slPopupFlyers = slGetFlyersForPlace("popup", slCarFacts);

/** The flyer that pages and sheets of the content service may show among their blocks. */
export const slPopupFlyer = (state: RootState): BlockInfo["flyer"] => slPopupFlyers(state).at(0);

/** Editors name a spacing, or give it in points. */
const gap = (value: unknown) =>
  number(value) ?? Object.entries(Theme.theme.simple.indent).find(([name]) => name === value)?.[1];

const Value = record(
  {},
  {
    id: text,
    style: text,
    remoteConfig: text,
    uri: text,
    title: text,
    text,
    position: text,
    align: text,
    tooltipTitle: text,
    tooltipDescription: text,
    link: text,
    event: text,
    isClosed: flag,
    isShow: flag,
    padding: number,
    titleColor: Color,
    textColor: Color,
    symbol: text,
    background: Color,
    icon: text,
    prefix: text,
    postfix: text,
    backgroundColor: Color,
    backgroundImage: text,
    height: gap,
    type: text,
    color: Color,
    size: number,
  },
);
type Value = Of<typeof Value>;

const Block = record(
  { type: text },
  { value: Value, groupValue: record({}, { type: text, id: text, background: Color, style: text }) },
);

function readTitle({ title, position, align, tooltipTitle, tooltipDescription }: Value): Partial<BlockInfo> {
  const tooltip = tooltipTitle || tooltipDescription ? { tooltipTitle, tooltipDescription } : undefined;
  return { title, position, align, tooltip };
}

/** What each kind of block takes from its value. */
const READERS = new Map<string, (value: Value) => Partial<BlockInfo>>([
  [BlockType.IMAGE, ({ uri }) => ({ uri })],
  [BlockType.TITLE, readTitle],
  [BlockType.TITTLE, readTitle],
  [
    BlockType.BUTTON,
    ({ title, link, event, isClosed, padding = 0 }) => ({
      title,
      link,
      event,
      isClosed,
      btnStyle: { marginHorizontal: padding },
    }),
  ],
  [BlockType.HINT, ({ title }) => ({ title })],
  [
    BlockType.INFO,
    ({ title, titleColor, text, textColor, position, symbol, background, icon }) => ({
      title,
      titleColor,
      text,
      textColor,
      position,
      symbol,
      background,
      icon,
    }),
  ],
  [BlockType.FLYER, ({ isShow }) => ({ isShow })],
  [
    BlockType.BANNER,
    ({ title, icon, prefix, postfix, backgroundColor, backgroundImage }) => ({
      title,
      icon,
      prefix,
      postfix,
      backgroundColor,
      backgroundImage,
    }),
  ],
  [
    BlockType.SEPARATOR,
    ({ height, type: typeSeparator, color, size, padding }) => ({ height, typeSeparator, color, size, padding }),
  ],
]);

/** Blocks of the content service in the way that `Blocks` draws them, without those that it doesn't know. */
export const toBlocks = (blocks: readonly unknown[] = [], flyer?: BlockInfo["flyer"]): BlockInfo[] =>
  blocks.flatMap((described) => {
    const { type = "", value = {}, groupValue: group = {} } = Block(described) ?? {};
    const read = READERS.get(type);
    if (!read) return [];
    const { id, style, remoteConfig } = value;
    return {
      ...read(value),
      ...(type === BlockType.FLYER && { flyer }),
      type,
      id,
      style,
      remoteConfig,
      groupType: group.type,
      groupId: group.id,
      groupBackground: group.background,
      groupStyle: group.style,
    };
  });

import type { ComponentType } from "react";
import { al } from "@/library/al";
import { type StyleFactory, useStyles } from "@/library/theme";
import { replaceStringPattern } from "@/library/Utils/template";
import { View } from "../View";
import { Banner, BUTTON, Flyer, Hint, IMAGE, INFO, InfoDynamic, LocalAsset, Separator, TITLE } from "./kinds";
import { type BlockButton, type BlockInfo, BlockType } from "./types";

export interface BlocksProps {
  blocks: readonly BlockInfo[];
  /** Only groups of this type are drawn. */
  type?: string;
  /** Without it the buttons open their links. */
  onActionBtn?(button: BlockButton): void;
  /** For automated tests. */
  id?: string;
}

interface Group {
  id?: string;
  style?: string;
  background?: string;
  type: string;
  items: BlockInfo[];
}

/** Consecutive blocks with the same group id; the first one sets the style of the group. */
function groupsOf(blocks: readonly BlockInfo[]): Group[] {
  const groups: Group[] = [];
  for (const block of blocks) {
    const { groupId: id, groupStyle: style, groupBackground: background, groupType } = block;
    const last = groups.at(-1);
    if (last && last.id === id) last.items.push(block);
    else groups.push({ id, style, background, type: groupType || "main", items: [block] });
  }
  return groups;
}

/** Draws content that is described by data: promotions, popups, the payment page. */
export function Blocks({ blocks, type = "main", onActionBtn, id }: BlocksProps) {
  const styles = useStyles(createStyles);
  const spacing = (name?: string) => Object.entries(styles).find(([known]) => known === name)?.[1];
  return groupsOf(blocks)
    .filter((group) => group.type === type)
    .map((group, place) => {
      const groupKey = group.id || `_${place}`;
      const card = group.background ? [{ backgroundColor: group.background }, styles.background] : undefined;
      return (
        // A later group may have the same id.
        // biome-ignore lint/suspicious/noArrayIndexKey: the index is its identity
        <View key={`${groupKey} ${place}`} style={[spacing(group.style), card]}>
          {group.items.map((block, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the index is its identity
            <View key={`${block.id} ${index}`} style={spacing(block.style)}>
              <BlockSwitcher
                blockInfo={{ ...block, accessibilityLabel: al(id, groupKey, block.id || index, block.type) }}
                onActionBtn={onActionBtn}
              />
            </View>
          ))}
        </View>
      );
    });
}

interface BlockSwitcherProps {
  blockInfo: BlockInfo;
  onActionBtn?(button: BlockButton): void;
  /** Values for the placeholders in the texts of INFO blocks. */
  values?: object;
  isCenter?: boolean;
  enableButton?: boolean;
  onToolTipAnalytics?(): void;
}

const Info = ({ blockInfo, values }: BlockSwitcherProps) => (
  <INFO
    {...blockInfo}
    title={replaceStringPattern(blockInfo.title, values)}
    text={replaceStringPattern(blockInfo.text, values)}
  />
);

const Title = ({ blockInfo, onToolTipAnalytics }: BlockSwitcherProps) => (
  <TITLE {...blockInfo} onToolTipAnalytics={onToolTipAnalytics} />
);

const RENDERERS = new Map<string, ComponentType<BlockSwitcherProps>>([
  [BlockType.INFO, Info],
  [BlockType.TITLE, Title],
  [BlockType.TITTLE, Title],
  [BlockType.HINT, ({ blockInfo, isCenter }) => <Hint {...blockInfo} isCenter={isCenter || blockInfo.isCenter} />],
  [
    BlockType.BANNER,
    ({ blockInfo }) => {
      const { prefix = "", text, postfix = "" } = blockInfo;
      return <Banner {...blockInfo} text={text ? `${prefix}${text}${postfix}` : ""} />;
    },
  ],
  [
    BlockType.BUTTON,
    ({ blockInfo, onActionBtn, enableButton }) => (
      <BUTTON {...blockInfo} onAction={onActionBtn} enabled={enableButton} />
    ),
  ],
  [BlockType.FLYER, ({ blockInfo }) => <Flyer {...blockInfo} />],
  [BlockType.IMAGE, ({ blockInfo }) => <IMAGE {...blockInfo} />],
  [BlockType.LOCAL_ASSET, ({ blockInfo: { source } }) => <LocalAsset source={source} />],
  [BlockType.SEPARATOR, ({ blockInfo }) => <Separator {...blockInfo} />],
  [BlockType.INFO_DYNAMIC, ({ blockInfo }) => <InfoDynamic {...blockInfo} />],
]);

/** Draws a block by its type. */
export function BlockSwitcher(props: BlockSwitcherProps) {
  const Renderer = RENDERERS.get(props.blockInfo.type);
  return Renderer ? <Renderer {...props} /> : null;
}

const createStyles = (({ simple: { indent, borderRadius } }) => ({
  marginTopLarge: { marginTop: indent.l },
  marginTopMedium: { marginTop: indent.m },
  marginTopSmall: { marginTop: indent.s },
  background: {
    justifyContent: "center",
    borderRadius: borderRadius.normal,
    paddingVertical: indent.s,
    marginTop: indent.l,
    marginHorizontal: indent.l,
  },
})) satisfies StyleFactory;

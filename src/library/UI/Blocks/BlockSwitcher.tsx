import type { ComponentType } from "react";
import { useStyles } from "@/library/theme";
import { replaceStringPattern } from "@/library/Utils/template";
import { PromoFlyer } from "../PromoFlyer";
import { Banner } from "./Components/Banner";
import { BUTTON } from "./Components/BUTTON";
import { Hint } from "./Components/Hint";
import { IMAGE } from "./Components/IMAGE";
import { INFO } from "./Components/INFO";
import { InfoDynamic } from "./Components/InfoDynamic";
import { LocalAsset } from "./Components/LocalAsset";
import { Separator } from "./Components/Separator";
import { TITLE } from "./Components/TITLE";
import { blockStyles } from "./styles";
import { type BlockButton, type BlockInfo, BlockType } from "./types";

export interface BlockSwitcherProps {
  blockInfo: BlockInfo;
  onActionBtn?(button: BlockButton): void;
  /** Fill the patterns in the texts of INFO blocks. */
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

function Flyer({ blockInfo: { flyer, id } }: BlockSwitcherProps) {
  const styles = useStyles(blockStyles);
  return flyer ? <PromoFlyer key={id} {...flyer} type={flyer.type ?? "v3"} style={styles.flyer} /> : null;
}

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
  [BlockType.FLYER, Flyer],
  [BlockType.IMAGE, ({ blockInfo }) => <IMAGE {...blockInfo} />],
  [BlockType.LOCAL_ASSET, ({ blockInfo: { source } }) => <LocalAsset source={source} />],
  [BlockType.SEPARATOR, ({ blockInfo }) => <Separator {...blockInfo} />],
  [BlockType.INFO_DYNAMIC, ({ blockInfo }) => <InfoDynamic {...blockInfo} />],
]);

/** Draws a block in the way of its type. */
export function BlockSwitcher(props: BlockSwitcherProps) {
  const Renderer = RENDERERS.get(props.blockInfo.type);
  return Renderer ? <Renderer {...props} /> : null;
}

import { type StyleFactory, useStyles } from "@/library/theme";
import { ground } from "@/library/UI/givenColors";
import { Markdown } from "@/library/UI/Markdown";
import { ToolTip } from "@/library/UI/ToolTip";
import { View } from "@/library/UI/View";
import type { CreditBlockView, CreditFormGroup } from "../formView";
import { Banner } from "./Block/Banner";
import { Button } from "./Block/Button";
import { Hint } from "./Block/Hint";
import { Info } from "./Block/Info";
import { InfoDynamic } from "./Block/InfoDynamic";
import { Labels } from "./Block/Labels";
import { Slider } from "./Block/Slider";
import { Switches } from "./Block/Switches";

interface GroupProps {
  accessibilityLabel: string;
  group: CreditFormGroup;
}

/** Blocks that belong together. */
export function Group({ accessibilityLabel, group }: GroupProps) {
  const styles = useStyles(createStyles);
  const { title, tooltip, backgroundColor, blocks, mobileStyles } = group;
  return (
    <View
      accessibilityLabel={accessibilityLabel}
      style={backgroundColor ? [styles.card, ground(backgroundColor)] : undefined}
    >
      {title ? (
        <View style={styles.head}>
          <View style={styles.titleBox}>
            <Markdown style={{ text: styles.title }}>{title}</Markdown>
          </View>
          <ToolTip {...tooltip} />
        </View>
      ) : null}
      <View style={mobileStyles.map((word) => (word === "bottomPanel" ? undefined : styles[word]))}>
        {blocks.map((block) => (
          <SuperComb
            key={keyOf(block)}
            block={block}
            accessibilityLabel={`${accessibilityLabel}/${block.blockType}/${block.logicType}`}
          />
        ))}
      </View>
    </View>
  );
}

function keyOf(block: CreditBlockView): string {
  const title = ("title" in block && block.title) || ("text" in block && block.text) || "";
  return `${block.blockType}/${block.logicType}/${title}`;
}

function SuperComb({ block, accessibilityLabel }: { block: CreditBlockView; accessibilityLabel: string }) {
  const label = { accessibilityLabel };
  switch (block.blockType) {
    case "button":
      return <Button {...label} block={block} />;
    case "slider":
      return <Slider {...label} block={block} />;
    case "switch":
      return <Switches {...label} block={block} />;
    case "hint":
      return <Hint {...label} {...block} />;
    case "banner":
      return <Banner {...label} {...block} />;
    case "infoDynamic":
      return <InfoDynamic {...label} {...block} />;
    case "info":
      return <Info {...label} {...block} />;
    case "labels":
      return <Labels {...label} {...block} />;
  }
}

const createStyles = (({ color, simple: { borderRadius, fontFamily, fontSize, indent } }) => ({
  card: {
    marginTop: indent.l,
    marginHorizontal: indent.l,
    paddingBottom: indent.s,
    borderRadius: borderRadius.normal,
  },
  head: { flexDirection: "row", alignItems: "center", marginTop: indent.l, marginHorizontal: indent.l },
  titleBox: { flex: 1 },
  title: { fontSize: fontSize.big, fontFamily: fontFamily.RUVudoZezeZezizive, color: color.TEXT },
  row: { flexDirection: "row", flexWrap: "wrap" },
  column: { flexDirection: "column" },
  bigMarginTop: { marginTop: 16 },
})) satisfies StyleFactory;

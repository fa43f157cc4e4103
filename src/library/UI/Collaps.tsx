import { type ReactNode, useState } from "react";
import type { StyleProp, TextStyle, ViewStyle } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "./Button";
import { Image } from "./Image";
import { Text } from "./Text";
import { ToolTip } from "./ToolTip";
import { View } from "./View";

interface CollapsHeader {
  title?: ReactNode;
  /** Opens and closes the body. */
  onAction(): void;
  isShow: boolean;
  isStrip: boolean;
}

interface CollapsProps {
  /** A string is translated on render. */
  title?: ReactNode;
  titleStyle?: StyleProp<TextStyle>;
  /** Only read on mount. */
  initIsShow?: boolean;
  /** A line above the header. */
  isStrip?: boolean;
  showNumber?: boolean;
  number?: number | string;
  tooltip?: { title?: string; tooltipTitle?: string; tooltipDescription?: string } | null;
  /** Replaces the whole header. */
  renderTitle?(header: CollapsHeader): ReactNode;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A section that opens and closes. */
export function Collaps(props: CollapsProps) {
  const { title, initIsShow = false, isStrip = false, renderTitle, style, children } = props;
  const styles = useStyles(createStyles);
  const [isShow, setShow] = useState(initIsShow);
  const header = { title, onAction: () => setShow(!isShow), isShow, isStrip };
  return (
    <View style={style}>
      {renderTitle ? renderTitle(header) : <Header {...props} {...header} />}
      <View collaps isShow={isShow} style={styles.body}>
        {children}
      </View>
    </View>
  );
}

const HIT_SLOP = { top: 8, bottom: 8 };

function Header({
  title,
  titleStyle,
  onAction,
  isShow,
  isStrip,
  showNumber,
  number,
  tooltip,
}: CollapsProps & CollapsHeader) {
  const styles = useStyles(createStyles);
  const hasHint = tooltip?.tooltipDescription && (tooltip.title || tooltip.tooltipTitle);
  return (
    <>
      {isStrip && <View style={styles.strip} />}
      <Button
        aria-expanded={isShow}
        hitSlop={HIT_SLOP}
        style={[styles.header, isStrip && styles.belowStrip]}
        onAction={onAction}
      >
        <View style={styles.titleRow}>
          {typeof title === "string" ? (
            <Text i18n style={[styles.title, titleStyle]}>
              {title}
            </Text>
          ) : (
            title
          )}
          {hasHint ? <ToolTip tooltip={tooltip} /> : null}
        </View>
        <View style={styles.end}>
          {showNumber && <Text style={styles.number}>{number}</Text>}
          <Image
            source={images.IC_ARROW_BOTTOM_THIN}
            resizeMode="contain"
            color={styles.arrowTint.color}
            style={[styles.arrow, isShow && styles.turned]}
          />
        </View>
      </Button>
    </>
  );
}

const createStyles = (({ color, view, simple: { fontSize, fontWeight, indent } }) => ({
  strip: { width: "100%", height: 1, backgroundColor: color.BORDER_CAR_INFO },
  header: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", marginBottom: indent.s },
  belowStrip: { paddingTop: indent.m },
  titleRow: { flexDirection: "row", alignItems: "center", flexShrink: 1 },
  end: { flexDirection: "row", alignItems: "center", marginLeft: indent.s },
  title: { flexShrink: 1, fontSize: 20, fontWeight: fontWeight.regular, color: color.TEXT },
  number: {
    marginRight: indent.s,
    fontSize: fontSize.m,
    lineHeight: 16,
    fontWeight: fontWeight.regular,
    color: "#9CA8B4",
  },
  arrow: view.icon,
  arrowTint: { color: color.ICON },
  turned: { transform: [{ rotate: "180deg" }] },
  body: { paddingTop: indent.s },
})) satisfies StyleFactory;

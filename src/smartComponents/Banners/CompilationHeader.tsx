import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";

interface CompilationHeaderProps {
  title?: string;
  isDummy?: boolean;
  /** Without it there is no "all" button. */
  onOpenAll?(): void;
  accessibilityLabel?: string;
}

/** The title of a row on the home screen. */
export function CompilationHeader({ title, isDummy, onOpenAll, accessibilityLabel }: CompilationHeaderProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      <Text
        accessibilityLabel="main_compilation_title"
        heading={2}
        isDummy={isDummy}
        dummyStyle={styles.dummy}
        numberOfLines={1}
        ellipsizeMode="tail"
        style={styles.title}
      >
        {title}
      </Text>
      {onOpenAll && (
        <Button
          accessibilityLabel={accessibilityLabel}
          aria-label={`${I.text("Все")}: ${title}`}
          hitSlop={HIT_SLOP}
          style={styles.all}
          onAction={onOpenAll}
        >
          <Text i18n style={styles.allText}>
            Все
          </Text>
        </Button>
      )}
    </View>
  );
}

const HIT_SLOP = { top: 10, bottom: 10, left: 8, right: 8 };

const createStyles = (({ color, simple: { border, borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  row: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    marginHorizontal: indent.l,
    marginBottom: indent.l,
  },
  title: {
    flexShrink: 1,
    fontSize: fontSize.big,
    lineHeight: lineHeight.l,
    fontWeight: fontWeight.semibold,
    color: color.DARK,
  },
  dummy: { minWidth: "40%", borderRadius: borderRadius.normal, overflow: "hidden" },
  all: {
    height: 24,
    marginLeft: indent.m,
    paddingHorizontal: indent.m,
    borderWidth: border.normal,
    borderRadius: 20,
    borderColor: color.LIGHT_NAVY_BLUE,
    justifyContent: "center",
  },
  allText: { fontSize: fontSize.medium, lineHeight: lineHeight.s, color: color.LIGHT_NAVY_BLUE },
})) satisfies StyleFactory;

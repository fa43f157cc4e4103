import { al } from "@/library/al";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { CollapsibleList } from "@/library/UI/CollapsibleList";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { MotionView } from "@/platform/MotionView";
import { type BrandBlock, blockIdOf } from "../brandBlocks";

/** For automated tests. */
const label = (...parts: string[]) => al("filter", "mainScreen", "brand", ...parts);

interface Titled {
  fullTitle: string;
  titleLowerCase: string;
}

const listTitles = (items: readonly Titled[]) =>
  [...items]
    .sort((first, second) => (first.titleLowerCase < second.titleLowerCase ? -1 : 1))
    .map(({ fullTitle }) => fullTitle)
    .join(", ");

interface RowProps {
  text: string;
  /** For screen readers: what the button at the end clears. Without it there is an arrow. */
  clears?: string;
  onAction(): void;
  onClear?(): void;
}

/** A line that opens a list. */
function Row({ text, clears, onAction, onClear }: RowProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      <Button accessibilityLabel={label("open", text)} style={styles.open} onAction={onAction}>
        <Text numberOfLines={1} ellipsizeMode="tail" style={styles.text}>
          {text}
        </Text>
        {clears ? null : <Image source={images.IC_ARROW_RIGHT} resizeMode="contain" style={styles.arrow} />}
      </Button>
      {clears ? (
        <Button
          aria-label={`Убрать ${clears}`}
          accessibilityLabel={label("clear", clears)}
          style={styles.clear}
          onAction={onClear}
        >
          <Image source={images.IC_TEXTINPUT_CLEAR} style={styles.cross} />
        </Button>
      ) : null}
    </View>
  );
}

interface BlockCalls {
  onBrandPress(block: BrandBlock): void;
  onGenerationPress(block: BrandBlock): void;
  onDelete(block: BrandBlock): void;
  onDeleteGenerations(block: BrandBlock): void;
}

function Block({ block, ...calls }: { block: BrandBlock } & BlockCalls) {
  const styles = useStyles(createStyles);
  const { brand, models, generations, mode } = block;
  const isExcluded = mode === "exclude";
  const hasGenerations = generations.length > 0;
  return (
    <View style={[styles.frame, styles.next]}>
      {isExcluded ? (
        <Text i18n style={styles.excluded}>
          Исключить
        </Text>
      ) : null}
      <Row
        text={`${brand.title} ${listTitles(models)}`.trim()}
        clears={brand.title}
        onAction={() => calls.onBrandPress(block)}
        onClear={() => calls.onDelete(block)}
      />
      {isExcluded ? null : (
        <>
          <View style={styles.divider} />
          <Row
            text={hasGenerations ? listTitles(generations) : "Все поколения"}
            clears={hasGenerations ? `поколения ${brand.title}` : undefined}
            onAction={() => calls.onGenerationPress(block)}
            onClear={() => calls.onDeleteGenerations(block)}
          />
        </>
      )}
    </View>
  );
}

const SHOWN_AT_FIRST = 3;
const TURN = { of: ["transform"], duration: 300 } as const;

export function BrandBlockList({ blocks, ...calls }: { blocks: readonly BrandBlock[] } & BlockCalls) {
  const styles = useStyles(createStyles);
  return (
    <CollapsibleList
      items={blocks}
      visibleItemsNumberWhenCollapsed={SHOWN_AT_FIRST}
      renderItem={(block) => <Block key={blockIdOf(block)} block={block} {...calls} />}
      renderCollapseButton={({ isCollapsed, setCollapsed }) => (
        <Button
          aria-expanded={!isCollapsed}
          accessibilityLabel={label("collapse")}
          style={styles.collapse}
          onAction={() => setCollapsed(!isCollapsed)}
        >
          <Text style={styles.link}>{isCollapsed ? `Показать все (${blocks.length})` : "Скрыть"}</Text>
          <MotionView transition={TURN} style={{ transform: [{ rotate: isCollapsed ? "0deg" : "180deg" }] }}>
            <Image source={images.IC_ARROW_DOWN} resizeMode="contain" style={styles.arrow} />
          </MotionView>
        </Button>
      )}
    />
  );
}

/** All brands of the country, or all of the others. */
export function DomesticBlock({ text, onAction, onClear }: { text: string; onAction(): void; onClear(): void }) {
  const styles = useStyles(createStyles);
  return (
    <View style={[styles.frame, styles.next]}>
      <Row text={text} clears={text} onAction={onAction} onClear={onClear} />
    </View>
  );
}

export function AddBrand({ title, text, onAction }: { title: string; text: string; onAction(): void }) {
  const styles = useStyles(createStyles);
  return (
    <Button
      aria-label={`${title}: ${I.text(text)}`}
      accessibilityLabel={label("add")}
      style={[styles.frame, styles.add]}
      onAction={onAction}
    >
      <Image source={images.IC_PLUS_CIRCLED} resizeMode="contain" color={styles.link.color} style={styles.plus} />
      <Text i18n style={styles.link}>
        {text}
      </Text>
    </Button>
  );
}

const createStyles = (({ color, simple: { border, borderRadius, fontSize, fontWeight, indent, itemHeight } }) => ({
  frame: { borderWidth: border.normal, borderColor: color.GRAY_MEDIUM, borderRadius: borderRadius.s },
  next: { marginBottom: indent.s },
  excluded: { marginTop: indent.s, marginHorizontal: indent.m, fontSize: fontSize.mini, color: color.CORAL_RED },
  row: { flexDirection: "row", height: itemHeight.m },
  open: {
    flex: 1,
    minWidth: 0,
    flexDirection: "row",
    alignItems: "center",
    gap: indent.s,
    paddingHorizontal: indent.m,
  },
  text: { flex: 1, fontSize: fontSize.medium, color: color.TEXT },
  arrow: { width: 12, height: 12 },
  clear: { width: itemHeight.s, alignItems: "center", justifyContent: "center" },
  cross: { width: 16, height: 16 },
  divider: { height: 1, marginLeft: indent.m, backgroundColor: color.GRAY_LIGHT },
  collapse: {
    height: itemHeight.xs,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: indent.s,
  },
  link: { fontSize: fontSize.medium, fontWeight: fontWeight.medium, color: color.MAIN },
  add: { height: itemHeight.m, flexDirection: "row", alignItems: "center", justifyContent: "center", gap: indent.s },
  plus: { width: 14, height: 14 },
})) satisfies StyleFactory;

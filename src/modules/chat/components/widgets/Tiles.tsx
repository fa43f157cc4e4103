import { Fragment, type ReactNode } from "react";
import { View } from "react-native";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { groupItems } from "@/library/UI/Grid";
import { Text } from "@/library/UI/Text";
import { GAP, useSizes } from "../../constants";
import type { ChatFile } from "../../types";
import { MessageButton } from "./MessageButton";

const SHOWN = 4;

export interface Size {
  width: number;
  height: number;
}

interface TilesProps {
  files: readonly ChatFile[];
  /** `isCovered`: a press on the tile isn't its own. */
  renderTile(file: ChatFile, index: number, size: Size, isCovered: boolean): ReactNode;
  /** A press on the last tile, which tells how many more files there are. */
  onOpenCovered(file: ChatFile, index: number): void;
}

/** Up to four pictures or videos in a block; the last one stands for those that have no place. */
export function Tiles({ files, renderTile, onOpenCovered }: TilesProps) {
  const styles = useStyles(createStyles);
  const { tile, block } = useSizes();
  const shown = files.slice(0, SHOWN);
  const rows = shown.length === 3 ? [shown.slice(0, 1), shown.slice(1)] : groupItems(shown, 2);
  const height = rows.length === 1 ? block.height : tile.height;
  // The covered tile counts as one of the rest.
  const rest = files.length > SHOWN ? files.length - SHOWN + 1 : 0;
  return (
    <View style={styles.rows}>
      {rows.map((row) => (
        <View key={row[0].id} style={styles.row}>
          {row.map((file) => {
            const index = shown.indexOf(file);
            const size = { width: row.length === 1 ? block.width : tile.width, height };
            const isCovered = rest > 0 && index === SHOWN - 1;
            if (!isCovered) return <Fragment key={file.id}>{renderTile(file, index, size, false)}</Fragment>;
            return (
              <View key={file.id}>
                {renderTile(file, index, size, true)}
                <MessageButton
                  aria-label={`${I.text("Ещё")} ${rest}`}
                  style={styles.veil}
                  onAction={() => onOpenCovered(file, index)}
                >
                  <Text style={styles.rest}>{`+${rest}`}</Text>
                </MessageButton>
              </View>
            );
          })}
        </View>
      ))}
    </View>
  );
}

const createStyles = (({ color, macro, simple: { fontWeight } }) => ({
  rows: { gap: GAP },
  row: { flexDirection: "row", gap: GAP },
  veil: {
    ...macro.absoluteFillObject,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: "rgba(0,0,0,0.5)",
  },
  rest: { fontSize: 24, fontWeight: fontWeight.semibold, color: color.WHITE },
})) satisfies StyleFactory;

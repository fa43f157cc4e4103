import { type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "@/library/UI/Text";
import { foreignHost } from "@/services/Deeplink";
import type { LinkEntry } from "../../types";

/**
 * Where the buttons above it lead, if that isn't to the product: whoever writes a message chooses their words. Long
 * names stand there whole, since their end tells whose they are.
 */
export function Destination({ uri, isCurrentUser }: { uri: readonly LinkEntry[]; isCurrentUser?: boolean }) {
  const styles = useStyles(createStyles);
  const hosts = new Set(uri.flatMap(({ url = "" }) => foreignHost(url.trim()) ?? []));
  if (hosts.size === 0) return null;
  return <Text style={[styles.hosts, isCurrentUser && styles.sent]}>{[...hosts].join(", ")}</Text>;
}

const createStyles = (({ color, simple: { fontSize, indent, lineHeight } }) => ({
  hosts: {
    paddingTop: indent.xs,
    paddingHorizontal: indent.s,
    fontSize: fontSize.s,
    lineHeight: lineHeight.s,
    textAlign: "center",
    color: color.SECONDARY_TEXT,
  },
  sent: { color: color.WHITE },
})) satisfies StyleFactory;

import type { ReactNode } from "react";
import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Separator } from "./Separator";

interface WithSuffixProps {
  children: ReactNode;
  renderSuffix?(): ReactNode;
}

/** An input with a suffix, such as its unit. */
export const WithSuffix = ({ children, renderSuffix }: WithSuffixProps) => {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      {children}
      {renderSuffix ? (
        <>
          <Separator width="s" />
          {renderSuffix()}
        </>
      ) : null}
    </View>
  );
};

const createStyles = (() => ({ row: { flexDirection: "row", alignItems: "center" } })) satisfies StyleFactory;

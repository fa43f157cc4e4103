import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Separator } from "./Separator";

export interface WithSuffixProps {
  children: ReactNode;
  renderSuffix?(): ReactNode;
}

/** An input with something behind it, such as its unit. */
export const WithSuffix = ({ children, renderSuffix }: WithSuffixProps) => (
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

const styles = StyleSheet.create({ row: { flexDirection: "row", alignItems: "center" } });

import { Children, isValidElement, type ReactNode, type Ref, useState } from "react";
import { ScrollView, type ScrollViewProps, StyleSheet, View } from "react-native";

/** Older rows come in front of what isn't a row: a browser that kept that in its place would push away what one reads. */
const loosen = (child: ReactNode) =>
  isValidElement<object>(child) && !("item" in child.props) ? (
    <View key={child.key} style={styles.loose}>
      {child}
    </View>
  ) : (
    child
  );

interface InvertedScrollProps extends ScrollViewProps {
  ref?: Ref<ScrollView>;
}

/** Screen readers, the Tab key and a selection follow the page: the rows stand there in the order in which they are seen. */
function InvertedScroll({ children, maintainVisibleContentPosition, onScroll, style, ...rest }: InvertedScrollProps) {
  const [isAtNewest, setAtNewest] = useState(true);
  return (
    <ScrollView
      {...rest}
      // There one sees the next row come.
      style={[style, isAtNewest && styles.loose]}
      contentContainerStyle={styles.upwards}
      onScroll={(event) => {
        const { autoscrollToTopThreshold = 0 } = maintainVisibleContentPosition ?? {};
        setAtNewest(event.nativeEvent.contentOffset.y <= Number(autoscrollToTopThreshold));
        onScroll?.(event);
      }}
    >
      {Children.toArray(children).reverse().map(loosen)}
    </ScrollView>
  );
}

export const renderInverted = (props: ScrollViewProps) => <InvertedScroll {...props} />;

const css: Record<"loose", object> = { loose: { overflowAnchor: "none" } };
const styles = StyleSheet.create({ ...css, upwards: { flexDirection: "column-reverse" } });

export const useTalkBack = () => false;

import { useState } from "react";
import { type ImageStyle, View as PlainView, type StyleProp } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "./ActivityIndicator";
import { Button } from "./Button";
import { Checker } from "./Checker";
import { Image, type ImageSource, keyOfPicture } from "./Image";
import { SelectItem, type SelectItemProps } from "./SelectItem";
import { View } from "./View";

interface SelectImageItemProps extends SelectItemProps {
  /** Without it only the row is shown. */
  image?: ImageSource;
  imageStyle?: StyleProp<ImageStyle>;
  /** Added to `imageStyle` for the placeholder of a picture that failed to load. */
  imageErrorStyle?: StyleProp<ImageStyle>;
}

/** A checkbox row with a picture above it. */
export const SelectImageItem = ({ image, imageStyle, imageErrorStyle, ...row }: SelectImageItemProps) =>
  image ? (
    <Tile key={keyOfPicture(image)} {...row} image={image} imageStyle={imageStyle} imageErrorStyle={imageErrorStyle} />
  ) : (
    <SelectItem {...row} />
  );

function Tile({
  image,
  title,
  value = false,
  onAction,
  containerStyle,
  imageStyle,
  imageErrorStyle,
}: SelectImageItemProps) {
  const styles = useStyles(createStyles);
  const [state, setState] = useState<"loading" | "loaded" | "failed">("loading");
  const isFailed = state === "failed";
  return (
    // The checkbox below does the same.
    <Button accessible={false} role="none" focusable={false} style={containerStyle} onAction={() => onAction?.(!value)}>
      <PlainView>
        <Image
          isFast
          isDummy={isFailed}
          source={image}
          style={[imageStyle, isFailed && imageErrorStyle]}
          onLoad={() => setState("loaded")}
          onError={() => setState("failed")}
        />
        {state === "loading" ? (
          <PlainView style={styles.loading}>
            <ActivityIndicator size="large" color={styles.spinner.color} />
          </PlainView>
        ) : null}
      </PlainView>
      <View accessibilityLabel="selectImageItem_view">
        <Checker
          title={title}
          value={value}
          onValueChange={onAction}
          style={styles.row}
          textStyle={styles.title}
          checkerStyle={styles.check}
        />
      </View>
    </Button>
  );
}

const createStyles = (({ color, macro, simple: { borderRadius, indent, itemHeight } }) => ({
  loading: { ...macro.absoluteFillObject, alignItems: "center", justifyContent: "center" },
  spinner: { color: color.MAIN },
  row: { height: itemHeight.normal, paddingHorizontal: indent.l },
  title: { flex: 1, marginLeft: 0, color: color.TEXT },
  check: { borderRadius: borderRadius.xs },
})) satisfies StyleFactory;

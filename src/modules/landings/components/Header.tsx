import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";

interface HeaderProps {
  image: string;
  title: string;
  button: string;
  pictureHeight: number;
  onPressButton(): void;
}

/** The picture at the top of the page, with the main button. */
export function Header({ image, title, button, pictureHeight, onPressButton }: HeaderProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.header}>
      <Image isFast source={image} resizeMode="cover" style={[styles.picture, { height: pictureHeight }]} />
      <Text heading={1} style={styles.title}>
        {title}
      </Text>
      <Button full text={button} style={styles.button} onAction={onPressButton} />
    </View>
  );
}

const createStyles = (({ color, simple: { fontFamily, indent } }) => ({
  header: {
    height: 440,
    justifyContent: "flex-end",
    gap: indent.l,
    padding: indent.l,
    overflow: "hidden",
    // The title is white, and must be read also before the picture has come.
    backgroundColor: color.DARK,
  },
  picture: { position: "absolute", top: 0, left: 0, right: 0 },
  title: { fontFamily: fontFamily.DARivaRuzozarBold, fontSize: 28, lineHeight: 34, color: color.WHITE },
  button: { borderRadius: 24 },
})) satisfies StyleFactory;

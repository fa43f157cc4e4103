import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image, type ImageSource } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";

interface EmptyListProps {
  onSearch(): void;
  /** For automated tests. */
  accessibilityLabel?: string;
}

export const NoCars = (props: EmptyListProps) => (
  <EmptyList
    {...props}
    image={images.IMG_FAVORITES_EMPTY}
    title="Нет сохраненных объявлений"
    text="Вы еще не добавили понравившиеся объявления в Избранное"
  />
);

export const NoSearches = (props: EmptyListProps) => (
  <EmptyList
    {...props}
    image={images.IMG_FAVORITES_SEARCHES_EMPTY}
    title="Нет сохраненных поисков"
    text="Создайте подписку, и мы пришлем уведомление, когда появится подходящий вам автомобиль"
  />
);

interface Content extends EmptyListProps {
  image: ImageSource;
  /** In Russian; translated on render. */
  title: string;
  text: string;
}

/** What to do first, where nothing is kept yet. */
function EmptyList({ image, title, text, onSearch, accessibilityLabel }: Content) {
  const styles = useStyles(createStyles);
  return (
    <View late isShow style={styles.page}>
      <Image source={image} resizeMode="contain" style={styles.picture} />
      <Text i18n heading={2} style={styles.title}>
        {title}
      </Text>
      <Text i18n style={styles.text}>
        {text}
      </Text>
      <Button
        main
        text="Искать автомобили"
        accessibilityLabel={accessibilityLabel}
        containerStyle={styles.button}
        onAction={onSearch}
      />
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  page: { flex: 1, alignItems: "center", justifyContent: "center", gap: indent.s, padding: indent.xl },
  picture: { width: 188, height: 168, marginBottom: indent.l },
  title: { fontSize: fontSize.l, fontWeight: fontWeight.semibold, textAlign: "center", color: color.TEXT },
  text: { fontSize: fontSize.m, lineHeight: lineHeight.m, textAlign: "center", color: color.SECONDARY_TEXT },
  button: { alignSelf: "stretch", marginTop: indent.l },
})) satisfies StyleFactory;

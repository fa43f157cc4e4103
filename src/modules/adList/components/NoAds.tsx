import { useAccess } from "@/library/AccessLayer";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { ScrollView } from "@/library/UI/ScrollView";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { Platform } from "@/services/Platform";

interface NoAdsProps {
  /** Cars are bought back where the user is. */
  isBuyoutEnabled: boolean;
  onSell(): void;
  /** The same for who has the choice between both ways here. */
  onCreate(): void;
  onBuyout(): void;
}

/** What a user without ads can do with his car. */
export function NoAds({ isBuyoutEnabled, onSell, onCreate, onBuyout }: NoAdsProps) {
  const styles = useStyles(createStyles);
  const { BUTTON_TEXT_COLOR_SECONDARY: secondary } = useThemeColors();
  const hasBuyout = useAccess() && isBuyoutEnabled;
  const texts = hasBuyout
    ? [
        "Воспользуйтесь услугой выкупа: мы приедем в удобное место, осмотрим авто и проведем сделку за час",
        "Или разместите объявление о продаже, и мы поможем провести переговоры с покупателем и оформить документы",
      ]
    : [
        `Разместите объявление о продаже на ${Platform.appName}, а мы проведем за вас переговоры с покупателем и поможем с оформлением всех документов`,
      ];
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Image source={images.IMG_AD_EMPTY} resizeMode="contain" style={styles.picture} />
      <Text i18n heading={2} style={styles.title}>
        У вас пока нет объявлений
      </Text>
      {texts.map((text) => (
        <Text i18n key={text} style={styles.text}>
          {text}
        </Text>
      ))}
      <View style={styles.buttons}>
        {hasBuyout ? <Button main text="Выкупим авто" onAction={onBuyout} /> : null}
        {isBuyoutEnabled ? (
          <Button
            around
            text="Создать объявление"
            color={secondary}
            textStyle={{ color: secondary }}
            onAction={onCreate}
          />
        ) : (
          <Button main text="Продать авто" onAction={onSell} />
        )}
      </View>
    </ScrollView>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  page: { flexGrow: 1, alignItems: "center", justifyContent: "center", gap: indent.s, padding: indent.l },
  picture: { width: 152, height: 152, marginBottom: indent.s },
  title: { fontSize: fontSize.l, fontWeight: fontWeight.semibold, textAlign: "center", color: color.TEXT },
  text: { fontSize: fontSize.m, lineHeight: lineHeight.m, textAlign: "center", color: color.SECONDARY_TEXT },
  buttons: { alignSelf: "stretch", gap: indent.s, marginTop: indent.l },
})) satisfies StyleFactory;

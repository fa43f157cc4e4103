import { useState } from "react";
import { REMOTE_RESOURCE } from "@/library/constants";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { FlatList } from "@/library/UI/FlatList";
import { Image } from "@/library/UI/Image";
import { Screen } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";
import { Config } from "@/services/Config";
import { type BoundGroup, bind } from "@/store/bind";
import { agreementsActions } from "./actions";

const DISCLOSURE = {
  title: "Политика раскрытия информации",
  icon: images.IC_DISCLOSURE,
  uri: REMOTE_RESOURCE.policyDisclosure,
};
const DOCUMENTS = [
  { title: "Условия использования", icon: images.IC_TERMS_OF_USE, uri: REMOTE_RESOURCE.termsOfUse },
  { title: "Политика конфиденциальности", icon: images.IC_POLICY, uri: REMOTE_RESOURCE.policy },
  { title: "Наши партнеры", icon: images.IC_OUR_PARTNERS, uri: REMOTE_RESOURCE.partners },
  DISCLOSURE,
  {
    title: "Рекомендательные технологии",
    icon: images.IC_RECOMMENDATION_TECHNOLOGIES,
    uri: REMOTE_RESOURCE.recommendationTechnologies,
  },
];

/** The product's legal documents. */
function Agreements({ onOpenLink, onClose }: BoundGroup<typeof agreementsActions>) {
  const styles = useStyles(createStyles);
  const [documents] = useState(() =>
    DOCUMENTS.filter((document) => document !== DISCLOSURE || Config.config.boolean.isPolicyDisclosure),
  );
  return (
    <Screen isList title="Соглашения" onBack={() => void onClose()}>
      <FlatList
        data={documents}
        keyExtractor={({ uri }) => uri}
        renderItem={({ item: { title, icon, uri } }) => (
          <Button highlight style={styles.row} onAction={() => void onOpenLink({ title, uri })}>
            <Image source={icon} resizeMode="contain" style={styles.icon} />
            <Text i18n numberOfLines={2} style={styles.title}>
              {title}
            </Text>
            <Image source={images.IC_ARROW_RIGHT} resizeMode="contain" style={styles.arrow} />
          </Button>
        )}
      />
    </Screen>
  );
}

const createStyles = (({ color, simple: { fontSize, indent, itemHeight } }) => ({
  row: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: itemHeight.big,
    gap: indent.l,
    paddingHorizontal: indent.l,
    paddingVertical: indent.s,
  },
  icon: { width: 24, height: 24 },
  title: { flex: 1, fontSize: fontSize.normal, color: color.TEXT },
  arrow: { width: 8, height: 14 },
})) satisfies StyleFactory;

export const AgreementsScreen = bind(() => ({}), agreementsActions, "agreements")(BindComponent(Agreements));

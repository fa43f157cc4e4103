import { type Animated, View } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { FavoriteIconTransition } from "@/library/UI/FavoriteIconTransition";
import { DEFAULT_ICON_SIZE, FloatedHeader } from "@/library/UI/FloatedHeader";
import { Image, type ImageSource } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { usePhotoSize } from "@/library/UI/usePhotoSize";
import { Navigation } from "@/services/Navigation";

export interface HeaderAction {
  id: "favorite" | "share" | "adMenu";
  /** Of "favorite". */
  isFavorite?: boolean;
  onAction(): void;
}

interface CarInfoHeaderProps extends TitleProps {
  screenScrollOffset: Animated.Value;
  actionsConfig: readonly HeaderAction[];
  onBack(): void;
}

/** How far below the photos the name fades in. */
const TITLE_FROM = 200;
const TITLE_TO = 240;

const NAMES = { favorite: "В избранное", share: "Поделиться", adMenu: "Действия с объявлением" };

/** The bar over the card. What the card is about appears in it once its photos are far above. */
export function CarInfoHeader({ screenScrollOffset, actionsConfig, onBack, ...car }: CarInfoHeaderProps) {
  const styles = useStyles(createStyles);
  const { height } = usePhotoSize();
  return (
    <FloatedHeader
      translucent
      title={<Title {...car} />}
      actionsConfig={actionsConfig.map(({ id, isFavorite, onAction }) => ({
        id,
        icon: <ActionIcon id={id} isFavorite={isFavorite} />,
        "aria-label": isFavorite ? "Убрать из избранного" : NAMES[id],
        onAction,
      }))}
      onBack={onBack}
      screenScrollOffset={screenScrollOffset}
      interpolationStartOffset={0}
      interpolationEndOffset={0}
      interpolationTitleStartOffset={height + TITLE_FROM}
      interpolationTitleEndOffset={height + TITLE_TO}
      backgroundContainerStyle={styles.ground}
      actionButtonContainerStyle={styles.circle}
      onStatusBarThemeChange={() => Navigation.mergeOptions("infocar", { statusBar: { style: "dark" } })}
    />
  );
}

const ACTION_ICONS = {
  share: "IC_SHARE_BOLD",
  adMenu: "IC_VERTICAL_DOTS",
} as const satisfies Record<Exclude<HeaderAction["id"], "favorite">, keyof typeof images>;

function ActionIcon({ id, isFavorite = false }: Pick<HeaderAction, "id" | "isFavorite">) {
  const styles = useStyles(createStyles);
  if (id === "favorite") {
    return (
      <FavoriteIconTransition
        iconSize={DEFAULT_ICON_SIZE}
        isFavorite={isFavorite}
        inactiveIconColor={styles.tint.color}
      />
    );
  }
  return (
    <Image
      isFast
      source={images[ACTION_ICONS[id]]}
      resizeMode="contain"
      color={styles.tint.color}
      style={styles.icon}
    />
  );
}

interface TitleProps {
  title: string;
  subtitle?: string;
  photo?: ImageSource;
}

function Title({ title, subtitle, photo }: TitleProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      {photo ? <Image isFast source={photo} style={styles.photo} /> : null}
      <View style={styles.lines}>
        <Text numberOfLines={1} ellipsizeMode="tail" style={styles.title}>
          {title}
        </Text>
        {subtitle ? (
          <Text numberOfLines={1} ellipsizeMode="tail" style={styles.subtitle}>
            {subtitle}
          </Text>
        ) : null}
      </View>
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  ground: { borderBottomWidth: 0 },
  circle: { backgroundColor: "transparent", borderWidth: 0 },
  tint: { color: color.MAIN },
  icon: { width: DEFAULT_ICON_SIZE, height: DEFAULT_ICON_SIZE },
  row: { flexDirection: "row", alignItems: "center", gap: indent.s },
  photo: { width: 36, height: 36, borderRadius: borderRadius.xs },
  lines: { flex: 1, gap: indent.xxs },
  title: {
    fontSize: fontSize.m,
    lineHeight: lineHeight.m,
    fontWeight: fontWeight.semibold,
    color: color.TEXT_HEADER,
  },
  subtitle: { fontSize: fontSize.xs, lineHeight: lineHeight.xs, color: color.TERTIARY_TEXT },
})) satisfies StyleFactory;

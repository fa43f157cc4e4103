import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "./Button";
import { Image, type ImageSource } from "./Image";
import { Text } from "./Text";
import { View } from "./View";

interface UserCardProps {
  userInfo: { icon?: ImageSource; abbreviation?: string; fullName?: string; phone?: string };
  isAuth?: boolean;
  /** A press while signed in. */
  onChangeInfoPress?(): void;
  /** A press while signed out. */
  onOpenKavoId?(): void;
  /** A press next to the row. */
  onAction?(): void;
}

/** Who is signed in, or an invitation to do so. */
export function UserCard({ userInfo, isAuth = false, onChangeInfoPress, onOpenKavoId, onAction }: UserCardProps) {
  const styles = useStyles(createStyles);
  const { fullName, phone } = userInfo;
  const row = (
    <Button
      accessibilityLabel="profile_info"
      style={styles.row}
      onAction={() => (isAuth ? onChangeInfoPress : onOpenKavoId)?.()}
    >
      <Avatar userInfo={userInfo} isAuth={isAuth} />
      {isAuth ? (
        <View style={styles.column}>
          <Text i18n={!fullName?.trim()} numberOfLines={1} ellipsizeMode="tail" style={styles.name}>
            {fullName?.trim() ? fullName : "Укажите ФИО"}
          </Text>
          {phone ? <Text style={styles.phone}>{phone}</Text> : null}
        </View>
      ) : (
        <Text i18n style={styles.hint}>
          Войдите для получения полного доступа к приложению
        </Text>
      )}
      <Image source={images.IC_ARROW_RIGHT} />
    </Button>
  );
  if (!onAction) return <View style={styles.card}>{row}</View>;
  return (
    <Button style={styles.card} onAction={onAction}>
      {row}
    </Button>
  );
}

function Avatar({ userInfo: { icon, abbreviation }, isAuth }: Pick<UserCardProps, "userInfo" | "isAuth">) {
  const styles = useStyles(createStyles);
  if (icon) return <Image isFast source={icon} text={abbreviation} style={styles.avatar} />;
  if (!isAuth || !abbreviation) return <Image source={images.IC_USER_AVATAR} style={styles.avatar} />;
  return (
    <View aria-hidden style={[styles.avatar, styles.initials]}>
      <Text style={styles.letters}>{abbreviation.toUpperCase()}</Text>
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => {
  const small = { fontSize: fontSize.medium, lineHeight: lineHeight.m, color: color.TERTIARY_TEXT };
  return {
    card: { padding: indent.l },
    row: { flexDirection: "row", alignItems: "center" },
    avatar: { width: 48, height: 48, borderRadius: 24 },
    initials: { alignItems: "center", justifyContent: "center", backgroundColor: color.PROFILE_AVATAR },
    letters: { fontSize: 24, fontWeight: fontWeight.semibold, color: color.WHITE },
    column: { flex: 1, marginLeft: indent.l, marginRight: indent.s },
    name: { fontSize: 17, color: color.TEXT },
    phone: { ...small, marginTop: indent.s },
    hint: { ...small, flex: 1, marginTop: indent.s, marginHorizontal: indent.l },
  };
}) satisfies StyleFactory;

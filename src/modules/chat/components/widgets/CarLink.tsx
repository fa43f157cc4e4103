import { useEffect } from "react";
import { View } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { useActions } from "@/store/useActions";
import { BUBBLE_PADDING, HORIZONTAL_PADDING, useSizes } from "../../constants";
import type { WidgetOf } from "../../view";
import { MessageButton } from "./MessageButton";
import { Picture } from "./Picture";

/** The card of a car whose page somebody has sent. */
export function CarLink({ widget, isCurrentUser }: { widget: WidgetOf<"CAR_LINK">; isCurrentUser: boolean }) {
  const styles = useStyles(createStyles);
  const { tile, block } = useSizes();
  const photoSize = { width: block.width, height: (tile.width * 83) / 65 };
  const { chat } = useActions();
  const { uuid, photo, link, host, name, info } = widget;
  useEffect(() => void chat.onLoadInfoCarInMsg({ uuid }), [chat, uuid]);
  const ink = isCurrentUser && styles.sent;
  return (
    <MessageButton
      style={[styles.card, { width: block.width }]}
      onAction={() => void chat.openInfoCarInMsg({ uuid, link })}
    >
      {photo ? (
        <Picture uri={photo} style={photoSize} />
      ) : (
        <View style={[photoSize, styles.noPhoto]}>
          <Image source={images.IMG_DUMMY_CAR} resizeMode="contain" style={styles.dummy} />
        </View>
      )}
      <Text numberOfLines={2} ellipsizeMode="tail" style={[styles.link, ink]}>
        {link}
      </Text>
      <View style={[styles.about, isCurrentUser && styles.sentAbout]}>
        <Text numberOfLines={1} ellipsizeMode="tail" style={[styles.host, ink]}>
          {host}
        </Text>
        {/* Its place is taken before the car has come, or the messages would jump. */}
        <Text style={[styles.info, ink]}>{name.trim() ? info : ""}</Text>
      </View>
    </MessageButton>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  card: { paddingBottom: indent.s },
  noPhoto: { alignItems: "center", justifyContent: "center", backgroundColor: color.IMAGE_DUMMY },
  dummy: { width: "60%", height: "60%" },
  link: {
    marginTop: indent.s,
    marginHorizontal: HORIZONTAL_PADDING - BUBBLE_PADDING,
    fontSize: fontSize.m,
    lineHeight: lineHeight.m,
    color: color.TEXT_LINK,
  },
  about: {
    marginTop: indent.s,
    marginHorizontal: HORIZONTAL_PADDING - BUBBLE_PADDING,
    paddingLeft: indent.s,
    borderLeftWidth: 2,
    borderColor: color.MAIN,
  },
  sentAbout: { borderColor: color.WHITE },
  host: { fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.SECONDARY_TEXT },
  info: {
    minHeight: 2 * lineHeight.s,
    fontSize: fontSize.s,
    lineHeight: lineHeight.s,
    fontWeight: fontWeight.semibold,
    color: color.TEXT,
  },
  sent: { color: color.WHITE },
})) satisfies StyleFactory;

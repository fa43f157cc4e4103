/*
 * Lists the car's options in collapsible groups, each with the number of its options. Groups, the
 * need for a tooltip and the moderator's message come from separate selectors. The groups decide
 * whether the block exists, so without them the message is not shown either.
 */
import { useSelector } from "react-redux";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Collaps } from "@/library/UI/Collaps";
import { NotifyView } from "@/library/UI/NotifyView";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { Platform } from "@/services/Platform";
import { slAutoOptions, slOptionsNeedTooltip } from "@/store/selectors/cars/openCar";
import { slAdInfoReviewAd } from "@/store/selectors/cars/review";
import { AutoCardBlockHeader } from "../AutoCardBlockHeader";

/**
 * A function, so that the text is looked up and the app name read while rendering, not once when
 * the module loads.
 */
const disclaimer = () => ({
  text: I.text(
    `Информация об опциях авто носит справочный характер и сформирована на основании каталога ${Platform.appName}`,
  ),
});

/** The equipment of the car, and what the moderator says of it. */
export function OptionsRow() {
  const styles = useStyles(createStyles);
  const groups = useSelector(slAutoOptions);
  const needsTooltip = useSelector(slOptionsNeedTooltip);
  const { review_data } = useSelector(slAdInfoReviewAd);
  if (groups.length === 0) return null;
  // Group names serve as keys and so must differ from one another; an option's text must be unique
  // just within its group. The message is read with ?. because option_groups may be absent,
  // whereas review_data itself must exist.
  return (
    <View style={styles.block}>
      <AutoCardBlockHeader title="Опции" tooltip={needsTooltip ? disclaimer() : undefined} />
      <NotifyView comment={review_data.option_groups?.message} />
      <View style={styles.groups}>
        {groups.map(({ groupName, options }) => (
          <Collaps
            key={groupName}
            title={groupName}
            titleStyle={styles.group}
            showNumber
            number={String(options.length)}
          >
            {options.map((option) => (
              <View key={option} style={styles.option}>
                <View style={styles.bullet} />
                <Text style={styles.name}>{option}</Text>
              </View>
            ))}
          </Collaps>
        ))}
      </View>
    </View>
  );
}

/**
 * With its margins the bullet takes 4 + 2 * 10 = 24 in each direction, which places the dot beside
 * the first line of an option that wraps, as the line is aligned to its start. A radius of 2 is
 * half its size and makes it round.
 */
const createStyles = (({ color, simple: { fontSize, indent, lineHeight } }) => ({
  block: { marginTop: indent.xl, marginHorizontal: indent.l },
  groups: { marginTop: indent.l, gap: indent.s },
  group: { fontSize: fontSize.m, color: color.SECONDARY_TEXT },
  option: { flexDirection: "row", alignItems: "flex-start", marginBottom: indent.s },
  bullet: { width: 4, height: 4, margin: 10, borderRadius: 2, backgroundColor: color.TERTIARY_TEXT },
  name: { flex: 1, lineHeight: lineHeight.l, color: color.TEXT },
})) satisfies StyleFactory;

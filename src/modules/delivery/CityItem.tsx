import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";

interface CityItemProps {
  item: { id: string };
  selectCity: { id: string };
  onAction(): void;
}

export function CityItem({ item: { id }, selectCity, onAction }: CityItemProps) {
  const styles = useStyles(createStyles);
  const isSelected = id === selectCity.id;
  return (
    <Button role="radio" aria-checked={isSelected} style={styles.row} onAction={onAction}>
      <Text numberOfLines={1} ellipsizeMode="tail" style={styles.name}>
        {id}
      </Text>
      {isSelected ? <Image source={images.IC_OK} color={styles.mark.color} style={styles.icon} /> : null}
    </Button>
  );
}

const createStyles = (({ color }) => ({
  row: { flexDirection: "row", alignItems: "center", height: 36, marginHorizontal: 20 },
  name: { flex: 1, color: color.TEXT },
  icon: { width: 12, height: 12 },
  mark: { color: color.MAIN },
})) satisfies StyleFactory;

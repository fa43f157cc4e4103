import { useStyles } from "@/library/theme";
import { Button } from "../Button";
import { Image, type ImageSource } from "../Image";
import { Text } from "../Text";
import { adActionStyles } from "./styles";

interface ItemProps {
  title: string;
  icon?: ImageSource;
  onAction(): void;
}

export function Item({ title, icon, onAction }: ItemProps) {
  const styles = useStyles(adActionStyles);
  return (
    <Button style={styles.item} onAction={onAction}>
      {icon ? <Image source={icon} resizeMode="contain" style={styles.icon} /> : null}
      <Text style={styles.title}>{title}</Text>
    </Button>
  );
}

import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Header, type HeaderItem } from "@/library/UI/Header";

/** The bar of the notices around a new ad: only the product's name, and a cross where there is a way out. */
export function LogoHeader({ rightItem }: { rightItem?: HeaderItem }) {
  const styles = useStyles(createStyles);
  return (
    <Header
      noBorder
      centerItem={{ icon: images.LOGO_TEXT, iconStyle: styles.logo, iconColor: "transparent" }}
      rightItem={rightItem}
    />
  );
}

const createStyles = (() => ({ logo: { width: 148, height: 24 } })) satisfies StyleFactory;

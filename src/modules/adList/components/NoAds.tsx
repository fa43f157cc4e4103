import { useAccess } from "@/library/AccessLayer";
import { images, useThemeColors } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Notice } from "@/library/UI/Notice";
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
    <Notice image={images.IMG_AD_EMPTY} title="У вас пока нет объявлений" text={texts}>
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
    </Notice>
  );
}

import { useRef } from "react";
import type { Animated } from "react-native";
import { useSelector } from "react-redux";
import { useAccess } from "@/library/AccessLayer";
import { type AdActionHandle, ModalAdAction } from "@/library/UI/ModalAdAction";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { slAdInfoReviewAd } from "@/store/selectors/cars/review";
import { slUnpublishReasons } from "@/store/selectors/search";
import { useActions } from "@/store/useActions";
import { slIsOwnAd } from "../shown";
import { CarInfoHeader, type HeaderAction } from "./CarInfoHeader";

interface CardHeaderProps {
  /** Until the car is there, the header only leads back. It stays while one car takes the place of another. */
  isReady: boolean;
  screenScrollOffset: Animated.Value;
  onBack(): void;
}

export function CardHeader({ isReady, ...header }: CardHeaderProps) {
  const { infocar } = useActions();
  const { idCar: id, uuid, name, city, photoList, isFavorites, isPublished } = useSelector(slAutoInfo);
  const { status } = useSelector(slAdInfoReviewAd);
  const isOwnAd = useSelector(slIsOwnAd);
  const hasAccess = useAccess();
  const unpublishReasons = useSelector(slUnpublishReasons);
  const sheet = useRef<AdActionHandle>(null);
  if (!isReady) return <CarInfoHeader {...header} title="" actionsConfig={[]} />;

  const favorite: HeaderAction = {
    id: "favorite",
    isFavorite: isFavorites,
    onAction: () => void infocar.onFavorites({ id, uuid, isFavorites }),
  };
  const share: HeaderAction = { id: "share", onAction: () => void infocar.onShare() };
  const adMenu: HeaderAction = {
    id: "adMenu",
    onAction: () => id !== undefined && sheet.current?.handleOpen(id, status),
  };
  return (
    <>
      <CarInfoHeader
        {...header}
        title={name}
        subtitle={city}
        photo={photoList[0]?.source}
        actionsConfig={[
          ...(isOwnAd ? [] : [favorite]),
          ...(isPublished && hasAccess ? [share] : []),
          ...(isOwnAd ? [adMenu] : []),
        ]}
      />
      {isOwnAd ? (
        <ModalAdAction
          ref={sheet}
          unpublishReasons={unpublishReasons}
          onOpenEditForm={infocar.onOpenEditForm}
          onDeleteAd={infocar.onDeleteAd}
          onSendModeration={infocar.onSendModeration}
          onUnpublishAd={infocar.onUnpublishAd}
        />
      ) : null}
    </>
  );
}

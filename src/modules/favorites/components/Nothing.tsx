import { Button } from "@/library/UI/Button";
import { Notice, type NoticeProps } from "@/library/UI/Notice";
import { useActions } from "@/store/useActions";

interface NothingProps extends Pick<NoticeProps, "image" | "title" | "text"> {
  /** For automated tests. */
  accessibilityLabel?: string;
}

/** What to do first, where nothing is kept yet. */
export function Nothing({ accessibilityLabel, ...notice }: NothingProps) {
  const { favorites } = useActions();
  return (
    <Notice {...notice}>
      <Button
        main
        text="Искать автомобили"
        accessibilityLabel={accessibilityLabel}
        onAction={() => void favorites.onOpenListCar()}
      />
    </Notice>
  );
}

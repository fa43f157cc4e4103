import { images, type StyleFactory, useStyles } from "@/library/theme";
import { DocList } from "@/library/UI/DocList";
import { View } from "@/library/UI/View";
import { useBackKey } from "@/platform/navigator/useBackKey";
import type { InfoProps } from "../InfoScreen";
import { LogoHeader } from "./LogoHeader";

type AddDocumentsProps = Pick<
  InfoProps,
  "initDoc" | "onCloseAdDoc" | "onLoadDoc" | "onDeleteDoc" | "onOpenGallery" | "onSaveDoc"
>;

/** Asks for photos of the documents that a new ad lacks. */
export function AddDocuments({ onCloseAdDoc, onSaveDoc, ...documents }: AddDocumentsProps) {
  const styles = useStyles(createStyles);
  const close = () => void onCloseAdDoc();
  useBackKey(() => {
    close();
    return true;
  });
  return (
    <View style={styles.screen}>
      <LogoHeader
        rightItem={{
          icon: images.IC_CLOSE_SCREEN,
          iconStyle: styles.cross,
          accessibilityLabel: "header_btn_left",
          onAction: close,
        }}
      />
      <DocList {...documents} onClose={close} onSaveDoc={() => void onSaveDoc()} />
    </View>
  );
}

const createStyles = (({ color }) => ({
  screen: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  cross: { width: 16, height: 16 },
})) satisfies StyleFactory;

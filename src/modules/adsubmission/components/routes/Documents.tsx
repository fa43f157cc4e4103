import { useSelector } from "react-redux";
import { DocList } from "@/library/UI/DocList";
import { Screen } from "@/library/UI/Screen";
import { slAdDoc } from "@/store/selectors/ad";
import { useActions } from "@/store/useActions";
import { slAdReview } from "../../selectors";
import { useWizard } from "../../wizard";

/** The seller's documents, which make the moderation quicker. */
export function Documents() {
  const { adsubmission } = useActions();
  const { back } = useWizard();
  const save = () => {
    void adsubmission.onSaveDoc();
    back();
  };
  return (
    <Screen isList title="Документы" onBack={back}>
      <DocList
        initDoc={useSelector(slAdDoc)}
        review={useSelector(slAdReview)}
        onLoadDoc={adsubmission.onLoadDoc}
        onDeleteDoc={adsubmission.onDeleteDoc}
        onOpenGallery={adsubmission.onOpenGallery}
        onSaveDoc={save}
        onClose={back}
      />
    </Screen>
  );
}

import { type ComponentType, useState } from "react";
import { I } from "@/library/I";
import { StepPane, StepProgress, useStepTitle } from "@/library/screens/Steps";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Header } from "@/library/UI/Header";
import { View } from "@/library/UI/View";
import { useAppStore } from "@/store/useAppStore";
import { slFormStep } from "../selectors";
import { FormNavigation, STEP_NAMES, STEPS, type StepName } from "../steps";
import { AgreementInfo } from "./steps/AgreementInfo";
import { DocumentsInfo } from "./steps/DocumentsInfo";
import { FamilyInfo } from "./steps/FamilyInfo";
import { PersonalInfo } from "./steps/PersonalInfo";
import { WorkInfo } from "./steps/WorkInfo";

interface FormProps {
  onClose(): void;
  /** Sends what the steps have saved. */
  onSendForm(): unknown;
}

const steps: Record<StepName, ComponentType<Pick<FormProps, "onSendForm">>> = {
  personalInfo: PersonalInfo,
  documentInfo: DocumentsInfo,
  familyInfo: FamilyInfo,
  workInfo: WorkInfo,
  agreementInfo: AgreementInfo,
};

/** The questions, in steps. It opens where the client has left it. */
export function Form({ onClose, onSendForm }: FormProps) {
  const styles = useStyles(createStyles);
  const store = useAppStore();
  const [shown, setShown] = useState(() => slFormStep(store.getState()));
  const [visited, setVisited] = useState<readonly StepName[]>([shown]);
  const place = STEP_NAMES.indexOf(shown);
  const title = useStepTitle(STEPS[shown]);

  const show = (step: StepName | undefined) => {
    if (!step) return;
    setShown(step);
    setVisited((names) => (names.includes(step) ? names : [...names, step]));
  };
  const way = {
    next: () => show(STEP_NAMES[place + 1]),
    back: () => show(STEP_NAMES[place - 1]),
  };
  return (
    <View style={styles.form}>
      <Header
        noBorder
        leftItem={{ icon: images.IC_CLOSE_SCREEN, iconStyle: CROSS, iconColor: "DARK", onAction: onClose }}
        centerItem={title}
      />
      <StepProgress aria-label={I.text("Заполнение анкеты")} done={(place + 1) / STEP_NAMES.length} />
      <FormNavigation value={way}>
        {visited.map((name) => {
          const Content = steps[name];
          return (
            <StepPane key={name} isShown={name === shown}>
              <Content onSendForm={onSendForm} />
            </StepPane>
          );
        })}
      </FormNavigation>
    </View>
  );
}

const CROSS = { width: 16, height: 16 };

const createStyles = (({ color }) => ({
  form: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
})) satisfies StyleFactory;

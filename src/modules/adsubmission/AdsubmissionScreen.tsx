import { createContext, type ReactNode, useContext, useEffect, useEffectEvent, useState } from "react";
import { BindComponent, InnerStack, type InnerStackOf, type RouteProps } from "@/library/screens";
import { StepPane } from "@/library/screens/Steps";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { Screen } from "@/library/UI/Screen";
import { View } from "@/library/UI/View";
import { appState } from "@/platform/appState";
import { useBackKey } from "@/platform/navigator/useBackKey";
import type { AppStateName } from "@/platform/types";
import { type BoundProps, bind } from "@/store/bind";
import { slTargetAd } from "@/store/selectors/ad";
import type { RootState } from "@/store/types";
import { useAppStore } from "@/store/useAppStore";
import { adsubmissionActions } from "./actions";
import { Documents } from "./components/routes/Documents";
import { MessageForModerator } from "./components/routes/MessageForModerator";
import { PickerList } from "./components/routes/PickerList";
import { AddCity } from "./components/steps/AddCity";
import { AddData } from "./components/steps/AddData";
import { AddDescription } from "./components/steps/AddDescription";
import { AddOption } from "./components/steps/AddOption";
import { AddPhoto } from "./components/steps/AddPhoto";
import { AddPrice } from "./components/steps/AddPrice";
import { CheckVin } from "./components/steps/CheckVin";
import { Preview } from "./components/steps/Preview";
import { TopBar } from "./components/TopBar";
import { slInProcess } from "./selectors";
import { showStep, type Tabs } from "./tabs";
import { type StepName, type StepParams, stepOf, type Wizard, WizardContext, type WizardRoutes } from "./wizard";

const steps: Record<StepName, ReactNode> = {
  checkVin: <CheckVin />,
  addData: <AddData />,
  addOption: <AddOption />,
  addCity: <AddCity />,
  addPrice: <AddPrice />,
  addPhoto: <AddPhoto />,
  addDescription: <AddDescription />,
  preview: <Preview />,
};

/** When a finished ad is edited, its preview opens the steps over itself, too. */
type Routes = WizardRoutes & { step: StepParams & { name: StepName } };
type Stack = InnerStackOf<Routes>;

/** What all layers of the wizard share. */
interface Frame extends Pick<Wizard, "isEdit" | "close"> {
  showTab(name: StepName, params?: StepParams): void;
}
const FrameContext = createContext<Frame | undefined>(undefined);

interface LayerProps {
  stack: Stack;
  params?: StepParams;
  children: ReactNode;
}

/** A step or route, and the way on from it. */
function Layer({ stack, params = {}, children }: LayerProps) {
  const frame = useContext(FrameContext);
  if (!frame) return null;
  const { isEdit, close, showTab } = frame;
  const goTo = (step: StepName, given?: StepParams) => {
    if (!isEdit) {
      stack.popToTop();
      showTab(step, given);
    } else if (step === "preview") stack.popToTop();
    // The car of a finished ad is known.
    else if (step !== "checkVin") stack.push("step", { ...given, name: step });
  };
  return (
    <WizardContext value={{ isEdit, close, params, goTo, open: stack.push, back: stack.pop }}>{children}</WizardContext>
  );
}

type RouteOf<Name extends keyof Routes> = RouteProps<Routes, Name>;
const screens = {
  step: ({ stack, name, ...params }: RouteOf<"step">) => (
    <Layer stack={stack} params={params}>
      {steps[name]}
    </Layer>
  ),
  doc: ({ stack }: RouteOf<"doc">) => (
    <Layer stack={stack}>
      <Documents />
    </Layer>
  ),
  messageForModerator: ({ stack }: RouteOf<"messageForModerator">) => (
    <Layer stack={stack}>
      <MessageForModerator />
    </Layer>
  ),
  list: ({ stack, ...choice }: RouteOf<"list">) => (
    <Layer stack={stack}>
      <PickerList {...choice} />
    </Layer>
  ),
};

/** Tells apart drafts whose steps show something else. */
const readDraft = (state: RootState) => `${slTargetAd(state).car_id ?? ""}/${state.ad.isTypeAuto}`;

const select = (state: RootState) => ({
  inProcess: slInProcess(state),
  isEdit: state.ad.isEdit,
  carId: slTargetAd(state).car_id,
  isFromPreview: state.ad.step === "preview",
});

type AdsubmissionProps = BoundProps<ReturnType<typeof select>, typeof adsubmissionActions>;

/** The wizard in which a car is offered: one step after the other, or those that the preview of a finished ad opens. */
function Adsubmission({ inProcess, isEdit, isFromPreview, onClose: close, ...actions }: AdsubmissionProps) {
  const styles = useStyles(createStyles);
  const store = useAppStore();
  // Saving a step must not move the wizard.
  const [{ shown, visited }, setTabs] = useState<Tabs>(() => {
    const params: StepParams = isFromPreview && inProcess !== "preview" ? { prevScreen: "preview" } : {};
    return showStep({ shown: "checkVin", visited: [] }, stepOf(inProcess), params, readDraft(store.getState()));
  });
  // Its owner may go on with it on another device, and come back.
  const follow = useEffectEvent((state: AppStateName) => {
    if (state === "active") void actions.onReturn();
    if (state === "background") void actions.onLeave();
  });
  useEffect(() => appState.listen((state) => follow(state)), []);
  // However he leaves: a link or a message may take him away, too.
  const leave = useEffectEvent(() => void actions.onSendUnsent());
  useEffect(() => () => leave(), []);

  const showTab = (name: StepName, params: StepParams = {}) =>
    setTabs((tabs) => showStep(tabs, name, params, readDraft(store.getState())));
  return (
    <FrameContext value={{ isEdit, close, showTab }}>
      <InnerStack<Routes> screens={screens} onBack={close}>
        {(stack) =>
          isEdit ? (
            <Layer stack={stack}>{steps.preview}</Layer>
          ) : (
            <View style={styles.wizard}>
              <TopBar step={shown} onClose={close} />
              {visited.map(({ name, params, draft }) => (
                <StepPane key={`${name} ${draft}`} isShown={name === shown}>
                  <Layer stack={stack} params={params}>
                    {steps[name]}
                  </Layer>
                </StepPane>
              ))}
            </View>
          )
        }
      </InnerStack>
    </FrameContext>
  );
}

/** Stands in for an ad that is still loaded: its steps begin with what it has. */
function Waiting({ onClose }: { onClose(): void }) {
  useBackKey(() => {
    onClose();
    return true;
  });
  return (
    <Screen onClose={onClose}>
      <ActivityIndicator size="large" />
    </Screen>
  );
}

/** Whatever road has led here, the ad is loaded first. */
function Entry(props: AdsubmissionProps) {
  const [isLoaded, setLoaded] = useState(!props.carId);
  const open = useEffectEvent(async () => {
    if (isLoaded) return;
    await props.onOpen();
    setLoaded(true);
  });
  useEffect(() => void open(), []);
  if (!isLoaded) return <Waiting onClose={() => void props.onClose()} />;
  // The check by number may lead to an ad that is edited.
  return <Adsubmission key={String(props.isEdit)} {...props} />;
}

export const AdsubmissionScreen = bind(
  select,
  adsubmissionActions,
  "adsubmission",
)(BindComponent(Entry, { isBack: false }));

const createStyles = (({ color }) => ({
  wizard: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
})) satisfies StyleFactory;

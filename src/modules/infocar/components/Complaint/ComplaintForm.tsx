import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from "react";
import { ClientTokenType, errorsOf, RestV2 } from "@/api";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { BottomSheet } from "@/library/UI/BottomSheet";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import { useQuery } from "@/services/queries";
import { type GivenReason, ReasonsForm } from "./ReasonsForm";
import { ComplaintResultState, ResultView } from "./ResultView";

export interface ComplaintFormHandle {
  openForm(): void;
  closeForm(): void;
}

interface ComplaintFormProps {
  ref?: Ref<ComplaintFormHandle>;
  carUuid: string;
  isAuth: boolean;
  /** Tells why the form has closed by itself. */
  onError(text: string): void;
}

const tokens = [ClientTokenType.JWT];
const FRESH_MS = 30 * 60_000;

/** They are the same for every car. The server refuses guests. */
const useReasons = (isAuth: boolean) =>
  useQuery({
    enabled: isAuth,
    queryKey: ["complaintReasons"],
    queryFn: () => RestV2.request("getComplaintReasons", { tokens }),
    staleTime: FRESH_MS,
    gcTime: FRESH_MS,
    retry: 1,
  });

async function sendComplaint(data: { carUuid: string; reasons: GivenReason[] }): Promise<ComplaintResultState> {
  try {
    await RestV2.request("createCarComplaint", { data, tokens });
    return ComplaintResultState.Succeeded;
  } catch (error) {
    const code = errorsOf(error)[0]?.code;
    if (code === "ComplaintsLimitExceeded") return ComplaintResultState.ComplaintsLimitExceeded;
    return code === "AlreadyComplained" ? ComplaintResultState.AlreadyComplained : ComplaintResultState.CommonError;
  }
}

const { Initial, CommonError } = ComplaintResultState;
const CLOSED = { isOpen: false, result: Initial as ComplaintResultState, opening: 0, failures: 0 };

/** The sheet in which a complaint is written, and in which its result stands. */
export function ComplaintForm({ ref, carUuid, isAuth, onError }: ComplaintFormProps) {
  const styles = useStyles(createStyles);
  const { data, errorUpdateCount, isError, refetch } = useReasons(isAuth);
  const [{ isOpen, result, opening, failures }, setSheet] = useState(CLOSED);
  const isThere = useRef(false);

  const openForm = () => {
    isThere.current = true;
    setSheet({ isOpen: true, result: Initial, opening: opening + 1, failures: errorUpdateCount });
    if (isError) void refetch();
  };
  const closeForm = () => {
    isThere.current = false;
    setSheet((sheet) => ({ ...sheet, isOpen: false }));
    Analytics.sendEvent.carCardComplaint.cardComplaintClose();
  };
  useImperativeHandle(ref, () => ({ openForm, closeForm }));

  const hasNoReasons = isOpen && !data && errorUpdateCount > failures;
  const giveUp = useEffectEvent(() => {
    closeForm();
    onError("Что-то пошло не так.\nПопробуйте позже.");
  });
  useEffect(() => {
    if (hasNoReasons) giveUp();
  }, [hasNoReasons]);

  const send = async (reasons: GivenReason[]) => {
    setSheet((sheet) => ({ ...sheet, result: Initial }));
    const sent = await sendComplaint({ carUuid, reasons });
    // Who has closed the form meanwhile still learns what came of it.
    if (sent === CommonError && !isThere.current) onError(FAILED);
    else setSheet((sheet) => ({ ...sheet, isOpen: true, result: sent }));
    Analytics.sendEvent.carCardComplaint.cardComplaintSend();
  };

  const isForm = result === Initial || result === CommonError;
  return (
    <BottomSheet
      isList
      hasKeyboardRoom
      isShow={isOpen}
      title={isForm ? "Причины жалобы" : undefined}
      onClose={closeForm}
    >
      {!isForm && <ResultView complaintResultState={result} onClose={closeForm} />}
      {isForm && !data && (
        <View style={styles.loading}>
          <ActivityIndicator size="large" />
        </View>
      )}
      {isForm && data && (
        <ReasonsForm
          key={opening}
          reasons={data.reasons}
          error={result === CommonError ? FAILED : undefined}
          onSend={send}
        />
      )}
    </BottomSheet>
  );
}

const FAILED = "Что-то пошло не так. Попробуйте позже.";

const createStyles = (() => ({
  loading: { height: 150, alignItems: "center", justifyContent: "center" },
})) satisfies StyleFactory;

import type { CreditOfferForm } from "@/api";
import { log } from "@/library/log";
import { FormStore } from "@/library/UI/Form";
import { isEqualObject } from "@/library/Utils/objects";
import { createListeners } from "@/platform/listeners";
import { convertForm } from "./convertForm";
import { type CreditFormValues, getInitFormValues } from "./formValues";
import { type CreditPlace, getLoanCalculator } from "./requests";

export interface CreditState {
  /** As the server sent them last. */
  forms: readonly CreditOfferForm[];
  loading: boolean;
  /** The last calculation has failed: until the next good one no form can be sent. */
  formsLoadedError: boolean;
  /** The forms whose own last calculation has failed, by their ids. */
  failed: readonly number[];
}

export const hasFailed = ({ formsLoadedError, failed }: CreditState, formId: number): boolean =>
  formsLoadedError || failed.includes(formId);

interface Entry {
  form: FormStore<CreditFormValues>;
  /** What the user has chosen, as far as it is known here. */
  wanted: CreditFormValues;
  /** What the figures that are shown were calculated for. */
  shown: CreditFormValues;
}

/** After the last change. */
const QUIET_MS = 300;
/** A quick answer shows no spinner at all, and one that is shown doesn't just flash. */
const SPINNER_MS = { on: 300, off: 400 };

const readValues = (form: CreditOfferForm) =>
  getInitFormValues(convertForm(form, { isLanding: false, hasFailed: false }).groups);

/**
 * Holds the forms of one widget, and keeps the figures of each those of its values: an answer counts only if the values
 * that it was asked for are still chosen.
 */
export class Calculator {
  private state: CreditState = { forms: [], loading: false, formsLoadedError: false, failed: [] };
  private readonly listeners = createListeners<void>();
  private readonly entries = new Map<number, Entry>();
  /** Forms whose figures are out of date; the one that was changed last is the last. */
  private readonly outdated = new Set<number>();
  private latestRun = 0;
  private calculation: Promise<void> = Promise.resolve();
  private quiet?: ReturnType<typeof setTimeout>;
  private spinner?: ReturnType<typeof setTimeout>;
  private isBusy = false;

  constructor(private readonly place: CreditPlace) {}

  readonly subscribe = this.listeners.add;
  readonly get = (): CreditState => this.state;
  readonly valuesOf = (formId: number) => this.entries.get(formId)?.form;

  /** Resolves to whether there are offers; to nothing when nobody waits for them any more. */
  async load(): Promise<boolean | undefined> {
    const isLatest = this.takeTurn();
    this.setBusy(true);
    const forms = await this.ask({}).catch((error: unknown) => {
      log("@func", "credits.load err", error);
    });
    if (!isLatest()) return undefined;
    for (const form of forms ?? []) this.add(form);
    this.set(forms ? { forms, formsLoadedError: false } : { formsLoadedError: true });
    this.setBusy(false);
    return this.state.forms.length > 0;
  }

  /** What has failed is tried again when the user opens a form that can't be sent because of it. */
  refresh(formId: number): void {
    if (!hasFailed(this.state, formId) || this.outdated.has(formId)) return;
    this.outdated.add(formId);
    this.calculate();
  }

  /**
   * The values of a form, once the figures beside them are theirs. Nothing when the calculation fails, or when the values
   * change meanwhile: what the user wanted to send is then no longer what he sees.
   */
  async settle(formId: number): Promise<CreditFormValues | undefined> {
    const entry = this.entries.get(formId);
    if (!entry) return undefined;
    const { wanted } = entry;
    if (entry.shown !== wanted) {
      const isAsked = this.outdated.has(formId) && this.quiet === undefined;
      this.outdated.add(formId);
      if (!isAsked) this.calculate();
      await this.calculation;
    }
    return entry.wanted === wanted && entry.shown === wanted ? wanted : undefined;
  }

  /** Tells whether no newer run has begun since. */
  private takeTurn(): () => boolean {
    this.latestRun += 1;
    const own = this.latestRun;
    return () => own === this.latestRun;
  }

  stop(): void {
    this.takeTurn();
    clearTimeout(this.quiet);
    clearTimeout(this.spinner);
  }

  private add(form: CreditOfferForm): void {
    const { id = 0 } = form;
    const values = readValues(form);
    const entry = { form: new FormStore(values, () => undefined), wanted: values, shown: values };
    this.entries.set(id, entry);
    entry.form.subscribe(() => this.onChange(id, entry));
  }

  private onChange(id: number, entry: Entry): void {
    const { values } = entry.form.get();
    if (isEqualObject(values, entry.wanted)) return;
    entry.wanted = values;
    this.outdated.delete(id);
    this.outdated.add(id);
    clearTimeout(this.quiet);
    this.quiet = setTimeout(() => this.calculate(), QUIET_MS);
  }

  private calculate(): void {
    clearTimeout(this.quiet);
    this.quiet = undefined;
    this.calculation = this.run();
  }

  private async run(): Promise<void> {
    const isLatest = this.takeTurn();
    // A change begins a run of its own.
    while (this.outdated.size > 0 && this.quiet === undefined) {
      const formId = [...this.outdated].at(-1) ?? 0;
      const entry = this.entries.get(formId);
      const values = entry?.wanted;
      this.setBusy(true);
      const forms = await this.ask({ formId, values }).catch((error: unknown) => {
        log("@func", "credits.calculate err", error);
      });
      if (!isLatest()) return;
      if (!entry || entry.wanted !== values) continue;
      this.outdated.delete(formId);
      // Without the form in the answer there is no such offer for these values.
      const form = forms?.find(({ id = 0 }) => id === formId);
      const failed = this.state.failed.filter((id) => id !== formId);
      if (form) {
        this.set({ formsLoadedError: false, failed });
        this.show(form, entry);
      } else this.set({ formsLoadedError: true, failed: [...failed, formId] });
    }
    this.setBusy(false);
  }

  private show(form: CreditOfferForm, entry: Entry): void {
    this.set({ forms: this.state.forms.map((known) => (known.id === form.id ? form : known)) });
    entry.shown = entry.wanted;
    // The server has the last word on the values, and on which of them there are.
    const served = readValues(form);
    for (const name of Object.keys({ ...entry.wanted, ...served })) {
      if (!isEqualObject(served[name], entry.form.get().values[name])) entry.form.change(name, served[name]);
    }
  }

  private async ask(choice: { formId?: number; values?: CreditFormValues }): Promise<CreditOfferForm[]> {
    return (await getLoanCalculator({ ...this.place, ...choice })).forms;
  }

  private set(change: Partial<CreditState>): void {
    this.state = { ...this.state, ...change };
    this.listeners.emit();
  }

  private setBusy(isBusy: boolean): void {
    if (isBusy === this.isBusy) return;
    this.isBusy = isBusy;
    clearTimeout(this.spinner);
    if (isBusy === this.state.loading) return;
    this.spinner = setTimeout(() => this.set({ loading: isBusy }), isBusy ? SPINNER_MS.on : SPINNER_MS.off);
  }
}

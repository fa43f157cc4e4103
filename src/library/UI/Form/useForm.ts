import { useEffect, useEffectEvent, useState, useSyncExternalStore } from "react";
import { createListeners } from "@/platform/listeners";
import type { Validator } from "../../Validates";

interface FormState<V> {
  readonly values: V;
  /** What the validators of the fields that are shown have found. */
  readonly errors: { readonly [K in keyof V]?: string };
  /** The fields that may show their errors: the user has left them, or tried to send the form. */
  readonly touched: { readonly [K in keyof V]?: boolean };
  readonly isSubmitting: boolean;
}

/** The values of a form by the names of its fields. It stays the same while they change. */
export class FormStore<V extends object> {
  private state: FormState<V>;
  private readonly validators = new Map<keyof V, Validator>();
  private readonly listeners = createListeners<void>();

  constructor(
    values: V,
    private readonly onSubmit: (values: V) => unknown,
  ) {
    this.state = { values, errors: {}, touched: {}, isSubmitting: false };
  }

  readonly subscribe = this.listeners.add;
  readonly get = (): FormState<V> => this.state;

  private set(change: Partial<FormState<V>>): void {
    const values = change.values ?? this.state.values;
    const errors: { [K in keyof V]?: string } = {};
    for (const [name, validate] of this.validators) errors[name] = validate(values[name]);
    this.state = { ...this.state, ...change, errors };
    this.listeners.emit();
  }

  change<K extends keyof V>(name: K, value: V[K]): void {
    this.set({ values: { ...this.state.values, [name]: value } });
  }

  touch(...names: (keyof V)[]): void {
    const touched: { [K in keyof V]?: boolean } = { ...this.state.touched };
    for (const name of names) touched[name] = true;
    this.set({ touched });
  }

  /** Validates a field for as long as it is shown. */
  watch(name: keyof V, validate: Validator): () => void {
    this.validators.set(name, validate);
    this.set({});
    return () => {
      this.validators.delete(name);
      this.set({});
    };
  }

  /** Hands the values on if all are valid; else the fields show their errors. While it works, it can't run again. */
  readonly submit = async (): Promise<void> => {
    if (this.state.isSubmitting) return;
    this.touch(...this.validators.keys());
    if (!isValid(this.state)) return;
    this.set({ isSubmitting: true });
    try {
      await this.onSubmit(this.state.values);
    } finally {
      this.set({ isSubmitting: false });
    }
  };
}

const isValid = ({ errors }: FormState<object>) => Object.values(errors).every((error) => !error);

interface FormOptions<V> {
  /** Only read on mount. */
  initial: V;
  /** Gets the values; until its promise is settled the form is submitting. */
  onSubmit(values: V): unknown;
}

/** A form whose screen shows none of its values itself: what changes redraws the fields that read it alone. */
export function useFormStore<V extends object>({ initial, onSubmit }: FormOptions<V>): FormStore<V> {
  const submit = useEffectEvent(onSubmit);
  const [form] = useState(() => new FormStore(initial, (values) => submit(values)));
  return form;
}

/** One value of a form. */
export function useFormValue<V extends object, K extends keyof V>(form: FormStore<V>, name: K): V[K] {
  const read = () => form.get().values[name];
  return useSyncExternalStore(form.subscribe, read, read);
}

/** A form: `form` goes to its fields and to the button that sends it, the rest is what the screen may show. */
export function useForm<V extends object>(options: FormOptions<V>) {
  const form = useFormStore(options);
  const state = useSyncExternalStore(form.subscribe, form.get, form.get);
  return { form, values: state.values, isSubmitting: state.isSubmitting, isValid: isValid(state) };
}

/** What a field needs of its form. */
export interface FormOf<K extends string, T> {
  subscribe: FormStore<object>["subscribe"];
  get(): Pick<FormState<{ [P in K]?: T }>, "values" | "errors" | "touched">;
  change(name: K, value: T): void;
  touch(name: K): void;
  watch(name: K, validate: Validator): () => void;
}

const MESSAGES = new Map([
  ["Required", "Обязательное поле"],
  ["notTrue", "Требуется ваше согласие"],
]);

/** The text for what a validator found; `true` for a fault that only colours the field. */
function messageOf(error = ""): string | boolean {
  return MESSAGES.get(error) ?? (error.includes("notValid") ? "Не верный формат заполнения" : Boolean(error));
}

/** Joins a field of any kind to its form. */
export function useFormField<K extends string, T>(form: FormOf<K, T>, name: K, validate?: Validator) {
  const { values, errors, touched } = useSyncExternalStore(form.subscribe, form.get, form.get);
  const check = useEffectEvent((value: unknown) => validate?.(value));
  useEffect(() => form.watch(name, (value) => check(value)), [form, name]);
  return {
    value: values[name],
    onChange: (value: T) => form.change(name, value),
    onBlur: () => form.touch(name),
    error: messageOf(touched[name] ? errors[name] : undefined),
  };
}

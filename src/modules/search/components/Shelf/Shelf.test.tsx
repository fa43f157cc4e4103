import { act, render } from "@testing-library/react";
import { Config } from "@/services/Config";
import { makeTestStore } from "@/start/testStore";
import { CONFIG_UPDATE } from "@/store/app/types";
import { StoreProvider } from "@/store/StoreProvider";
import { Shelf, useServices } from ".";

function Home({ load }: { load(): void }) {
  useServices(load);
  return <Shelf tabs={[]} cards={[]} onPressServiceCard={jest.fn()} />;
}

test("the services are loaded anew when the server's settings ask for other offers, and the shelf may go", () => {
  const store = makeTestStore();
  const load = jest.fn();
  const page = render(
    <StoreProvider store={store}>
      <Home load={load} />
    </StoreProvider>,
  );
  jest.replaceProperty(Config.config.other, "addStrapiAdsParam", false);
  act(() => void store.dispatch({ type: CONFIG_UPDATE, payload: { config: { ...Config.config } } }));
  expect(load).toHaveBeenCalledTimes(2);
  page.unmount();
});

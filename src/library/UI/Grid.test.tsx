import { render, screen } from "@testing-library/react";
import { Text } from "react-native";
import { Grid } from "./Grid";

test("every item gets the same width, also in a last row that isn't full", () => {
  render(
    <Grid
      data={["а", "б", "в"]}
      rowLength={2}
      gap={8}
      columnGap={20}
      gridWidth={343}
      renderItem={({ item, rowIndex, colIndex, itemWidth }) => (
        <Text>{[item, rowIndex, colIndex, itemWidth].join()}</Text>
      )}
    />,
  );
  const cells = screen.getAllByText(/,/).map(({ textContent }) => textContent);
  expect(cells).toEqual(["а,0,0,167.5", "б,0,1,167.5", "в,1,0,167.5"]);
});

import { cross, normalize, subtract, type Vector } from "./vector";

/** Numbers that each point of a surface carries: place, direction and two of its own. */
export const POINT_SIZE = 8;

export interface Mesh {
  part: number;
  points: Float32Array;
  triangles: Uint32Array;
}

/** A band of points that closes on itself, bent into a surface; its directions follow from the neighbours. */
export function createSurface(
  part: number,
  columns: number,
  rows: number,
  at: (column: number, row: number) => { place: Vector; u: number; v: number },
): Mesh {
  const grid = Array.from({ length: rows + 1 }, (_, row) =>
    Array.from({ length: columns + 1 }, (_, column) => at(column / columns, row / rows)),
  );
  const placeAt = (column: number, row: number): Vector => {
    const line = grid[Math.min(rows, Math.max(0, row))];
    return line?.[(column + columns) % columns]?.place ?? [0, 0, 0];
  };

  const points = new Float32Array((columns + 1) * (rows + 1) * POINT_SIZE);
  const triangles = new Uint32Array(columns * rows * 6);
  let offset = 0;
  let corner = 0;
  grid.forEach((line, row) => {
    line.forEach(({ place, u, v }, column) => {
      const along = subtract(placeAt(column + 1, row), placeAt(column - 1, row));
      const up = subtract(placeAt(column, row + 1), placeAt(column, row - 1));
      points.set([...place, ...normalize(cross(along, up)), u, v], offset);
      offset += POINT_SIZE;
      if (row < rows && column < columns) {
        const first = row * (columns + 1) + column;
        const above = first + columns + 1;
        triangles.set([first, first + 1, above + 1, first, above + 1, above], corner);
        corner += 6;
      }
    });
  });
  return { part, points, triangles };
}

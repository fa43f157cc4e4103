/*
 * Projects the triangles of a scene onto a grid of pixels and keeps the nearest surface at each.
 * For every pixel hit, the result holds the part and the interpolated numbers of its point, so
 * that colour and light can be worked out later without the meshes. The rays it returns use the
 * same camera and scale, and so match what was drawn.
 */
import { type Mesh, POINT_SIZE } from "./mesh";
import { cross, dot, normalize, subtract, type Vector } from "./vector";

export interface Camera {
  eye: Vector;
  target: Vector;
  /** Distance of the picture plane: larger is closer. */
  zoom: number;
}

export interface Fragment {
  part: number;
  place: Vector;
  u: number;
  v: number;
}

export interface Scene {
  meshes: Mesh[];
  /** The part that the inner side of every surface counts as. */
  inside: number;
  camera: Camera;
  width: number;
  height: number;
  /** The part that has holes, and where they are. */
  pierced: number;
  isHole(x: number, y: number, z: number): boolean;
}

/** What is seen through each point of the picture. */
export interface View {
  parts: Int8Array;
  values: Float32Array;
  rays: (column: number, row: number) => Vector;
}

const NOTHING = -1;

export function look({ meshes, inside, camera, width, height, pierced, isHole }: Scene): View {
  const forward = normalize(subtract(camera.target, camera.eye));
  // The camera must not look straight up or down: forward would be parallel to the z axis and the
  // cross product would have no direction.
  const right = normalize(cross(forward, [0, 0, 1]));
  const up = cross(right, forward);
  const scale = camera.zoom * height;

  // Holds 1 / distance, so the initial 0 means endlessly far and any surface before the eye beats
  // it.
  const depths = new Float32Array(width * height);
  const parts = new Int8Array(width * height).fill(NOTHING);
  const values = new Float32Array(width * height * POINT_SIZE);
  const spot = new Float32Array(POINT_SIZE);

  for (const { part, points, triangles } of meshes) {
    const count = points.length / POINT_SIZE;
    const screen = new Float32Array(count * 3);
    for (let index = 0; index < count; index += 1) {
      const at = index * POINT_SIZE;
      const offset = subtract([points[at] ?? 0, points[at + 1] ?? 0, points[at + 2] ?? 0], camera.eye);
      // Unlike the distance, its inverse changes evenly across the screen, so it can be blended
      // linearly below. Points have to lie in front of the eye.
      const nearness = 1 / dot(offset, forward);
      screen[index * 3] = width / 2 + dot(offset, right) * scale * nearness;
      screen[index * 3 + 1] = height / 2 - dot(offset, up) * scale * nearness;
      screen[index * 3 + 2] = nearness;
    }

    for (let corner = 0; corner < triangles.length; corner += 3) {
      const a = triangles[corner] as number;
      const b = triangles[corner + 1] as number;
      const c = triangles[corner + 2] as number;
      const ax = screen[a * 3] as number;
      const ay = screen[a * 3 + 1] as number;
      const bx = screen[b * 3] as number;
      const by = screen[b * 3 + 1] as number;
      const cx = screen[c * 3] as number;
      const cy = screen[c * 3 + 1] as number;
      const area = (bx - ax) * (cy - ay) - (by - ay) * (cx - ax);
      // A triangle seen edge-on covers nothing, and the weights would divide by 0.
      if (area === 0) continue;
      // Rows count downwards, so a triangle of createSurface seen from its outer side has a
      // negative area.
      const seen = area < 0 ? part : inside;
      const az = screen[a * 3 + 2] as number;
      const bz = screen[b * 3 + 2] as number;
      const cz = screen[c * 3 + 2] as number;
      const left = Math.max(0, Math.ceil(Math.min(ax, bx, cx)));
      const last = Math.min(width - 1, Math.floor(Math.max(ax, bx, cx)));
      const top = Math.max(0, Math.ceil(Math.min(ay, by, cy)));
      const bottom = Math.min(height - 1, Math.floor(Math.max(ay, by, cy)));
      for (let row = top; row <= bottom; row += 1) {
        for (let column = left; column <= last; column += 1) {
          // Dividing by the signed area makes the weights positive inside the triangle whichever
          // way it faces.
          const wa = ((bx - column) * (cy - row) - (by - row) * (cx - column)) / area;
          const wb = ((cx - column) * (ay - row) - (cy - row) * (ax - column)) / area;
          const wc = 1 - wa - wb;
          if (wa < 0 || wb < 0 || wc < 0) continue;
          const nearness = wa * az + wb * bz + wc * cz;
          const pixel = row * width + column;
          if (nearness <= (depths[pixel] as number)) continue;
          // Corrects the weights for perspective: halfway on screen between distances 1 and 2 the
          // nearness is 0.75, so the near corner counts 0.5 / 0.75, or two thirds.
          const pa = (wa * az) / nearness;
          const pb = (wb * bz) / nearness;
          const pc = (wc * cz) / nearness;
          for (let index = 0; index < POINT_SIZE; index += 1) {
            spot[index] =
              pa * (points[a * POINT_SIZE + index] as number) +
              pb * (points[b * POINT_SIZE + index] as number) +
              pc * (points[c * POINT_SIZE + index] as number);
          }
          // Must come before the writes below, or a hole would hide what lies behind it.
          if (part === pierced && isHole(spot[0] as number, spot[1] as number, spot[2] as number)) continue;
          depths[pixel] = nearness;
          parts[pixel] = seen;
          values.set(spot, pixel * POINT_SIZE);
        }
      }
    }
  }

  return {
    parts,
    values,
    // Reverses the projection, also for fractions of a pixel; the middle of the picture gives
    // forward itself.
    rays: (column, row) => {
      const x = (column - width / 2) / scale;
      const y = (height / 2 - row) / scale;
      return normalize([
        forward[0] + right[0] * x + up[0] * y,
        forward[1] + right[1] * x + up[1] * y,
        forward[2] + right[2] * x + up[2] * y,
      ]);
    },
  };
}

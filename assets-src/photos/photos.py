"""Photos of cars: blender -b --python photos.py -- SEDAN-WHITE-1 [more sets] [dark brown light] [samples=40] [out=folder]"""

import os, random, subprocess, sys, tempfile

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
import bpy
import numpy as np
from solids import MATS
from cars import BODIES, build
from cockpit import cockpit
from places import CRACKS, PLACES, camera, lamp

W, H, BYTES = 840, 560, 62000
PAINT = dict(
    white=((0.50, 0.50, 0.49), 0.1),
    black=((0.004, 0.0045, 0.0065), 0.5),
    gray=((0.080, 0.082, 0.096), 1.0),
    silver=((0.165, 0.172, 0.182), 1.0),
    red=((0.19, 0.006, 0.008), 1.0),
    blue=((0.018, 0.045, 0.14), 1.0),
    green=((0.010, 0.045, 0.030), 1.0),
    brown=((0.060, 0.032, 0.019), 1.0),
    orange=((0.42, 0.085, 0.007), 0.6),
    yellow=((0.50, 0.29, 0.012), 0.3),
)

# body, place, face, rims, azimuth of the sun, angle of the front view, more distance
SETS = {
    "PICKUP-GRAY-1": ("pickup", "park", 4, 1, 0, 38, 0.2),
    "PICKUP-WHITE-1": ("pickup", "road", 2, 3, 20, 36, 0.3),
    "CROSSOVER-WHITE-1": ("cross", "yard", 2, 2, 25, 38, 0.0),
    "SEDAN-WHITE-1": ("sedan", "quay", 4, 1, -25, 33, 0.2),
    "CROSSOVER-BLACK-1": ("cross2", "street", 1, 3, 30, 42, 0.1),
    "CROSSOVER-GRAY-1": ("cross2", "road", 3, 1, 20, 35, 0.5),
    "SEDAN-BLACK-1": ("sedan", "garages", 2, 2, -20, 40, 0.0),
    "LIFTBACK-WHITE-1": ("lift", "park", 1, 3, 0, 36, 0.3),
    "CROSSOVER-SILVER-1": ("cross", "autumn", 4, 1, 25, 32, 0.3),
    "SEDAN-SILVER-1": ("sedan", "evening", 3, 2, 0, 37, 0.0),
    "SUV-BLACK-1": ("suv", "quay", 2, 1, 25, 37, 0.2),
    "CROSSOVER-RED-1": ("cross2", "yard", 3, 3, -15, 43, 0.2),
    "SEDAN-GRAY-1": ("sedan", "street", 1, 1, -25, 34, 0.4),
    "HATCHBACK-RED-1": ("hatch", "garages", 4, 2, 25, 38, 0.0),
    "MINIVAN-WHITE-1": ("van", "road", 2, 1, 30, 35, 0.2),
    "CROSSOVER-BLUE-1": ("cross", "park", 1, 2, 0, 40, 0.0),
    "SUV-WHITE-1": ("suv", "autumn", 4, 3, -20, 35, 0.4),
    "LIFTBACK-GRAY-1": ("lift", "yard", 2, 1, 20, 33, 0.1),
    "COUPE-BLUE-1": ("coupe", "quay", 3, 3, -10, 40, 0.0),
    "WAGON-SILVER-1": ("wagon", "road", 1, 2, -20, 36, 0.3),
    "CROSSOVER-GREEN-1": ("cross2", "garages", 4, 1, 15, 34, 0.3),
    "SEDAN-BLUE-1": ("sedan", "autumn", 3, 3, -25, 39, 0.1),
    "CROSSOVER-BROWN-1": ("cross", "street", 2, 1, 15, 37, 0.2),
    "HATCHBACK-ORANGE-1": ("hatch", "yard", 3, 2, 30, 41, 0.0),
    "COUPE-YELLOW-1": ("coupe", "street", 2, 2, -15, 38, 0.1),
    "CROSSOVER-SILVER-2": ("cross2", "park", 2, 3, 0, 37, 0.1),
    "SEDAN-SILVER-2": ("sedan", "yard", 1, 3, -20, 36, 0.2),
    "LIFTBACK-WHITE-2": ("lift", "garages", 4, 1, 20, 38, 0.1),
    "SUV-BLACK-2": ("suv", "yard", 4, 3, 15, 39, 0.2),
    "CROSSOVER-RED-2": ("cross", "road", 1, 1, -20, 35, 0.2),
    "SEDAN-GRAY-2": ("sedan", "quay", 3, 2, 15, 40, 0.1),
    "CROSSOVER-WHITE-2": ("cross2", "garages", 3, 3, -20, 36, 0.2),
    "SEDAN-WHITE-2": ("sedan", "street", 1, 3, 20, 39, 0.1),
    "CROSSOVER-BLACK-2": ("cross", "quay", 4, 2, 20, 34, 0.4),
    "CROSSOVER-GRAY-2": ("cross", "yard", 1, 2, -20, 40, 0.1),
    "SEDAN-BLACK-2": ("sedan", "road", 4, 1, 20, 35, 0.3),
    "HATCHBACK-WHITE-1": ("hatch", "quay", 1, 3, 20, 37, 0.2),
    "HATCHBACK-GRAY-1": ("hatch", "street", 2, 1, -20, 40, 0.1),
    "HATCHBACK-BLACK-1": ("hatch", "road", 4, 2, 25, 35, 0.2),
    "HATCHBACK-BLUE-1": ("hatch", "autumn", 1, 2, 20, 39, 0.1),
    "HATCHBACK-SILVER-1": ("hatch", "park", 2, 3, 0, 36, 0.2),
    "WAGON-WHITE-1": ("wagon", "yard", 4, 1, 20, 38, 0.2),
    "WAGON-BLUE-1": ("wagon", "quay", 2, 3, -20, 36, 0.2),
    "CROSSOVER-WHITE-3": ("cross", "quay", 4, 1, -20, 39, 0.2),
    "SEDAN-WHITE-3": ("sedan", "autumn", 3, 2, 20, 36, 0.2),
    "WAGON-GRAY-1": ("wagon", "garages", 1, 1, 20, 35, 0.2),
    "LIFTBACK-BLACK-1": ("lift", "quay", 2, 2, 20, 38, 0.2),
    "CROSSOVER-WHITE-4": ("cross2", "road", 1, 2, 25, 37, 0.3),
    "SUV-BROWN-1": ("suv", "road", 1, 2, -20, 36, 0.3),
    "LIFTBACK-SILVER-1": ("lift", "street", 4, 3, -15, 37, 0.2),
    "CROSSOVER-GRAY-3": ("cross", "park", 2, 3, 0, 41, 0.1),
    "SUV-SILVER-1": ("suv", "garages", 4, 1, 20, 40, 0.2),
    "WAGON-RED-1": ("wagon", "autumn", 4, 2, -20, 38, 0.1),
    "CROSSOVER-BLUE-2": ("cross2", "street", 2, 1, 20, 36, 0.2),
    "WAGON-BLACK-1": ("wagon", "park", 1, 3, 0, 35, 0.3),
    "MINIVAN-BLACK-1": ("van", "quay", 4, 2, 20, 37, 0.2),
    "SUV-BLUE-1": ("suv", "park", 2, 1, 0, 38, 0.3),
    "CROSSOVER-BLACK-3": ("cross2", "autumn", 2, 1, -20, 40, 0.2),
    "HATCHBACK-WHITE-2": ("hatch", "yard", 4, 1, -20, 38, 0.1),
    "SEDAN-BLUE-2": ("sedan", "street", 2, 1, 20, 37, 0.2),
    "SEDAN-WHITE-4": ("sedan", "garages", 2, 1, 20, 37, 0.2),
    "SEDAN-RED-1": ("sedan", "yard", 2, 1, 25, 38, 0.1),
    "SEDAN-GRAY-3": ("sedan", "park", 4, 3, 0, 38, 0.2),
    "SEDAN-SILVER-3": ("sedan", "autumn", 2, 1, 20, 36, 0.3),
    "SEDAN-BROWN-1": ("sedan", "road", 1, 2, -20, 37, 0.2),
    "SEDAN-BLACK-3": ("sedan", "yard", 1, 3, -20, 39, 0.1),
}
# colour: seats, trim, lining, place
INSIDE = dict(
    dark=((0.030, 0.030, 0.033), (0.022, 0.022, 0.023), (0.30, 0.29, 0.28), "yard"),
    brown=((0.105, 0.048, 0.024), (0.022, 0.021, 0.020), (0.36, 0.35, 0.33), "quay"),
    light=((0.27, 0.225, 0.165), (0.060, 0.052, 0.043), (0.46, 0.44, 0.40), "yard"),
)


def reset():
    bpy.ops.wm.read_factory_settings(use_empty=True)
    MATS.clear()
    sc = bpy.context.scene
    sc.render.engine = "CYCLES"
    c = sc.cycles
    c.device = "CPU"
    sc.render.use_persistent_data = True
    c.max_bounces = 10
    c.transparent_max_bounces = 24
    c.diffuse_bounces = 3
    c.glossy_bounces = 5
    c.transmission_bounces = 6
    c.caustics_reflective = c.caustics_refractive = False
    c.sample_clamp_indirect = 3.0
    c.sample_clamp_direct = 0
    c.blur_glossy = 0.5
    c.use_denoising = False
    c.use_adaptive_sampling = True
    c.adaptive_threshold = 0.012
    sc.view_settings.view_transform = "Filmic"
    sc.view_settings.look = "High Contrast"
    sc.render.image_settings.file_format = "PNG"
    return sc


def shift(a, dx, dy):
    return np.roll(np.roll(a, dy, 0), dx, 1)


def blur3(a):
    return sum(shift(a, i, j) for i in (-1, 0, 1) for j in (-1, 0, 1)) / 9


def denoise(col, alb, nor, depth, strength):
    """Non-local means on the light without the surfaces' colour, led by colour, normal and depth of what is seen."""
    alb = np.maximum(alb, 0.03)
    L = np.log1p(np.minimum(col / alb, 60))
    dl = np.log(np.minimum(depth, 500) + 1)
    var = np.maximum(blur3(blur3((L - blur3(L)) ** 2)).mean(-1), 1e-6)
    acc = np.zeros_like(L)
    wsum = np.zeros(L.shape[:2])
    R = 5
    for dy in range(-R, R + 1):
        for dx in range(-R, R + 1):
            if dx * dx + dy * dy > R * R + 2:
                continue
            Ls = shift(L, dx, dy)
            d = blur3(((L - Ls) ** 2).mean(-1)) / (var + np.minimum(var, shift(var, dx, dy))) - 1.0
            g = (
                ((nor - shift(nor, dx, dy)) ** 2).sum(-1) / 0.02
                + ((alb - shift(alb, dx, dy)) ** 2).sum(-1) / 0.01
                + ((dl - shift(dl, dx, dy)) ** 2)[..., 0] / 0.002
            )
            w = np.exp(-np.maximum(d, 0) / strength - g)
            acc += Ls * w[..., None]
            wsum += w
    return np.expm1(acc / wsum[..., None]) * alb


def finish(path, c, a, n, d, white):
    """Cleaning, glare, a lens's fall-off and a sensor's grain."""
    h, w = c.shape[:2]
    lum = c.sum(-1)
    around = np.sort(np.stack([shift(lum, i, j) for i in (-1, 0, 1) for j in (-1, 0, 1) if i or j]), 0)[-2]
    c = c * np.minimum(1, (around * 1.3 + 0.02) / np.maximum(lum, 1e-4))[..., None]  # lone bright dots
    c = denoise(c, a, n, d, 0.35) * np.array(white)
    g = np.maximum(c - 2.5, 0)
    g = np.minimum(g, 3)
    for r in (1, 2, 4, 8):
        g = (shift(g, r, 0) + shift(g, -r, 0) + shift(g, 0, r) + shift(g, 0, -r) + 2 * g) / 6
    c = c + g * 0.25
    soft = blur3(c)
    c = c * np.clip((c + 0.02) / (soft + 0.02), 0.6, 1.7) ** 0.45  # a phone's sharpening
    yy, xx = np.mgrid[-1 : 1 : h * 1j, -1 : 1 : w * 1j]
    c = c * (1 - 0.10 * (xx**2 + yy**2))[..., None]
    r = np.random.default_rng(1)
    grain = blur3(r.normal(0, 1, (h, w, 1))) * 0.035 + blur3(r.normal(0, 1, (h, w, 3))) * 0.02
    c = c * (1 + grain)
    im = bpy.data.images.new("final", w, h, float_buffer=True)
    im.colorspace_settings.name = "Linear"
    im.pixels.foreach_set(np.concatenate([c, np.ones((h, w, 1))], -1).astype(np.float32).ravel())
    im.update()
    im.save_render(path, scene=bpy.context.scene)
    bpy.data.images.remove(im)


def shot(path, samples, exposure, white):
    """Renders light, colour, normals and depth, cleans them, writes WebP."""
    sc = bpy.context.scene
    sc.render.resolution_x, sc.render.resolution_y = W, H
    sc.cycles.samples = samples
    sc.view_settings.exposure = exposure
    vl = sc.view_layers[0]
    vl.use_pass_normal = True
    vl.use_pass_z = True
    vl.cycles.denoising_store_passes = True
    sc.use_nodes = True
    t = sc.node_tree
    t.nodes.clear()
    rl = t.nodes.new("CompositorNodeRLayers")
    co = t.nodes.new("CompositorNodeComposite")
    t.links.new(rl.outputs[0], co.inputs[0])
    with tempfile.TemporaryDirectory() as tmp:
        fo = t.nodes.new("CompositorNodeOutputFile")
        fo.base_path = tmp
        fo.format.file_format = "OPEN_EXR"
        fo.format.color_depth = "32"
        fo.file_slots.clear()
        layers = ("Image", "Denoising Albedo", "Denoising Normal", "Depth")
        for i, p in enumerate(layers):
            fo.file_slots.new("%d_" % i)
            t.links.new(rl.outputs[p], fo.inputs[i])
        bpy.ops.render.render()

        def load(i):
            im = bpy.data.images.load("%s/%d_0001.exr" % (tmp, i))
            im.colorspace_settings.name = "Linear"
            a = np.empty(W * H * 4, np.float32)
            im.pixels.foreach_get(a)
            bpy.data.images.remove(im)
            return a.reshape(H, W, 4)[..., :3].copy()

        c, a, n, d = [load(i) for i in range(4)]
        finish(tmp + "/a.png", c, a, n, d[..., :1], white)
        os.makedirs(os.path.dirname(path), exist_ok=True)
        subprocess.run(
            ["cwebp", "-quiet", "-m", "6", "-pass", "8", "-size", str(BYTES), tmp + "/a.png", "-o", path], check=True
        )


def car(name, samples, out):
    """One car in one place, seen three times."""
    kind, place, face, rims, az, angle, far = SETS[name]
    colour = name.split("-")[1].lower()
    paint, metal = PAINT[colour]
    reset()
    seed = sum(map(ord, name.lower()))
    random.seed(seed)
    r = random.Random(seed)
    label = "%s %03d %s%s" % (
        r.choice("ABEKMHOPCTYX"),
        r.randrange(12, 990),
        r.choice("ABEKMHOPCTYX"),
        r.choice("ABEKMHOPCTYX"),
    )
    P = BODIES[kind]
    length = P["nose"] - P["tail"]
    build(
        kind,
        paint,
        metal,
        (0.25 + r.random() * 0.3) * (0.3 if max(paint) < 0.03 else 0.7),
        rims,
        label,
        "000",
        place == "evening",
        face=face,
        steer=r.choice((-9, 0, 0, 12)),
    )
    CRACKS[0] = r.choice((0.47, 0.55, 0.62))
    near = [k for k in ("hatch", "sedan", "cross") if k != kind]
    sign, ev = PLACES[place](dict(sun=az, seed=seed % 7, near=near[:2] if seed % 2 else near[::-1][:2]))
    if colour in ("white", "yellow") and place not in ("evening", "park"):
        ev -= 0.25
    if colour == "black":
        ev += 0.15
    if place != "evening":
        ev += 0.25
    mid = (P["nose"] + P["tail"]) / 2
    zc = 0.68 if P["roof"][2][1] < 1.55 else 0.80 if P["roof"][2][1] < 1.8 else 0.90
    for v in ("front", "rear", "side"):
        a = dict(front=angle, rear=180 - angle + r.choice((-4, 3, 6)), side=90 + r.choice((-6, -3, 4)))[v]
        d = 4.35 + far + (length - 4.3) * 0.7 + (0.25 if zc > 0.7 else 0) + (0.15 if v == "side" else 0)
        camera((mid, 0, zc), d, sign * a, 1.42 + 0.2 * r.random(), 28 + far * 2, r.uniform(-0.6, 0.6))
        shot(
            "%s/cars/%s/%s.webp" % (out, name, v),
            samples,
            ev,
            dict(park=(1, 1, 1), evening=(0.86, 1.0, 1.28)).get(place, (0.93, 1.0, 1.13)),
        )


def inside(colour, samples, out):
    """The driver's place, seen from between the front seats."""
    seat, trim, lining, place = INSIDE[colour]
    reset()
    random.seed(7)
    build("sedan", PAINT["gray"][0], cockpit=True, lining=lining, tint=0.93, dirt=0.2)
    cockpit(trim=trim, seat=seat)
    PLACES[place](dict(sun=20, seed=3, near=["hatch", "cross"]))
    lamp((-0.9, 0, 1.25), (0.4, 0, 0.7), 0.6, 20, (1, 0.97, 0.92)).visible_glossy = False
    if colour == "dark":
        camera((0.62, 0.0, 0.845), 1.22, 180 - 1.5, 1.14, 20.5, 0.3, fstop=0)  # from between the seats
    else:
        camera((0.15, 0.42, 0.78), 1.02, -78, 1.14, 17, 0.3, fstop=0)  # from the passenger's side
    shot(
        "%s/interiors/%s.webp" % (out, colour),
        samples * 2,
        dict(dark=1.3, brown=1.25, light=0.8)[colour],
        (0.93, 1.0, 1.13),
    )


args = sys.argv[sys.argv.index("--") + 1 :]
opt = dict(a.split("=") for a in args if "=" in a)
out = os.path.abspath(opt.get("out", os.path.dirname(os.path.abspath(__file__)) + "/../../server/pictures"))
for a in args:
    if "=" not in a:
        (inside if a in INSIDE else car)(a, int(opt.get("samples", 40)), out)

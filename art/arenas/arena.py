"""One arena in the making: collects what stands where, checks that fighters can get about, and writes its folder."""
import json
import math
import os
import re

import numpy as np
from mathutils import Vector
from mathutils.bvhtree import BVHTree

import kit
from noise import chance
from sheet import carry, paint_over, to_blender, unpainted

STEP = .25  # metres between the places that are tried on the way to a spot
CLIMB = .3  # how much one of them may be higher than the next
BODY = .3  # how far a fighter keeps away from an obstacle


class Arena:
    """Everything is given in the game's space. The player looks along +z, the enemy back."""

    def __init__(self, name, palette=(), **look):
        """Palette: slots whose colours differ here. Look: light, sky, fog and so on, written to arena.json as they are."""
        self.name, self.look, self.palette = name, look, dict(palette)
        self.ground, self.far, self.solids, self.models = [], [], {}, {}
        self.colliders, self.obstacles, self.crates, self.instances, self.links, self.swimmers = [], [], [], [], [], []
        self.sides, self.tops = {}, []
        self.tree, self.opponents_land = None, ()

    # ------------------------------------------------------------ land and things

    def opponent_on(self, *lands):
        """Levels set the opponent nearer or further, higher or lower: all that stands on these lands goes along."""
        self.opponents_land = lands

    def moves(self, x, z):
        """Whether all these places lie on the opponent's land."""
        if not self.opponents_land:
            return False
        return bool(np.max(np.min([land.inside(np.asarray(x), np.asarray(z)) for land in self.opponents_land], 0)) < 1.4)

    def between(self, parts, start, end):
        """Something that reaches from the player's land to the opponent's, and stretches when that one moves."""
        a, b = (np.array(to_blender(point)) for point in (start, end))
        way = (b - a) / ((b - a) @ (b - a))
        for part in map(unpainted, parts):
            share = np.array([(np.array(v.co) - a) @ way for v in part.data.vertices])
            if np.ptp(share) < .04:
                share[:] = share.mean()  # a board or a post stays as it is
            carry(part, np.clip(share, 0, 1))
        self.ground.append([kit.join("between", parts)])

    def land(self, cliff, surface, sheet, around=40, rings=9):
        """A cliff that is drawn as the sheet and can be stood on."""
        name = f"land_{len(self.solids)}"
        self.ground.append([sheet.build(f"{name}_seen")])  # the plain name is the solid one's, in solid.glb
        self.solid(name, cliff.solid(around, rings), surface)

    def solid(self, name, sheet, surface):
        """A shape that is felt, not seen."""
        self.solids[name] = sheet.build(name)
        self.tree = None
        points = np.array([v.co for v in self.solids[name].data.vertices])
        self.colliders.append(self.marked({"mesh": name, "surface": surface}, -points[:, 0], -points[:, 1]))

    def box(self, x, y, z, half, surface, yaw=0):
        """A block that is felt; y is its underside. What it looks like belongs to the ground."""
        self.colliders.append(self.marked({"box": numbers(half), "at": numbers((x, y, z)), "yaw": yaw, "surface": surface}, x, z))
        self.tree = None
        c, s = math.cos(math.radians(yaw)), math.sin(math.radians(yaw))
        corners = [(i * half[0], j * half[2]) for i, j in ((-1, -1), (1, -1), (1, 1), (-1, 1))]
        self.tops.append([to_blender((x + a * c + b * s, y + 2 * half[1], z - a * s + b * c)) for a, b in corners])

    def model(self, name, shape, **options):
        """A thing that stands in several places. Options: sway, glow, shadow; true where they hold."""
        self.models[name] = (shape if isinstance(shape, list) else [shape.build(name)], options)

    def place(self, model, places, tier=1):
        """Puts a model at places (x, y, z, yaw, scale). Tier 1 is always drawn, 3 only on strong machines."""
        for place in places:
            row = self.marked({"model": model, "tier": tier}, place[0], place[2])
            known = next((r for r in self.instances if row.items() <= r.items() and len(r) == len(row) + 1), None)
            if known is None:
                known = {**row, "at": []}
                self.instances.append(known)
            known["at"].append(numbers(place))

    def marked(self, row, x, z):
        return {**row, "moves": True} if self.moves(x, z) else row

    def strew(self, model, places, tiers=(.35, .7, 1)):
        """Many small things; a weaker machine draws only a share of them, chosen from everywhere."""
        places = [places[i] for i in np.argsort(chance(np.arange(len(places)), 99), kind="stable")]
        first = 0
        for tier, share in enumerate(tiers, 1):
            last = round(len(places) * share)
            self.place(model, places[first:last], tier)
            first = last

    def swim(self, model, at, turn):
        """An animal that turns about its place, by these degrees a second around x, y and z."""
        self.swimmers.append({"model": model, "at": numbers(at), "turn": turn})

    def obstacle(self, model, x, z, shape, surface, yaw=0, scale=1, sink=0):
        """A thing that stops arrows and fighters; shape: {"box": half size} or {"cylinder": [radius, height]}, with
        "exact" if arrows would stick in the air between it and the model."""
        at = [x, self.height(x, z) - sink, z]
        self.obstacles.append({
            "model": model, "at": numbers(at), "yaw": round(yaw, 1), "scale": scale, "surface": surface, **shape,
        })

    def pillar(self, model, x, z, top, radius, height, yaw=0):
        """An obstacle to stand on. Its model reaches from the origin up to its height."""
        self.obstacles.append({"model": model, "at": numbers((x, top - height, z)), "yaw": yaw, "scale": 1, "surface": "stone",
                               "cylinder": numbers((radius, height))})
        rim = np.arange(12) * math.tau / 12
        self.tops.append([to_blender((x + radius * math.cos(a), top, z + radius * math.sin(a))) for a in rim])
        self.tree = None

    def crate(self, model, x, z, half, yaw=0, on=0, surface="wood"):
        """A box that breaks; on: how many of its kind it stands on."""
        at = [x, self.height(x, z) + 2 * half * on, z]
        self.crates.append({"model": model, "at": numbers(at), "yaw": yaw, "surface": surface, "box": [half] * 3})

    # ------------------------------------------------------------ fighters

    def height(self, x, z):
        """Where something lands that falls at x, z; None above the void."""
        if self.tree is None:
            points, faces = [], []
            for part in self.solids.values():
                first = len(points)
                points += [v.co for v in part.data.vertices]
                faces += [tuple(first + i for i in p.vertices) for p in part.data.polygons]
            for corners in self.tops:
                faces.append(tuple(range(len(points), len(points) + len(corners))))
                points += [Vector(c) for c in corners]
            self.tree = BVHTree.FromPolygons(points, faces)
        point = self.tree.ray_cast(Vector(to_blender((x, 60, z))), Vector((0, 0, -1)))[0]
        return None if point is None else point.z

    def stand(self, side, start, spots):
        """Where the player or the enemy begins, and the places they may move to."""
        yaw = 0 if side == "player" else 180
        self.sides[side] = {
            "start": {"at": self.on_ground(*start), "yaw": yaw},
            "spots": [self.on_ground(*spot) for spot in spots],
        }

    def link(self, a, b):
        """A gap that fighters jump over, both ways."""
        self.links.append(self.marked({"from": self.on_ground(*a), "to": self.on_ground(*b)}, *a))

    def on_ground(self, x, z):
        height = self.height(x, z)
        if height is None:
            raise ValueError(f"{self.name}: no ground at {x}, {z}")
        return numbers((x, height, z))

    def check(self):
        """Every spot must be reached from its side's start, on foot or by a jump, and be seen from the other start."""
        for side, places in self.sides.items():
            if len(places["spots"]) != 5:
                raise ValueError(f"{self.name}: {side} has {len(places['spots'])} spots")
            reached = self.walk(places["start"]["at"])
            for spot in places["spots"]:
                if cell(spot) not in reached:
                    raise ValueError(f"{self.name}: {side} cannot reach {spot}")

        player, enemy = (self.sides[side]["spots"] for side in ("player", "enemy"))
        for a, b in [(player[0], spot) for spot in enemy] + [(spot, enemy[0]) for spot in player]:
            # Crates may hide the legs, and everything where both have moved.
            hidden = self.in_sight(np.array(a) + (0, 1.5, 0), np.array(b) + (0, 1.2, 0))
            if hidden:
                raise ValueError(f"{self.name}: {hidden['model']} at {hidden['at']} hides {b} from {a}")

    def in_sight(self, eye, goal):
        """The thing that stands in a straight line of sight."""
        way = (goal - eye)[[0, 2]]
        for thing in (*self.obstacles, *self.crates):
            at, scale = np.array(thing["at"]), thing.get("scale", 1)
            wide, high = thing.get("cylinder") or (max(thing["box"][0], thing["box"][2]), 2 * thing["box"][1])
            share = float(np.clip((at - eye)[[0, 2]] @ way / (way @ way), 0, 1))
            nearest = eye + (goal - eye) * share
            if np.hypot(*(nearest - at)[[0, 2]]) < wide * scale and at[1] < nearest[1] < at[1] + high * scale:
                return thing
        return None

    def walk(self, start):
        heights = {}

        def height(place):
            if place not in heights:
                x, z = place[0] * STEP, place[1] * STEP
                ground = self.height(x, z)
                heights[place] = None if ground is None or self.blocked(x, ground, z) else ground
            return heights[place]

        jumps = {}
        for link in self.links:
            jumps.setdefault(cell(link["from"]), []).append(cell(link["to"]))
            jumps.setdefault(cell(link["to"]), []).append(cell(link["from"]))
        open_cells, reached = [cell(start)], {cell(start)}
        while open_cells:
            x, z = here = open_cells.pop()
            for there in ((x + 1, z), (x - 1, z), (x, z + 1), (x, z - 1), *jumps.get(here, ())):
                near = abs(there[0] - x) + abs(there[1] - z) == 1
                if there in reached or height(there) is None or near and abs(height(there) - height(here)) > CLIMB:
                    continue
                reached.add(there)
                open_cells.append(there)
        return reached

    def blocked(self, x, ground, z):
        """Whether something stands there that is too high to step on."""
        for thing in (*self.obstacles, *self.crates):
            dx, dz = x - thing["at"][0], z - thing["at"][2]
            scale = thing.get("scale", 1)
            high = thing["cylinder"][1] if "cylinder" in thing else 2 * thing["box"][1]
            if thing["at"][1] + high * scale < ground + CLIMB:
                continue
            if "cylinder" in thing:
                inside = math.hypot(dx, dz) < thing["cylinder"][0] * scale + BODY
            else:
                c, s = math.cos(math.radians(thing["yaw"])), math.sin(math.radians(thing["yaw"]))
                half = thing["box"]
                inside = abs(dx * c - dz * s) < half[0] * scale + BODY and abs(dx * s + dz * c) < half[2] * scale + BODY
            if inside:
                return True
        return False

    # ------------------------------------------------------------ writing

    def gather(self):
        """The ground of the player's side and of the opponent's: groups of parts, the small ones together, as each mesh
        costs a draw call. What is drawn or moved in a way of its own stays alone."""
        sides = [], []
        for parts in self.ground:
            points = np.array([v.co for part in parts for v in part.data.vertices])
            sides[self.moves(-points[:, 0], -points[:, 1])].append(parts)
        for side in sides:
            small = [parts for parts in side
                     if parts[0].name not in ("water", "between") and sum(len(p.data.vertices) for p in parts) < 6000]
            side[:] = [parts for parts in side if parts not in small] + ([sum(small, [])] if small else [])
        return sides

    def write(self):
        self.check()
        folder = f"arenas/{self.name}"
        clear(os.path.join(kit.ASSETS, folder))
        if self.solids:
            kit.export(f"{folder}/solid.glb", list(self.solids.values()), export_texcoords=False, export_colors=False)
        own, opponents = self.gather()
        ground = finish("ground", own + opponents, reach=1.6, rays=20, shade=(.42, .36, .46))
        kit.export(f"{folder}/ground.glb", ground[:len(own)])
        if opponents:
            kit.export(f"{folder}/opponent.glb", ground[len(own):])
        kit.export(f"{folder}/far.glb", finish("far", [self.far]))
        for name, (parts, options) in self.models.items():
            # Leaves hide each other so well that baked light would turn a crown black; how far they move shades them instead.
            reach = 0 if options.get("sway") or options.get("glow") else .5
            kit.export(f"{folder}/decor_{name}.glb", finish(name, [parts], reach=reach, rays=16))
        colours = {**kit.PALETTES["base"], "white": "#ffffff", **self.palette}
        save(os.path.join(kit.ASSETS, folder, "arena.json"), {
            "player": self.sides["player"]["start"], "enemy": self.sides["enemy"]["start"],
            "spots": {side: places["spots"] for side, places in self.sides.items()}, "links": self.links,
            **self.look, "palette": {slot: colours[slot] for slot in kit.SLOTS},
            "models": {name: options for name, (_, options) in self.models.items()},
            **{kind: [self.marked(row, *row["at"][::2]) for row in getattr(self, kind)] for kind in ("obstacles", "crates")},
            "colliders": self.colliders, "instances": self.instances, **({"swimmers": self.swimmers} if self.swimmers else {}),
        })


def cell(place):
    return round(place[0] / STEP), round(place[2] / STEP)


def numbers(values):
    return [round(float(v), 3) for v in values]


def finish(name, groups, reach=0, rays=0, shade=(.45, .38, .45)):
    """Joins each group to one mesh, bakes its light and lays the paint over it."""
    meshes = []
    for i, parts in enumerate(groups):
        parts = [unpainted(part) for part in parts]
        meshes.append(kit.join(f"{name}_{i}", parts) if len(parts) > 1 else parts[0])
    if reach:
        kit.bake(meshes, reach=reach, rays=rays, shade=shade)
    for mesh in meshes:
        paint_over(mesh)
    return meshes


def clear(folder):
    os.makedirs(folder, exist_ok=True)
    for file in os.listdir(folder):
        os.remove(os.path.join(folder, file))


def save(path, content):
    """JSON with a line for each row of numbers."""
    text = json.dumps(content, indent=1)
    text = re.sub(r"\[\s*([-\d.e]+(?:,\s+[-\d.e]+)*)\s*\]", lambda m: "[" + re.sub(r"\s+", " ", m[1]) + "]", text)
    with open(path, "w", encoding="utf-8", newline="\n") as file:
        file.write(text + "\n")

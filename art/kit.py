"""What every model script shares: palette slots, cage modelling, baked occlusion, export.

Runs inside Blender. Metres; z is up and things look towards -y, which is +z in the game.
A model is a low control cage written in code and then subdivided. Each face names a palette slot instead of a
material, so that another strip of 32 colours gives another costume or another season.
"""
import contextlib
import json
import math
import os
import struct

import bmesh
import bpy
import numpy as np
from mathutils import Euler, Matrix, Quaternion, Vector
from mathutils.bvhtree import BVHTree

ASSETS = os.path.normpath(os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "assets"))

with open(os.path.join(ASSETS, "data", "palettes.json"), encoding="utf-8") as _file:
    PALETTES = json.load(_file)

# Each family of parts owns its slots: body, head-wear, uniform, weapon. That is why the palettes of one fighter's
# parts can be laid over each other. Scenery is drawn with a strip of its own and may use every slot.
SLOTS = PALETTES["slots"]

_steps_saved = 0


@contextlib.contextmanager
def low_detail():
    """Inside this block everything is subdivided one step less: a quarter of the vertices."""
    global _steps_saved
    _steps_saved = 1
    try:
        yield
    finally:
        _steps_saved = 0


def empty_scene():
    """Starts from nothing, so that a build never depends on the user's own Blender settings."""
    bpy.ops.wm.read_factory_settings(use_empty=True)
    bpy.context.scene.render.fps = 30


# ---------------------------------------------------------------- cages

class Cage:
    """A low control mesh: rings of points bridged by quads.

    Bones are given as a name, as {name: weight}, or as a function from a point to one of these; None for things
    without a skeleton. Subdivision interpolates the weights.
    """

    def __init__(self):
        self.points, self.weights, self.faces, self.slots = [], [], [], []

    def ring(self, points, bones=None):
        first = len(self.points)
        for point in map(Vector, points):
            weights = bones(point) if callable(bones) else bones
            self.points.append(point)
            self.weights.append({weights: 1} if isinstance(weights, str) else weights or {})
        return list(range(first, len(self.points)))

    def bridge(self, a, b, slot):
        """Quads from ring a to ring b; slot is one name or one for each quad."""
        count = len(a)
        for i in range(count):
            self.faces.append((a[i], a[(i + 1) % count], b[(i + 1) % count], b[i]))
            self.slots.append(slot if isinstance(slot, str) else slot[i])

    def cap(self, ring, slot):
        self.face(ring, slot)

    def face(self, corners, slot):
        self.faces.append(tuple(corners))
        self.slots.append(slot)

    def open(self, corners):
        """Takes the face with these corners out, so that a limb can grow from its edge."""
        index = next(i for i, face in enumerate(self.faces) if set(face) == set(corners))
        del self.faces[index], self.slots[index]
        return list(corners)

    def limb(self, edge, rings, closed=True):
        """Grows from an open edge through rings of (points, bones, slot); returns the last ring."""
        for points, bones, slot in rings:
            ring = self.ring(points, bones)
            self.bridge(edge, ring, slot)
            edge = ring
        if closed:
            self.cap(edge, rings[-1][2])
        return edge

    def build(self, subdivisions=2, flat=False, name="part"):
        mesh = bpy.data.meshes.new(name)
        mesh.from_pydata(self.points, [], self.faces)
        part = bpy.data.objects.new(name, mesh)
        bpy.context.scene.collection.objects.link(part)
        uv = mesh.uv_layers.new(name="uv").data
        for polygon, slot in zip(mesh.polygons, self.slots):
            polygon.use_smooth = not flat
            for corner in polygon.loop_indices:
                uv[corner].uv = ((SLOTS.index(slot) + .5) / len(SLOTS), .5)
        for i, weights in enumerate(self.weights):
            for bone, weight in weights.items():
                (part.vertex_groups.get(bone) or part.vertex_groups.new(name=bone)).add([i], weight, "REPLACE")
        outward(mesh)
        if subdivisions > _steps_saved:
            smooth = part.modifiers.new("smooth", "SUBSURF")
            smooth.levels = subdivisions - _steps_saved
            smooth.uv_smooth = "NONE"  # otherwise the colours bleed into the neighbouring slots
            apply_modifiers(part)
        return part


def outward(mesh):
    """Lets all normals of closed shells look outward, whatever way round they were written."""
    edit = bmesh.new()
    edit.from_mesh(mesh)
    bmesh.ops.recalc_face_normals(edit, faces=edit.faces)
    edit.to_mesh(mesh)
    edit.free()


def apply_modifiers(part):
    with bpy.context.temp_override(object=part, active_object=part, selected_objects=[part]):
        for modifier in list(part.modifiers):
            bpy.ops.object.modifier_apply(modifier=modifier.name)
    return part


# ---------------------------------------------------------------- simple shapes

def each(value, count):
    """One value for every point, or a list that already has one for each."""
    return value if isinstance(value, list) else [value] * count


def section(centre, direction, side, height, count=4, up=(0, 0, 1), power=2, turn=None):
    """Points around a centre, in the plane across a direction; a power above 2 makes the section boxier."""
    direction = Vector(direction).normalized()
    x = direction.cross(Vector(up))
    if x.length < 1e-3:
        x = direction.cross(Vector((0, 1, 0)))
    x.normalize()
    y = x.cross(direction)
    start = math.pi / count if turn is None else turn
    points = []
    for i in range(count):
        angle = start + 2 * math.pi * i / count
        c, s = math.cos(angle), math.sin(angle)
        k = (abs(c) ** power + abs(s) ** power) ** (-1 / power)
        points.append(Vector(centre) + x * side * c * k + y * height * s * k)
    return points


def tube(points, radii, slot, bones=None, sides=6, subdivisions=1, up=(0, 0, 1), power=2, flat=False):
    """A soft rod through points. Radii (r or (side, up)), slots and bones: one for all, or a list with one a point."""
    points = [Vector(p) for p in points]
    radii, slots, bones = each(radii, len(points)), each(slot, len(points)), each(bones, len(points))
    if len(points) == 2 and subdivisions:
        # Subdivision turns a rod of two rings into a spindle: extra rings keep its thickness to the ends.
        a, b = points
        thick = max(radii[0]) if isinstance(radii[0], tuple) else radii[0]
        end = min(.2, .6 * thick / (b - a).length)
        points = [a, a.lerp(b, end), b.lerp(a, end), b]
        radii, slots, bones = ([v[0], v[0], v[1], v[1]] for v in (radii, slots, bones))
    cage, last = Cage(), None
    for i, point in enumerate(points):
        direction = points[min(i + 1, len(points) - 1)] - points[max(i - 1, 0)]
        side, height = radii[i] if isinstance(radii[i], (tuple, list)) else (radii[i], radii[i])
        ring = cage.ring(section(point, direction, side, height, sides, up, power), bones[i])
        if last:
            cage.bridge(last, ring, slots[i])
        else:
            cage.cap(ring, slots[0])
        last = ring
    cage.cap(last, slots[-1])
    return cage.build(subdivisions, flat)


def place(centre, rotation=(0, 0, 0)):
    return Matrix.Translation(centre) @ Euler(rotation).to_matrix().to_4x4()


def hoop(centre, rx, ry, thick, slot, bones=None, count=12, sides=4, rotation=(0, 0, 0), lumps=0, subdivisions=1,
         dip=0):
    """A closed ring in the plane across z. Lumps thin every other section (rope, fur); dip lowers its front."""
    out, high = thick if isinstance(thick, (tuple, list)) else (thick, thick)
    matrix, cage, rings = place(centre, rotation), Cage(), []
    for i in range(count):
        angle = 2 * math.pi * (i + .5) / count
        around = Vector((math.cos(angle), math.sin(angle), 0))
        middle = Vector((rx * around.x, ry * around.y, dip * min(0, around.y)))
        k = 1 - lumps * (i % 2)
        turns = [math.pi / sides + 2 * math.pi * j / sides for j in range(sides)]
        rings.append(cage.ring(
            [matrix @ (middle + around * out * k * math.cos(t) + Vector((0, 0,
                high * k * math.sin(t)))) for t in turns],
            bones))
    for i in range(count):
        cage.bridge(rings[i], rings[(i + 1) % count], slot)
    return cage.build(subdivisions)


def ball(centre, radius, slot, bones=None, rotation=(0, 0, 0), subdivisions=2, flat=False):
    """A ball; a radius of three numbers makes it an ellipsoid."""
    size = radius if isinstance(radius, (tuple, list)) else (radius,) * 3
    return solid(icosphere(subdivisions), slot, place(centre, rotation) @ Matrix.Diagonal((*size, 1)), bones, flat)


def icosphere(subdivisions=2):
    shape = bmesh.new()
    bmesh.ops.create_icosphere(shape, subdivisions=max(1, subdivisions - _steps_saved), radius=1)
    return shape


def solid(shape, slot, matrix=Matrix(), bones=None, flat=False):
    """Makes a part of a bmesh that was shaped by hand, and frees it."""
    cage = Cage()
    shape.verts.index_update()
    cage.ring([matrix @ v.co for v in shape.verts], bones)
    for face in shape.faces:
        cage.face([v.index for v in face.verts], slot)
    shape.free()
    return cage.build(0, flat)


def box(centre, half, slot, bones=None, rotation=(0, 0, 0), bevel=.15):
    """A box with broken edges; half is its half size, bevel a part of the smallest of these."""
    x, y, z = half
    matrix, cage = place(centre, rotation), Cage()
    corners = ((-x, -y), (x, -y), (x, y), (-x, y))
    low, high = (cage.ring([matrix @ Vector((*c, h)) for c in corners], bones) for h in (-z, z))
    cage.cap(low, slot)
    cage.bridge(low, high, slot)
    cage.cap(high, slot)
    part = cage.build(0, flat=True)
    if bevel:
        edges = part.modifiers.new("edges", "BEVEL")
        edges.width, edges.segments, edges.limit_method = bevel * min(half), 1, "NONE"
        apply_modifiers(part)
    return part


# ---------------------------------------------------------------- putting parts together

class Surface:
    """Puts things on the surface of a finished part, by their place as seen from the front (or from behind)."""

    def __init__(self, part, base=0):
        self.base = base
        self.tree = BVHTree.FromPolygons(
            [v.co for v in part.data.vertices], [tuple(p.vertices) for p in part.data.polygons])

    def at(self, x, z, out=0, back=False):
        """The point and its normal."""
        side = -1 if back else 1
        point, normal, _, _ = self.tree.ray_cast(Vector((x, -side, self.base + z)), Vector((0, side, 0)))
        return point + normal * out, normal

    def near(self, point, out=0):
        """The point of the surface that is nearest to a point in space."""
        place, normal, _, _ = self.tree.find_nearest(Vector(point))
        return place + normal * out

    def pad(self, x, z, rx, rz, thick, slot, bones="head", out=0, tilt=0, subdivisions=2, back=False):
        """A lens that lies on the surface; its hidden half is left away."""
        point, normal = self.at(x, z, out, back)
        turn = normal.to_track_quat("Z", "Y") @ Quaternion((0, 0, 1), tilt)
        part = ball(point, (rx, rz, thick), slot, bones, turn.to_euler(), subdivisions)
        edit = bmesh.new()
        edit.from_mesh(part.data)
        hidden = [f for f in edit.faces if (f.calc_center_median() - point).dot(normal) < -thick * .5]
        bmesh.ops.delete(edit, geom=hidden, context="FACES")
        edit.to_mesh(part.data)
        edit.free()
        return part

    def line(self, places, radii, slot, bones="head", out=0, sides=6, back=False, subdivisions=1):
        """A rod that follows the surface through places (x, z)."""
        points = [self.at(x, z, out, back)[0] for x, z in places]
        return tube(points, radii, slot, bones, sides, subdivisions, up=(0, -1, 0))


def sheet(rows, slots, facing, subdivisions=1):
    """A skin through rows of (point, weights), seen from one side only. One slot, or one for each gap between rows."""
    cage, last = Cage(), None
    for i, row in enumerate(rows):
        ring = [cage.ring([point], weights)[0] for point, weights in row]
        for a, b, c, d in zip(last or (), (last or ())[1:], ring[1:], ring):
            cage.face((a, b, c, d), slots if isinstance(slots, str) else slots[i - 1])
        last = ring
    part = cage.build(subdivisions)
    if sum((polygon.normal * polygon.area for polygon in part.data.polygons), Vector()).dot(facing) < 0:
        part.data.flip_normals()
    return part


def mirror(part):
    """A copy for the other side; bones named .L become .R."""
    copy = part.copy()
    copy.data = part.data.copy()
    bpy.context.scene.collection.objects.link(copy)
    copy.data.transform(Matrix.Scale(-1, 4, (1, 0, 0)))
    copy.data.flip_normals()
    for group in copy.vertex_groups:
        if group.name.endswith(".L"):
            group.name = group.name[:-2] + ".R"
    return copy


def both(*parts):
    """Each part and its mirror image."""
    return [side for part in parts for side in (part, mirror(part))]


def join(name, parts):
    """One object out of many."""
    first = parts[0]
    with bpy.context.temp_override(
            object=first, active_object=first, selected_objects=parts, selected_editable_objects=parts):
        bpy.ops.object.join()
    first.name = first.data.name = name
    return first


# ---------------------------------------------------------------- baked occlusion

def hemisphere(count):
    """Directions above a surface, more of them near its normal (as light counts there)."""
    golden = math.pi * (3 - 5 ** .5)
    directions = []
    for i in range(count):
        part = (i + .5) / count
        r = math.sqrt(part)
        directions.append(Vector((math.cos(i * golden) * r, math.sin(i * golden) * r, math.sqrt(1 - part))))
    return directions


def bake(parts, others=(), reach=.35, rays=40, shade=(.42, .30, .38), tint=None, still=()):
    """Writes COLOR_0: white in the open, a warm shade in folds, times an optional tint(point, normal).

    Others throw shade as well. Faces on bones named in `still` (prefixes) neither throw nor take any: things that
    move over the surface, such as eyelids, must not stain it.
    """
    points, faces = [], []
    for part in dict.fromkeys((*parts, *others)):
        moving = vertices_on(part, still)
        first = len(points)
        points += [part.matrix_world @ v.co for v in part.data.vertices]
        faces += [tuple(first + i for i in p.vertices) for p in part.data.polygons if p.vertices[0] not in moving]
    tree, directions = BVHTree.FromPolygons(points, faces), hemisphere(rays)
    for part in parts:
        mesh, moving = part.data, vertices_on(part, still)
        colours = np.ones((len(mesh.vertices), 4), np.float32)
        for v in mesh.vertices:
            hidden = 0
            if v.index not in moving:
                turn, start = Vector((0, 0, 1)).rotation_difference(v.normal), v.co + v.normal * .004
                for direction in directions:
                    distance = tree.ray_cast(start, turn @ direction, reach)[3]
                    if distance is not None:
                        hidden += 1 - distance / reach
            dark = min(1, 1.25 * hidden / rays)
            colour = tint(v.co, v.normal) if tint else (1, 1, 1)
            colours[v.index, :3] = [(1 - dark + dark * s) * c for s, c in zip(shade, colour)]
        layer = mesh.color_attributes.get("light") or mesh.color_attributes.new("light", "BYTE_COLOR", "POINT")
        layer.data.foreach_set("color", colours.ravel())
        # The exporter writes the colours that a render would use.
        mesh.color_attributes.render_color_index = mesh.color_attributes.active_color_index = 0


def vertices_on(part, bone_prefixes):
    groups = {g.index for g in part.vertex_groups if g.name.startswith(tuple(bone_prefixes))} if bone_prefixes else ()
    return {v.index for v in part.data.vertices if any(g.group in groups for g in v.groups)} if groups else set()


# ---------------------------------------------------------------- export

def export(path, objects, **options):
    """Writes a .glb below assets/ and says how large it became; returns its JSON part."""
    path = os.path.join(ASSETS, path)
    os.makedirs(os.path.dirname(path), exist_ok=True)
    bpy.ops.object.select_all(action="DESELECT")
    for thing in objects:
        thing.select_set(True)
    bpy.context.view_layer.objects.active = objects[0]
    with open(os.devnull, "w") as quiet, contextlib.redirect_stdout(quiet):
        bpy.ops.export_scene.gltf(
            filepath=path, export_format="GLB", use_selection=True, export_yup=True, export_materials="NONE",
            **{"export_animations": False, **options})
    with open(path, "rb") as file:
        data = file.read()
    content = json.loads(data[20:20 + struct.unpack("<I", data[12:16])[0]])
    meshes = [sum(content["accessors"][p["attributes"]["POSITION"]]["count"] for p in mesh["primitives"])
              for mesh in content.get("meshes", [])]
    print(f"{os.path.relpath(path, ASSETS)}: {len(data) / 1024:.0f} KB, {sum(meshes)} vertices")
    if max(meshes, default=0) > 65000:
        raise ValueError(f"{path}: indices have 16 bits; split the mesh")
    return content


def write_json(path, content):
    """Writes a data file below assets/, always in the same way."""
    path = os.path.join(ASSETS, path)
    os.makedirs(os.path.dirname(path), exist_ok=True)
    with open(path, "w", encoding="utf-8", newline="\n") as file:
        json.dump(content, file, indent=2, ensure_ascii=False)
        file.write("\n")

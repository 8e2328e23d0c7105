"""Triangles with a colour of their own at every corner, for what grows and what lies under it.

The kit's cages make things with few, clear colours. Ground, rock and leaves want many soft ones: here a colour is painted
into COLOR_0 and the palette slot stays white. Everything is given in the game's space: x right, y up, z forward, seen from
the front a triangle runs clockwise around its normal `cross(c - a, b - a)`.
"""
import bpy
import numpy as np

from kit import SLOTS

PAINTED = (SLOTS.index("white") + .5) / len(SLOTS)


def colour(text):
    """#rrggbb as three numbers, still as the eye counts them: blend first, the mesh makes them linear."""
    return np.array([int(text[i:i + 2], 16) / 255 for i in (1, 3, 5)])


def blend(a, b, t):
    t = np.clip(np.asarray(t, float), 0, 1)[..., None]
    return np.asarray(a) * (1 - t) + np.asarray(b) * t


def to_blender(points):
    """From the game's space to Blender's, where z is up and things look towards -y."""
    points = np.asarray(points, float)
    return np.stack([-points[..., 0], -points[..., 2], points[..., 1]], -1)


class Sheet:
    """A mesh in the making; pieces are added, then built as one object."""

    def __init__(self):
        self.points, self.normals, self.colours, self.sway, self.thin = [], [], [], [], []
        self.triangles, self.soft = [], []
        self.count = 0

    def add(self, points, triangles, colours, normals=None, sway=0, soft=True, thin=0):
        """Sway: how far the wind moves each point, 0 to 1. Thin: how much sun gets through to the shady side of leaves.

        Points without normals get them from their triangles.
        """
        points = np.asarray(points, float).reshape(-1, 3)
        triangles = np.asarray(triangles, int).reshape(-1, 3)
        count = len(points)
        self.points.append(points)
        self.colours.append(np.broadcast_to(np.asarray(colours, float), (count, 3)))
        self.normals.append(np.zeros((count, 3)) if normals is None else np.asarray(normals, float).reshape(-1, 3))
        self.sway.append(np.broadcast_to(np.asarray(sway, float), count))
        self.thin.append(np.full(count, float(thin)))
        self.triangles.append(triangles + self.count)
        self.soft.append(np.full(len(triangles), soft))
        self.count += count

    def build(self, name):
        points = to_blender(np.concatenate(self.points))
        triangles = np.concatenate(self.triangles)
        mesh = bpy.data.meshes.new(name)
        mesh.from_pydata(points.tolist(), [], triangles.tolist())
        mesh.polygons.foreach_set("use_smooth", np.concatenate(self.soft))
        uv = np.empty((len(triangles) * 3, 2), np.float32)
        uv[:, 0] = PAINTED
        uv[:, 1] = 1 - np.concatenate(self.sway)[triangles.ravel()]  # the exporter turns it upside down
        mesh.uv_layers.new(name="uv").data.foreach_set("uv", uv.ravel())
        paint = mesh.color_attributes.new("paint", "FLOAT_COLOR", "POINT")
        colours = np.clip(np.concatenate(self.colours), 0, 1) ** 2.2
        paint.data.foreach_set("color", np.column_stack([colours, 1 - np.concatenate(self.thin)]).astype(np.float32).ravel())
        normals = np.concatenate(self.normals)
        if normals.any():
            mesh.use_auto_smooth, mesh.auto_smooth_angle = True, 3.2  # or Blender 3.4 forgets normals of one's own
            mesh.normals_split_custom_set_from_vertices(to_blender(normals).tolist())
        part = bpy.data.objects.new(name, mesh)
        bpy.context.scene.collection.objects.link(part)
        return part


def carry(part, shares):
    """Says how far each point goes along when the opponent's land moves, where the wind of a leaf would stand."""
    uv = part.data.uv_layers[0].data
    for loop in part.data.loops:
        uv[loop.index].uv[1] = 1 - shares[loop.vertex_index]


def unpainted(part):
    """Gives a part of the kit the white paint that joining with painted parts needs."""
    if not part.data.color_attributes.get("paint"):
        paint = part.data.color_attributes.new("paint", "FLOAT_COLOR", "POINT")
        paint.data.foreach_set("color", np.ones(len(part.data.vertices) * 4, np.float32))
    return part


def paint_over(part):
    """Lays the paint over the baked light; one layer is left, which is what the exporter writes."""
    layers, count = part.data.color_attributes, len(part.data.vertices)
    paint, light = np.empty(count * 4, np.float32), np.ones(count * 4, np.float32)
    layers["paint"].data.foreach_get("color", paint)
    if "light" in layers:
        layers["light"].data.foreach_get("color", light)
    else:
        layers.new("light", "BYTE_COLOR", "POINT")
    layers["light"].data.foreach_set("color", paint * light)
    layers.remove(layers["paint"])
    layers.render_color_index = layers.active_color_index = 0

"""Pictures for the people who make the models: look at what you make. Nothing here is exported.

Workbench draws them with vertex colours, in well under a second. It needs a display: run Blender below xvfb-run.
"""
import math

import bpy
import numpy as np
from mathutils import Matrix, Vector

from kit import PALETTES, SLOTS


def linear(hex_colour):
    channels = (int(hex_colour[i:i + 2], 16) / 255 for i in (1, 3, 5))
    return [c / 12.92 if c <= .04045 else ((c + .055) / 1.055) ** 2.4 for c in channels]


SUN, SUNLIGHT, SKYLIGHT = Vector((-.45, -.55, .75)).normalized(), np.array((1.0, .93, .80)), np.array((.42, .47, .55))


def paint(part, colours=None):
    """Shows strip x COLOR_0 in a low sun, much as the game's shader does."""
    colours = {**PALETTES["base"], **(colours or {})}
    strip = np.array([linear(colours[slot]) for slot in SLOTS])
    mesh = part.data
    count = len(mesh.loops)
    uv, corners = np.empty(count * 2, np.float32), np.empty(count, np.int32)
    mesh.uv_layers[0].data.foreach_get("uv", uv)
    mesh.loops.foreach_get("vertex_index", corners)
    shown = np.ones((count, 4), np.float32)
    shown[:, :3] = strip[(uv[0::2] * len(SLOTS)).astype(int)]
    light = mesh.color_attributes.get("light")
    if light:
        baked = np.empty(len(mesh.vertices) * 4, np.float32)
        light.data.foreach_get("color", baked)
        shown[:, :3] *= baked.reshape(-1, 4)[corners, :3]
    shown[:, :3] *= lit(part)
    layer = mesh.color_attributes.get("shown") or mesh.color_attributes.new("shown", "FLOAT_COLOR", "CORNER")
    layer.data.foreach_set("color", shown.ravel())
    mesh.color_attributes.active_color = layer


def lit(part):
    """Light that reaches each corner."""
    mesh = part.data
    mesh.calc_normals_split()
    normals = np.empty(len(mesh.loops) * 3, np.float32)
    mesh.loops.foreach_get("normal", normals)
    normals = normals.reshape(-1, 3) @ np.array(part.matrix_world.to_3x3().normalized()).T
    facing = np.clip(normals @ np.array(SUN) * .85 + .15, 0, 1)[:, None]
    above = (normals[:, 2:] + 1) / 2
    return facing * SUNLIGHT + SKYLIGHT * (.55 + .45 * above)


def snapshot(parts, matrix=Matrix(), colours=None):
    """Copies of the parts as they stand now, pose included, moved by a matrix."""
    graph = bpy.context.evaluated_depsgraph_get()
    copies = []
    for part in parts:
        posed = part.evaluated_get(graph)
        copy = bpy.data.objects.new("snapshot", bpy.data.meshes.new_from_object(posed))
        copy.matrix_world = matrix @ posed.matrix_world
        bpy.context.scene.collection.objects.link(copy)
        paint(copy, colours)
        copies.append(copy)
    return copies


def stand(x=0, y=0, z=0, turn=0):
    """Where a snapshot stands on a sheet; turn in degrees."""
    return Matrix.Translation((x, y, z)) @ Matrix.Rotation(math.radians(turn), 4, "Z")


def picture(path, eye, at, size=(900, 700), lens=50, sky="#bfe3f5", flat_height=None):
    """Draws the scene to a PNG; flat_height (metres) gives a view without perspective."""
    scene = bpy.context.scene
    camera = bpy.data.cameras.new("camera")
    camera.lens, camera.clip_end = lens, 500
    if flat_height:
        camera.type, camera.ortho_scale = "ORTHO", flat_height * max(1, size[0] / size[1])
    holder = bpy.data.objects.new("camera", camera)
    scene.collection.objects.link(holder)
    holder.location = eye
    holder.rotation_euler = (Vector(at) - Vector(eye)).to_track_quat("-Z", "Y").to_euler()
    scene.camera = holder
    scene.world = scene.world or bpy.data.worlds.new("sky")
    scene.world.color = linear(sky)
    scene.render.engine = "BLENDER_WORKBENCH"
    shading = scene.display.shading
    shading.light, shading.color_type, shading.background_type = "FLAT", "VERTEX", "WORLD"
    scene.display.render_aa = "8"
    scene.view_settings.view_transform = "Standard"
    scene.render.resolution_x, scene.render.resolution_y = size
    scene.render.filepath = path
    bpy.ops.render.render(write_still=True)
    bpy.data.objects.remove(holder)

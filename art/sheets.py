"""Draws what this folder makes, to look at it: sheets go to out/, which is never committed.

    xvfb-run -a blender -b -t 1 --python art/sheets.py -- cast
    xvfb-run -a blender -b -t 1 --python art/sheets.py -- clips walk bow_draw bow_release
"""
import json
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))

import bpy
from mathutils import Matrix, Vector

import cast
import clips
import kit
import posing
import preview
import skeleton
import weapons

OUT = os.path.join(os.path.dirname(kit.ASSETS), "out")
UPRIGHT = Matrix(((1, 0, 0, 0), (0, 0, 1, 0), (0, -1, 0, 0), (0, 0, 0, 1)))  # a joint's space in Blender -> in a .glb


def hold(weapon, rig, joint):
    """Puts a weapon into a hand just as the game does."""
    weapon.matrix_world = rig.matrix_world @ rig.pose.bones[joint].matrix @ UPRIGHT


def draw_bow(rig, nock):
    """Bends the limbs by the pull and brings the string to the fingers, as the game does."""
    rest = {bone.name: bone.matrix_local for bone in rig.data.bones}
    bend = min(.42, max(0, nock.y - weapons.STRING) * .75)
    for limb, sign in (("limb_top", -1), ("limb_low", 1)):
        rig.pose.bones[limb].matrix = (
            Matrix.Translation(rest[limb].translation) @ Matrix.Rotation(bend * sign, 4, "X")
            @ rest[limb].to_3x3().to_4x4())
    rig.pose.bones["nock"].matrix = Matrix.Translation(nock) @ rest["nock"].to_3x3().to_4x4()


class Stage:
    """One fighter with all weapons, ready to be photographed in any moment of any clip."""

    def __init__(self):
        kit.empty_scene()
        with kit.low_detail():
            self.body = list(cast.model(("head_bold", "hair_quiff", "uniform_ranger")).values())
            arms = weapons.model(("bow_recurve", "arrow", "axe_bearded", "spear_leaf"))
        self.rig = skeleton.build()
        skeleton.bind(self.rig, self.body)
        self.rig.animation_data_create()
        self.bow, self.arrow, self.axe, self.spear = (
            arms[name] for name in ("bow_recurve", "arrow", "axe_bearded", "spear_leaf"))
        self.bow_rig = weapons.bow_skeleton()
        skeleton.bind(self.bow_rig, [self.bow])
        self.hidden = [*self.body, self.bow, self.arrow, self.axe, self.spear]

    def show(self, action, clip, time, place):
        """A copy of the fighter at this moment."""
        self.rig.animation_data.action = action
        frame = time * posing.FRAMES_PER_SECOND
        bpy.context.scene.frame_set(int(frame), subframe=frame % 1)
        things, gone = list(self.body), any(time > t for t in clip.events.get("release", ()))
        if clip.name.startswith("axe") and not gone:
            hold(self.axe, self.rig, "prop.R")
            things.append(self.axe)
        elif clip.name.startswith("spear") and not gone:
            hold(self.spear, self.rig, "prop.R")
            things.append(self.spear)
        elif clip.name.startswith("bow"):
            things += self.show_bow(nocked=clip.name != "bow_idle" and not gone)
        bpy.context.view_layer.update()
        return preview.snapshot(things, place)

    def show_bow(self, nocked):
        hold(self.bow_rig, self.rig, "prop.L")
        bpy.context.view_layer.update()
        fingers = self.rig.pose.bones["prop.R"].head.copy()
        draw_bow(self.bow_rig, self.bow_rig.matrix_world.inverted() @ fingers if nocked else Vector((0, weapons.STRING, 0)))
        if not nocked:
            return [self.bow]
        way = self.rig.pose.bones["prop.L"].head - fingers
        self.arrow.matrix_world = Matrix.Translation(fingers) @ way.to_track_quat("-Y", "Z").to_matrix().to_4x4()
        return [self.bow, self.arrow]


def clip_sheet(names, count=9, turn=62, start=0.0, end=9.0, spacing=1.25, path="clips.png"):
    """A row for each clip, evenly spaced in time from start to end. Turn 62 shows a side, 193 what the player sees."""
    stage = Stage()
    rows = [clip for clip in clips.CLIPS if clip.name in names or not names]
    shown = []
    for row, clip in enumerate(rows):
        action = posing.record(stage.rig, clip)
        shown.append(kit.box((count * spacing / 2, 0, -row * 2.2 - .01), (count * spacing, .3, .01), "grass"))
        preview.paint(shown[-1])
        last = min(end, clip.seconds)
        for column in range(count):
            place = preview.stand(column * spacing, 0, -row * 2.2, turn)
            shown += stage.show(action, clip, start + (last - start) * column / (count - 1), place)
    for part in stage.hidden:
        part.hide_render = True
    width, height = count * spacing, len(rows) * 2.2
    middle = Vector(((count - 1) * spacing / 2, 0, -height / 2 + 2.05))
    preview.picture(
        os.path.join(OUT, path), middle + Vector((0, -30, 0)), middle, (round(width * 110), round(height * 110)),
        flat_height=height)


def cast_sheet(path="cast.png"):
    """Every body and every item of the game, on people who wear them from front and back."""
    with open(os.path.join(kit.ASSETS, "data", "looks.json"), encoding="utf-8") as file:
        looks = json.load(file)
    bodies = looks.pop("bodies")
    worn = {slot: [look for look in looks.values() if look["slot"] == slot] for slot in ("Uniform", "Glasses", "Bow", "Axe", "Spear")}
    kit.empty_scene()
    people_parts, arms = cast.model(), weapons.model()
    parts, rig = {**people_parts, **arms}, skeleton.build()
    skeleton.bind(rig, people_parts.values())
    rig.animation_data_create()
    stands = {kind: posing.record(rig, next(clip for clip in clips.CLIPS if clip.name == kind.lower() + "_idle")) for kind in ("Bow", "Axe", "Spear")}
    shown, people, in_row = [], list(bodies.values()), 8
    for i, uniform in enumerate(worn["Uniform"]):
        body, glasses = people[i % len(people)], worn["Glasses"][i % len(worn["Glasses"])]
        weapon = worn[("Bow", "Axe", "Spear")[i % 3]][i % 15]
        hair = body["hair"] + ("_hat" if glasses.get("pressesHair") else "")
        colours = {}
        for look in (body, uniform, glasses, weapon):
            colours.update(kit.PALETTES[look["palette"]])
        rig.animation_data.action = stands[weapon["slot"]]
        bpy.context.scene.frame_set(0)
        for turn, back in ((-10, 0), (165, 1)):
            hold(parts[weapon["part"]], rig, "prop.L" if weapon["slot"] == "Bow" else "prop.R")
            place = preview.stand(i % in_row * 1.3 + back * .0, 0, -(i // in_row * 2 + back) * 2.25, turn)
            shown += preview.snapshot([parts[name] for name in (body["head"], hair, uniform["part"], glasses["part"], weapon["part"])], place, colours)
    for part in parts.values():
        part.hide_render = True
    height = 2.25 * 4
    middle = Vector((in_row * .65 - .65, 0, -height / 2 + 2.1))
    preview.picture(os.path.join(OUT, path), middle + Vector((0, -30, 0)), middle, (round(in_row * 1.3 * 180), round(height * 180)), flat_height=height)


if __name__ == "__main__":
    kind, *names = sys.argv[sys.argv.index("--") + 1:]
    options = {key: float(value) for key, _, value in (n.partition("=") for n in names if "=" in n)}
    names = [n for n in names if "=" not in n]
    if kind == "cast":
        cast_sheet()
    elif kind == "clips":
        clip_sheet(
            names, int(options.get("count", 9)), options.get("turn", 62), options.get("start", 0), options.get("end", 9),
            options.get("spacing", 1.25))

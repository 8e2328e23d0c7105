"""Draws what this folder makes, to look at it: sheets go to out/, which is never committed.

    xvfb-run -a blender -b -t 1 --python art/sheets.py -- cast
    xvfb-run -a blender -b -t 1 --python art/sheets.py -- clips walk bow_draw bow_release
    xvfb-run -a blender -b -t 1 --python art/sheets.py -- fades idle+run run+jump_start hit+idle

Options: count=9 pictures in a row, turn=62 (a side; 193 is what the player sees), start=0, end=9 (seconds), spacing=1.25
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
CLIPS = {clip.name: clip for clip in clips.CLIPS}
UPRIGHT = Matrix(((1, 0, 0, 0), (0, 0, 1, 0), (0, -1, 0, 0), (0, 0, 0, 1)))  # a joint's space in Blender -> in a .glb
FADE = .2  # seconds, as the game usually takes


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
            parts = cast.model(("head_bold", "hair_quiff", "uniform_ranger"))
            arms = weapons.model(("bow_recurve", "arrow", "axe_bearded", "spear_leaf"))
        bpy.data.objects.remove(parts.pop("hair_quiff_hat"))
        self.body = list(parts.values())
        self.rig = skeleton.build()
        skeleton.bind(self.rig, self.body)
        self.rig.animation_data_create()
        self.bow, self.arrow, self.axe, self.spear = (
            arms[name] for name in ("bow_recurve", "arrow", "axe_bearded", "spear_leaf"))
        self.bow_rig = weapons.bow_skeleton()
        skeleton.bind(self.bow_rig, [self.bow])
        self.actions = {}

    def pose(self, clip, time):
        """Brings the fighter into a moment of a clip; returns the local placements of all joints."""
        if clip.name not in self.actions:
            self.actions[clip.name] = posing.record(self.rig, clip)
        self.rig.animation_data.action = self.actions[clip.name]
        frame = time * posing.FRAMES_PER_SECOND
        bpy.context.scene.frame_set(int(frame), subframe=frame % 1)
        return {b.name: (b.rotation_quaternion.copy(), b.location.copy()) for b in self.rig.pose.bones}

    def fade(self, before, after, time):
        """The moment of a cross-fade, as the game blends it: joint by joint."""
        old = self.pose(before, before.seconds * .999 if not before.loop else time)
        new = self.pose(after, time)
        self.rig.animation_data.action = None
        share = min(1, time / FADE)
        for bone in self.rig.pose.bones:
            (turn, place), (next_turn, next_place) = old[bone.name], new[bone.name]
            bone.rotation_quaternion = turn.slerp(next_turn, share)
            bone.location = place.lerp(next_place, share)
        bpy.context.view_layer.update()

    def snapshot(self, clip, time, place):
        """A copy of the fighter as it stands now, with the weapon that belongs to the clip."""
        things, gone = list(self.body), any(time > t for t in clip.events.get("release", ()))
        for weapon in (self.axe, self.spear):
            if weapon.name.startswith(clip.name.split("_")[0]) and not gone:
                hold(weapon, self.rig, "prop.R")
                things.append(weapon)
        if clip.name.startswith("bow"):
            things += self.show_bow(nocked=clip.name != "bow_idle" and not gone)
        bpy.context.view_layer.update()
        return preview.snapshot(things, place)

    def show_bow(self, nocked):
        hold(self.bow_rig, self.rig, "prop.L")
        bpy.context.view_layer.update()
        fingers = self.rig.pose.bones["prop.R"].head.copy()
        string = self.bow_rig.matrix_world.inverted() @ fingers if nocked else Vector((0, weapons.STRING, 0))
        draw_bow(self.bow_rig, string)
        if not nocked:
            return [self.bow]
        way = self.rig.pose.bones["prop.L"].head - fingers
        self.arrow.matrix_world = Matrix.Translation(fingers) @ way.to_track_quat("-Y", "Z").to_matrix().to_4x4()
        return [self.bow, self.arrow]


def rows(stage, jobs, path, count, turn, spacing):
    """Draws one row for each job: a function that takes a part from 0 to 1 and a place, and returns a snapshot."""
    for row, job in enumerate(jobs):
        ground = kit.box((count * spacing / 2, 0, -row * 2.2 - .01), (count * spacing, .3, .01), "grass")
        preview.paint(ground)
        for column in range(count):
            job(column / (count - 1), preview.stand(column * spacing, 0, -row * 2.2, turn))
    for part in (*stage.body, stage.bow, stage.arrow, stage.axe, stage.spear):
        part.hide_render = True
    width, height = count * spacing, len(jobs) * 2.2
    draw(path, ((count - 1) * spacing / 2, -height / 2 + 2.05), (width, height), 110)


def draw(path, middle, size, scale):
    eye, at = Vector((middle[0], -30, middle[1])), Vector((middle[0], 0, middle[1]))
    preview.picture(
        os.path.join(OUT, path), eye, at, [round(length * scale) for length in size], flat_height=size[1])


def clip_sheet(names, count=9, turn=62, start=0.0, end=9.0, spacing=1.25):
    stage = Stage()

    def job(clip):
        def show(part, place):
            time = start + (min(end, clip.seconds) - start) * part
            stage.pose(clip, time)
            stage.snapshot(clip, time, place)
        return show
    rows(stage, [job(CLIPS[name]) for name in names or CLIPS], "clips.png", int(count), turn, spacing)


def fade_sheet(pairs, count=9, turn=62, end=.4, spacing=1.25):
    stage = Stage()

    def job(before, after):
        def show(part, place):
            stage.fade(before, after, end * part)
            stage.snapshot(after, end * part, place)
        return show
    jobs = [job(*(CLIPS[name] for name in pair.split("+"))) for pair in pairs]
    rows(stage, jobs, "fades.png", int(count), turn, spacing)


def cast_sheet():
    """Every uniform of the game on different people, from front and back, with glasses and weapons in turn."""
    with open(os.path.join(kit.ASSETS, "data", "looks.json"), encoding="utf-8") as file:
        looks = json.load(file)
    people = list(looks.pop("bodies").values())
    worn = {}
    for look in looks.values():
        worn.setdefault(look["slot"], []).append(look)
    kit.empty_scene()
    figures = cast.model()
    parts, rig = {**figures, **weapons.model()}, skeleton.build()
    skeleton.bind(rig, figures.values())
    rig.animation_data_create()
    stands = {kind: posing.record(rig, CLIPS[kind.lower() + "_idle"]) for kind in ("Bow", "Axe", "Spear")}
    in_row, distance, height = 8, 1.3, 2.25
    for i, uniform in enumerate(worn["Uniform"]):
        body, glasses = people[i % len(people)], worn["Glasses"][i]
        weapon = worn[("Bow", "Axe", "Spear")[i % 3]][i]
        hair = body["hair"] + ("_hat" if glasses.get("pressesHair") else "")
        shown = [parts[name] for name in (body["head"], hair, uniform["part"], glasses["part"], weapon["part"])]
        colours = {}
        for look in (body, uniform, glasses, weapon):
            colours.update(kit.PALETTES[look["palette"]])
        rig.animation_data.action = stands[weapon["slot"]]
        bpy.context.scene.frame_set(0)
        hold(parts[weapon["part"]], rig, "prop.L" if weapon["slot"] == "Bow" else "prop.R")
        for turn, row in ((-10, 0), (165, 1)):
            preview.snapshot(
                shown, preview.stand(i % in_row * distance, 0, -(i // in_row * 2 + row) * height, turn), colours)
    for part in parts.values():
        part.hide_render = True
    draw("cast.png", ((in_row - 1) * distance / 2, -2 * height + 2.1), (in_row * distance, 4 * height), 180)


if __name__ == "__main__":
    kind, *words = sys.argv[sys.argv.index("--") + 1:]
    options = {key: float(value) for key, _, value in (word.partition("=") for word in words if "=" in word)}
    names = [word for word in words if "=" not in word]
    if kind == "cast":
        cast_sheet()
    else:
        {"clips": clip_sheet, "fades": fade_sheet}[kind](names, **options)

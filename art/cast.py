"""Builds the people: heads, hairs, uniforms and head-wear, all on one skeleton."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))

import bpy

import hairs
import heads
import headwear
import kit
import skeleton
import uniforms

PARTS = {
    "head_bold": heads.bold, "head_bright": heads.bright, "head_wise": heads.wise, "head_calm": heads.calm,
    "head_young": heads.young, "head_elder": heads.elder, "head_lean": heads.lean,
    "hair_quiff": hairs.quiff, "hair_tail": hairs.tail, "hair_bob": hairs.bob, "hair_curls": hairs.curls,
    "hair_braids": hairs.braids, "hair_bun": hairs.bun, "hair_crop": hairs.crop, "hair_waves": hairs.waves,
    "hair_pixie": hairs.pixie, "hair_ring": hairs.ring, "hair_locs": hairs.locs, "hair_scarf": hairs.scarf,
    "hair_turban": hairs.turban,
    "uniform_ranger": uniforms.ranger, "uniform_guardian": uniforms.guardian, "uniform_athlete": uniforms.athlete,
    "uniform_rescuer": uniforms.rescuer, "uniform_host": uniforms.host, "uniform_cook": uniforms.cook,
    "uniform_traveller": uniforms.traveller, "uniform_rocker": uniforms.rocker, "uniform_scholar": uniforms.scholar,
    "uniform_nightwing": uniforms.nightwing, "uniform_sunkeeper": uniforms.sunkeeper, "uniform_moonwarden": uniforms.moonwarden,
    "eyewear_round": headwear.round_glasses, "eyewear_sport": headwear.sport_glasses,
    "eyewear_goggles": headwear.goggles,
    "eyewear_patch": headwear.star_patch, "eyewear_cap": headwear.cap, "eyewear_winter": headwear.winter_hat,
    "eyewear_frill": headwear.frill, "eyewear_wings": headwear.winged_circlet, "eyewear_horns": headwear.horned_circlet,
    "eyewear_moon": headwear.moon_circlet, "eyewear_sun": headwear.sun_circlet,
}

# These must not stain the skin with shadows.
MOVING_FACE = ("face", "eye", "lid", "cheek", "brow", "mouth", "lip", "teeth")


def model(wanted=PARTS):
    """Parts by their file names, with their light baked; each hair also as it lies under a hat (`_hat`)."""
    neighbours = {name: kit.join(name, PARTS[name]()) for name in ("head_bold", "uniform_ranger", "hair_crop")}
    made = {}
    for name in wanted:
        part = kit.join(name, PARTS[name]())
        if name.startswith("head"):
            kit.bake([part], [neighbours["uniform_ranger"], neighbours["hair_crop"]], tint=heads.complexion,
                     still=MOVING_FACE)
        else:
            kit.bake([part], [neighbours["head_bold"]], still=MOVING_FACE)
        made[name] = part
        if name.startswith("hair"):
            pressed = headwear.press(part)
            made[pressed.name] = pressed
    for part in neighbours.values():
        bpy.data.objects.remove(part)
    return made


def build(suffix=""):
    kit.empty_scene()
    cast, rig = model(), skeleton.build()
    skeleton.bind(rig, cast.values())
    for name, part in cast.items():
        kit.export(f"models/cast/{name}{suffix}.glb", [rig, part])


if __name__ == "__main__":
    build()
    with kit.low_detail():
        build("_low")

"""Builds the people: heads, hairs, uniforms and head-wear, all on one skeleton."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))

import hairs
import heads
import kit
import skeleton
import uniforms

MOVING_FACE = ("eye", "lid", "brow")  # they must not stain the skin with shadows


def model():
    """Every part by its file name, with its light baked."""
    parts = [
        heads.head("head_bold", brow=-.006),
        hairs.quiff(),
        uniforms.ranger(),
    ]
    cast = {part.name: part for part in parts}
    head, uniform, hair = cast["head_bold"], cast["uniform_ranger"], cast["hair_quiff"]
    for name, part in cast.items():
        if name.startswith("head_"):
            kit.bake([part], [uniform, hair], tint=heads.complexion, still=MOVING_FACE)
        else:
            kit.bake([part], [head], still=MOVING_FACE)
    return cast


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

"""Every effect is a function named like its files: `bow_shot` draws bow_shot_1.ogg, bow_shot_2.ogg, …"""

RECIPES = {}


def sound(recipe):
    RECIPES[recipe.__name__] = recipe
    return recipe


# Each family enters its recipes when it is imported.
from effects import air, arena, crowd, feasts, hits, interface, movement, voices, weapons  # noqa: E402, F401

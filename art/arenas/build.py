"""Makes the arenas: all of them, or those named after `--`."""
import importlib
import os
import sys

here = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [here, os.path.dirname(here)]

import kit  # noqa: E402

ARENAS = ["beach_town", "autumn_forest", "city_roofs", "red_desert", "snowy_north", "sky_islands",
          "training_ground", "tournament_arena", "survival_pillars"]

chosen = sys.argv[sys.argv.index("--") + 1:] if "--" in sys.argv else ARENAS
for name in chosen:
    kit.empty_scene()
    importlib.import_module(name).build().write()

"""Numbers that look random and are the same on every machine. All functions take numpy arrays or single numbers."""
import numpy as np


def chance(x, y=0, z=0):
    """0 to 1 for each whole-numbered place."""
    x, y, z = np.broadcast_arrays(*(np.asarray(v).astype(np.int64) for v in (x, y, z)))
    h = (x * 374761393 + y * 668265263 + z * 1274126177) & 0xFFFFFFFF
    h = ((h ^ (h >> 13)) * 1274126177) & 0xFFFFFFFF
    h ^= h >> 16
    return (h & 0xFFFFFF) / 16777216


def noise(x, y, z=0.0):
    """Smooth noise from -1 to 1; its hills are about one unit apart."""
    x, y, z = np.broadcast_arrays(*(np.asarray(v, float) for v in (x, y, z)))
    i, j, k = (np.floor(v) for v in (x, y, z))
    a, b, c = (t * t * (3 - 2 * t) for t in (x - i, y - j, z - k))

    def row(dy, dz):
        left, right = chance(i, j + dy, k + dz), chance(i + 1, j + dy, k + dz)
        return left + (right - left) * a

    def sheet(dz):
        near, far = row(0, dz), row(1, dz)
        return near + (far - near) * b

    low, high = sheet(0), sheet(1)
    return (low + (high - low) * c) * 2 - 1


def rough(x, y, z=0.0, octaves=4):
    """Noise with ever finer noise on top."""
    total, strength = 0.0, .5
    for _ in range(octaves):
        total = total + strength * noise(x, y, z)
        x, y, z = x * 2.03 + 7.1, y * 2.03 + 3.3, z * 2.03 + 1.7
        strength *= .5
    return total


def smooth(low, high, x):
    """0 below low, 1 above high, a soft step between."""
    t = np.clip((np.asarray(x, float) - low) / (high - low), 0, 1)
    return t * t * (3 - 2 * t)

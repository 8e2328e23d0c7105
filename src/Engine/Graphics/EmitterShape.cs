using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>Emitter shape of a particle system: start positions and directions, in the axes of the system. Up is y.</summary>
public readonly record struct EmitterShape(EmitterShape.Form Kind, Vector3 Size, float Angle = 0)
{
    public enum Form { Point, Ball, Dome, Cone, Box, Disc }

    /// <summary>From one point, in all directions.</summary>
    public static readonly EmitterShape Point = new(Form.Point, Vector3.Zero);

    /// <summary>From inside a sphere, outwards.</summary>
    public static EmitterShape Ball(float radius) => new(Form.Ball, new(radius));

    /// <summary>From inside the upper half of a sphere, outwards.</summary>
    public static EmitterShape Dome(float radius) => new(Form.Dome, new(radius));

    /// <summary>From a disc upwards, within an angle from the axis.</summary>
    public static EmitterShape Cone(float angle, float radius = 0) => new(Form.Cone, new(radius), angle);

    /// <summary>From anywhere in a box, upwards.</summary>
    public static EmitterShape Box(Vector3 size) => new(Form.Box, size);

    /// <summary>From anywhere on a flat disc, outwards in its plane.</summary>
    public static EmitterShape Disc(float radius) => new(Form.Disc, new(radius));

    public (Vector3 From, Vector3 Direction) Next(RandomSource chance)
    {
        var round = Direction(chance);
        var reach = MathF.Cbrt(chance.Unit());
        switch (Kind)
        {
            case Form.Ball: return (round * Size * reach, round);
            case Form.Dome:
                round.Y = MathF.Abs(round.Y);
                return (round * Size * reach, round);
            case Form.Box: return (new Vector3(chance.Range(-0.5f, 0.5f), chance.Range(-0.5f, 0.5f), chance.Range(-0.5f, 0.5f)) * Size, Vector3.UnitY);
            case Form.Disc:
                var (sin, cos) = MathF.SinCos(chance.Range(0, MathF.Tau));
                return (new Vector3(cos, 0, sin) * Size * MathF.Sqrt(chance.Unit()), new(cos, 0, sin));
            case Form.Cone:
                (sin, cos) = MathF.SinCos(chance.Range(0, MathF.Tau));
                var away = MathF.Sqrt(chance.Unit());
                var (outwards, upwards) = MathF.SinCos(Angle * away * MathF.PI / 180);
                return (new Vector3(cos, 0, sin) * Size * away, new(cos * outwards, upwards, sin * outwards));
            default: return (Vector3.Zero, round);
        }
    }

    private static Vector3 Direction(RandomSource chance)
    {
        var y = chance.Range(-1, 1f);
        var (sin, cos) = MathF.SinCos(chance.Range(0, MathF.Tau));
        var flat = MathF.Sqrt(1 - y * y);
        return new(flat * cos, y, flat * sin);
    }
}

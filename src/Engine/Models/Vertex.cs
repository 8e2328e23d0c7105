using System.Numerics;
using System.Runtime.InteropServices;

namespace Farshot.Engine.Models;

/// <summary>
/// The vertex format of all meshes in the world: 32 bytes, in the order of the fields below.
/// Normal 10-10-10-2 signed, colour four bytes, texture coordinates two halves, joints and weights four bytes each.
/// </summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Vertex
{
    public const int Size = 32;

    public Vector3 Position;
    private uint normal;
    private uint colour;
    private uint texturePlace;
    private uint joints;
    private uint weights;

    public Vertex(Vector3 position, Vector3 normal, Vector4 colour, Vector2 texturePlace = default)
    {
        Position = position;
        Normal = normal;
        Colour = colour;
        TexturePlace = texturePlace;
        weights = 255;
    }

    public Vector3 Normal
    {
        readonly get => new(Unpack(normal), Unpack(normal >> 10), Unpack(normal >> 20));
        set => normal = Pack(value.X) | Pack(value.Y) << 10 | Pack(value.Z) << 20;
    }

    /// <summary>Baked occlusion and tint in linear light, a factor for the palette's colour.</summary>
    public Vector4 Colour
    {
        readonly get => FromBytes(colour) / 255;
        set => colour = ToBytes(Vector4.Clamp(value, Vector4.Zero, Vector4.One) * 255);
    }

    /// <summary>The middle of the slot in the palette texture.</summary>
    public Vector2 TexturePlace
    {
        readonly get => new(FromHalf(texturePlace), FromHalf(texturePlace >> 16));
        set => texturePlace = ToHalf(value.X) | ToHalf(value.Y) << 16;
    }

    /// <summary>The indices of the four joints that move the vertex.</summary>
    public readonly Vector4 Joints => FromBytes(joints);

    /// <summary>The weights of these joints; their sum is 1.</summary>
    public readonly Vector4 Weights => FromBytes(weights) / 255;

    /// <summary>
    /// Binds the vertex to up to four joints. The sum of the stored weights is exactly 255, otherwise the vertex would move towards the
    /// origin.
    /// </summary>
    public void Bind(Vector4 toJoints, Vector4 withWeights)
    {
        joints = ToBytes(toJoints);
        var sum = Vector4.Dot(withWeights, Vector4.One);
        weights = sum > 0 ? ToBytes(withWeights * (255 / sum)) : 255;
        var missing = 255 - (int)((weights & 255) + (weights >> 8 & 255) + (weights >> 16 & 255) + (weights >> 24));
        weights = (uint)(weights + (missing << HeaviestByte(weights)));
    }

    private static int HeaviestByte(uint bytes)
    {
        var heaviest = 0;
        for (var shift = 8; shift < 32; shift += 8)
            if ((bytes >> shift & 255) > (bytes >> heaviest & 255)) heaviest = shift;
        return heaviest;
    }

    private static uint Pack(float part) => (uint)(int)MathF.Round(Math.Clamp(part, -1, 1) * 511) & 0x3FF;
    private static float Unpack(uint part) => ((int)(part << 22) >> 22) / 511f;

    private static uint ToHalf(float part) => BitConverter.HalfToUInt16Bits((Half)part);
    private static float FromHalf(uint part) => (float)BitConverter.UInt16BitsToHalf((ushort)part);

    private static uint ToBytes(Vector4 v) => (uint)(v.X + 0.5f) | (uint)(v.Y + 0.5f) << 8 | (uint)(v.Z + 0.5f) << 16 | (uint)(v.W + 0.5f) << 24;
    private static Vector4 FromBytes(uint bytes) => new(bytes & 255, bytes >> 8 & 255, bytes >> 16 & 255, bytes >> 24);
}

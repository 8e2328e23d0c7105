using System.Numerics;
using Newtonsoft.Json;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Farshot.Engine.Models;

/// <summary>
/// Imports glTF binary files (.glb). They are right-handed, the game is left-handed: only here x is mirrored, so that a figure
/// that faces +z in the file faces +z in the game with its left hand still left. Thread-safe.
/// </summary>
public static class ModelImporter
{
    private static readonly ReadSettings Trusting = new() { Validation = ValidationMode.Skip }; // the files are validated when they are built
    private static readonly Vector3 Mirror = new(-1, 1, 1);

    /// <summary>
    /// Reads a model and the clip settings of the .json file beside it, if there is one. Throws an InvalidDataException that
    /// names the file when it cannot be read.
    /// </summary>
    public static Model Load(string path)
    {
        var notes = Path.ChangeExtension(path, ".json");
        return Read(path, () => ReadModel(ModelRoot.Load(path, Trusting), File.Exists(notes) ? Read(notes, () => ReadNotes(notes)) : []));
    }

    private static T Read<T>(string path, Func<T> read)
    {
        try { return read(); }
        catch (Exception error) when (error is not InvalidDataException { InnerException: not null })
        {
            throw new InvalidDataException($"{path} cannot be read: {error.Message}", error);
        }
    }

    private static Dictionary<string, ClipNotes> ReadNotes(string path) =>
        JsonConvert.DeserializeObject<Dictionary<string, ClipNotes>>(File.ReadAllText(path)) ?? [];

    private static Model ReadModel(ModelRoot file, Dictionary<string, ClipNotes> notes)
    {
        var rig = file.LogicalSkins.Count > 0 ? new Rig(file.LogicalSkins[0]) : null;
        Dictionary<string, Clip> clips = [];
        if (rig is not null)
            foreach (var clip in file.LogicalAnimations) clips.Add(clip.Name, rig.ReadClip(clip, notes.GetValueOrDefault(clip.Name) ?? new()));
        return new()
        {
            Meshes = [.. file.LogicalNodes.Where(static node => node.Mesh is not null).Select(node => ReadMesh(node, rig))],
            Skeleton = rig?.Skeleton,
            Clips = clips,
        };
    }

    /// <summary>Joins the parts that the file splits by material, since materials are only palette slots here.</summary>
    private static MeshData ReadMesh(Node node, Rig? rig)
    {
        // lists that grow would leave megabytes of garbage
        var vertices = new Vertex[node.Mesh.Primitives.Sum(static part => part.GetVertexAccessor("POSITION").Count)];
        var indices = new uint[node.Mesh.Primitives.Sum(static part => part.IndexAccessor.Count)];
        var (vertexCount, indexCount) = (0, 0);
        var isSkinned = node.Skin is not null;
        var place = isSkinned ? Matrix4x4.Identity : node.WorldMatrix;
        foreach (var part in node.Mesh.Primitives)
        {
            var first = (uint)vertexCount;
            var positions = part.GetVertexAccessor("POSITION").AsVector3Array();
            var normals = part.GetVertexAccessor("NORMAL").AsVector3Array();
            var colours = part.GetVertexAccessor("COLOR_0")?.AsColorArray();
            var texturePlaces = part.GetVertexAccessor("TEXCOORD_0")?.AsVector2Array();
            var joints = isSkinned ? part.GetVertexAccessor("JOINTS_0").AsVector4Array() : null;
            var weights = isSkinned ? part.GetVertexAccessor("WEIGHTS_0").AsVector4Array() : null;
            for (var i = 0; i < positions.Count; i++)
            {
                Vertex vertex = new(
                    Vector3.Transform(positions[i], place) * Mirror,
                    Vector3.Normalize(Vector3.TransformNormal(normals[i], place)) * Mirror,
                    colours?[i] ?? Vector4.One,
                    texturePlaces?[i] ?? Vector2.Zero);
                if (joints is not null) vertex.Bind(rig!.Renumber(joints[i]), weights![i]);
                vertices[vertexCount++] = vertex;
            }
            foreach (var index in part.GetIndices())
            {
                if (index >= positions.Count) throw new InvalidDataException($"{node.Name} has a triangle without a corner.");
                indices[indexCount++] = first + index; // mirroring reverses the triangles, and so does the mirrored camera: their order stays
            }
        }
        return new(node.Name ?? node.Mesh.Name, vertices, indices, isSkinned);
    }

    private static Quaternion Flip(Quaternion q) => new(q.X, -q.Y, -q.Z, q.W); // mirrors a rotation
    private static Matrix4x4 Flip(Matrix4x4 matrix) => Matrix4x4.CreateScale(Mirror) * matrix * Matrix4x4.CreateScale(Mirror);

    /// <summary>The joints of a file, sorted so that parents come first, with the mapping from the file's numbers to ours.</summary>
    private sealed class Rig
    {
        private readonly Dictionary<Node, int> numbers = [];
        private readonly int[] renumbered;

        public Rig(Skin skin)
        {
            var joints = Enumerable.Range(0, skin.JointsCount).Select(skin.GetJoint).ToArray();
            int[] order = [.. Enumerable.Range(0, joints.Length).OrderBy(i => Depth(joints[i].Joint))];
            renumbered = new int[joints.Length];
            foreach (var i in order)
            {
                renumbered[i] = numbers.Count;
                numbers.Add(joints[i].Joint, numbers.Count);
            }
            Skeleton = new(
                [.. order.Select(i => joints[i].Joint.Name)],
                [.. order.Select(i => Parent(joints[i].Joint))],
                [.. order.Select(i => Rest(joints[i].Joint))],
                [.. order.Select(i => Flip(joints[i].InverseBindMatrix))]);
        }

        public Skeleton Skeleton { get; }

        public int Find(Node node) => numbers.GetValueOrDefault(node, -1);

        public Vector4 Renumber(Vector4 joints) =>
            new(renumbered[(int)joints.X], renumbered[(int)joints.Y], renumbered[(int)joints.Z], renumbered[(int)joints.W]);

        public Clip ReadClip(SharpGLTF.Schema2.Animation animation, ClipNotes notes)
        {
            var seconds = animation.Duration; // a slow property, which scans every track
            var frames = (int)MathF.Ceiling(seconds * Clip.FrameRate - 0.01f) + 1;
            var rest = Skeleton.Rest;
            var rotations = new Quaternion[rest.Length][];
            var positions = new Vector3[rest.Length][];
            for (var joint = 0; joint < rest.Length; joint++) (rotations[joint], positions[joint]) = ([rest[joint].Rotation], [rest[joint].Position]);
            foreach (var channel in animation.Channels)
            {
                if (channel.TargetNode is not { } node || Find(node) is not (>= 0 and var joint)) continue;
                // Reads the keys themselves: the library's samplers are five times slower.
                if (channel.GetRotationSampler() is { } turns)
                    rotations[joint] = Record(turns.GetLinearKeys(), static (a, b, part) => Flip(Quaternion.Lerp(a, b, part)));
                if (channel.GetTranslationSampler() is { } moves)
                    positions[joint] = Record(moves.GetLinearKeys(), static (a, b, part) => Vector3.Lerp(a, b, part) * Mirror);
            }
            return new(animation.Name, seconds, Skeleton, rotations, positions)
            {
                Loops = notes.Loop,
                Events = [.. from moment in notes.Events from time in moment.Value orderby time select new ClipEvent(time, moment.Key)],
            };

            T[] Record<T>(IEnumerable<(float Time, T Value)> keys, Func<T, T, float, T> mix) where T : struct, IEquatable<T>
            {
                var track = new T[frames];
                var frame = 0;
                (float Time, T Value)? last = null;
                foreach (var key in keys)
                {
                    var from = last ?? key;
                    for (; frame < frames && frame / Clip.FrameRate <= key.Time + 1e-4f; frame++)
                    {
                        var part = (frame / Clip.FrameRate - from.Time) / MathF.Max(key.Time - from.Time, 1e-4f);
                        track[frame] = mix(from.Value, key.Value, Math.Clamp(part, 0, 1));
                    }
                    last = key;
                }
                for (; frame < frames && last is { } end; frame++) track[frame] = mix(end.Value, end.Value, 1);
                return track.AsSpan().ContainsAnyExcept(track[0]) ? track : [track[0]];
            }
        }

        private int Parent(Node joint)
        {
            if (joint.VisualParent is not { } parent) return -1;
            if (numbers.TryGetValue(parent, out var number)) return number;
            if (parent.WorldMatrix.IsIdentity) return -1;
            throw new InvalidDataException($"{parent.Name}, which holds the skeleton, must stand unturned at the origin.");
        }

        private static Place Rest(Node joint)
        {
            var place = joint.LocalTransform.GetDecomposed();
            return new(place.Translation * Mirror, Flip(place.Rotation), place.Scale);
        }

        private static int Depth(Node joint) => joint.VisualParent is { } parent ? Depth(parent) + 1 : 0;
    }

    /// <summary>Clip settings that the glTF format cannot express.</summary>
    private sealed class ClipNotes
    {
        public bool Loop { get; set; }
        public Dictionary<string, float[]> Events { get; set; } = [];
    }
}

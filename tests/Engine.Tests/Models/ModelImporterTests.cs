using System.Numerics;
using Farshot.Engine.Animation;
using Farshot.Engine.Models;
using Xunit;

namespace Farshot.Engine.Tests.Models;

public class ModelImporterTests
{
    [Fact]
    public void Fighter_model_faces_forward_and_matches_its_clips()
    {
        var uniform = ModelImporter.Load(RepositoryFiles.Path("assets/models/cast/uniform_ranger_low.glb"));
        var clips = ModelImporter.Load(RepositoryFiles.Path("assets/models/clips.glb"));
        var skeleton = uniform.Skeleton!;
        Assert.True(skeleton.Matches(clips.Skeleton!));

        var inMesh = new Matrix4x4[skeleton.Count];
        for (var joint = 0; joint < skeleton.Count; joint++)
        {
            Assert.True(skeleton.Parents[joint] < joint);
            inMesh[joint] = skeleton.Rest[joint].ToMatrix() * (skeleton.Parents[joint] is >= 0 and var parent ? inMesh[parent] : Matrix4x4.Identity);
            // In the rest pose the joints leave the mesh as it was modelled; a wrong mirroring would fold it.
            var skin = skeleton.InverseBinds[joint] * inMesh[joint];
            Assert.Equal(0, (Vector3.Transform(Vector3.One, skin) - Vector3.One).Length(), 0.001);
        }
        var (hand, ankle, toes) = (Place("hand.L"), Place("foot.L"), Place("toes.L"));
        Assert.True(hand.X < -0.3f, $"the left hand is at {hand}");
        Assert.True(toes.Z > ankle.Z + 0.05f, $"the toes are at {toes}, the ankle at {ankle}");

        // Vertices near the left hand are weighted to joints of the left arm.
        var sleeve = uniform.Mesh.Vertices.MinBy(vertex => Vector3.Distance(vertex.Position, hand));
        Assert.EndsWith(".L", skeleton.Names[(int)sleeve.Joints.X]);
        Assert.All(uniform.Mesh.Vertices, static vertex => Assert.Equal(1, Vector4.Dot(vertex.Weights, Vector4.One), 0.0001));

        Vector3 Place(string joint) => inMesh[skeleton.Require(joint)].Translation;
    }

    [Fact]
    public void No_clip_flips_a_joint_between_two_frames()
    {
        var model = ModelImporter.Load(RepositoryFiles.Path("assets/models/clips.glb"));
        var (last, now) = (model.Skeleton!.Rest.ToArray(), model.Skeleton.Rest.ToArray());
        foreach (var clip in model.Clips.Values)
        {
            clip.Sample(0, last);
            for (var frame = 1; frame <= clip.Seconds * Clip.FrameRate; frame++)
            {
                clip.Sample(frame / Clip.FrameRate, now);
                for (var joint = 0; joint < now.Length; joint++)
                    Assert.True(MathF.Abs(Quaternion.Dot(last[joint].Rotation, now[joint].Rotation)) > 0.6f, // some 105 degrees
                        $"{clip.Name} flips {model.Skeleton.Names[joint]} at {frame / Clip.FrameRate:0.00} s");
                now.CopyTo(last, 0);
            }
        }
    }

    [Fact]
    public void Triangles_face_outwards()
    {
        var axe = ModelImporter.Load(RepositoryFiles.Path("assets/models/weapons/axe_bearded_low.glb")).Mesh;
        var agreeing = axe.Indices.Chunk(3).Count(corners =>
        {
            var (a, b, c) = (axe.Vertices[corners[0]], axe.Vertices[corners[1]], axe.Vertices[corners[2]]);
            return Vector3.Dot(Vector3.Cross(c.Position - a.Position, b.Position - a.Position), a.Normal + b.Normal + c.Normal) > 0;
        });
        Assert.True(agreeing > axe.Indices.Length / 3 * 0.95, $"{agreeing} of {axe.Indices.Length / 3}");
    }

    [Theory]
    [InlineData("missing", null)]
    [InlineData("empty", 0)]
    [InlineData("cut off", 20_000)]
    public void Broken_model_file_is_named_in_the_error(string name, int? bytes)
    {
        var path = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()} {name}.glb");
        var whole = File.ReadAllBytes(RepositoryFiles.Path("assets/models/cast/head_bold_low.glb"));
        if (bytes is { } length) File.WriteAllBytes(path, whole[..length]);
        try
        {
            var error = Assert.Throws<InvalidDataException>(() => ModelImporter.Load(path));
            Assert.Contains(path, error.Message);
        }
        finally { File.Delete(path); }
    }
}

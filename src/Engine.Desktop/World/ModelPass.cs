using System.Numerics;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;

namespace Farshot.Engine.Desktop.World;

/// <summary>Render pass of models: into the shadow map, lit, then their outlines.</summary>
internal sealed unsafe class ModelPass : IDisposable
{
    private const float OutlineWidth = 1.7f; // pixels
    private const float LeastOutline = 2f; // a thinner one breaks into dots
    private const float ShadowSeam = 0.2f; // metres in which both parts of the shadow map are sampled
    private const int RowsOfJoints = 384; // the length of the shader's joint block
    private const int ShadowBudget = 1600; // triangles in all copies of a model that cast shadows although the ground does not
    private const int Alignment = 16; // in rows: OpenGL requires each figure's joints to begin at a multiple of 256 bytes

    private readonly GpuCache<MeshData, GpuMesh> meshes = new(static data => new(data));
    private readonly GpuCache<Scatter, GpuScatter> scatters = new(static scatter => new(scatter));
    private readonly PaletteTexture palettes = new();
    private readonly GpuBuffer jointBuffer = new(Gl.UniformBuffer);
    private readonly ShaderVariants<ModelProgram> variants = new(static defines => new(defines));
    private readonly ModelProgram?[,] programs = new ModelProgram?[Enum.GetValues<Kind>().Length, Enum.GetValues<Pass>().Length];
    private Item[] items = new Item[256];
    private Vector4[] joints = new Vector4[4096];
    private int itemCount;
    private int jointCount;
    private bool isAnyFaded;
    private float grassDistance;

    /// <summary>Rendered pixels for each pixel of the window, at most 1: keeps outlines equally wide at a reduced resolution.</summary>
    public float DrawnScale { get; set; } = 1;

    private enum Kind { Figure, Thing, Copies, Foliage, Meadow, Water } // front to back, roughly: the depth test then rejects what figures hide
    private enum Pass { Lit, Shadow, Outline }

    /// <summary>Slice of everything that may move: all except the scenery.</summary>
    public const int Dynamic = -1;

    /// <summary>All slices of the scenery.</summary>
    public const int Scenery = -2;

    public static int SampleCount => Samples.Length;

    public uint PaletteTexture => palettes.Texture;
    public int MeshCount => meshes.Count;

    /// <summary>Hash of the scenery: its objects, their positions and colours.</summary>
    public int SceneryHash { get; private set; }

    /// <summary>Selects the shader programs for a tier in advance, so that none is built during a match.</summary>
    public void Prepare(QualityTier quality)
    {
        Array.Clear(programs);
        grassDistance = quality.GrassDistance;
        foreach (var kind in Kinds)
        {
            var define = kind switch
            {
                Kind.Figure => "SKIN",
                Kind.Copies => "COPIES",
                Kind.Foliage => "SWAY",
                Kind.Meadow => "COPIES SWAY",
                Kind.Water => "WATER",
                _ => "",
            };
            programs[(int)kind, (int)Pass.Lit] = variants[$"{define} TAPS={quality.ShadowTaps}"];
            if (quality.ShadowSize > 0 && kind is not Kind.Water) programs[(int)kind, (int)Pass.Shadow] = variants[$"{define} SHADOW"];
            if (kind is Kind.Thing or Kind.Figure) programs[(int)kind, (int)Pass.Outline] = variants[$"{define} OUTLINE"];
        }
    }

    /// <summary>Collects the visible models of the stage for this frame.</summary>
    public void Collect(Stage stage, double now, bool isSceneNew)
    {
        var before = itemCount;
        itemCount = jointCount = 0;
        isAnyFaded = false;
        SceneryHash = 0;
        var sceneryCount = 0;
        foreach (var model in stage.Models)
        {
            if (model.Tint.A <= 0 || model is Scatter { Tier: var tier } && tier > stage.Quality.Scenery) continue;
            Item item = new() { Model = model, PaletteRow = palettes.RowOf(model.Palette, now), Layers = 1u << model.Object.Layer };
            isAnyFaded |= model.Tint.A < 1;
            var place = model.Transform.ToWorld;
            item.Place = new(place);
            var isScenery = model is Scatter or WaterSurface or { IsGround: true } or { IsScenery: true };
            item.Slice = isScenery ? sceneryCount++ % SceneryCache.Slices : Dynamic;
            if (isScenery) SceneryHash = HashCode.Combine(SceneryHash, model, place, model.Tint);
            var pose = (model as FigureRenderer)?.Figure?.Pose;
            if (pose is not null) item.FirstJoint = AddJoints(pose.Skin, place);
            if (model is Scatter scatter) item.Copies = scatters.For(scatter, now);
            var scale = new Vector3(place.M11, place.M12, place.M13).Length();
            for (var i = 0; i < model.Meshes.Count; i++)
            {
                var mesh = model.Meshes[i];
                item.Kind = pose is not null && mesh.IsSkinned ? Kind.Figure : KindOf(model);
                item.Mesh = meshes.For(mesh, now);
                item.Center = Vector3.Transform(mesh.Bounds.Center, place);
                item.Radius = mesh.Bounds.Radius * scale;
                if (item.Kind is Kind.Figure)
                {
                    // A fallen body may lie far from its object, and a part anywhere around the body's first joint.
                    item.Center = Vector3.Transform(pose!.Joints[0].Translation, place);
                    item.Radius += Vector3.Distance(mesh.Bounds.Center, pose.Skeleton.Rest[0].Position) * scale;
                }
                if (itemCount == items.Length) Array.Resize(ref items, itemCount * 2);
                items[itemCount++] = item;
            }
        }
        if (itemCount < before) Array.Clear(items, itemCount, before - itemCount); // otherwise they would keep the last scene alive
        if (jointCount > 0) jointBuffer.Write<Vector4>(joints.AsSpan(0, jointCount), RowsOfJoints * sizeof(Vector4));
        scatters.FreeUnused(now, isSceneNew);
        meshes.FreeUnused(now, isSceneNew);
    }

    /// <summary>Collects an invisible sample instead of the stage: drawing all of them makes the driver compile every program.</summary>
    public void CollectSample(int number, double now)
    {
        var (kind, opacity) = Samples[number];
        MeshData point = new("Sample", new Vertex[3], [0, 1, 2]);
        var copies = kind is Kind.Copies or Kind.Meadow ? new Scatter { Meshes = [point], Copies = [default] } : null;
        ModelRenderer model = copies ?? (ModelRenderer)new MeshRenderer { HasOutline = true };
        model.Tint = new(1, 1, 1, opacity);
        _ = new SceneObject("Sample") { Components = { model } };
        Array.Clear(items);
        itemCount = 1;
        items[0] = new()
        {
            Model = model,
            Mesh = meshes.For(point, now),
            Copies = copies is null ? null : scatters.For(copies, now),
            Kind = kind,
            Slice = Dynamic,
            Layers = uint.MaxValue,
            Radius = float.PositiveInfinity,
        };
        isAnyFaded = opacity < 1;
        jointBuffer.Write<Vector4>(joints.AsSpan(0, RowsOfJoints));
    }

    /// <param name="covered">Skips objects that are completely inside: their shadows are in the near part of the map.</param>
    /// <param name="hasGround">Otherwise only figures and small amounts of scenery cast shadows.</param>
    public void DrawShadows(Frustum seen, Frustum? covered, uint layers, in Matrix4x4 toLight, bool hasGround)
    {
        Func<ModelRenderer, bool> castsShadow = hasGround ? static model => model.HasShadow : HasCheapShadow;
        foreach (var kind in Kinds)
        {
            if (programs[(int)kind, (int)Pass.Shadow] is not { } program) continue;
            program.Use();
            program.SetLight(toLight);
            Draw(program, kind, seen, layers, castsShadow, covered: covered);
        }
    }

    /// <param name="slice">Only this slice of the scenery, or <see cref="Scenery"/> or <see cref="Dynamic"/>; null for everything.</param>
    public void DrawLit(Frustum seen, uint layers, bool isMultisampled, int? slice = null)
    {
        DrawLit(seen, layers, static model => model.Tint.A >= 1, slice);
        DrawOutlines(seen, layers, static model => model.HasOutline && model.Tint.A >= 1, isMultisampled, slice);
    }

    /// <summary>Draws models that are being faded out: first their depth, so that their inside stays hidden.</summary>
    public void DrawFaded(Frustum seen, uint layers, bool isMultisampled)
    {
        if (!isAnyFaded) return;
        Gl.DepthMask(1);
        Gl.ColorMask(0, 0, 0, 0);
        DrawLit(seen, layers, static model => model.Tint.A < 1);
        Gl.ColorMask(1, 1, 1, 1);
        Gl.DepthFunc(Gl.LessOrEqual);
        Gl.Enable(Gl.Blend);
        Gl.BlendFunc(Gl.SourceAlpha, Gl.OneMinusSourceAlpha);
        DrawOutlines(seen, layers, static model => model.HasOutline && model.Tint.A < 1, isMultisampled);
        DrawLit(seen, layers, static model => model.Tint.A < 1);
        Gl.Disable(Gl.Blend);
        Gl.DepthFunc(Gl.Less);
    }

    public void Dispose()
    {
        scatters.Dispose();
        meshes.Dispose();
        palettes.Dispose();
        jointBuffer.Dispose();
        variants.Dispose();
    }

    private static readonly Kind[] Kinds = Enum.GetValues<Kind>();

    private static readonly (Kind Kind, float Opacity)[] Samples =
        [(Kind.Figure, 1), (Kind.Figure, 0.5f), (Kind.Thing, 1), (Kind.Thing, 0.5f), (Kind.Copies, 1), (Kind.Foliage, 1), (Kind.Meadow, 1), (Kind.Water, 1)];

    private static bool HasCheapShadow(ModelRenderer model) => model is { HasShadow: true, IsGround: false }
        && (model is not Scatter scatter || scatter.Copies.Count * scatter.Meshes[0].Indices.Length < 3 * ShadowBudget);

    private static Kind KindOf(ModelRenderer model) => model switch
    {
        WaterSurface => Kind.Water,
        Scatter => model.Sways ? Kind.Meadow : Kind.Copies,
        _ => model.Sways ? Kind.Foliage : Kind.Thing,
    };

    private void DrawLit(Frustum seen, uint layers, Func<ModelRenderer, bool> takesPart, int? slice = null)
    {
        foreach (var kind in Kinds)
        {
            var program = programs[(int)kind, (int)Pass.Lit]!;
            program.Use();
            var isAnyDrawn = Draw(program, kind, seen, layers, takesPart, slice: slice);
            if (isAnyDrawn) LayerQueue.Advance(); // worker threads rasterise this kind while the next one is submitted
        }
    }

    /// <summary>Outlines thinner than two pixels break into dots unless the picture has a higher resolution.</summary>
    private void DrawOutlines(Frustum seen, uint layers, Func<ModelRenderer, bool> takesPart, bool isMultisampled, int? slice = null)
    {
        Gl.CullFace(Gl.Front);
        foreach (var kind in Kinds)
        {
            if (programs[(int)kind, (int)Pass.Outline] is not { } program) continue;
            program.Use();
            Draw(program, kind, seen, layers, takesPart, isMultisampled ? OutlineWidth : MathF.Max(OutlineWidth * 1.5f * DrawnScale, LeastOutline), slice);
        }
        Gl.CullFace(Gl.Back);
    }

    /// <returns>Whether anything was drawn.</returns>
    private bool Draw(ModelProgram program, Kind kind, Frustum seen, uint layers, Func<ModelRenderer, bool> takesPart, float outline = 0, int? slice = null,
        Frustum? covered = null)
    {
        var isAnyDrawn = false;
        if (kind is Kind.Foliage or Kind.Meadow) Gl.Disable(Gl.Culling);
        foreach (ref var item in items.AsSpan(0, itemCount))
        {
            if (item.Kind != kind || (item.Layers & layers) == 0 || !takesPart(item.Model)) continue;
            if (slice is { } wanted && (wanted == Scenery ? item.Slice == Dynamic : item.Slice != wanted)) continue;
            if (item.Copies is null && (!seen.Sees(item.Center, item.Radius) || covered?.Contains(item.Center, item.Radius + ShadowSeam) is true)) continue;
            if (kind is Kind.Figure) Gl.BindBufferRange(Gl.UniformBuffer, 1, jointBuffer.Id, item.FirstJoint * sizeof(Vector4), RowsOfJoints * sizeof(Vector4));
            else program.SetPlace(item.Place);
            var model = item.Model;
            program.SetLook(item.PaletteRow, outline, new(model.Tint.Linear, model.Tint.A), new(model.EdgeGlow.Linear * model.EdgeGlow.A, model.Glow));
            if (item.Copies is null) item.Mesh.Draw();
            else item.Copies.Draw(item.Mesh, seen, grassDistance);
            isAnyDrawn = true;
        }
        Gl.Enable(Gl.Culling);
        return isAnyDrawn;
    }

    private int AddJoints(Matrix4x4[] skin, in Matrix4x4 place)
    {
        var first = jointCount;
        jointCount += (skin.Length * 3 + Alignment - 1) / Alignment * Alignment;
        if (jointCount > joints.Length) Array.Resize(ref joints, jointCount * 2);
        var next = first;
        foreach (var joint in skin)
        {
            PlacementRows rows = new(joint * place);
            joints[next++] = rows.X;
            joints[next++] = rows.Y;
            joints[next++] = rows.Z;
        }
        return first;
    }

    private struct Item
    {
        public ModelRenderer Model;
        public GpuMesh Mesh;
        public GpuScatter? Copies;
        public Kind Kind;
        public PlacementRows Place;
        public int Slice;
        public int FirstJoint;
        public int PaletteRow;
        public uint Layers;
        public Vector3 Center;
        public float Radius;
    }
}

using System.Collections;
using System.Numerics;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Engine.Hosting;
using Raylib_cs;

namespace Farshot.Engine.Desktop.World;

/// <summary>
/// Renderer of the world: draws all cameras, into the window or into textures for the interface. The passes are shadows, models,
/// outlines, sky, effects and post-processing. After warming up, a frame allocates nothing.
/// </summary>
public sealed unsafe class WorldRenderer : IDisposable
{
    private static readonly int[] StudioSamples = [20, 16]; // pixels; drivers compile a variant of their own for powers of two

    private readonly Stage stage;
    private readonly CameraList cameras;
    private readonly FrameTime time;
    private readonly Canvas.Canvas canvas;
    private readonly Engine.World scenes;
    private readonly FullScreenTriangle screen = new();
    private readonly ModelPass models = new();
    private readonly SkyPass sky = new();
    private readonly EffectPass effects = new();
    private readonly PostProcessingPass postProcessing;
    private readonly GpuBuffer blockBuffer = new(Gl.UniformBuffer);
    private readonly Frustum seen = new();
    private readonly List<TexturePicture> pictures = [];
    private readonly StudioTargets studios = new();
    private FrameUniforms block;
    private QualityTier? quality;
    private ShadowPass? shadows;
    private RenderTarget? scene;
    private SceneryCache? scenery; // only with software rendering
    private (int Width, int Height) size;
    private ((int, int) Size, int Samples, bool HasBloom, bool CachesScenery) lastNeeds; // of the render targets
    private double now; // seconds
    private int sceneChanges;
    private float resolution = 1;
    private double lastFrame; // in real time
    private bool wasSeen;
    private (Matrix4x4, Engine.Color Fade) lastSight;
    private bool isRepeated; // whether the present frame shows the world of the one before
    private IEnumerator? warmUp; // null once it is complete

    public WorldRenderer(GameHost host)
    {
        stage = host.Stage;
        cameras = host.Cameras;
        time = host.Time;
        canvas = host.Canvas;
        scenes = host.World;
        postProcessing = new(screen);
        stage.IsSoftwareRendered = stage.Resolution.IsLimitedByPixels = Gl.IsSoftware;
        Gl.RestoreState();
    }

    /// <summary>Number of meshes on the graphics card.</summary>
    public int MeshCount => models.MeshCount;

    /// <summary>Number of textures for studio pictures on the graphics card.</summary>
    public int StudioCount => pictures.Count + studios.Count;

    /// <summary>Draws all cameras; registered as a layer of the window.</summary>
    public void Draw(int width, int height)
    {
        now = time.Unscaled;
        Prepare(width, height);
        if (warmUp?.MoveNext() is false) warmUp = null;
        isRepeated |= warmUp is not null; // its samples have overwritten the world
        stage.IsPreparing = warmUp is not null;
        models.Collect(stage, now, isSceneNew: sceneChanges != scenes.Changes);
        sceneChanges = scenes.Changes;
        var drawing = cameras.Drawing;
        var (isSeen, isCovered) = (false, cameras.Covers.IsHeld || canvas.IsOpaque);
        for (var i = 0; i < drawing.Count; i++)
        {
            var camera = drawing[i];
            if (camera.Target is { } texture) DrawInto(texture, camera);
            else if (isCovered) PrepareUnseen(camera);
            else
            {
                DrawOnScreen(camera);
                isSeen = true;
            }
        }
        CountFrame(isSeen);
        FreePictures();
        Gl.RestoreState();
    }

    /// <summary>The render target of a camera's texture; null if nothing has been drawn.</summary>
    internal RenderTarget? PictureOf(CameraTexture texture) => Find(texture)?.Output;

    public void Dispose()
    {
        foreach (var picture in pictures) picture.Output.Dispose();
        foreach (var part in (ReadOnlySpan<IDisposable?>)[studios, screen, models, sky, effects, blockBuffer, shadows, scene, scenery, postProcessing]) part?.Dispose();
    }

    private bool IsWindowSized => (scene!.Width, scene.Height) == size;

    /// <summary>Applies changes of the quality tier and the window's size.</summary>
    private void Prepare(int width, int height)
    {
        var (tier, before) = (stage.Quality, quality);
        if (tier.Name != before?.Name || !tier.HasDynamicResolution) stage.Resolution.Reset();
        if (tier == before && size == (width, height) && resolution == stage.Resolution.Scale) return;
        if (size != (width, height)) stage.DisplayRate = Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()); // takes some milliseconds
        (quality, size, resolution) = (tier, (width, height), stage.Resolution.Scale);
        isRepeated = true; // the new targets are empty
        if (tier.Name != before?.Name) warmUp = WarmUp();
        models.Prepare(tier);
        var scale = tier.ScaleFor(height, resolution);
        models.DrawnScale = MathF.Min(1, scale);
        PrepareTargets(tier, (int)(width * scale), (int)(height * scale));
        if (tier.ShadowSize == before?.ShadowSize) return;
        shadows?.Dispose();
        shadows = new(tier.ShadowSize);
    }

    private void PrepareTargets(QualityTier tier, int width, int height)
    {
        var needs = (size, tier.Samples, tier.HasBloom, tier.CachesScenery);
        // glow is read from whole textures
        if (needs != lastNeeds || tier.HasBloom && (scene!.Width, scene.Height) != (width, height)
            || !scene!.TryResize(width, height) || scenery?.TryResize(width, height) is false)
        {
            lastNeeds = needs;
            scene?.Dispose();
            scenery?.Dispose();
            postProcessing.Free();
            scene = new(width, height, Gl.R11G11B10F, true, tier.Samples);
            scenery = tier.CachesScenery ? new(width, height) : null;
        }
        postProcessing.Prepare(tier, width, height, IsWindowSized);
    }

    /// <summary>
    /// Shader warm-up: draws a sample with every program, to the window and to the targets for other sizes and for studios, one in each
    /// frame. Drivers compile shaders at their first use with a format, which would interrupt a match for a tenth of a second.
    /// </summary>
    private IEnumerator WarmUp()
    {
        yield return null; // the first frame shows the loading screen
        Camera camera = new() { Target = new(StudioSamples[0], StudioSamples[0]), Background = Engine.Color.Black }; // the clouds are baked with the arena
        SceneObject holder = new("Samples") { Components = { camera } };
        holder.Transform.Position = new(0, 0, -4);
        View view = new(camera);
        foreach (var isStudio in new[] { false, true })
        {
            for (var sample = 0; sample < ModelPass.SampleCount; sample++)
            {
                models.CollectSample(sample, now);
                DrawScene(Target(), camera, view, stage.Surroundings);
                yield return null;
            }
            var target = Target();
            target.Bind();
            SetState(hasDepth: true);
            sky.Draw(stage.Surroundings, screen);
            effects.DrawSamples(view);
            target.Resolve();
            SetState(hasDepth: false);
            yield return null;

            RenderTarget Target() => isStudio ? studios.SceneOf(StudioSamples[0], StudioSamples[0], quality!.StudioSamples, now) : scene!;
        }
        foreach (var isWindow in new[] { false, true })
        {
            SetState(hasDepth: false);
            postProcessing.Prepare(quality! with { HasCalmWorld = false }, scene!.Width, scene.Height, isWindow); // as in a match
            postProcessing.Draw(scene, stage.Surroundings, view, size.Width - 1, size.Height, stage.Fade); // scaled, as with dynamic resolution
            postProcessing.Prepare(quality!, scene.Width, scene.Height, IsWindowSized);
            yield return null;
        }
        foreach (var pixels in StudioSamples)
        {
            SetState(hasDepth: false);
            var picture = studios.Take(pixels, pixels);
            postProcessing.DrawCutout(studios.SceneOf(pixels, pixels, quality!.StudioSamples, now), stage.Surroundings, picture);
            studios.Return(picture, now);
            yield return null;
        }
    }

    /// <summary>Measures the frame rate only between two frames that both show the world.</summary>
    private void CountFrame(bool isSeen)
    {
        var length = time.Real - lastFrame;
        lastFrame += length;
        if (isSeen && wasSeen && quality!.HasDynamicResolution) stage.Resolution.Count(length, quality.FramesPerSecond / stage.FramesPerRefresh);
        wasSeen = isSeen;
    }

    private void DrawOnScreen(Camera camera)
    {
        var place = PlaceOf(camera);
        View view = new(camera);
        var isResting = wasSeen && lastSight == (view.ToScreen, stage.Fade);
        lastSight = (view.ToScreen, stage.Fade);
        isRepeated = quality!.HasCalmWorld && isResting && !isRepeated;
        if (isRepeated)
        {
            postProcessing.Repeat(size.Width, size.Height);
            return;
        }
        DrawScene(scene!, camera, view, place);
        postProcessing.Draw(scene!, place, view, size.Width, size.Height, stage.Fade);
    }

    /// <summary>Prepares expensive content while the world is covered by the interface.</summary>
    private void PrepareUnseen(Camera camera)
    {
        if (camera.Background is not null) return;
        var place = PlaceOf(camera);
        Describe(new(camera), place, scene!);
        UploadBlock();
        SetState(hasDepth: false);
        sky.Prepare(place, screen, isSeen: false);
    }

    private void DrawInto(CameraTexture texture, Camera camera)
    {
        if (texture.IsDisposed || camera.IsDestroyed) return; // a camera that is being destroyed has lost its surroundings already: its last picture stays
        var (width, height) = texture.PixelsAt(canvas.Scale);
        var picture = Find(texture);
        if (picture is not null && (picture.Output.Width, picture.Output.Height) != (width, height)) // the size of the window has changed
        {
            studios.Return(picture.Output, now);
            pictures.Remove(picture);
            picture = null;
        }
        if (picture is null) pictures.Add(picture = new(texture, studios.Take(width, height)));
        else if (canvas.IsHidden(texture)) return;
        var isSpread = quality!.HasCalmWorld && picture.LastFrame == time.Frame - 1;
        picture.LastFrame = time.Frame;
        var (place, scene) = (PlaceOf(camera), studios.SceneOf(width, height, quality.StudioSamples, now, isSpread ? picture : null));
        if (!isSpread || picture.Begun != scene)
        {
            DrawScene(scene, camera, new(camera), place);
            picture.Begun = isSpread ? scene : null;
            if (isSpread) return;
        }
        picture.Begun = null;
        postProcessing.DrawCutout(scene, place, picture.Output);
        texture.Version++;
    }

    private Surroundings PlaceOf(Camera camera) => camera.Object.GetInParents<Surroundings>() ?? stage.Surroundings;

    private void DrawScene(RenderTarget target, Camera camera, in View view, Surroundings place)
    {
        Describe(view, place, target);
        shadows!.Aim(view, place.Light.Direction, camera.Target is null ? quality!.NearShadowDistance : QualityTier.UsualNearShadowDistance,
            quality!.ShadowDistance, ref block);
        UploadBlock();
        SetState(hasDepth: true);
        shadows.Clear();
        if (quality.HasShadows) shadows.Draw(models, camera.LayerMask, isNearOnly: camera.Target is not null, quality.HasGroundShadows);
        Presentation.Show();
        SetState(hasDepth: false);
        if (camera.Background is null) sky.Prepare(place, screen, isSeen: true);

        seen.Set(view.ToScreen);
        if (camera.Target is null && scenery?.IsValidFor(block, models.SceneryHash) is true) DrawWithCache(scenery, target, camera, place);
        else
        {
            target.Bind();
            DrawOpaque(camera, place, target);
        }
        models.DrawFaded(seen, camera.LayerMask, target.IsMultisampled);
        effects.Draw(stage, place, view, camera.LayerMask);
        foreach (var overlay in camera.Overlays)
            if (overlay.IsRunning) DrawAbove(target, overlay, overlay.Object.GetInParents<Surroundings>() ?? place);
        target.Resolve();
        SetState(hasDepth: false);
    }

    /// <summary>Draws opaque geometry, then the sky behind it.</summary>
    /// <param name="slice">A slice of the scenery, or all of it; null for everything.</param>
    private void DrawOpaque(Camera camera, Surroundings place, RenderTarget target, int? slice = null)
    {
        SetState(hasDepth: true);
        if (slice is null or 0 or ModelPass.Scenery)
        {
            var background = camera.Background is { } color ? new Vector4(color.Linear * color.A, color.A) : Vector4.Zero;
            Gl.ClearColor(background.X, background.Y, background.Z, background.W);
            Gl.Clear(Gl.ColorBufferBit | Gl.DepthBufferBit);
        }
        DrawModels(camera.LayerMask, target, slice);
        if (camera.Background is null && slice is null or SceneryCache.Slices - 1 or ModelPass.Scenery) sky.Draw(place, screen);
    }

    /// <summary>Draws opaque geometry for a resting camera: redraws a slice of the cached scenery, and draws what moves on top of the last complete one.</summary>
    private void DrawWithCache(SceneryCache cache, RenderTarget target, Camera camera, Surroundings place)
    {
        cache.Back.Bind();
        DrawOpaque(camera, place, target, cache.Slice);
        cache.FinishSlice();
        cache.Front.CopyTo(target);
        SetState(hasDepth: true);
        DrawModels(camera.LayerMask, target, ModelPass.Dynamic);
    }

    /// <summary>Draws an overlay camera on top of everything, with the same shadows.</summary>
    private void DrawAbove(RenderTarget target, Camera overlay, Surroundings place)
    {
        View view = new(overlay);
        Describe(view, place, target);
        UploadBlock();
        SetState(hasDepth: true);
        Gl.Clear(Gl.DepthBufferBit);
        seen.Set(view.ToScreen);
        DrawModels(overlay.LayerMask, target);
        models.DrawFaded(seen, overlay.LayerMask, target.IsMultisampled);
        effects.Draw(stage, place, view, overlay.LayerMask);
    }

    private void DrawModels(uint layers, RenderTarget target, int? slice = null)
    {
        Gl.ActiveTexture(Gl.Texture0);
        Gl.BindTexture(Gl.Texture2D, shadows!.Texture);
        Gl.ActiveTexture(Gl.Texture0 + 1);
        Gl.BindTexture(Gl.Texture2D, models.PaletteTexture);
        models.DrawLit(seen, layers, target.IsMultisampled, slice);
    }

    /// <summary>Fills the frame block, except for the shadow matrices, which are set by the shadow pass.</summary>
    private void Describe(in View view, Surroundings place, RenderTarget target)
    {
        var (light, air, sky) = (place.Light, place.Fog, place.Sky);
        block.ToScreen = view.ToScreen;
        block.Eye = new(view.Eye, (float)(time.Scaled % 3600));
        block.Right = new(view.Right, view.HalfSize.X);
        block.Up = new(view.Up, view.HalfSize.Y);
        block.Forward = new(view.Forward, block.Forward.W);
        block.SunDirection = new(light.Direction, block.SunDirection.W);
        block.Sun = new(light.Sun, 0);
        block.Above = new(light.Above, 0);
        block.Below = new(light.Below, 0);
        block.Rim = new(light.Rim, light.RimPower);
        block.Fill = new(light.Fill, 0);
        block.SkyZenith = new(sky.Zenith, 0);
        block.SkyMiddle = new(sky.Middle, 0);
        block.SkyHorizon = new(sky.Horizon, 0);
        block.SkyGlow = new(sky.Glow, 0);
        block.SkyBelow = new(sky.Below, 0);
        block.Fog = new(air.Density, air.Start, air.Falloff, air.Height);
        block.Wind = new(place.Wind, place.WindStrength, light.Toon);
        block.Size = new(target.Width, target.Height, 1f / target.Width, 1f / target.Height);
    }

    private void UploadBlock()
    {
        blockBuffer.Write(new ReadOnlySpan<FrameUniforms>(in block));
        Gl.BindBufferBase(Gl.UniformBuffer, 0, blockBuffer.Id);
    }

    /// <summary>Everything is drawn with culling and without blending; only the depth differs.</summary>
    private static void SetState(bool hasDepth)
    {
        if (hasDepth) Gl.Enable(Gl.DepthTest);
        else Gl.Disable(Gl.DepthTest);
        Gl.DepthMask((byte)(hasDepth ? 1 : 0));
        Gl.DepthFunc(Gl.Less);
        Gl.Disable(Gl.Blend);
        Gl.Enable(Gl.Culling);
        Gl.CullFace(Gl.Back);
        Gl.FrontFace(Gl.CounterClockwise);
    }

    private TexturePicture? Find(CameraTexture texture)
    {
        foreach (var picture in pictures)
            if (picture.IsOf(texture)) return picture;
        return null;
    }

    private void FreePictures()
    {
        for (var i = pictures.Count - 1; i >= 0; i--)
        {
            if (pictures[i].IsWanted) continue;
            studios.Return(pictures[i].Output, now);
            pictures.RemoveAt(i);
        }
        studios.FreeUnused(now);
    }
}

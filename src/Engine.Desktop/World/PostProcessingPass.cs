using System.Numerics;
using Farshot.Engine.Graphics;

namespace Farshot.Engine.Desktop.World;

/// <summary>Post-processing pass: glow, light shafts around the sun, then exposure, colour grading and antialiasing.</summary>
internal sealed unsafe class PostProcessingPass(FullScreenTriangle screen) : IDisposable
{
    private const int GlowSteps = 5;

    private readonly ShaderVariants<PostProcessingProgram> programs = new(static defines => new(defines));
    private readonly RenderTarget?[] glow = new RenderTarget?[GlowSteps];
    private RenderTarget? raysFine, raysWide, graded, finished;
    private string defines = "";

    /// <summary>Creates the buffers for a tier's effects, in the size of the scene's picture, which may be that of the window.</summary>
    public void Prepare(QualityTier quality, int width, int height, bool isWindow)
    {
        Fit(ref finished, !isWindow || quality.HasCalmWorld, width, height);
        Fit(ref graded, quality.Samples == 0, width, height);
        DisposeGlow();
        defines = $"{(quality.HasBloom ? "BLOOM " : "")}{(quality.HasShafts ? "RAYS" : "")}";
        if (!quality.HasBloom) return;
        var (glowWidth, glowHeight) = ((int)(width / quality.Scale), (int)(height / quality.Scale)); // gives the same glow radius on all tiers
        for (var i = 0; i < GlowSteps; i++) glow[i] = new(glowWidth >> (i + 2), glowHeight >> (i + 2), Gl.R11G11B10F);
        if (!quality.HasShafts) return;
        (raysFine, raysWide) = (new(glowWidth >> 2, glowHeight >> 2, Gl.R11G11B10F), new(glowWidth >> 2, glowHeight >> 2, Gl.R11G11B10F));
    }

    /// <summary>Draws the scene's picture into the window. At another resolution it is processed first and then scaled.</summary>
    public void Draw(RenderTarget scene, Surroundings place, in View view, int width, int height, Color fade)
    {
        var picture = place.Picture;
        if (glow[0] is { } brightest)
        {
            DrawGlow(scene);
            if (raysFine is not null) DrawRays(brightest, view, place);
            GatherGlow();
        }

        BindOutput(graded);
        var last = Use(defines);
        Bind(2, scene.Texture);
        if (glow[0] is not null) Bind(3, glow[0]!.Texture);
        if (raysFine is not null) Bind(4, raysFine.Texture);
        last.SetAmounts(picture.Exposure, picture.Bloom, picture.Saturation, picture.Vignette);
        last.SetFade(fade);
        screen.Fill();
        if (graded is not null)
        {
            BindOutput(null);
            var edges = Use("EDGES");
            Bind(2, graded.Texture);
            edges.SetSource(graded);
            screen.Fill();
        }
        if (finished is not null) Repeat(width, height);

        void BindOutput(RenderTarget? step)
        {
            if ((step ?? finished) is { } target) target.Bind();
            else Presentation.BindWindow(width, height);
        }
    }

    /// <summary>
    /// Scales the last picture into the window. It is drawn, as OpenGL cannot copy into a multisampled window at another size: players
    /// can force antialiasing on all programs in the settings of their graphics card.
    /// </summary>
    public void Repeat(int width, int height)
    {
        Presentation.BindWindow(width, height);
        var copy = Use("COPY");
        Bind(2, finished!.Texture);
        copy.SetSource(finished);
        screen.Fill();
    }

    /// <summary>Post-processing of a studio picture with a transparent background, for the interface.</summary>
    public void DrawCutout(RenderTarget scene, Surroundings place, RenderTarget output)
    {
        output.Bind();
        var cutout = Use(scene.IsMultisampled ? "CUTOUT" : "CUTOUT SMOOTH");
        Bind(2, scene.Texture);
        cutout.SetAmounts(place.Picture.Exposure, 0, place.Picture.Saturation, 0);
        cutout.SetSource(scene);
        screen.Fill();
    }

    public void Dispose()
    {
        Free();
        programs.Dispose();
    }

    /// <summary>Frees all buffers; the next <see cref="Prepare"/> creates them again.</summary>
    public void Free()
    {
        DisposeGlow();
        graded?.Dispose();
        finished?.Dispose();
        graded = finished = null;
    }

    private static void Fit(ref RenderTarget? target, bool isNeeded, int width, int height)
    {
        if (isNeeded && target?.TryResize(width, height) is true) return;
        target?.Dispose();
        target = isNeeded ? new(width, height, Gl.Rgba8) : null;
    }

    private void DisposeGlow()
    {
        foreach (var target in (ReadOnlySpan<RenderTarget?>)[.. glow, raysFine, raysWide]) target?.Dispose();
        Array.Clear(glow);
        raysFine = raysWide = null;
    }

    private PostProcessingProgram Use(string defines)
    {
        var program = programs[defines];
        program.Use();
        return program;
    }

    private static void Bind(int unit, uint texture)
    {
        Gl.ActiveTexture(Gl.Texture0 + unit);
        Gl.BindTexture(Gl.Texture2D, texture);
    }

    /// <summary>Downsamples the bright parts in several steps.</summary>
    private void DrawGlow(RenderTarget scene)
    {
        var down = Use("DOWN");
        var source = scene;
        foreach (var step in glow)
        {
            step!.Bind();
            Bind(2, source.Texture);
            down.SetAmounts(0.9f / source.Width, 0.9f / source.Height, source == scene ? 1.3f : 0, 2.5f);
            screen.Fill();
            source = step;
        }
    }

    /// <summary>Adds the steps up again, from the coarsest to the finest.</summary>
    private void GatherGlow()
    {
        var up = Use("UP");
        Gl.Enable(Gl.Blend);
        Gl.BlendFunc(Gl.One, Gl.One);
        for (var i = glow.Length - 1; i > 0; i--)
        {
            var wider = glow[i]!;
            glow[i - 1]!.Bind();
            Bind(2, wider.Texture);
            up.SetAmounts(1f / wider.Width, 1f / wider.Height, 0.8f, 0);
            screen.Fill();
        }
        Gl.Disable(Gl.Blend);
    }

    private void DrawRays(RenderTarget brightest, in View view, Surroundings place)
    {
        var sun = Vector4.Transform(new Vector4(view.Eye + place.Light.Direction * 500, 1), view.ToScreen);
        var (x, y) = (sun.X / sun.W, sun.Y / sun.W);
        var strength = sun.W > 0 ? place.Picture.Shafts * Math.Clamp(2.2f - MathF.Max(MathF.Abs(x), MathF.Abs(y)), 0, 1) : 0;
        (x, y) = (x * 0.5f + 0.5f, y * 0.5f + 0.5f);
        var rays = Use("SHAFTS");
        raysWide!.Bind();
        Bind(2, brightest.Texture);
        rays.SetAmounts(x, y, 1, 0.947f);
        rays.SetMore(0.985f, 0);
        screen.Fill();
        raysFine!.Bind();
        Bind(2, raysWide.Texture);
        rays.SetAmounts(x, y, strength, 0.645f);
        rays.SetMore(0.86f, 0);
        screen.Fill();
    }

    private sealed class PostProcessingProgram : IDisposable
    {
        private readonly ShaderProgram program;
        private readonly int amounts, more, fade;

        public PostProcessingProgram(string defines)
        {
            program = new("post_processing.glsl", defines);
            amounts = program.Find("amounts");
            more = program.Find("more");
            fade = program.Find("fade");
        }

        public void Use() => program.Use();
        public void SetAmounts(float x, float y, float z, float w) => Gl.Uniform4f(amounts, x, y, z, w);
        public void SetMore(float x, float y) => Gl.Uniform4f(more, x, y, 0, 0);
        public void SetSource(RenderTarget source) => Gl.Uniform4f(more, source.Texel.X, source.Texel.Y, source.Width - 1, source.Height - 1);
        public void SetFade(Color color) => Gl.Uniform4f(fade, color.R, color.G, color.B, color.A);
        public void Dispose() => program.Dispose();
    }
}

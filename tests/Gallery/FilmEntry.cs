using Farshot.Engine;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;
using Farshot.Engine.Graphics;
using Farshot.Game;
using Farshot.Game.App.Loading;
using Farshot.Game.Features.Tourneys.Screens;
using SkiaSharp;

namespace Farshot.Gallery;

/// <summary>A sequence of moments as a contact sheet, in reading order. The whole game runs behind it.</summary>
/// <param name="Build">Opens the scene and plays it.</param>
/// <param name="Moments">Seconds after the start.</param>
internal sealed record FilmEntry(string Name, Func<HeadlessGame, Task> Build, IReadOnlyList<double> Moments, int Columns = 4) : Entry(Name)
{
    /// <summary>Additional services.</summary>
    public Action<ScopeBuilder> Changes { get; init; } = static _ => { };

    public override IReadOnlyList<string> Write(string path, int width, int height)
    {
        var (frameWidth, frameHeight) = (width / 2, height / 2);
        using HeadlessGame game = new();
        game.Host.Canvas.Resize(frameWidth, frameHeight);
        Install(game);
        using DesktopWindow window = new(game.Host, Name, frameWidth, frameHeight);
        using WorldRenderer world = new(game.Host);
        using CanvasOutput canvas = new(game.Host, world);
        window.Layers.AddRange([world.Draw, canvas.Draw]);
        game.Host.Stage.Quality = QualityTier.High;
        game.Step(); // the canvas gets its size with the first picture
        var draw = game.Loop.Draw;
        var between = game.Loop.Draw = game.OnlyPhotographs(draw); // other frames need not be drawn
        game.Play(() => Build(game));

        using SKBitmap sheet = new(frameWidth * Columns, frameHeight * ((Moments.Count + Columns - 1) / Columns));
        using SKCanvas paper = new(sheet);
        var start = game.Host.Time.Unscaled;
        var isCovered = true;
        for (var i = 0; i < Moments.Count; i++)
        {
            while (game.Host.Time.Unscaled - start < Moments[i]) game.Step();
            game.Loop.Draw = draw;
            game.Step(2);
            game.Loop.Draw = between;
            isCovered &= game.World.GetAll<LoadingScreen>().Any(static screen => screen is not RankedLoadingScreen); // the bracket of a cup is one
            window.SavePicture(path);
            using var frame = SKBitmap.Decode(path);
            paper.DrawBitmap(frame, i % Columns * frameWidth, i / Columns * frameHeight, SKSamplingOptions.Default);
        }
        using var file = File.Create(path);
        sheet.Encode(file, SKEncodedImageFormat.Png, 100);
        return isCovered ? [.. game.Errors, "A loading screen covers the whole film"] : game.Errors;
    }

    public override bool Open(HeadlessGame game)
    {
        Install(game);
        game.Loop.Enter(() => Build(game).Forget());
        return true;
    }

    private void Install(HeadlessGame game) => game.Host.Install(GameScope.Install, static services => services.Add<ChestToCome>(), Changes);
}

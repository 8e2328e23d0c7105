using Farshot.Engine;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;
using Farshot.Engine.Graphics;
using Farshot.Game;
using Farshot.Game.Core.Texts;

namespace Farshot.Gallery;

/// <summary>A moment of the whole game, which is played up to this point.</summary>
internal abstract record PlayedEntry(string Name, string Language) : Entry(Name)
{
    /// <summary>Replacements of services.</summary>
    public Action<ScopeBuilder> Changes { get; init; } = static _ => { };

    private const int MostFrames = 3000;

    public override IReadOnlyList<string> Write(string path, int width, int height)
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install, static services => services.Add<ChestToCome>(), Changes);
        using DesktopWindow window = new(game.Host, Name, width, height);
        using WorldRenderer world = new(game.Host);
        using CanvasOutput canvas = new(game.Host, world);
        window.Layers.AddRange([world.Draw, canvas.Draw]);
        game.Get<Localization>().SetLanguage(Language);
        var draw = game.Loop.Draw;
        game.Host.Stage.Quality = QualityTier.Low;
        Play(game, Step);
        game.Host.Stage.Quality = QualityTier.High;
        game.Loop.Draw = draw;
        game.Step(2);
        window.SavePicture(path);
        return [.. game.Errors, .. game.World.FindCutTexts(), .. game.World.FindCoveredTexts()];

        void Step() // most frames are not drawn; portraits need some, and the final picture needs one
        {
            game.Loop.Draw = game.Loop.Time.Frame % 5 == 0 ? draw : game.OnlyPhotographs(draw);
            game.Step();
        }
    }

    public override string? Measure()
    {
        using HeadlessGame game = new();
        using Cost cost = new();
        game.Host.Install(GameScope.Install, static services => services.Add<ChestToCome>(), Changes);
        game.Get<Localization>().SetLanguage(Language);
        Play(game, () => cost.Step(game));
        return cost.Measure(game);
    }

    /// <param name="step">Plays one frame.</param>
    protected abstract void Play(HeadlessGame game, Action step);

    /// <summary>Plays until a condition is true, for a minute at most.</summary>
    protected static void StepUntil(Action step, Func<bool> condition)
    {
        for (var frame = 0; !condition() && frame < MostFrames; frame++) step();
    }

    protected static void Step(Action step, int frames)
    {
        for (var frame = 0; frame < frames; frame++) step();
    }
}

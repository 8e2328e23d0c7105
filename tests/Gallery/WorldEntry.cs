using Farshot.Engine;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;
using Farshot.Engine.Graphics;
using Farshot.Game;
using Farshot.Game.Core.Texts;

namespace Farshot.Gallery;

/// <summary>A place in the world, drawn in a window after some seconds. A virtual display is sufficient.</summary>
internal sealed record WorldEntry(string Name, Func<SceneObject> Build, double Seconds = 0.5) : Entry(Name)
{
    public QualityTier Quality { get; init; } = QualityTier.High;

    /// <summary>The language code of its texts.</summary>
    public string Language { get; init; } = Localization.English;

    public override IReadOnlyList<string> Write(string path, int width, int height)
    {
        using HeadlessGame game = new(); // with its fixed time step; the window only displays it
        game.Host.Canvas.Resize(width, height);
        game.Host.Install(GameScope.Install);
        game.Loop.Enter(() => game.Get<Localization>().SetLanguage(Language));
        using DesktopWindow window = new(game.Host, Name, width, height);
        using WorldRenderer world = new(game.Host);
        using CanvasOutput canvas = new(game.Host, world);
        window.Layers.AddRange([world.Draw, canvas.Draw]);
        game.Host.Stage.Quality = Quality;
        game.Open(Build());

        var draw = game.Loop.Draw;
        game.Loop.Draw = game.OnlyPhotographs(draw); // other frames need not be drawn
        game.Step((int)(Seconds * 60));
        game.Loop.Draw = draw;
        game.Step(3); // with a graphics card the second picture is empty: the interface builds its shaders then
        window.SavePicture(path);
        return [.. game.Errors, .. game.World.FindCutTexts()];
    }
}

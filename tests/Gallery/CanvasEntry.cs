using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Game;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Texts;

namespace Farshot.Gallery;

/// <summary>An interface template, drawn without a window after some frames for its layout and animations.</summary>
internal sealed record CanvasEntry(string Name, Func<SceneObject> Build, int Frames = 60) : Entry(Name)
{
    private static readonly Color Sky = Color.Parse("#6bc0f5");

    /// <summary>The language code of its texts.</summary>
    public string Language { get; init; } = Localization.English;

    public override IReadOnlyList<string> Write(string path, int width, int height)
    {
        using HeadlessGame game = new();
        game.Host.Canvas.Resize(width, height);
        Open(game);
        game.Step(Frames);
        game.Host.Canvas.Save(path, Sky);
        return [.. game.Errors, .. game.World.FindCutTexts(), .. game.World.FindCoveredTexts()];
    }

    public override string? Measure()
    {
        using HeadlessGame game = new();
        using Cost cost = new();
        Open(game);
        for (var frame = 0; frame < Frames; frame++) cost.Step(game);
        return cost.Measure(game);
    }

    public override bool Open(HeadlessGame game)
    {
        game.Host.Install(static services => services.Add(new SettingsFolders(AssetFolder.PathOf("settings"))), GameScope.Install);
        game.Loop.Enter(() => game.Get<Localization>().SetLanguage(Language));
        game.Open(new("Gallery")
        {
            Components = { Placement.Fill(), new CanvasLayer() },
            Children = { Build() },
        });
        return true;
    }
}

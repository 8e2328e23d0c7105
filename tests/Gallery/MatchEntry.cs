using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;
using Farshot.Engine.Graphics;
using Farshot.Game;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Loading;
using Farshot.Game.Config.Texts;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;
using Farshot.Game.UI.Results;
using Farshot.Game.UI.Screens;

namespace Farshot.Gallery;

/// <summary>The end of a real duel, from the last blow to the way on.</summary>
internal sealed record MatchEntry(string Name, bool IsWon, string Language = "EN") : Entry(Name)
{
    private const int MostFrames = 3000;

    public override IReadOnlyList<string> Write(string path, int width, int height)
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        using DesktopWindow window = new(game.Host, Name, width, height);
        using WorldRenderer world = new(game.Host);
        using CanvasOutput canvas = new(game.Host, world);
        window.Layers.AddRange([world.Draw, canvas.Draw]);
        game.Host.Stage.Quality = QualityTier.High;
        var services = game.Host.Services;
        services.Get<Localization>().SetLanguage(Language);
        var draw = game.Loop.Draw;
        game.Loop.Draw = null; // only the last frames are worth their time
        game.Loop.Enter(() => services.Get<LoadingManager>().LoadMainMenuScene().Forget()); // a new player goes on to his first match
        var registry = services.Get<DataManager>();
        StepUntil(() => registry.GetData<Player>("Player")?.PlayerController is { IsCanControl: true });
        Character loser = IsWon ? registry.GetData<Enemy>("Enemy")! : registry.GetData<Player>("Player")!;
        Shoot();
        game.Loop.Enter(() => loser.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(0));
        StepUntil(() => services.Get<UIService>().TryGetScreen<WinGameView>() is not null || services.Get<UIService>().TryGetScreen<LoseGameView>() is not null);
        game.Step(420);
        game.Loop.Draw = draw;
        game.Step(2);
        window.SavePicture(path);
        return game.Errors;

        void Shoot()
        {
            var (finger, up) = (new Vector2(width / 2f, height * 0.7f), new Vector2(0, height * 0.2f));
            game.Host.Pointers.Press(0, finger);
            StepUntil(() => registry.GetData<Player>("Player")!.PlayerController!.IsReadyToShoot);
            game.Host.Pointers.Press(0, finger - up);
            game.Step(10);
            game.Host.Pointers.Release(0, finger - up);
            game.Step(20);
        }

        void StepUntil(Func<bool> condition)
        {
            for (var frame = 0; !condition() && frame < MostFrames; frame++) game.Step();
        }
    }
}

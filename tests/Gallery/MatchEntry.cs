using System.Numerics;
using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Results;
using Farshot.Game.UI.Screens;

namespace Farshot.Gallery;

/// <summary>The end of a real duel, from the last shot to the buttons of the result.</summary>
internal sealed record MatchEntry(string Name, bool IsWon, string Language = "EN") : PlayedEntry(Name, Language)
{
    protected override void Play(HeadlessGame game, Action step)
    {
        var services = game.Host.Services;
        game.Loop.Enter(() => services.Get<LoadingManager>().LoadMainMenuScene().Forget()); // a new player continues with the first match
        var (registry, screens) = (services.Get<DataManager>(), services.Get<UIService>());
        StepUntil(step, () => registry.GetData<Player>("Player")?.PlayerController is { IsCanControl: true });
        Shoot(game, step, registry.GetData<Player>("Player")!);
        Character loser = IsWon ? registry.GetData<Enemy>("Enemy")! : registry.GetData<Player>("Player")!;
        game.Loop.Enter(() => loser.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(0));
        StepUntil(step, () => screens.TryGetScreen<WinGameView>() is not null || screens.TryGetScreen<LoseGameView>() is not null);
        Step(step, 420);
    }

    private static void Shoot(HeadlessGame game, Action step, Player player)
    {
        var size = game.Host.Canvas.Size * game.Host.Canvas.Scale;
        var (finger, up) = (size * new Vector2(0.5f, 0.7f), size * new Vector2(0, 0.2f));
        game.Host.Pointers.Press(0, finger);
        StepUntil(step, () => player.PlayerController!.IsReadyToShoot);
        game.Host.Pointers.Press(0, finger - up);
        Step(step, 10);
        game.Host.Pointers.Release(0, finger - up);
        Step(step, 20);
    }
}

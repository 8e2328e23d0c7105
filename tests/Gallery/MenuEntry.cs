using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;
using Farshot.Engine.Graphics;
using Farshot.Game;
using Farshot.Game.Config.Loading;
using Farshot.Game.Config.Remote;
using Farshot.Game.Config.Scheduling;
using Farshot.Game.Config.Texts;
using Farshot.Game.Items.Inventory;

namespace Farshot.Gallery;

/// <summary>A page of the main menu as the game shows it, with the world behind it.</summary>
internal sealed record MenuEntry(string Name, GameState Page, string Language = "EN") : Entry(Name)
{
    private const int MostFrames = 3000;

    /// <summary>What the player has and has done.</summary>
    public Action<Scope> Prepare { get; init; } = static _ => { };

    public override IReadOnlyList<string> Write(string path, int width, int height)
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        using DesktopWindow window = new(game.Host, Name, width, height);
        using WorldRenderer world = new(game.Host);
        using CanvasOutput canvas = new(game.Host, world);
        window.Layers.AddRange([world.Draw, canvas.Draw]);
        var services = game.Host.Services;
        services.Get<Localization>().SetLanguage(Language);
        var draw = game.Loop.Draw;
        game.Host.Stage.Quality = QualityTier.Low;
        game.Loop.Enter(() =>
        {
            services.Get<RemoteConfigsManager>().Get<GameRemoteConfig>().SkipLobbyUntilLevel = 0;
            Prepare(services);
            services.Get<InventoryManager>().CacheEquippedItemAssets().Forget();
            services.Get<LoadingManager>().LoadMainMenuScene().Forget();
        });
        var states = services.Get<GameStateManager>();
        for (var frame = 0; !states.IsMainMenuReady && frame < MostFrames; frame++) Step();
        if (states.CurrentState != Page) game.Loop.Enter(() => states.SetState(Page));
        for (var frame = 0; frame < 120; frame++) Step();
        game.Host.Stage.Quality = QualityTier.High;
        game.Loop.Draw = draw;
        game.Step(2);
        window.SavePicture(path);
        return game.Errors;

        void Step() // most pictures are not worth their time; portraits need some
        {
            game.Loop.Draw = game.Loop.Time.Frame % 5 == 0 ? draw : null;
            game.Step();
        }
    }
}

using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Hud.Overlays;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.Pages;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Gallery;

/// <summary>The screens of tourneys with what could stand on them.</summary>
internal static class TourneySheet
{
    public static readonly Entry[] All =
    [
        .. from language in new[] { "EN", "DE" }
           from isMenu in new[] { false, true }
           select new MenuEntry($"{(isMenu ? "cups-menu" : "cups")}-{language}", GameState.Ranked, language)
        {
            Changes = services =>
            {
                if (isMenu) services.Add(new RankedEntry(1, BuildSurvival));
            },
            Prepare = Prepare,
        },
        new MenuEntry("cups-spent", GameState.Ranked)
        {
            Prepare = static services =>
            {
                Prepare(services);
                var (ring, attempts) = (services.Get<RankedManager>(), services.Get<RingAttempts>());
                for (var refills = attempts.MostRefills; refills >= 0; refills--)
                {
                    while (ring.TryEnter()) ring.Abandon();
                    attempts.Refill();
                }
                while (ring.TryEnter()) ring.Abandon();
            },
        },
    ];

    private static void Prepare(Scope services)
    {
        for (var win = 0; win < 13; win++) services.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
        foreach (var (item, amount) in new[] { (Constants.Currencies.Money, 12_480), (Constants.Currencies.Gems, 365), (Constants.Currencies.RudiroToken, 11) })
            services.Get<InventoryManager>().AddItem(item, amount, TransactionPayload.Default);
    }

    private static SceneObject BuildSurvival() => TourneyCard.Build(
        "pictures/tourneys/pillars.webp", 0.5f, "Ranked.Survival", Tone.Red, Counters.Pill(CurrencyIcons.SurvivalEnergy, "3/5", 60),
        Counters.Pill(SignIcons.Clock, "2d 14h", 60));

    /// <summary>All eight are there, and the countdown runs.</summary>
    public static SceneObject Bracket() => Bracket(BracketLook.Stadium, "2,450", "+1");

    public static SceneObject Bracket(BracketLook look, string firstPrize, string secondPrize)
    {
        var screen = RankedLoadingScreen.Build(look);
        var loading = screen.Require<RankedLoadingScreen>();
        (loading.FirstPrize.Text, loading.SecondPrize.Text) = (firstPrize, secondPrize);
        screen.Components.Add(new BracketSample());
        return new("Scene") { Components = { Placement.Fill(), new CanvasLayer() }, Children = { screen } };
    }
}

/// <summary>Fills a screen with what could stand on it.</summary>
internal sealed class Sample(Action<SceneObject> fill) : Component
{
    protected override void OnStart() => fill(Object);
}

/// <summary>Eight fighters, who come one after the other.</summary>
internal sealed class BracketSample : Component
{
    private static readonly (string Name, string Body, string[] Items)[] Members =
    [
        ("Robin", "robin", ["LifeguardUniform", "LifeguardHair"]), ("Lola", "rosa", ["CommonSportUniformUncommon", "RelaxCargoGlassesUncommon"]),
        ("Old Ben", "old_tom", ["RegularUniformUncommon"]),
        ("Mei", "lin", ["SportsUniformRare", "VaporwingGlassesUncommon"]), ("Greta", "freya", ["ValkyrieUniform"]),
        ("Riff", "amadou", ["SportsUniformRare", "TrailCapRare"]),
        ("Zoe", "mara", ["FoodUniform02", "RedPerformanceGlassesRare"]), ("Kai", "kenji", ["RockUniform02"]),
    ];

    [Inject] private readonly AssetCache assets = null!;

    protected override void OnStart() => Fill(Object.Require<RankedLoadingScreen>()).Forget();

    private async Task Fill(RankedLoadingScreen loading)
    {
        AssetClaims claims = new(assets);
        for (var i = 0; i < Members.Length; i++)
        {
            CameraTexture picture = new(440, 440);
            var face = await FighterFace.Load(claims, Cast.Wardrobe.Dress(Members[i].Body, Members[i].Items, isNear: true));
            var studio = face.Film(picture, "idle", isBowed: false);
            (studio.Require<Engine.Graphics.Studio>().FieldOfView, studio.Require<Engine.Graphics.Studio>().Target) = (16.2f, new(0, 1.5f, 0));
            World.Persistent.Children.Add(studio);
            loading.Join(i, new CameraPicture(picture), Members[i].Name);
            await Wait.Seconds(0.1);
        }
        await Wait.Seconds(1);
        loading.StartTimer();
    }
}

using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Game.App.Loading;
using Farshot.Game.Core;
using Farshot.Game.Features.QuickUpgrade;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Features.Tourneys.Screens;
using Farshot.Game.Items;
using Farshot.Game.Items.Views;

namespace Farshot.Gallery;

/// <summary>Screens of tourneys and equipment in rare states.</summary>
internal static class StateSheet
{
    private static readonly BattleItemsSet Worn = new(null, new("LifeguardHair", 3), new("LifeguardUniform", 5));

    private static readonly GearLook Spear = Look("LightweightSpearRare", RarityType.Rare) with { Level = 33, Stars = 2, Power = 1_200 };
    private static readonly GearLook Bow = Look("SunKeeperBow", RarityType.Epic) with { Level = 12, Stars = 1, Power = 530 };

    public static readonly Entry[] All =
    [
        new WorldEntry("qualified", Qualified, 1.2),
        new FilmEntry("film-qualified", static game =>
        {
            game.World.Open(Qualified());
            return Task.CompletedTask;
        }, [0.1, 0.16, 0.22, 0.26, 0.3, 0.4, 0.55, 0.7, 0.85, 1, 1.2, 1.4], Columns: 6),
        new CanvasEntry("podium-doubled", DoubledPoints, Frames: 330),
        new WorldEntry("stadium-heat", Heat, 1.5),
        new WorldEntry("survival-bracket", static () => TourneySheet.Bracket(SceneNames.Survival), TourneySheet.SecondsToGather),
        new WorldEntry("survival-bracket-second", static () => TourneySheet.Bracket(SceneNames.Survival, round: 2), 1.5),
        ArmorySheet.Page("armory-max", 1480, "AcademyStarAxe", isFinished: true),
        ArmorySheet.Page("armory-max-stars", 1480, "AcademyStarAxe", isStarPage: true, isFinished: true),
        ArmorySheet.Page("armory-poor", 120, "RamhornBowRare"),
        ArmorySheet.Page("armory-poor-stars", 120, "LifeguardAxe", isStarPage: true),
        new CanvasEntry("quick-upgrade-states", UpgradeStates),
        new FilmEntry("film-exchange", static game =>
        {
            game.World.Open(new("Scene") { Components = { Placement.Fill(), new CanvasLayer() }, Children = { Exchange() } });
            return Task.CompletedTask;
        }, [0.4, 0.52, 0.56, 0.6, 0.63, 0.68, 0.72, 0.78, 0.85, 0.92, 1, 1.1], Columns: 6),
    ];

    private static GearLook Look(string item, RarityType rarity) => new(PhotoPicture.Load(AssetFolder.PathOf(ItemPicture.PathOf(item))), "", rarity);

    /// <summary>The first of three rounds is won.</summary>
    private static SceneObject Qualified()
    {
        var scene = CupScene.Lanes();
        var screen = QualifiedScreen.Build();
        screen.Components.Add(new Sample(static screen =>
        {
            var qualified = screen.Require<QualifiedScreen>();
            qualified.Way.Show(won: 1, rounds: 3);
            qualified.Fighter.Show("robin", "victory", Worn, "joy").Forget();
        }));
        scene.Children.Add(new("Canvas") { Components = { Placement.Fill(), new CanvasLayer() }, Children = { screen } });
        return scene;
    }

    /// <summary>Points of a very successful survival, which can be doubled.</summary>
    private static SceneObject DoubledPoints()
    {
        var screen = RankedWinScreen.Build();
        screen.Components.Add(new Sample(static screen => screen.Require<RankedWinScreen>().Show("Tourney.First", static won =>
        {
            won.Prizes[0].Show(new(new("Survival Keys", 30), Multiplier: 2));
            won.Prizes[1].Show(new(new("Survival Trophy", 25)));
            RankedWinScreen.Write(won.LeaguePoints, new(new("LeaguePoints", 888_888), Multiplier: 2));
            RankedWinScreen.Write(won.HeadshotScore, new(new("HeadshotScore", 123_456), Multiplier: 2));
        }, static () => Task.FromResult(true), isStepwise: true).Forget()));
        return screen;
    }

    /// <summary>Upgrade buttons: affordable, too expensive, and for a video.</summary>
    private static SceneObject UpgradeStates()
    {
        SceneObject row = new("States") { Components = { Placement.Sized(1000, 400), new HorizontalGroup { Spacing = 44 } } };
        foreach (var show in new Action<QuickUpgradeView>[] { static view => view.ShowPrice(300, true), static view => view.ShowPrice(300, false),
            static view => view.ShowPrice(300, false, 5) })
            row.Children.Add(Panel(view =>
            {
                view.Card.Show(Spear);
                show(view);
            }));
        return row;
    }

    /// <summary>The spear is as good as the player's money allows; the bow is next.</summary>
    private static SceneObject Exchange()
    {
        var panel = Panel(static view => Change(view).Forget());
        return new("Near") { Transform = { Scale = new(3) }, Components = { Placement.Sized(300, 500) }, Children = { panel } };

        static async Task Change(QuickUpgradeView view)
        {
            view.Card.Show(Spear);
            view.ShowPrice(300, false);
            await Wait.Seconds(0.5);
            await view.Exchange(() =>
            {
                view.Card.Show(Bow);
                view.ShowPrice(85, true);
            });
        }
    }

    private static SceneObject Panel(Action<QuickUpgradeView> show)
    {
        var panel = QuickUpgradeView.Build();
        panel.Require<QuickUpgradeView>().IsPolished = true;
        panel.Components.Add(new Sample(panel => show(panel.Require<QuickUpgradeView>())));
        return panel;
    }

    /// <summary>The pillars as seen from above, for the picture behind the survival's bracket.</summary>
    private static SceneObject Heat()
    {
        var scene = DuelScene.BuildPlace("survival_pillars");
        scene.GetInTree<Camera>()!.Object.Destroy();
        scene.Children.Add(new("Camera")
        {
            Transform = { Position = new(-2, 7, -10), Rotation = Turn.Towards(new(4, -7, 24)) },
            Components = { new Camera { FieldOfView = 56 } },
        });
        return scene;
    }
}

using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Engine.Tweens;
using Farshot.Game.Core;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Features.Survival;
using Farshot.Game.Items;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit;
using Picture = Farshot.Engine.Canvas.Picture;

namespace Farshot.Gallery;

/// <summary>The screens of the timed events, in the middle of one, with people who could be there.</summary>
internal sealed class EventSheet(Action<SceneObject> fill) : Component
{
    private static readonly (string Body, string[] Items)[] People =
    [
        ("robin", ["RegularUniformUncommon"]), ("mara", ["SportsUniformRare", "RedPerformanceGlassesRare"]), ("amadou", ["RockUniform02"]), ("lin", ["AcademyStarUniform", "RelaxCargoGlassesUncommon"]),
        ("ines", ["FoodUniform02"]), ("old_tom", ["ChristmasCostume", "LightweightTR90GlassesEpic"]), ("baako", ["LifeguardUniform"]), ("freya", ["ValkyrieUniform", "ValkyrieCrown"]),
        ("samira", ["SunKeeperUniform", "SunKeeperCrown"]), ("kenji", ["DiamondUniformEpic", "AcademyStarPatch"]), ("rosa", ["CommonSportUniformUncommon"]), ("grandma_ife", ["MoonWardenUniform"]),
        ("amadou", ["LifeguardUniform", "LifeguardHair"]), ("mara", ["VelisseUniform", "VelisseCrown"]), ("kenji", ["RockUniform02", "BrassGogglesRare"]), ("lin", ["SucubusUniform", "SucubusCrown"]),
    ];

    private static readonly string[] Names = ["Robin", "Mara", "Amadou", "Lin", "Ines", "Old Tom", "Baako", "Freya", "Samira", "Kenji", "Rosa", "Ife", "Sami", "Lotte", "Tomo", "Noor"];

    /// <param name="isClimbing">The player has won points since he last looked.</param>
    public static SceneObject Headshot(bool isClimbing)
    {
        var screen = HeadshotMainTemplate.Build();
        var scene = Scene(screen);
        var faces = Faces(scene);
        var own = Photo(scene, 320, "robin", new(0.25f, 1.42f, 2.1f), new(0, 1.4f, 0), 24, "RegularUniformUncommon");
        int[] crowd = [5, 6, 7, 7, 6, 5, 5, 4, 3, 1]; // on each rank, the lowest first
        List<Climber> climbers = [new(faces[0], 6, 0.62f, IsPlayer: true)];
        for (var rank = 0; rank < crowd.Length; rank++)
            for (var i = 0; i < crowd[rank]; i++)
            {
                var progress = Math.Clamp((i + 0.2f + 0.6f * Part(climbers.Count * 0.7548777f)) / crowd[rank], 0, 1);
                if (rank is 6 or 7 && MathF.Abs(progress - 0.62f) < 0.17f) progress = progress < 0.62f ? 0.42f : 0.84f; // the player can be seen whole
                climbers.Add(new(faces[1 + climbers.Count * 7 % 15], rank, progress));
            }
        scene.Add(new EventSheet(_ =>
        {
            var view = screen.Require<HeadshotMainScreen>();
            var pieces = view.Board.Show(climbers);
            if (isClimbing) Climb(view, climbers, pieces).Forget();
            else view.Board.ShowRankUp(7, 1000);
            view.ShowPool(186_000, 0.86f, animate: false);
            view.ShowScore(11_420, animate: false);
            view.Timer.Text = TimeUtility.FormatTimespanDHM(new(1, 14, 26, 0));
            view.Prize.Picture = PhotoPicture.Load(AssetFolder.PathOf("pictures/items/SunKeeperAxe.webp"));
            view.Face.Picture = own;
            (view.Rank.Text, view.NextRank.Text) = ("7", "8");
            view.Progress.FillAmount = 0.62f;
            view.Reward.Text = $"{TextUtility.FormatNumberThousands(4464)} <sprite=2>";
            view.Share.Text = "Your reward 2.4%";
        }));
        return scene;
    }

    /// <summary>Everybody moves on; the player by most of a rank.</summary>
    private static async Task Climb(HeadshotMainScreen view, List<Climber> climbers, IReadOnlyList<SceneObject> pieces)
    {
        await Wait.Seconds(1.34);
        view.ShowPool(192_000, 0.9f, animate: true);
        view.ShowScore(13_180, animate: true);
        for (var i = 0; i < pieces.Count; i++) Move(climbers[i], pieces[i], climbers[i].IsPlayer ? 0.9f : 0.35f * Part(i * 0.618f)).Forget();

        async Task Move(Climber climber, SceneObject piece, float by)
        {
            var end = climber.Progress + by;
            await Segment(climber.Rank, climber.Progress, Math.Min(1, end));
            if (end <= 1 || climber.Rank == 9) return;
            view.Board.ShowRankUp(climber.Rank, 1000);
            if (climber.IsPlayer) view.Board.Walls.Skin = new RankTowerSkin(view.Board.Tower, climber.Rank + 1);
            await Segment(climber.Rank + 1, 0, end - 1);

            Task Segment(int rank, float from, float to) =>
                Tween.Run(piece, (token, part) => view.Board.Put(token, rank, from + (to - from) * part), 1).With(Ease.OutQuad).Completion();
        }
    }

    public static SceneObject HeadshotFinish()
    {
        var screen = HeadshotFinishTemplate.Build();
        var scene = Scene(screen);
        var faces = Faces(scene);
        float[] shares = [20, 12.5f, 7.5f, 5.2f, 4.6f, 4.1f, 3.7f, 3.4f, 3.1f, 2.9f];
        int[] people = [7, 8, 9, 2, 0, 5, 13, 10, 3, 11];
        scene.Add(new EventSheet(_ =>
        {
            var view = screen.Require<HeadshotFinishScreen>();
            view.Show([.. shares.Select((share, i) => new Finisher(Names[people[i]], faces[people[i]], (int)(share * 2400), FormattableString.Invariant($"{share:0.0}%"), people[i] == 0))]);
            view.ShowPool(240_000, animate: false);
            view.Score.Text = TextUtility.FormatNumberThousands(19_860);
            for (var i = 0; i < 3; i++)
            {
                var (body, items) = People[people[i]];
                Dance(view.Podium[i], i, body, items).Forget();
            }
        }));
        return scene;
    }

    public static SceneObject Survival(int tab)
    {
        var screen = SurvivalLobbyTemplate.Build();
        var scene = Scene(screen);
        scene.Add(new EventSheet(_ =>
        {
            var view = screen.Require<SurvivalLobbyScreen>();
            view.ForceTab(tab);
            view.Scenery.Show(
                ("robin", "bow_idle", Worn(["RegularUniformUncommon"], "TraditionalEnglishBowUncommon")),
                ("kenji", "spear_idle", Worn(["DiamondUniformEpic", "AcademyStarPatch"], "SpartanSpearUncommon")),
                ("freya", "axe_idle", Worn(["ValkyrieUniform", "ValkyrieCrown"], "ValkyrieAxe"))).Forget();
            view.Timer.Text = TimeUtility.FormatTimespanDHM(new(3, 21, 40, 0));
            view.Energy.Show(4, 8);
            view.Energy.Timer.Text = "+4 in 37 MIN";
            (view.Keys.Text, view.Trophies.Text, view.StartCost.Text) = ("+30", "+25", "4");
            view.Shop.ShowKeys(640);
            foreach (var (shown, price) in view.Shop.Cases.Zip([250, 500, 1000])) shown.Show(price, isAffordable: price <= 640);
            view.Shop.Offer.Show("Daily offer", 150, "90", TimeUtility.FormatTimespanDHM(new(0, 17, 8, 12)));
        }));
        return scene;
    }

    protected override void OnStart() => fill(Object);

    private static SceneObject Scene(SceneObject screen) => new("Scene") { Components = { Placement.Fill(), new CanvasLayer() }, Children = { screen } };

    private static List<Picture> Faces(SceneObject scene) =>
        [.. People.Select(person => Photo(scene, 200, person.Body, new(0.3f, 1.46f, 2.1f), new(0, 1.47f, 0), 18, person.Items))];

    private static Picture Photo(SceneObject scene, int size, string body, Vector3 eye, Vector3 target, float fieldOfView, params string[] items)
    {
        CameraTexture photo = new(size, size);
        scene.Children.Add(new("Studio") { Components = { new Studio { Picture = photo, Eye = eye, Target = target, FieldOfView = fieldOfView } }, Children = { Cast.Fighter(body, "lobby_idle", true, items) } });
        return new CameraPicture(photo);
    }

    private static async Task Dance(PodiumPlace place, int number, string body, string[] items)
    {
        if (number > 0) await Wait.Seconds(number == 1 ? 2.9 : 3.5); // so that the picture is taken in the middle of it
        await place.Figure.Show(body, number switch { 0 => "victory", 1 => "tap_dance", _ => "tap_laugh" }, Worn(items, number == 0 ? "SunKeeperAxe" : null));
    }

    private static BattleItemsSet Worn(string[] items, string? weapon)
    {
        return new(weapon is null ? null : new(weapon), Of(EquipmentSlotType.Glasses), Of(EquipmentSlotType.Uniform));

        EquipmentData? Of(EquipmentSlotType slot) => Array.Find(items, item => Cast.Wardrobe.Looks[item].Slot == slot) is { } item ? new(item) : null;
    }

    private static float Part(float value) => value - MathF.Floor(value);
}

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

    private static BattleItemsSet Worn(string[] items, string? weapon)
    {
        return new(weapon is null ? null : new(weapon), Of(EquipmentSlotType.Glasses), Of(EquipmentSlotType.Uniform));

        EquipmentData? Of(EquipmentSlotType slot) => Array.Find(items, item => Cast.Wardrobe.Looks[item].Slot == slot) is { } item ? new(item) : null;
    }

    private static float Part(float value) => value - MathF.Floor(value);
}

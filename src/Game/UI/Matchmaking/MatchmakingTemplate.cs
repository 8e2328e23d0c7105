using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Feedback.Input;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Portraits;

namespace Farshot.Game.UI.Matchmaking;

/// <summary>How matchmaking looks: the opponent above, the player below, and between them the edge at which the screen opens.</summary>
public static class MatchmakingTemplate
{
    private const int Avatars = 8;
    private const float InfoWidth = 450;

    private static readonly Tone Warm = new(Color.Parse("#ff9d6e"), Color.Parse("#e0435f"), Color.Parse("#8c1f52"));
    private static readonly Tone Cool = new(Color.Parse("#58c6ff"), Color.Parse("#2f72e2"), Color.Parse("#2a3a9c"));

    public static SceneObject Build()
    {
        var (enemy, player) = (BuildCorner(isPlayer: false), BuildCorner(isPlayer: true));
        var reel = AvatarReel.Build(Avatars, Placement.At(0.5f, 0.5f, 215, 0, 0, 0));
        var weapons = MatchmakingTypeWidget.Build(Placement.At(0.5f, 0.5f, 215, 0, 0, 0));
        var searching = Parts.Label("Searching", "", TextStyles.Title with { Size = 62, Wraps = true }, Placement.At(0.5f, 0.5f, -270, 0, InfoWidth, 260)).Translate("Matchmaking.Searching");
        enemy.Half.Children.Add(reel);
        enemy.Half.Children.Add(weapons);
        enemy.Half.Children.Add(searching);
        var centre = Parts.Label("Centre", "", TextStyles.Title with { Size = 210, MinSize = 90, Outline = 17, Drop = 14, Gradient = Panels.Gilt }, Placement.Sized(900, 300)).Translate("Matchmaking.Versus");
        return new("Matchmaking")
        {
            Components =
            {
                Placement.Fill(),
                new HitArea(),
                new Interactable { IsInteractable = false },
                new MatchmakingView { Enemy = enemy, Player = player, Reel = reel.Require<AvatarReel>(), Weapons = weapons.Require<MatchmakingTypeWidget>(), Searching = searching, Centre = centre.Require<Label>() },
            },
            Children = { enemy.Half, player.Half, centre },
        };
    }

    private static FighterCorner BuildCorner(bool isPlayer)
    {
        var side = isPlayer ? -1 : 1; // of the figure; what is to be read stands on the other side
        FighterPortrait portrait = new() { Size = (640, 768), Eye = new(isPlayer ? 1 : -1, 1.25f, 3.3f), Target = new(0, 1.06f, 0) };
        Image image = new() { IsHitTarget = false };
        SceneObject figure = new("Figure") { Components = { Placement.At(0.5f, 0, side * 265, isPlayer ? -40 : -70, 800, 960), image, portrait } };
        var name = Parts.Label("Name", "", TextStyles.Title with { Size = 84, MinSize = 40 }, Placement.Sized(InfoWidth, 110));
        var power = Counters.Pill(StatIcons.CombatPower, "0", 76);
        SceneObject[] cards = [GearCard.Build(), GearCard.Build(), GearCard.Build()];
        SceneObject gear = new("Gear") { Components = { Placement.Sized(InfoWidth, GearCard.Height), new HorizontalGroup { Spacing = 14 } }, Children = { cards[0], cards[1], cards[2] } };
        SceneObject info = new("Info")
        {
            Components = { Placement.At(0.5f, 0.5f, -side * 280, isPlayer ? -30 : 10, InfoWidth, 430), new VerticalGroup { Spacing = 30 } },
            Children = { name, power, gear },
        };
        Placement place = isPlayer ? new() { AnchorMin = new(0), AnchorMax = new(1, 0.5f), SizeDelta = new(0) } : new() { AnchorMin = new(0, 0.5f), AnchorMax = new(1), SizeDelta = new(0) };
        SceneObject half = new(isPlayer ? "Player" : "Enemy")
        {
            Components = { place, new Surface { Skin = new HalfSkin(isPlayer ? Cool : Warm, 0.5f + side * 0.2f, isPlayer), IsHitTarget = false } },
            Children = { figure, info },
        };
        return new(half, portrait, info, name.Require<Label>(), power.Find("Text")!.Require<Label>(), [.. cards.Select(static card => card.Require<GearCard>())]);
    }
}

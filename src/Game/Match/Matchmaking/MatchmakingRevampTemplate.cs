using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Feedback.Input;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>Layout of the matchmaking screen with the weapon draw: two doors open a gap in which both fighters stand in front of the arena.</summary>
public static class MatchmakingRevampTemplate
{
    public static SceneObject Build()
    {
        var (enemy, player) = (BuildCorner(isPlayer: false), BuildCorner(isPlayer: true));
        var (above, below) = (BuildDoor(isLower: false), BuildDoor(isLower: true));
        var weapons = MatchmakingTypeWidget.Build(Placement.Sized(0, 0));
        var searching = MatchmakingTemplate.BuildSearching(Placement.At(0.5f, 0.5f, 0, 330, 900, 120));
        Surface dusk = new() { Skin = new DuskSkin(), IsHitTarget = false };
        var centre = MatchmakingTemplate.BuildCentre();
        return new("Matchmaking")
        {
            Components =
            {
                Placement.Fill(),
                new HitArea(),
                new Interactable { IsInteractable = false },
                new MatchmakingViewRevamp
                {
                    Enemy = enemy, Player = player, BackgroundTop = above, BackgroundBottom = below,
                    MatchmakingTypeWidget = weapons.Require<MatchmakingTypeWidget>(), Searching = searching, IconVersus = centre, Dusk = dusk,
                },
            },
            Children = { new("Dusk") { Components = { Placement.Fill(), dusk } }, above, below, enemy.Half, player.Half, weapons, searching, centre },
        };
    }

    private static SceneObject BuildDoor(bool isLower) => new(isLower ? "Below" : "Above")
    {
        Components =
        {
            MatchmakingTemplate.HalfOf(isLower),
            new Surface { Skin = new HalfSkin(isLower ? MatchmakingTemplate.Cool : MatchmakingTemplate.Warm, 0.5f, isLower), IsHitTarget = false },
        },
    };

    private static FighterCorner BuildCorner(bool isPlayer)
    {
        var side = isPlayer ? -1 : 1;
        return FighterCorner.Build(
            new(isPlayer ? "Player" : "Enemy") { Components = { Placement.Fill() } },
            new FighterPortrait { Size = (640, 768), Eye = new(-side, 1.2f, 3.9f), Target = new(0, 0.95f, 0) },
            Placement.At(0.5f, 0.5f, side * 265, side * 310, 640, 768),
            Placement.At(0.5f, 0.5f, -side * 270, side * 330, 0, 0));
    }

    /// <summary>Darkens the arena behind the fighters.</summary>
    private sealed record DuskSkin : Skin
    {
        public override bool IsUncached => true; // as large as the screen

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(0, 0, width, height, 0, KitColors.Shade.WithAlpha(0.6f));
            painter.Glow(width * 0.74f, height * 0.34f, width * 0.55f, Color.Parse("#ff9d6e").WithAlpha(0.5f));
            painter.Glow(width * 0.26f, height * 0.66f, width * 0.55f, Color.Parse("#58c6ff").WithAlpha(0.5f));
        }
    }
}

using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Feedback.Input;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>Layout of the matchmaking screen: the opponent above, the player below, and between them the edge at which the screen opens.</summary>
public static class MatchmakingTemplate
{
    internal static readonly Tone Warm = new(Color.Parse("#ff9d6e"), Color.Parse("#e0435f"), Color.Parse("#8c1f52"));
    internal static readonly Tone Cool = new(Color.Parse("#58c6ff"), Color.Parse("#2f72e2"), Color.Parse("#2a3a9c"));

    private const int Avatars = 8;

    private static readonly Look Figures = new(Warm, Cool)
    {
        FigureSize = new(800, 960),
        Pixels = (640, 768),
        Eye = new(1, 1.25f, 3.3f),
        Target = new(0, 1.06f, 0),
    };

    private static readonly Look Faces = new(
        new(Color.Parse("#7d4be0"), Color.Parse("#3b1f8c"), Color.Parse("#1c0f4c")),
        new(Color.Parse("#35d0c0"), Color.Parse("#127c9c"), Color.Parse("#0b3f66")))
    {
        FigureSize = new(1100, 1100),
        Pixels = (800, 800),
        Eye = new(0.75f, 1.38f, 1.75f),
        Target = new(0, 1.4f, 0),
        Slant = 170,
        Rays = 40,
    };

    /// <summary>The default variant, with full figures.</summary>
    public static SceneObject Build() => Build(Figures);

    /// <summary>The comic variant: two large faces, eye to eye.</summary>
    public static SceneObject BuildRevamp2() => Build(Faces);

    /// <summary>The word "versus" between the fighters.</summary>
    internal static SceneObject BuildCentre() =>
        Parts.Label("Centre", "", TextStyles.Title with { Size = 210, MinSize = 90, Outline = 17, Drop = 14, Gradient = Panels.Gilt },
            Placement.Sized(900, 300)).Translate("Matchmaking.Versus");

    internal static SceneObject BuildSearching(Placement place) =>
        Parts.Label("Searching", "", TextStyles.Title with { Size = 62, Wraps = true }, place).Translate("Matchmaking.Searching");

    private static SceneObject Build(Look look)
    {
        var (enemy, player) = (BuildCorner(look, isPlayer: false), BuildCorner(look, isPlayer: true));
        var reel = AvatarReel.Build(Avatars, Placement.At(0.5f, 0.5f, 215, 0, 0, 0));
        var searching = BuildSearching(Placement.At(0.5f, 0.5f, -270, 0, 450, 260));
        enemy.Half.Children.Add(reel);
        enemy.Half.Children.Add(searching);
        var centre = BuildCentre();
        return new("Matchmaking")
        {
            Components =
            {
                Placement.Fill(),
                new HitArea(),
                new Interactable { IsInteractable = false },
                new MatchmakingView
                {
                    Enemy = enemy,
                    Player = player,
                    Reel = reel.Require<AvatarReel>(),
                    Searching = searching,
                    Centre = centre.Require<Label>(),
                },
            },
            Children = { enemy.Half, player.Half, centre },
        };
    }

    private static FighterCorner BuildCorner(Look look, bool isPlayer)
    {
        var side = isPlayer ? -1 : 1; // of the figure; the text is on the other side
        HalfSkin skin = new(isPlayer ? look.Player : look.Enemy, 0.5f + side * 0.2f, isPlayer) { Slant = look.Slant, Rays = look.Rays };
        SceneObject half = new(isPlayer ? "Player" : "Enemy") { Components = { HalfOf(isPlayer), new Surface { Skin = skin, IsHitTarget = false } } };
        return FighterCorner.Build(
            half,
            new FighterPortrait { Size = look.Pixels, Eye = look.Eye with { X = -side * look.Eye.X }, Target = look.Target },
            Placement.At(0.5f, 0, side * 265, isPlayer ? -40 : -70, look.FigureSize.X, look.FigureSize.Y),
            Placement.At(0.5f, 0.5f, -side * 280, isPlayer ? -30 : 10, 0, 0));
    }

    internal static Placement HalfOf(bool isLower) =>
        isLower ? new() { AnchorMin = new(0), AnchorMax = new(1, 0.5f), SizeDelta = new(0) }
            : new() { AnchorMin = new(0, 0.5f), AnchorMax = new(1), SizeDelta = new(0) };

    /// <param name="Enemy">The colours of the opponent's half.</param>
    private sealed record Look(Tone Enemy, Tone Player)
    {
        public required Vector2 FigureSize { get; init; }
        public required (int, int) Pixels { get; init; }

        /// <summary>The camera's position in front of the player, and its target.</summary>
        public required Vector3 Eye { get; init; }
        public required Vector3 Target { get; init; }

        public float Slant { get; init; } = 70;
        public int Rays { get; init; } = 16;
    }
}

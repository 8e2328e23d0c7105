using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Match.Hud.Damage;
using Farshot.Game.Match.Hud.Feats;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Match.Hud;

/// <summary>
/// Layout of the duel's screen: the fighters' plates at the top, the aiming controls on the right. The middle and the left stay free
/// for the opponent, the shot and the player.
/// </summary>
public static class GameplayTemplate
{
    /// <summary>Drift of frames that stay beside the aiming player, who stands further to the right in a wide window.</summary>
    public const float BesidePlayer = 0.07f;

    private const float ScaleHeight = 520;

    private static readonly Color Shade = Color.Parse("#10308c"); // darkens the sky behind names and bars

    public static SceneObject Build()
    {
        var (player, enemy) = (FighterPlate.Build(isPlayer: true), FighterPlate.Build(isPlayer: false));
        var turn = TurnIndicator.Build(player.Require<FighterPlate>(), enemy.Require<FighterPlate>());
        var (angle, cancel, numbers) = (BuildAngleMeter(), CancelZone.Build(Placement.At(1, 0, -60, 120, 150, 150)), BuildNumbers());
        var speed = ProjectileSpeedLinesController.Build();
        var warning = LowHealthVignetteController.Build();
        var feats = RewardsVisualizer.Build();
        var league = GameplayLeaguesWidget.Build();
        league.Require<Placement>().Hang(1, 1, -24, -212);
        var tournament = ActionTournamentIcon.Build().Hang(0.5f, 1, -40, -200);
        var headshot = Callout.Build("Headshot", FeatIcons.Headshot);
        var stun = Callout.Build("Stun", FeatIcons.Stun);
        var accuracy = Callout.Build("Accuracy", StatIcons.Accuracy);
        accuracy.Require<Surface>().Skin = new ToastSkin(IsPaper: true); // its number is red
        var rating = accuracy.Require<Callout>().Text;
        (rating.Style, rating.Color) = (rating.Style with { Outline = 0, Drop = 0 }, KitColors.Ink); // an outline darkens the red
        var sway = Sway(accuracy.RequireInTree<Image>().Object);
        var early = Callout.Build("Too early", SignIcons.Finger);
        return new(GameplayViewController.AssetName)
        {
            Components =
            {
                Placement.Fill(),
                new Group { BlocksHits = false },
                new GameplayView
                {
                    Player = player.Require<FighterPlate>(), Enemy = enemy.Require<FighterPlate>(), Turn = turn.Require<TurnIndicator>(),
                    AngleMeter = angle.Require<AngleMeter>(), CancelZone = cancel.Require<CancelZone>(),
                    DamageFlyOffs = numbers.Require<DamageFlyOffSpawner>(), SpeedLines = speed.Require<ProjectileSpeedLinesController>(),
                    LowHealthVignette = warning.Require<LowHealthVignetteController>(), Rewards = feats.Require<RewardsVisualizer>(),
                    LeaguesWidget = league.Require<GameplayLeaguesWidget>(), ActionTournamentIcon = tournament.Require<ActionTournamentIcon>(),
                    Headshot = headshot.Require<Callout>(), Stun = stun.Require<Callout>(), LowAccuracy = accuracy.Require<Callout>(),
                    AccuracySway = sway, TooEarly = early.Require<Callout>(), DefaultObjects = [angle.Require<AngleMeter>().AngleMark.Object],
                },
            },
            Children =
            {
                Parts.Surface("Dusk", new FadeSkin(Shade.WithAlpha(0.5f), Shade.WithAlpha(0)), Placement.AlongTop(300)),
                speed, warning, Panels.Frame(player, enemy, turn), league,
                Panels.FrameAside(BesidePlayer, angle), Panels.FrameAside(2 * BesidePlayer, cancel), // in a wide window the zone is not below the scale
                new("Callouts")
                {
                    Components = { Placement.AlongBottom(360, new(0, 0, 0, 40)), new VerticalGroup { Spacing = 12, Alignment = new(0.5f, 0) } },
                    Children = { stun, accuracy, headshot },
                },
                Hint(early),
                numbers, feats, tournament,
            },
        };
    }

    /// <summary>At the top of the sky, in view while aiming and never covered by a tutorial's hand.</summary>
    private static SceneObject Hint(SceneObject note) => new("Hints")
    {
        Components = { Placement.AlongTop(120, new(0, 330, 0, 0)), new VerticalGroup { Alignment = new(0.5f, 1) } },
        Children = { note },
    };

    /// <summary>Moves an icon's picture to a child, which can leave the place that the layout gives to the icon.</summary>
    private static WobbleIndicator Sway(SceneObject icon)
    {
        var image = icon.Require<Image>();
        WobbleIndicator sway = new();
        var picture = Parts.Icon("Sway", image.Picture!, Placement.Fill());
        picture.Add(sway);
        icon.Children.Add(picture);
        image.Picture = null;
        return sway;
    }

    private static SceneObject BuildNumbers() => new("Damage") { Components = { Placement.Fill(), new DamageFlyOffSpawner() } };

    private static SceneObject BuildAngleMeter()
    {
        var current = Mark("Aim", Tone.Gold, "{angle}°", new(214, 92), 58);
        var previous = Mark("Last aim", Tone.Grey, "", new(112, 54), 32);
        previous.Require<Placement>().Position = new(-176, 0); // beside the present mark: after a good shot both are at the same height
        SceneObject hint = new("Hint")
        {
            Active = false,
            Components =
            {
                Placement.Sized(150, 150), new Image { Picture = SignIcons.Finger, IsHitTarget = false },
                UIAnimation.Swing(AnimationType.Position, new(-4, -150, 0), new(-4, 150, 0), 0.9f),
            },
        };
        return new("Angle")
        {
            Components =
            {
                new Placement
                {
                    AnchorMin = new(1, 0.34f),
                    AnchorMax = new(1, 0.34f),
                    Pivot = new(1, 0.5f),
                    Position = new(-44, 0),
                    SizeDelta = new(56, ScaleHeight),
                },
                new Surface { Skin = new ScaleSkin(), IsHitTarget = false },
                new AngleMeter
                {
                    AngleText = current.Label, AngleMark = current.Require<Placement>(),
                    PreviousAngleText = previous.Label, PreviousAngleMark = previous.Require<Placement>(),
                    Hint = hint,
                },
            },
            Children = { previous, current, hint },
        };

        static TextPart Mark(string name, Tone tone, string text, Vector2 size, float letters) => new(name)
        {
            Components =
            {
                new Placement { AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f), Pivot = new(1, 0.5f), Position = new(18, 0), SizeDelta = size },
                new Surface { Skin = new TagSkin(tone), IsHitTarget = false },
            },
            Children =
            {
                Parts.Label("Text", text, TextStyles.Number with { Size = letters, Outline = letters / 10 }, Placement.Fill(new(12, 0, size.Y * 0.4f, 0))),
            },
        };
    }

    /// <summary>Scale of the angle meter: a line every fifteen degrees, a longer one at the horizon.</summary>
    private sealed record ScaleSkin : Skin
    {
        private const int Lines = 6;

        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            new WellSkin(HasShadow: true).Draw(painter, width, height);
            for (var line = 1; line < Lines; line++) // the ends of the scale need none
            {
                var y = height * (1 - line / (float)Lines);
                var length = line == 1 ? width - 16 : width * 0.42f;
                painter.Box((width - length) / 2, y - 3, length, 6, 3, Color.White.WithAlpha(line == 1 ? 0.95f : 0.5f));
            }
        }
    }

    /// <summary>A tag whose tip touches the scale.</summary>
    private sealed record TagSkin(Tone Tone) : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            var tip = height * 0.4f;
            using var shape = SkiaSharp.SKPath.ParseSvgPathData(FormattableString.Invariant(
                $"M16 0H{width - tip}L{width} {height / 2}L{width - tip} {height}H16Q0 {height} 0 {height - 16}V16Q0 0 16 0Z"));
            painter.Outline(shape, 10, KitColors.Ink);
            painter.Shape(shape, Tone.Top, Tone.Bottom);
        }
    }
}

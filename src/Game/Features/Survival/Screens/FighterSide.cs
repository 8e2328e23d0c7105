using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>One side of the preview before a round: a fighter's live picture, name, health and power.</summary>
public sealed class FighterSide : Component
{
    public const float Width = 484;
    public const float Height = 1440;

    private const float PlateHeight = 310;

    private static readonly Color Dimmed = Color.Parse("#c3bad8");

    public required Image Portrait { get; set; }
    public required Label Name { get; set; }
    public required BarFill Health { get; set; }
    public required Label Power { get; set; }
    public required Label Dealt { get; set; }
    public required SceneObject Frame { get; set; }

    /// <summary>Badge of the fighter who begins.</summary>
    public required SceneObject Flag { get; set; }

    /// <summary>Whether the light frame is on this fighter.</summary>
    public bool IsLit { get; set => Frame.Active = field = value; }

    public static SceneObject Build(Tone tone, Placement place)
    {
        Image portrait = new() { IsHitTarget = false };
        var name = Parts.Label("Name", "", TextStyles.Title with { Size = 66, MinSize = 34 }, Placement.AlongTop(84, new(16, 18, 16, 0)));
        var health = Bars.Progress(Width - 70, 46, tone == Tone.Red ? Tone.Red : Tone.Green);
        health.Require<Placement>().Hang(0.5f, 1, 0, -112);
        health.Children.Add(Parts.Icon("Heart", SignIcons.Heart, Placement.Around(0, 0.5f, 4, 0, 78)));
        var (power, dealt) = (Counters.Pill(StatIcons.CombatPower, "", 66), Counters.Pill(CurrencyIcons.LeaguePoints, "", 66));
        SceneObject frame = Parts.Surface("Light", new HaloSkin(60), Placement.Fill(new(-4)));
        frame.Active = false;
        var flag = Plates.Build("First", Tone.Gold, Placement.At(0.5f, 1, 0, 40, Width - 60, 96)).Translate("Tourney.ShootsFirst");
        flag.Active = false;
        return new("Side")
        {
            Components =
            {
                place,
                new Surface { Skin = new SideSkin(tone), IsHitTarget = false },
                new FighterSide
                {
                    Portrait = portrait, Name = name.Label, Health = health.Fill,
                    Power = power.Label,
                    Dealt = dealt.Label, Frame = frame, Flag = flag,
                },
            },
            Children =
            {
                new("Window")
                {
                    Components = { Placement.Fill(new(12)), new Mask { Radius = 44 } },
                    Children = { new("Portrait") { Components = { Placement.Fill(), portrait } } },
                },
                new("Plate")
                {
                    Components = { Placement.AlongBottom(PlateHeight, new(12, 0, 12, 12)), new Surface { Skin = new PlateSkin(tone), IsHitTarget = false } },
                    Children =
                    {
                        name,
                        health,
                        new("Figures")
                        {
                            Components = { Placement.AlongBottom(80, new(10, 0, 10, 28)), new HorizontalGroup { Spacing = 16 } },
                            Children = { power, dealt },
                        },
                    },
                },
                frame,
                flag,
            },
        };
    }

    /// <summary>The camera of the live picture. It sees a softer sun where the fighter looks into it, which would burn out the colours.</summary>
    /// <param name="aside">Its distance from the line of sight, in metres.</param>
    public static SceneObject BuildCamera(Transform fighter, CameraTexture picture, float aside, Surroundings place)
    {
        var eye = fighter.WorldPosition + Vector3.Transform(new(aside, 1.15f, 4.3f), fighter.WorldRotation);
        var glare = MathF.Max(0, Vector3.Dot(Vector3.Transform(Vector3.UnitZ, fighter.WorldRotation), place.Light.Direction));
        return new("Portrait camera")
        {
            Transform = { Position = eye, Rotation = Turn.Towards(fighter.WorldPosition + new Vector3(0, 0.84f, 0) - eye) },
            Components =
            {
                new Camera { Target = picture, FieldOfView = 40 },
                new Surroundings
                {
                    Light = place.Light with { Sun = place.Light.Sun * (1 - 0.68f * glare) },
                    Sky = place.Sky, SkyRotation = place.SkyRotation, Fog = place.Fog, Picture = place.Picture, Wind = place.Wind, WindStrength = place.WindStrength,
                },
            },
        };
    }

    /// <param name="dealt">Damage in the earlier rounds.</param>
    public void Show(Picture portrait, string name, float health, int power, int dealt)
    {
        (Portrait.Picture, Name.Text, Health.FillAmount) = (portrait, name, health);
        Power.Text = $"{power}";
        Dealt.Text = $"{dealt:N0}";
    }

    public Tween SlideIn(float from, float seconds)
    {
        var place = Object.Require<Placement>();
        var here = place.Position;
        place.Position = here + new Vector2(from, 0);
        return place.MoveTo(here, seconds).With(Ease.OutBack);
    }

    /// <summary>Brings the fighter who begins forward, and moves the other back into the dark.</summary>
    public void Choose(bool isFirst)
    {
        (IsLit, Flag.Active) = (isFirst, isFirst);
        Transform.ScaleTo(isFirst ? 1.05f : 0.94f, 0.3f).With(Ease.OutBack).While(this);
        if (isFirst) Flag.PlayMotion("prize_leap");
        else Portrait.ColorTo(Dimmed, 0.3f).While(this);
    }

    private sealed record SideSkin(Tone Tone) : Skin
    {
        public override float Ends => 84;

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Shadow(4, 20, width - 8, height, 56, 36, KitColors.Shade.WithAlpha(0.6f));
            painter.Box(-6, -6, width + 12, height + 12, 62, KitColors.Ink);
            painter.Box(0, 0, width, height, 56, Color.Lerp(Tone.Top, Color.White, 0.35f), Tone.Lip);
        }
    }

    private sealed record PlateSkin(Tone Tone) : Skin
    {
        public override float Ends => 60;

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(0, 0, width, height, 44, Color.Lerp(Tone.Bottom, KitColors.Shade, 0.45f).WithAlpha(0.94f), Color.Lerp(Tone.Lip, KitColors.Shade, 0.6f));
            painter.Rim(0, 0, width, height, 44, 6, Color.White.WithAlpha(0.3f));
        }
    }
}

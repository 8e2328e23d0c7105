using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Combat.Characters;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Match.Hud;

/// <summary>
/// A fighter's plate at the top of the duel: portrait, name, combat power and health. Both health bars grow outwards from the middle of
/// the screen, so that they are easy to compare.
/// </summary>
public sealed class FighterPlate : Component
{
    private const float BarHeight = 66;
    private const float FaceSize = 138;

    private static readonly Tone Pale = new(Color.Parse("#fff6d8"), Color.Parse("#ffe2a0"), Color.Parse("#e0b860"));

    public required Image Face { get; set; }
    public required Label Name { get; set; }
    public required Label Power { get; set; }
    public required GameplayHealthView Health { get; set; }

    /// <summary>Visible during the fighter's turn.</summary>
    public required Graphic Glow { get; set; }

    public void Initialize(ICharacterListener fighter, Picture? face, string name, int? power)
    {
        Face.Picture = face ?? SignIcons.Person;
        Name.Text = name;
        Power.Text = $"{power}";
        Power.Object.Parent!.Active = power is not null;
        Health.Initialize(fighter);
    }

    /// <summary>Shows the fighter's face in the clothes of the match, as soon as the picture is rendered.</summary>
    public void Photograph(Character fighter) => Face.Object.Add(new FighterPhoto { Fighter = fighter });

    /// <param name="isPlayer">The player's plate is on the left.</param>
    public static SceneObject Build(bool isPlayer)
    {
        var side = isPlayer ? 0f : 1;
        var tone = isPlayer ? Tone.Green : Tone.Red;
        var outer = isPlayer ? TextSide.Left : TextSide.Right;
        Surface glow = new() { Skin = new GlowSkin(), IsHitTarget = false, Alpha = 0 };
        var name = Parts.Label("Name", "", TextStyles.Number with { Size = 42, MinSize = 26, IsCut = true, Side = outer },
            Placement.AlongTop(58, BesideFace(isPlayer, FaceSize + 22, isPlayer ? 44 : 10)));
        var power = Counters.Pill(StatIcons.CombatPower, "0", 46).Hang(side, 0, isPlayer ? -6 : 6, -30);
        var face = PortraitFrames.Build(null, Placement.At(side, 0.5f, 0, 0, FaceSize, FaceSize));
        face.Children.Add(Parts.Surface("Frame", new FrameSkin(tone), Placement.Fill()));
        var bar = BuildHealthBar(isPlayer, tone, glow);
        return new(isPlayer ? "Player" : "Enemy")
        {
            Components =
            {
                new Placement
                {
                    AnchorMin = new(side / 2, 1), AnchorMax = new((1 + side) / 2, 1), Pivot = new(0.5f, 1),
                    Position = new(isPlayer ? -30 : 30, -26), SizeDelta = new(-104, FaceSize),
                },
                new FighterPlate
                {
                    Face = face.Image,
                    Name = name.Label,
                    Power = power.Label,
                    Health = bar.Require<GameplayHealthView>(),
                    Glow = glow,
                },
            },
            Children = { name, bar, face, power },
        };
    }

    private static SceneObject BuildHealthBar(bool isPlayer, Tone tone, Surface glow)
    {
        var (back, rest, front) = (Fill("Gain", Light(tone)), Fill("Rest", Pale), Fill("Fill", tone));
        var number = Parts.Label("Text", "", TextStyles.Number with { Size = 46, Outline = 5 }, Placement.Fill(new(40, 0)));
        var damage = Parts.Label("Damage", "", TextStyles.Number with { Size = 44, Side = isPlayer ? TextSide.Right : TextSide.Left },
            Placement.At(isPlayer ? 1 : 0, 0, isPlayer ? -14 : 14, -82, 200, 70));
        return new("Bar")
        {
            Components =
            {
                Placement.AlongBottom(BarHeight, BesideFace(isPlayer, FaceSize - 14, 0, 6)),
                new GameplayHealthView
                {
                    CurrentHealthFill = front.Require<BarFill>(),
                    PreviousHealthFill = rest.Require<BarFill>(),
                    AdditiveHealthFill = back.Require<BarFill>(),
                    CurrentHealthText = number.Label,
                    DamageText = damage.Label,
                    TextColor = Color.Parse("#ff7a6c"),
                },
            },
            Children =
            {
                new("Glow") { Components = { Placement.Fill(new(-16)), glow } },
                Parts.Surface("Well", new WellSkin(HasShadow: true), Placement.Fill()),
                back, rest, front, number, damage,
            },
        };

        SceneObject Fill(string part, Tone tone)
        {
            SceneObject stick = new(part) { Components = { Placement.Fill(new(4)), new BarFill { Tone = tone } } };
            if (isPlayer) stick.Transform.Scale = new(-1, 1, 1); // the bar grows to the left
            return stick;
        }
    }

    /// <summary>Margins of the parts beside the face, which is at the outer edge.</summary>
    private static Padding BesideFace(bool isPlayer, float outer, float inner, float below = 0) =>
        isPlayer ? new(outer, 0, inner, below) : new(inner, 0, outer, below);

    private static Tone Light(Tone tone) => new(Color.Lerp(tone.Top, Color.White, 0.6f), Color.Lerp(tone.Bottom, Color.White, 0.6f), tone.Bottom);

    /// <summary>A thick frame in the fighter's colour.</summary>
    private sealed record FrameSkin(Tone Tone) : Skin
    {
        private const float Thickness = 8;

        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            var radius = width * 0.25f;
            painter.Frame(0, 0, width, height, radius, Thickness + 9, KitColors.Ink);
            painter.Frame(0, 0, width, height, radius, Thickness, Tone.Bottom);
            painter.Rim(-Thickness / 2, -Thickness / 2, width + Thickness, height + Thickness, radius + Thickness / 2, 4, Color.White.WithAlpha(0.5f));
        }
    }

    private sealed record GlowSkin : Skin
    {
        public override float Ends => 80;

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Shadow(0, 0, width, height, height / 2, 22, Color.Parse("#fff0a0"));
            painter.Box(6, 6, width - 12, height - 12, height / 2, Tone.Gold.Top, Tone.Gold.Bottom);
        }
    }
}

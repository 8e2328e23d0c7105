using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.Leagues.Screens;

/// <summary>A row in the list of leagues: crest, name, the points that complete it, and the prize.</summary>
public sealed class LeagueStep : Component
{
    public const float Width = 944; // still fits the screen when it swells
    public const float Height = 172;

    private int league;

    public enum Status { Passed, Current, Upcoming }

    public required Surface Plank { get; set; }
    public required Image Crest { get; set; }
    public required Label Number { get; set; }
    public required Translator Name { get; set; }
    public required Label Points { get; set; }
    public required SceneObject Prize { get; set; }
    public required Image Chest { get; set; }

    /// <summary>Shown only at the current league: rays behind the prize, and its description.</summary>
    public required SceneObject Lights { get; set; }
    public required SceneObject PrizeName { get; set; }
    public required SceneObject Tick { get; set; }

    /// <summary>The prize, or the tick that replaces it.</summary>
    public required Placement Reward { get; set; }

    /// <summary>The content of the row; it slides in from the left.</summary>
    public required Placement Inner { get; set; }

    public static SceneObject Build()
    {
        var plank = Parts.Surface("Plank", new PlankSkin(Status.Upcoming, 0), Placement.Fill());
        var crest = Parts.Icon("Crest", LeagueIcons.All[0], Placement.At(0, 0.5f, 18, 4, 178, 178));
        var number = Parts.Label("Text", "", TextStyles.Number with { Size = 34 }, Placement.Fill());
        var disc = Parts.Surface("Number", new DiscSkin(Tone.Dusk), Placement.At(0, 0, 14, -4, 58, 58));
        disc.Children.Add(number);
        var name = Parts.Label("Name", "", TextStyles.Title with { Size = 62, MinSize = 34, Side = TextSide.Left }, Placement.Fill(new(216, 16, 330, 76)))
            .Translate(LeagueLook.NameOf(0)!);
        var points = Parts.Label("Points", "", TextStyles.Number with { Size = 40, MinSize = 24, Side = TextSide.Left }, Placement.Fill(new(218, 92, 330, 20)));
        var lights = Parts.Sun(Placement.Sized(330, 330), Color.White, seconds: 16);
        var prizeName = Plates.Build("Prize name", Tone.Red, Placement.At(0.5f, 0, 0, -26, 300, 58)).Translate("Leagues.Reward");
        var chest = Parts.Icon("Chest", ChestIcons.Silver, Placement.At(0.5f, 0.5f, 0, 14, 164, 164));
        SceneObject prize = new("Prize") { Components = { Placement.At(1, 0.5f, -40, 0, 210, Height) }, Children = { lights, chest, prizeName } };
        var tick = Parts.Surface("Tick", new DiscSkin(Tone.Green), Placement.At(1, 0.5f, -76, 2, 100, 100));
        tick.Children.Add(Parts.Icon("Sign", SignIcons.Check, Placement.Sized(84, 84)));
        SceneObject reward = new("Reward") { Components = { Placement.Fill() }, Children = { prize, tick } };
        SceneObject inner = new("Inner") { Components = { Placement.Fill() }, Children = { plank, crest, disc, name, points, reward } };
        return new("Step")
        {
            Components =
            {
                Placement.Sized(Width, Height),
                new LeagueStep
                {
                    Plank = plank.Require<Surface>(), Crest = crest.Image, Number = number.Label,
                    Name = name.Translator, Points = points.Label,
                    Prize = prize, Chest = chest.Image, Lights = lights, PrizeName = prizeName, Tick = tick, Reward = reward.Require<Placement>(), Inner = inner.Require<Placement>(),
                },
            },
            Children = { inner },
        };
    }

    /// <param name="points">Including those of all lower leagues.</param>
    public void Show(int league, long points)
    {
        this.league = league;
        Crest.Picture = LeagueLook.CrestOf(league);
        Number.Text = $"{league + 1}";
        if (LeagueLook.NameOf(league) is { } name) Name.Key = name;
        Points.Text = LeagueLook.Write(points);
    }

    public void ShowPrize(Picture prize) => Chest.Picture = prize;

    public void Show(Status status)
    {
        Plank.Skin = new PlankSkin(status, league);
        Prize.Active = status is not Status.Passed;
        Tick.Active = status is Status.Passed;
        Lights.Active = PrizeName.Active = status is Status.Current;
        var name = Name.Object.Require<Label>();
        name.Style = name.Style with { Gradient = status is Status.Current ? null : Panels.Gilt };
    }

    /// <summary>Animates the tick like a stamp.</summary>
    public void StampTick() => Tick.PlayMotion("tick_stamp");

    /// <summary>Makes the prize bounce once, to draw attention to it.</summary>
    public Tween BouncePrize(float height, float seconds) =>
        new Sequence().Append(Reward.MoveTo(new(0, height), seconds)).Append(Reward.MoveTo(default, seconds)).With(Ease.OutBack);

    /// <summary>Gold for the current league, the league's metal for completed ones, dark for later ones.</summary>
    private sealed record PlankSkin(Status Status, int League) : Skin
    {
        private static readonly Tone Night = new(Color.Parse("#6d5cc0"), Color.Parse("#46398c"), Color.Parse("#2a2160"));
        private static readonly Tone[] Metals =
        [
            new(Color.Parse("#e09a6c"), Color.Parse("#a85636"), Color.Parse("#6c2f22")),
            new(Color.Parse("#7fb4ee"), Color.Parse("#3f74c4"), Color.Parse("#27498a")),
            new(Color.Parse("#f2937c"), Color.Parse("#cc4550"), Color.Parse("#86263c")),
            new(Color.Parse("#b99af2"), Color.Parse("#7a4fd0"), Color.Parse("#4a2a94")),
        ];

        public override void Draw(Painter painter, float width, float height)
        {
            const float Radius = 44;
            var tone = Status switch { Status.Current => Tone.Gold, Status.Passed => Metals[Math.Min(League / 3, Metals.Length - 1)], _ => Night };
            painter.Shadow(4, 14, width - 8, height, Radius, 22, KitColors.Shade.WithAlpha(0.45f));
            painter.Box(-5, -5, width + 10, height + 20, Radius + 5, KitColors.Ink);
            painter.Box(0, 0, width, height + 10, Radius, tone.Lip);
            painter.Box(0, 0, width, height, Radius, tone.Top, tone.Bottom);
            painter.Box(12, 8, width - 24, height * 0.38f, Radius - 10, Color.White.WithAlpha(0.2f), Color.White.WithAlpha(0.03f));
            painter.Rim(0, 0, width, height, Radius, 5, Color.White.WithAlpha(0.6f));
        }
    }
}

using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.Armory;

/// <summary>Animation of an item's new star. Closes automatically, or with a click.</summary>
public sealed class NewStarScreen : AwaitableScreen
{
    private const float StarSize = 132;
    private const float Arrival = 0.3f; // seconds until the star starts to move
    private const float Fall = 0.28f;
    private const float Stay = 1.7f;

    [Inject] private readonly SoundManager sounds = null!;

    public required GearStage Stage { get; set; }
    public required Label Name { get; set; }
    public required SceneObject Stars { get; set; }

    /// <summary>Behind the new star: a permanent light, and the particles of its arrival.</summary>
    public required SceneObject Halo { get; set; }
    public required SceneObject Sparks { get; set; }

    public required SimpleTextAnim Power { get; set; }
    public required SceneObject Gain { get; set; }
    public required SceneObject Stats { get; set; }
    public required Button Anywhere { get; set; }

    public static SceneObject Build()
    {
        GearStage stage = new();
        var gear = Parts.Film("Gear", stage, Middle(0, 200, 840, 840));
        var name = Parts.Label("Name", "", TextStyles.Golden(70), Middle(0, 640, 900, 90));
        SceneObject sparks = new("Sparks") { Active = false, Components = { Middle(0, 0, 1100, 1100), new StarSparks() } };
        var halo = Parts.Sun(Middle(0, 0, StarSize * 3.4f, StarSize * 3.4f), seconds: 12);
        halo.Transform.Scale = new(0);
        SceneObject stars = new("Stars") { Components = { Middle(0, -290, 900, 300) }, Children = { halo, sparks } };
        for (var i = 0; i < GearCards.MostStars; i++)
        {
            var side = i - (GearCards.MostStars - 1) / 2f; // a downward arc
            var star = Parts.Icon("Star", SignIcons.EmptyStar, Middle(side * StarSize * 1.18f, side * side * 16, StarSize, StarSize));
            star.Transform.Rotation = Turn.ByAngles(0, 0, side * 7);
            stars.Children.Add(star);
        }
        var number = Parts.Label("Number", "", TextStyles.Golden(132), new() { Fit = Fit.Both });
        var gain = GearCards.Gain("", 84);
        SceneObject power = new("Power")
        {
            Components = { Middle(0, -510, 1000, 170), new HorizontalGroup { Spacing = 18 } },
            Children = { Parts.Icon("Icon", StatIcons.CombatPower, Placement.Sized(136, 136)), number, gain },
        };
        SceneObject stats = new("Stats") { Components = { Middle(0, -680, 1000, 100), new HorizontalGroup { Spacing = 40 } } };
        Group group = new();
        SimpleTextAnim count = new() { Text = number.Require<Label>(), Duration = 0.4f };
        Button anywhere = new() { HasSound = false, IsBackButton = true };
        return new("New star")
        {
            Components =
            {
                Placement.Fill(), group, count, new Entrance { Group = group, Window = gear.Require<Placement>() },
                new NewStarScreen
                {
                    Stage = stage, Name = name.Require<Label>(), Stars = stars, Halo = halo, Sparks = sparks, Gain = gain, Stats = stats, Anywhere = anywhere,
                    Power = count,
                },
            },
            Children =
            {
                new("Backdrop") { Components = { Placement.Fill(), new Surface { Skin = new DawnSkin() }, anywhere } },
                Parts.Sun(Middle(0, 230, 1900, 1900), Color.Parse("#ffd95e"), 0.32f),
                Ribbons.Title("Armory.NewStar", Tone.Red),
                gear, name, stars, power, stats,
            },
        };
    }

    /// <param name="stars">Including the new one.</param>
    /// <param name="gains">The increased stats with their gains.</param>
    public void Initialize(Item item, string name, int stars, int powerBefore, int power, params IEnumerable<(Picture Icon, int Gain)> gains)
    {
        foreach (var (icon, gain) in gains) Stats.Children.Add(Counters.Pill(icon, $"+{gain}", 84));
        Stage.Show(item).Forget();
        Name.Text = name;
        var places = Stars.Children.Where(static child => child.Name == "Star").ToList();
        for (var i = 0; i < stars - 1; i++) places[i].Require<Image>().Picture = SignIcons.Star;
        Power.SetValue(powerBefore, animate: false);
        Gain.Find("Text")!.Require<Label>().Text = $"+{power - powerBefore}";
        Gain.Transform.Scale = new(0);
        foreach (var stat in Stats.Children) stat.Transform.Scale = new(0);
        Play(places[stars - 1], power).Forget();
    }

    protected override void OnCreate() => Anywhere.OnPointerClick += End;

    /// <summary>Each star gets a screen of its own.</summary>
    private void End() => Entrance.Leave(Object, Dispose);

    /// <summary>The new star's slot lights up; the star drops into it, spinning, and shakes everything around it.</summary>
    private async Task Play(SceneObject place, int power)
    {
        place.Transform.ScaleTo(1.3f, Arrival).With(Ease.InOutSine).On(TweenClock.Unscaled).While(this);
        await Wait.Seconds(Arrival, Clock.Unscaled, WhileAlive);
        var star = Parts.Icon("New", SignIcons.Star, Placement.Sized(StarSize, StarSize));
        place.Children.Add(star);
        star.Transform.Scale = new(7);
        star.Transform.Rotation = Turn.ByAngles(0, 0, 144);
        star.Require<Image>().Alpha = 0;
        star.Require<Image>().FadeTo(1, Fall / 2).On(TweenClock.Unscaled).While(this);
        star.Transform.TurnLocalTo(default, Fall).With(Ease.Linear).On(TweenClock.Unscaled).While(this);
        place.Transform.ScaleTo(1, Fall).On(TweenClock.Unscaled).While(this);
        await star.Transform.ScaleTo(0.8f, Fall).With(Ease.InQuad).On(TweenClock.Unscaled).While(this).Completion(WhileAlive);

        sounds.Play(SoundConstants.Leagues.LeagueUp);
        Halo.Transform.WorldPosition = place.Transform.WorldPosition;
        Halo.Transform.ScaleTo(1, 0.4f).With(Ease.OutBack).While(this);
        Sparks.Transform.WorldPosition = place.Transform.WorldPosition;
        Sparks.Active = true;
        new Sequence().Append(star.Transform.ScaleTo(1.9f, 0.08f).With(Ease.OutQuad)).Append(star.Transform.ScaleTo(1.12f, 0.4f).With(Ease.OutBack))
            .While(this);
        Shove(place);
        Stage.Object.PlayMotion("stage_jolt");
        Power.SetValue(power, animate: true);
        Power.Text.Object.PlayMotion("number_leap", Power.Duration);
        Gain.PlayMotion("leap_in", Power.Duration);
        for (var i = 0; i < Stats.Children.Count; i++)
            Stats.Children[i].PlayMotion("leap_in", Power.Duration + 0.12f * (i + 1));
        await Wait.Seconds(Stay, Clock.Unscaled, WhileAlive);
        End();
    }

    /// <summary>Pushes the other stars away from the new one, the nearest first and farthest, and swings them back.</summary>
    private void Shove(SceneObject middle)
    {
        foreach (var star in Stars.Children)
        {
            if (star.Name != "Star" || star == middle) continue;
            var way = star.Transform.Position - middle.Transform.Position;
            var far = way.Length() / StarSize;
            star.Transform.PunchPosition(way / way.Length() * 44 / far, 0.45f, vibrato: 7).After(0.03f * far).While(this);
        }
    }

    private static Placement Middle(float x, float y, float width, float height) => new() { Position = new(x, y), SizeDelta = new(width, height) };

    /// <summary>Night backdrop that brightens in its middle.</summary>
    private sealed record DawnSkin : Skin
    {
        public override bool IsUncached => true; // covers the whole screen
        public override bool IsOpaque => true;

        public override void Draw(Painter painter, float width, float height)
        {
            var (x, y) = (width / 2, height * 0.38f);
            painter.Box(0, 0, width, height, 0, Color.Parse("#7a2bd0"), Color.Parse("#1e1250"));
            painter.Glow(x, y, height * 0.72f, Color.Parse("#ff2f8e"));
            painter.Glow(x, y, height * 0.56f, Color.Parse("#ff8a1e"));
            painter.Glow(x, y, height * 0.36f, Color.Parse("#ffe36a"));
            painter.Glow(x, y, height * 0.2f, Color.White);
        }
    }
}

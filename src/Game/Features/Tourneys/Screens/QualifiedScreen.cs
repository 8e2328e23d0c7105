using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Screens;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.Tourneys.Screens;

/// <summary>Short celebration between two rounds: the player is qualified for the next one. Takes less than two seconds.</summary>
public sealed class QualifiedScreen : AbstractScreen
{
    private const float BeforeBlow = 0.22f; // seconds
    private const float BeforeWay = 0.6f;

    [Inject] private readonly SoundManager sounds = null!;

    public required Group Dusk { get; set; }

    /// <summary>The cheering player in the middle.</summary>
    public required FighterPortrait Fighter { get; set; }
    public required SceneObject Ribbon { get; set; }
    public required RoundProgressBar Way { get; set; }

    public static SceneObject Build()
    {
        var dusk = Parts.Surface("Dusk", new NightSkin(), Placement.Fill());
        dusk.Add(new Group());
        dusk.Children.Add(Parts.Sun(new() { Position = new(0, 150), SizeDelta = new(2300, 2300) }, Color.Parse("#bfe6ff"), 0.42f, seconds: 24));
        FighterPortrait fighter = new() { Size = (1080, 1200), Eye = new(0.2f, 1.25f, 2.9f), Target = new(0, 1.22f, 0) };
        var film = Parts.Film("Fighter", fighter, new() { Position = new(0, 0), SizeDelta = new(1080, 1200) });
        film.Add(new Group());
        var ribbon = Ribbons.Title("Tourney.Qualified", Tone.Red);
        ribbon.Add(new Group());
        ribbon.Require<Placement>().Position = new(0, -150);
        var way = RoundProgressBar.Build().Hang(0.5f, 0, 0, 170);
        return new("Qualified")
        {
            Components =
            {
                Placement.Fill(),
                new QualifiedScreen { Dusk = dusk.Require<Group>(), Fighter = fighter, Ribbon = ribbon, Way = way.Require<RoundProgressBar>() },
            },
            Children = { dusk, film, way, ribbon, new("Confetti") { Components = { Placement.Fill(), new Confetti() } } },
        };
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Play().Forget();
    }

    private async Task Play()
    {
        var film = Fighter.Object;
        foreach (var part in new[] { film, Ribbon, Way.Object }) part.Conceal();
        Dusk.Alpha = 0.5f; // the view may have faded to black: the light appears at once
        Dusk.FadeTo(1, 0.15f).While(this);
        film.PopIn();
        Way.Object.PopIn(); // the player stands behind it
        Ribbon.Require<Group>().FadeTo(1, 0.1f).After(BeforeBlow - 0.12f).While(this);
        Ribbon.Transform.Scale = new(2.2f);
        new Sequence()
            .Wait(BeforeBlow - 0.12f)
            .Append(Ribbon.Transform.ScaleTo(0.88f, 0.12f).With(Ease.InQuad))
            .Append(Ribbon.Transform.ScaleTo(1, 0.3f).With(Ease.OutBack)).While(this);
        await Wait.Seconds(BeforeBlow, cancel: WhileAlive);
        sounds.Play("qualified");
        StarSparks.Burst(Ribbon, 1500);
        film.PlayMotion("screen_squash"); // shakes the scene below
        await Wait.Seconds(BeforeWay - BeforeBlow, cancel: WhileAlive);
        await Way.Advance();
    }

    /// <summary>Backdrop that darkens the duel, with light behind the winner.</summary>
    private sealed record NightSkin : Skin
    {
        public override bool IsUncached => true; // covers the whole screen, for two seconds

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(0, 0, width, height, 0, FadeSkin.Night.WithAlpha(0.7f), FadeSkin.Night.WithAlpha(0.94f));
            painter.Glow(width / 2, height * 0.42f, height * 0.55f, Color.Parse("#2b4dff").WithAlpha(0.85f));
            painter.Glow(width / 2, height * 0.42f, height * 0.36f, Color.Parse("#35b4ff").WithAlpha(0.8f));
            painter.Glow(width / 2, height * 0.42f, height * 0.2f, Color.White.WithAlpha(0.7f));
        }
    }
}

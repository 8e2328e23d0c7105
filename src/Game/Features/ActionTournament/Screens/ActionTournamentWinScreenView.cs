using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Screen with the points of a won match, which a rewarded video doubles.</summary>
public sealed class ActionTournamentWinScreenView : ActionTournamentBaseView
{
    private const float CountDelay = 1;
    private const float CountSeconds = 0.85f;

    [Inject] private readonly SoundManager sounds = null!;

    private Tween? counting;

    public required Label Amount { get; set; }
    public required Placement Icon { get; set; }
    public required SceneObject Buttons { get; set; }

    /// <summary>Full-screen button behind the other elements; a tap on it skips the counting.</summary>
    public required Button Anywhere { get; set; }
    public required Button ClaimButton { get; set; }
    public required Button DoubleButton { get; set; }

    public static SceneObject Build(TournamentLook look)
    {
        var head = EventHeader.Build(look.NameKey, look.Emblem);
        var host = FilePicture.Build("Host", "pictures/poses/cheers.webp", Placement.Around(0.5f, 0.5f, 0, 205, 1000, 1000));
        var icon = Parts.Icon("Points", look.Points, Placement.Around(0, 0.5f, 210, 26, 400, 400));
        var amount = Parts.Label("Amount", "+0", TextStyles.Golden(220), Placement.Fill(new(400, 10, 50, 10)));
        SceneObject board = new("Board")
        {
            Components = { Placement.Around(0.5f, 0.5f, 0, -392, 900, 320), new Surface { Skin = new GlassSkin(look.Accent, 60), IsHitTarget = false } },
            Children = { icon, amount },
        };
        var claim = UI.Kit.Buttons.Text("", Tone.Gold, 560, 170, TextStyles.Title with { Size = 78 }).Translate("AT.Claim");
        var twice = UI.Kit.Buttons.IconText(SignIcons.Video, "x2", Tone.Violet, 300, 170, TextStyles.Title);
        SceneObject buttons = new("Buttons")
        {
            Components = { Placement.At(0.5f, 0, 0, 190, 940, 180), new Group(), new HorizontalGroup { Spacing = 34 } },
            Children = { claim, twice },
        };
        Button anywhere = new() { HasSound = false };
        ActionTournamentWinScreenView view = new()
        {
            Amount = amount.Label,
            Icon = icon.Require<Placement>(),
            Buttons = buttons,
            Anywhere = anywhere,
            ClaimButton = claim.Button,
            DoubleButton = twice.Button,
        };
        TournamentBackdrop backdrop = new() { Look = look, Behind = host.Require<Placement>(), Reach = 700 };
        return Panels.Page(view,
            new("Backdrop") { Components = { Placement.Fill(), backdrop, new HitArea(), anywhere } },
            Parts.Sun(Placement.Around(0.5f, 0.5f, 0, 205, 1300)),
            new("Confetti") { Components = { Placement.Fill(), new Confetti() } },
            Panels.Frame(host, head, board, buttons));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Anywhere.OnPointerClick += () => counting?.Complete();
    }

    public void Show(int points)
    {
        Buttons.Conceal();
        Icon.Transform.Scale = new(0);
        new Sequence()
            .Append(Icon.Transform.ScaleTo(1.12f, 0.22f).With(Ease.OutQuad)).Join(Icon.Transform.PunchRotation(new(0, 0, -24), 0.5f, vibrato: 5))
            .Append(Icon.Transform.ScaleTo(1, 0.2f).With(Ease.InOutSine))
            .After(0.2f).While(this);
        Amount.Object.PlayMotion("leap_in", delay: 0.6f);
        Count(0, points, CountDelay).Completed += Buttons.PopIn;
    }

    public void HideButtons() => Buttons.Conceal();

    /// <summary>Animates the doubled points after a rewarded video.</summary>
    public Tween Double(int points)
    {
        Buttons.Conceal();
        Icon.Object.PlayMotion("prize_leap");
        sounds.Play("reward_double");
        return Count(points, 2 * points, 0);
    }

    /// <summary>Animates a number with a counting sound, and a jump at the end.</summary>
    private Tween Count(int from, int to, float delay)
    {
        counting = Tween.Run(Amount, (label, part) => label.Text = $"+{from + (int)((to - from) * part)}", CountSeconds).After(delay).With(Ease.OutQuad)
            .While(this);
        counting.Started += () => sounds.Play(SoundConstants.General.Progress, force: true);
        counting.Killed += () => sounds.Stop(SoundConstants.General.Progress);
        counting.Completed += () =>
        {
            sounds.Play(SoundConstants.Leagues.End);
            Amount.Object.PlayMotion("number_leap");
            StarSparks.Burst(Amount.Object, 1300);
        };
        return counting;
    }
}

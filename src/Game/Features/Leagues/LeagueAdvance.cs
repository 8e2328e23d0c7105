using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Leagues;

/// <summary>
/// The ceremony when the player moves up: the league behind him swells, shakes and is stamped as done; the new one turns over to
/// its golden side, and he rises behind it and cheers. Who has seen it before taps, and the rest hurries by.
/// </summary>
public sealed class LeagueAdvance : Component
{
    private const float StartPause = 0.25f; // seconds
    private const float SwapPause = 0.25f;
    private const float EndPause = 0.8f;
    private const float LastPause = 2; // there is no prize to wait for
    private const float SlideSeconds = 0.4f;
    private const float SlideStagger = 0.05f;
    private const float ShakeSeconds = 1;
    private const float Hurried = 4; // times as fast

    [Inject] private readonly SoundManager sounds = null!;

    private Sequence? playing;
    private CanvasLayer? raised;

    public required AllLeaguesView View { get; set; }

    /// <summary>Lies over the list while the ceremony plays.</summary>
    public required Button Occluder { get; set; }

    /// <param name="finished">The league behind the player, counted from 0.</param>
    public Sequence Play(int finished)
    {
        Cancel();
        var old = View.Leagues[finished];
        old.Show(LeagueStep.Status.Current);
        Occluder.Object.Active = true;
        playing = SlideIn()
            .Wait(StartPause)
            .Call(() => Raise(old))
            .Append(old.Transform.ScaleTo(1.12f, 0.3f).With(Ease.OutSine))
            .Append(Tween.Run(old, Shake, ShakeSeconds))
            .Call(() => Finish(old))
            .Append(old.Transform.ScaleTo(1, 0.3f).With(Ease.OutBack))
            .Wait(SwapPause);
        if (finished + 1 < View.Leagues.Count) TurnOver(View.Leagues[finished + 1]);
        else playing.Call(() => Cheer(old)).Wait(LastPause);
        playing.Wait(EndPause).For(this).Then(() => Occluder.Object.Active = false);
        return playing;
    }

    /// <summary>The next league shows its golden side.</summary>
    private void TurnOver(LeagueStep next)
    {
        next.Show(LeagueStep.Status.Upcoming);
        playing!
            .Call(() => Raise(next))
            .Append(next.Transform.ScaleTo(new Vector3(1.06f, 0, 1), 0.25f).With(Ease.InSine)) // seen from before, a card that turns over only gets flat
            .Call(() => Welcome(next))
            .Append(next.Transform.ScaleTo(1, 0.25f).With(Ease.OutSine))
            .Wait(0.15f)
            .Append(next.BouncePrize(50, 1.2f));
    }

    /// <summary>Plays what is left so fast that it is over in a moment, and still makes sense.</summary>
    public void Hurry() => playing?.Speed = Hurried;

    /// <summary>Puts everything to rest at once.</summary>
    public void Cancel()
    {
        playing?.Kill();
        playing = null;
        raised.Live?.Enabled = false;
        View.Stage.Active = Occluder.Object.Active = false;
        foreach (var league in View.Leagues)
        {
            league.Transform.Scale = Vector3.One;
            league.Transform.Rotation = Quaternion.Identity;
            league.Inner.Position = default;
        }
    }

    /// <summary>The player rises behind his new league, in its light.</summary>
    public void Celebrate(LeagueStep league)
    {
        Raise(league);
        View.Stage.Active = true;
        View.StageFade.Alpha = 0;
        View.StageFade.FadeTo(1, 0.2f);
        var middle = league.Transform.WorldPosition;
        View.Sun.Transform.WorldPosition = View.Glow.Transform.WorldPosition = middle + new Vector3(0, 470, 0);
        View.Glow.Transform.Scale = new(0.2f);
        View.Glow.Transform.ScaleTo(1, 0.6f).With(Ease.OutBack);
        View.Winner.Transform.WorldPosition = middle - new Vector3(0, 360, 0);
        View.Winner.MoveTo(View.Winner.Position + new Vector2(0, 350), 0.45f).With(Ease.OutBack);
    }

    protected override void OnCreate() => Occluder.OnPointerClick += Hurry;

    protected override void OnDisable() => Cancel();

    private Sequence SlideIn()
    {
        Sequence sliding = new();
        for (var i = 0; i < View.Leagues.Count; i++)
        {
            var inner = View.Leagues[i].Inner;
            inner.Position = new(-LeagueStep.Width - 60, 0);
            sliding.Insert((View.Leagues.Count - 1 - i) * SlideStagger, inner.MoveTo(default, SlideSeconds));
        }
        return sliding;
    }

    /// <summary>It rocks ever harder, and rattles as it does.</summary>
    private void Shake(LeagueStep league, float part)
    {
        const int Swings = 14; // whole ones, so that it lies straight in the end
        var before = league.Transform.Rotation.Z;
        league.Transform.Rotation = Turn.ByAngles(0, 0, 3.5f * MathF.Min(1, 0.25f + part) * MathF.Sin(part * Swings * MathF.PI));
        if (before * league.Transform.Rotation.Z < 0) sounds.Play("Shake");
    }

    private void Finish(LeagueStep league)
    {
        league.Transform.Rotation = Quaternion.Identity;
        league.Show(LeagueStep.Status.Passed);
        league.StampTick();
        StarSparks.Burst(league.Object, 1300);
        sounds.Play("stamp");
        sounds.Play("LeagueUp", force: true);
    }

    private void Welcome(LeagueStep league)
    {
        league.Show(LeagueStep.Status.Current);
        sounds.Play("LeagueUp", force: true);
        Cheer(league);
    }

    private void Cheer(LeagueStep league)
    {
        sounds.Play("applause");
        Celebrate(league);
        var sparks = StarSparks.Burst(View.Stage, 1900);
        sparks.WorldPosition = league.Transform.WorldPosition;
        sparks.Object.SiblingIndex = View.Winner.Object.SiblingIndex - 1; // they fly behind him
    }

    /// <summary>Draws a league above all others.</summary>
    private void Raise(LeagueStep league)
    {
        raised.Live?.Enabled = false;
        raised = league.Object.Get<CanvasLayer>() ?? league.Object.Add(new CanvasLayer { Order = 13 });
        raised.Enabled = true;
    }
}

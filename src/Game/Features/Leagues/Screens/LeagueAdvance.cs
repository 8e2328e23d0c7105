using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Features.Leagues.Config;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Leagues.Screens;

/// <summary>
/// Animation of a promotion: the finished league swells, shakes and is stamped as done; the next one flips to its golden side,
/// and the player's fighter rises behind it. The last league is only stamped.
/// </summary>
public sealed class LeagueAdvance : Component
{
    private const float StartPause = 0.25f; // seconds
    private const float SwapPause = 0.25f;
    private const float EndPause = 0.8f;
    private const float LastPause = 3; // extra pause after the last league, where no prize animation follows
    private const float SlideSeconds = 0.4f;
    private const float SlideStagger = 0.05f;
    private const float ShakeSeconds = 1;
    private const float RattleSeconds = 0.6f;

    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly RandomSource random = null!;

    private Sequence? playing;
    private CanvasLayer? raised;

    public required AllLeaguesView View { get; set; }

    /// <summary>Covers the list while the animation plays.</summary>
    public required SceneObject Occluder { get; set; }

    /// <param name="finished">Index of the finished league, from 0.</param>
    public Sequence Play(int finished)
    {
        Cancel();
        var old = View.Leagues[finished];
        old.Show(LeagueStep.Status.Current);
        Occluder.Active = true;
        var ceremony = SlideIn();
        if (finished + 1 < View.Leagues.Count) AppendPromotion(ceremony, old, View.Leagues[finished + 1]);
        else ceremony.Call(() => Finish(old)).Wait(SwapPause).Call(() => Cheer(old)).Wait(0.15f).Append(old.BouncePrize(50, 0.5f)).Wait(LastPause);
        return playing = ceremony.Wait(EndPause).For(this).Then(() => Occluder.Active = false);
    }

    private void AppendPromotion(Sequence ceremony, LeagueStep old, LeagueStep next)
    {
        next.Show(LeagueStep.Status.Upcoming);
        ceremony
            .Wait(StartPause)
            .Call(() => Raise(old))
            .Append(old.Transform.ScaleTo(1.12f, 0.3f).With(Ease.OutSine))
            .Call(() => Rattle().Forget())
            .Append(Tween.Run(old, Shake, ShakeSeconds))
            .Call(() => Finish(old))
            .Append(old.Transform.ScaleTo(1, 0.3f).With(Ease.OutBack))
            .Wait(SwapPause)
            .Call(() => Raise(next))
            .Append(next.Transform.ScaleTo(new Vector3(1.06f, 0, 1), 0.25f).With(Ease.InSine)) // seen from the front, a flip only scales the height
            .Call(() => Welcome(next))
            .Append(next.Transform.ScaleTo(1, 0.25f).With(Ease.OutSine))
            .Wait(0.15f)
            .Append(next.BouncePrize(50, 1.2f));
    }

    /// <summary>Stops the animation and resets all parts at once.</summary>
    public void Cancel()
    {
        playing?.Kill();
        playing = null;
        raised.Live?.Enabled = false;
        View.Stage.Active = Occluder.Active = false;
        foreach (var league in View.Leagues)
        {
            league.Transform.Scale = Vector3.One;
            league.Transform.Rotation = Quaternion.Identity;
            league.Inner.Position = league.Reward.Position = default;
        }
    }

    /// <summary>Raises the player's fighter behind the new league, with a light.</summary>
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

    private static void Shake(LeagueStep league, float part)
    {
        const float Strength = 3.5f; // degrees
        const int Vibrations = 12; // a whole number, so that it ends without a tilt
        league.Transform.Rotation = Turn.ByAngles(0, 0, Strength * MathF.Sin(part * Vibrations * MathF.PI));
    }

    /// <summary>Plays the shake sound at irregular intervals; the copies overlap.</summary>
    private async Task Rattle()
    {
        const float Longest = RattleSeconds / 10;
        for (var left = RattleSeconds; left > 0;)
        {
            var step = random.Range(Longest / 2, Longest);
            await Wait.Seconds(step, cancel: WhileRunning);
            sounds.Play(SoundConstants.Leagues.Shake);
            left -= step;
        }
    }

    private void Finish(LeagueStep league)
    {
        league.Transform.Rotation = Quaternion.Identity;
        league.Show(LeagueStep.Status.Passed);
        league.StampTick();
        StarSparks.Burst(league.Object, 1300);
        sounds.Play(SoundConstants.Leagues.ExpParticle, force: true);
        sounds.Play(SoundConstants.Leagues.LeagueUp, force: true);
    }

    private void Welcome(LeagueStep league)
    {
        league.Show(LeagueStep.Status.Current);
        sounds.Play(SoundConstants.Leagues.LeagueUp, force: true);
        Cheer(league);
    }

    private void Cheer(LeagueStep league)
    {
        sounds.Play("applause");
        Celebrate(league);
        var sparks = StarSparks.Burst(View.Stage, 1900);
        sparks.WorldPosition = league.Transform.WorldPosition;
        sparks.Object.SiblingIndex = View.Winner.Object.SiblingIndex - 1; // the sparks fly behind the fighter
    }

    /// <summary>Draws a league above all others.</summary>
    private void Raise(LeagueStep league)
    {
        raised.Live?.Enabled = false;
        raised = league.Object.Get<CanvasLayer>() ?? league.Object.Add(new CanvasLayer { Order = 13 });
        raised.Enabled = true;
    }
}

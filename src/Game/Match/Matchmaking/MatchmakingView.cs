using System.Globalization;
using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>Default matchmaking screen: searches for an opponent, shows the result, counts down and opens up on the arena.</summary>
public sealed class MatchmakingView : MatchmakingScreen
{
    private const float AppearSeconds = 0.6f;
    private const float SearchSeconds = 2;
    private const float CountSeconds = 0.5f;
    private const float FinishSeconds = 0.5f;
    private const int CountFrom = 3;
    private const int CoveredFrames = 8; // during which the arena's clouds are rendered, a strip at a time
    private const int FirstFrames = 3; // during which the arena's resources are uploaded to the GPU

    [Inject] private readonly Canvas canvas = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly Localization texts = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly HapticsManager haptics = null!;
    [Inject] private readonly FrameTime time = null!;

    private double foundAt;

    public required AvatarReel Reel { get; set; }

    /// <summary>The text between the fighters: "versus", then the countdown.</summary>
    public required Label Centre { get; set; }

    public override int SpinAvatarsCount => Reel.Window.Items.Count;

    public override void Initialize(MatchmakingInitializeData data)
    {
        if (IsWide) StandSideBySide();
        Player.Show(data.Player, data.WeaponType, isPlayer: true);
        Enemy.Show(data.Enemy, data.WeaponType, isPlayer: false);
        Reel.Show(data.SpinAvatars);
        Enemy.Figure.Object.Active = Enemy.Info.Active = false;
        var speed = Reel.Speed = SpeedOf(MatchmakingState.Appear);
        foundAt = time.Scaled + (AppearSeconds + SearchSeconds) / speed;
        Arrive(speed);
    }

    public override async Task StartFlow(CancellationToken cancel)
    {
        for (var frame = 0; frame < CoveredFrames; frame++) await Wait.NextFrame(cancel);
        UncoverWorld();
        for (var frame = 0; frame < FirstFrames; frame++) await Wait.NextFrame(cancel);
        CoverWorld();
        await Wait.Until(() => time.Scaled >= foundAt, cancel);
        var speed = SpeedOf(MatchmakingState.CountDown);
        Reveal(speed);
        await Wait.Seconds(2 * CountSeconds / speed, cancel: cancel); // time to look at the opponent
        for (var number = CountFrom; number > 0; number--)
        {
            haptics.PlayAction(HapticsAction.UIDefaultTicks);
            sounds.Play(SoundConstants.Leagues.Tick);
            Say(number.ToString(CultureInfo.InvariantCulture), speed);
            await Wait.Seconds(CountSeconds / speed, cancel: cancel);
        }
        haptics.PlayAction(HapticsAction.UIDefaultTicks);
        speed = SpeedOf(MatchmakingState.Finish);
        Open(speed);
        await Wait.Seconds(FinishSeconds / speed, cancel: cancel);
    }

    private bool IsWide => FighterCorner.IsWide(canvas.Size);

    private void StandSideBySide()
    {
        Reel.Transform.Scale = new(1.7f);
        (Reel.Object.Require<Placement>().Position, Searching.Require<Placement>().Position) = (new(300, 0), new(-330, 0));
        foreach (var (corner, isPlayer) in new[] { (Enemy, false), (Player, true) })
        {
            var (half, surface) = (corner.Half.Require<Placement>(), corner.Half.Require<Surface>());
            (half.AnchorMin, half.AnchorMax) = isPlayer ? (new Vector2(0), new Vector2(0.5f, 1)) : (new(0.5f, 0), new(1));
            surface.Skin = (HalfSkin)surface.Skin! with { IsSideBySide = true, Light = isPlayer ? 0.35f : 0.65f };
            corner.UseWideLayout(canvas.Size, isPlayer, height: 0.92f, above: -0.24f * canvas.Size.Y);
        }
    }

    private float SpeedOf(MatchmakingState state) => configs.Get<MatchmakingRemoteConfig>().SpeedOf(state, configs.Get<MatchmakingFastSearchRemoteConfig>());

    private void Arrive(float speed)
    {
        sounds.Play("matchmaking_appear");
        haptics.PlayAction(HapticsAction.UIElementAppearanceMatchStart);
        var way = Math.Max(1400, canvas.Size.X / 2 + HalfSkin.MostBeyond);
        foreach (var (corner, from) in new[] { (Enemy, way), (Player, -way) })
        {
            var place = corner.Half.Require<Placement>();
            place.Position = new(from, 0);
            place.MoveTo(default, AppearSeconds * 0.7f / speed).With(Ease.OutCubic).While(this).Then(CompleteIntro);
        }
        Centre.Transform.Scale = new(0);
        Centre.Transform.ScaleTo(1, AppearSeconds * 0.5f / speed).With(Ease.OutBack).After(AppearSeconds * 0.6f / speed).While(this);
    }

    private void Reveal(float speed)
    {
        haptics.PlayAction(HapticsAction.UIHardTick);
        sounds.Play("select");
        Reel.Object.Active = Searching.Active = false;
        foreach (var part in new[] { Enemy.Figure.Object, Enemy.Info })
        {
            part.Active = true;
            part.Transform.Scale = new(0.7f);
            part.Transform.ScaleTo(1, 0.35f / speed).With(Ease.OutBack).While(this);
        }
        TellEnemyFound();
    }

    private void Say(string text, float speed)
    {
        Centre.Object.Get<Translator>()?.Enabled = false;
        Centre.Text = text;
        // keeps the whole word on the screen
        Centre.Transform.Scale = new(MathF.Min(1.7f, Object.Require<Placement>().Size.X / MathF.Max(1, Centre.Object.Require<Placement>().Size.X)));
        Centre.Transform.ScaleTo(1, 0.2f / speed).With(Ease.OutQuad).While(this);
    }

    private void Open(float speed)
    {
        UncoverWorld();
        sounds.Play("fight");
        Say(texts.GetTranslation("Match.Fight"), speed);
        Centre.FadeTo(0, FinishSeconds * 0.2f / speed).After(FinishSeconds * 0.75f / speed).While(this);
        foreach (var (corner, way) in new[] { (Enemy, 1f), (Player, -1) })
        {
            corner.Figure.Hold(); // the arena is rendered again from here on
            var place = corner.Half.Require<Placement>();
            place.MoveTo(way * (IsWide ? new Vector2(place.Size.X + HalfSkin.MostBeyond, 0) : new(0, place.Size.Y + HalfSkin.MostBeyond)),
                FinishSeconds / speed).With(Ease.InCubic).While(this);
        }
    }
}

using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Modes;
using Farshot.Game.UI.Popups;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Cameras;

/// <summary>Camera controller for several duels side by side: shows the others when the player's is over, and the podium after the last round.</summary>
public sealed class RankedCamerasController : Component
{
    /// <summary>The id by which a match finds its controller.</summary>
    public const string Id = "RankedCamerasController";

    private const string Sound = "inspect";
    private const float FadeDuration = 0.3f;
    private const float PodiumDuration = 1.8f;
    private const float LastPodiumHeight = 0.7f; // lower edge of the view at the podium's foot, so that the fighters stand above the UI at the bottom
    private const int TotalAliveShowCount = 2; // the most winners of other duels that are shown

    /// <summary>Offsets from the podium to the camera: at first, after the move, and after a last half move.</summary>
    private static readonly (Vector3 First, Vector3 Second, Vector3 Third) PodiumOffsets = (new(0, 2.4f, 4.4f), new(-2, 2.9f, 8.5f), new(0, 1.7f, 10.9f));

    [Inject] private readonly UiManager ui = null!;
    [Inject] private readonly SoundManager sounds = null!;

    private CancellationTokenSource? skip;
    private WaitingForPlayersScreen? waiting;

    public required CamerasController Cameras { get; set; }

    /// <summary>The other duels, and the player's opponent.</summary>
    public required IReadOnlyList<BotPair> BotPairs { get; set; }
    public required Character Enemy { get; set; }

    /// <summary>Running fights are seen from behind, alternating between two cameras; winners and fallen fighters from the front.</summary>
    public required (CameraData First, CameraData Second) Back { get; set; }
    public required CameraData Front { get; set; }

    public required VirtualCamera WinPodiumCamera { get; set; }

    /// <summary>The maximum number of views in a sequence.</summary>
    public int TotalViewsCount { get; set; } = 2;

    /// <summary>Plays the views of the other duels under a screen that skips them on a tap. Leaves the view black until the next camera switch.</summary>
    public async Task SetInspectSequenceActive()
    {
        SkipInspectSequence();
        using var mine = skip = CancellationTokenSource.CreateLinkedTokenSource(WhileAlive);
        using var cuts = Cameras.RequestBlend(CameraBlend.Cut);
        sounds.Play(Sound);
        try
        {
            foreach (var (data, whom) in Views()) await Show(data, whom, mine.Token);
            await Fade(1, mine.Token);
        }
        finally
        {
            if (skip == mine) End();
        }
    }

    public void SkipInspectSequence() => skip?.Cancel();

    /// <summary>Moves the camera back from the podium, then a little closer again.</summary>
    public async Task ShowWinPodium(SceneObject podium)
    {
        var body = WinPodiumCamera.Object.Require<FollowBody>();
        (WinPodiumCamera.Follow, WinPodiumCamera.LookAt) = (podium, podium);
        body.Offset = PodiumOffsets.First;
        using (Cameras.RequestBlend(CameraBlend.Cut)) // a blend would fly across the abandoned duel
        {
            Cameras.Show(WinPodiumCamera);
            await Wait.Seconds(0.25, cancel: WhileAlive);
        }
        await Move(PodiumOffsets.Second, PodiumDuration);
        var aim = WinPodiumCamera.Object.Require<LookAim>();
        Tween.To(aim, static a => a.TargetOffset, static (a, to) => a.TargetOffset = to, new Vector3(0, LastPodiumHeight, 0), PodiumDuration / 2)
            .With(Ease.InOutSine).While(this);
        await Move(PodiumOffsets.Third, PodiumDuration / 2);

        Task Move(Vector3 offset, float seconds) =>
            Tween.To(body, static b => b.Offset, static (b, to) => b.Offset = to, offset, seconds).With(Ease.InOutSine).Completion(WhileAlive);
    }

    protected override void OnLateUpdate() => waiting?.Content.Alpha = 1 - Cameras.Fade.Alpha; // no text on the black picture

    protected override void OnDestroy() => End();

    /// <summary>
    /// Running fights first, then winners, then the fallen, and last the player's opponent. The fights go on meanwhile, so each
    /// view is chosen only when it starts.
    /// </summary>
    private IEnumerable<(CameraData Data, Character Whom)> Views()
    {
        var views = 0;
        foreach (var pair in Walk(static pair => !IsDisabled(pair.BotA) && !pair.BotA.IsDead && !pair.BotB.IsDead, TotalViewsCount))
            yield return (views++ % 2 == 0 ? Back.First : Back.Second, pair.BotA);
        foreach (var pair in Walk(static pair => pair.BotA.IsDead && !IsDisabled(pair.BotB),
            Math.Min(TotalViewsCount - views, TotalAliveShowCount)))
        {
            views++;
            yield return (Front, pair.BotB);
        }
        foreach (var pair in Walk(static pair => !IsDisabled(pair.BotA) && (pair.BotA.IsDead || pair.BotB.IsDead), TotalViewsCount - views))
        {
            views++;
            yield return (Front, pair.BotB.IsDead ? pair.BotB : pair.BotA);
        }
        if (views < TotalViewsCount) yield return (Front, Enemy);
    }

    /// <summary>Pairs of one kind, never two neighbours: their views would look too similar.</summary>
    private IEnumerable<BotPair> Walk(Func<BotPair, bool> fits, int atMost)
    {
        for (var i = 0; i < BotPairs.Count && atMost > 0; i++)
        {
            if (!fits(BotPairs[i])) continue;
            atMost--;
            yield return BotPairs[i++];
        }
    }

    private static bool IsDisabled(Character fighter) => fighter.ContainAttribute<EffectsTag, DisabledEffectAttribute>();

    private async Task Show(CameraData data, Character whom, CancellationToken skipped)
    {
        await Fade(1, skipped);
        waiting ??= ui.ShowUiElement<WaitingForPlayersScreen>(prepare: screen => screen.Init(SkipInspectSequence));
        waiting.Introduce(whom.GetAttribute<DynamicsTag, RankedMemberAttribute>()?.Value?.Nickname);
        data.Camera.Transform.WorldPosition = whom.Transform.WorldPosition + data.TargetOffset;
        if (data == Front) data.Camera.LookAt = whom.Object;
        Cameras.Show(data.Camera);
        await Fade(0, skipped);
        var move = data.Camera.Transform.MoveTo(data.Camera.Transform.WorldPosition + data.MoveOffset, data.MoveDuration).With(Ease.InQuad);
        await Finish(move, skipped);
    }

    private async Task Fade(float to, CancellationToken skipped)
    {
        await Finish(Cameras.Fade.FadeTo(to, FadeDuration).With(Ease.Linear), skipped);
        Cameras.Fade.Alpha = to;
    }

    /// <summary>Waits for a tween. A skipped sequence still runs all its steps, without delay.</summary>
    private async Task Finish(Tween tween, CancellationToken skipped)
    {
        await Wait.Until(() => tween.IsKilled || skipped.IsCancellationRequested, WhileAlive);
        tween.Kill();
    }

    private void End()
    {
        skip = null;
        sounds.Stop(Sound);
        ui.HideUiElement(waiting);
        waiting = null;
    }

    /// <summary>A view that moves past a fighter. Offsets are in world axes, from the fighter and from the camera's start.</summary>
    public sealed record CameraData(VirtualCamera Camera, Vector3 TargetOffset, Vector3 MoveOffset, float MoveDuration);
}

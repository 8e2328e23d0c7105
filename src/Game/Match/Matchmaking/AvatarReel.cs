using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>Reel of portraits that spins during the search for an opponent, with a tick for each.</summary>
public sealed class AvatarReel : Component
{
    private const float AvatarsPerSecond = 6;

    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly HapticsManager haptics = null!;

    public required ReelWindow Window { get; set; }

    public float Speed { get; set; } = 1;

    public static SceneObject Build(int count, Placement place) => ReelWindow.Build("Reel", place,
        [.. Enumerable.Range(0, count).Select(static _ => new Image { KeepsShape = true, IsHitTarget = false })], 0,
        static window => new AvatarReel { Window = window });

    public void Show(IReadOnlyList<Picture> faces)
    {
        foreach (var (image, face) in Window.Items.Zip(faces)) image.Picture = face;
    }

    protected override void OnUpdate()
    {
        var before = (int)Window.Way;
        Window.Way += time.Delta * AvatarsPerSecond * Speed;
        if ((int)Window.Way == before) return;
        haptics.PlayAction(HapticsAction.UISubtitleTick);
        sounds.Play("reel_tick");
    }
}

using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Audio;

namespace Farshot.Game.UI.Kit;

/// <summary>Label with the multiplier of a reward, with a sound when it appears.</summary>
public sealed class StickerPresenter : Component
{
    [Inject] private readonly SoundManager sounds = null!;

    public required Label Text { get; set; }

    /// <summary>Shows x2 or x1.5, with one decimal at most.</summary>
    public void Init(float factor) => Text.Text = $"x{Numbers.Write(factor)}";

    protected override void OnEnable() => sounds.Play(SoundConstants.General.ClaimReward, force: true);
}

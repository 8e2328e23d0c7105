using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using static Farshot.Game.Combat.Aiming.AimingRemoteConfig;

namespace Farshot.Game.Combat.Aiming;

/// <summary>Fades the marker above the opponent while the aim line covers it.</summary>
public sealed class TargetMarkerFader
{
    private ICharacter? target;
    private EnemyIndicatorView? indicator;
    private float alpha = 1;

    public void Update(ICharacter? target, Camera? camera, Line line, TargetMarkerSettings settings, float delta)
    {
        if (!settings.Enabled || settings.FadeAlpha >= 1 || target is null)
        {
            Restore();
            return;
        }
        if (target != this.target)
        {
            Restore();
            (this.target, indicator) = (target, target.RootObject.GetInTree<EnemyIndicatorView>());
        }
        if (indicator.Live is not { } mark || camera is null) return;
        var isCovered = mark.GetScreenRect(camera) is { } rect && AimLineOverlap.LineTouchesRect(camera, line, rect.Min, rect.Max);
        var goal = isCovered ? Math.Clamp(settings.FadeAlpha, 0, 1) : 1;
        var step = delta / MathF.Max(settings.FadeTime, 0.01f);
        Set(Math.Clamp(goal, alpha - step, alpha + step));
    }

    public void Restore() => Set(1);

    private void Set(float next)
    {
        if (next == alpha) return;
        alpha = next;
        indicator.Live?.SetFade(next);
    }
}

using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.Menu.Pages;

namespace Farshot.Game.Quests.Tutorials;

// What a step of a lesson can do without code of its own.

/// <summary>Shows or hides things while the step lasts, or for good.</summary>
public sealed class TutorialStepSetObjectsActive(bool isActive, bool isTakenBack, params IReadOnlyList<SceneObject> objects) : ITutorialStepBehavior
{
    public void Activate() => Switch(isActive);

    public void Deactivate()
    {
        if (isTakenBack) Switch(!isActive);
    }

    private void Switch(bool value)
    {
        foreach (var target in objects) target.Live?.Active = value;
    }
}

/// <summary>Lets the world go slower, or stand still, while the step lasts.</summary>
public sealed class TutorialStepChangeTimescale(float scale) : ITutorialStepBehavior
{
    [Inject] private readonly FrameTime time = null!;

    private IDisposable? request;

    public void Activate() => request = time.RequestScale(scale);
    public void Deactivate() => request?.Dispose();
}

/// <summary>Lets another behaviour last a little longer than its step, in seconds of the world.</summary>
public sealed class TutorialStepDelayedDeactivation(double delay, ITutorialStepBehavior origin) : ITutorialStepBehavior
{
    public void Activate() => origin.Activate();
    public void Deactivate() => DeactivateLater().Forget();

    private async Task DeactivateLater()
    {
        await Wait.Seconds(delay);
        origin.Deactivate();
    }

    [Inject]
    private void Construct(Scope services) => services.Inject(origin);
}

/// <summary>Moves things into the dusk that lies above the menu, and back to where they were.</summary>
public sealed class TutorialStepSetParents(params IReadOnlyList<SceneObject> targets) : ITutorialStepBehavior
{
    [Inject] private readonly TutorialsMainMenu tutorials = null!;

    private readonly List<(SceneObject Target, SceneObject Parent, int Place)> homes = [];

    public void Activate()
    {
        if (tutorials.Container.Live is not { } container) return;
        container.Active = true;
        foreach (var target in targets)
        {
            if (target.Live is not { Parent: { } parent }) continue;
            homes.Add((target, parent, target.SiblingIndex));
            target.MoveTo(container);
        }
    }

    public void Deactivate()
    {
        foreach (var (target, parent, place) in Enumerable.Reverse(homes))
        {
            if (target.IsDestroyed || parent.IsDestroyed) continue;
            target.MoveTo(parent);
            target.SiblingIndex = place;
        }
        homes.Clear();
        tutorials.Container.Live?.Active = false;
    }
}

/// <summary>Says something else while the step lasts.</summary>
public sealed class TutorialStepSetText(Label label, string key, bool isTakenBack = true) : ITutorialStepBehavior
{
    [Inject] private readonly Localization texts = null!;

    private string before = "";

    public void Activate() => (before, label.Text) = (label.Text, texts.GetTranslation(key));

    public void Deactivate()
    {
        if (isTakenBack) label.Text = before;
    }
}

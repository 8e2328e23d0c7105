using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Texts;
using Farshot.Game.Menu;
using Farshot.Game.Menu.Pages;

namespace Farshot.Game.Quests.Tutorials;

// What a step of a lesson can do without code of its own.

/// <summary>Whatever else a lesson needs.</summary>
public sealed class TutorialStepGamehostEvent(Action? activate = null, Action? deactivate = null) : ITutorialStepBehavior
{
    public void Activate() => activate?.Invoke();
    public void Deactivate() => deactivate?.Invoke();
}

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

/// <summary>Switches components on or off while the step lasts, or for good.</summary>
public sealed class TutorialStepSetComponentsEnabled(bool isEnabled, bool isTakenBack, params IReadOnlyList<Component> components) : ITutorialStepBehavior
{
    public void Activate() => Switch(isEnabled);

    public void Deactivate()
    {
        if (isTakenBack) Switch(!isEnabled);
    }

    private void Switch(bool value)
    {
        foreach (var target in components) target.Live?.Enabled = value;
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

/// <summary>Lifts something above the rest of the menu.</summary>
public sealed class TutorialStepForeground(ForegroundView view) : ITutorialStepBehavior
{
    public void Activate() => view.SetForegroundState(true);
    public void Deactivate() => view.SetForegroundState(false);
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

/// <summary>Makes something larger or smaller, for good.</summary>
public sealed class TutorialStepResize(Transform target, Vector3 scale) : ITutorialStepBehavior
{
    public void Activate() => target.Scale = scale;
    public void Deactivate() { }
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

/// <summary>Gives somebody attributes, or takes them, for good.</summary>
public sealed class TutorialStepChangeAttributes<TTag>(IAttributable owner, bool isAdded, params IReadOnlyList<IAttribute> attributes) : ITutorialStepBehavior where TTag : ITag
{
    public void Activate()
    {
        foreach (var attribute in attributes)
        {
            if (isAdded) owner.AddAttribute<TTag>(attribute);
            else owner.RemoveAttribute<TTag>(attribute);
        }
    }

    public void Deactivate() { }
}

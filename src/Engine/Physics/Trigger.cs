using Jitter2.Dynamics;

namespace Farshot.Engine.Physics;

/// <summary>Makes the shapes of its object a space that notices which bodies are in it, moving, animated or asleep. Nothing bumps into it.</summary>
public sealed class Trigger : Solid
{
    private List<Body> inside = [];
    private List<Body> before = [];

    public event Action<Body>? Entered;

    /// <summary>A body went out, or is gone.</summary>
    public event Action<Body>? Left;

    /// <summary>False for a space that only projectiles ask for as they fly through it: who else is inside costs time in every step.</summary>
    public bool NotesBodies { get; set; } = true;

    internal override MotionType MotionType => MotionType.Static;

    /// <summary>Looks who is inside now, and notes who came and who went.</summary>
    internal void Look(List<(Trigger Trigger, Body Body, bool HasEntered)> crossings)
    {
        if (!NotesBodies) return;
        (inside, before) = (before, inside);
        inside.Clear();
        space.FindInside(this, inside);
        foreach (var body in inside)
            if (!before.Contains(body)) crossings.Add((this, body, true));
        foreach (var body in before)
            if (!inside.Contains(body)) crossings.Add((this, body, false));
    }

    internal void Tell(Body body, bool hasEntered) => (hasEntered ? Entered : Left)?.Invoke(body);

    protected override void OnDisable()
    {
        base.OnDisable();
        inside.Clear();
    }
}

namespace Farshot.Engine.Tweens;

/// <summary>Updates all tweens of a game. New tweens register automatically; use it to kill those of a target.</summary>
public sealed class Tweens(FrameTime time)
{
    private readonly List<Tween> running = [];
    private double simulated; // seconds in physics steps

    public int Count => running.Count;

    /// <summary>The tweens of the game on whose frame loop this is called.</summary>
    internal static Tweens Here => FrameTasks.Of(SynchronizationContext.Current).Find<Tweens>()
        ?? throw new InvalidOperationException("This frame loop runs no tweens.");

    /// <summary>Random numbers for shakes, separate from the game's: visual effects must not change the result of a match.</summary>
    internal RandomSource Random { get; } = new(1);

    public void Update() => Advance(isFixed: false);

    public void FixedUpdate()
    {
        simulated += time.StepLength;
        Advance(isFixed: true);
    }

    /// <summary>
    /// Kills every tween of a target, including those inside sequences. For a scene object these are also the ones of its transform
    /// and its components.
    /// </summary>
    public void Kill(object target, bool complete = false)
    {
        for (var i = 0; i < running.Count; i++) running[i].KillFor(target, complete);
    }

    internal void Add(Tween tween) => running.Add(tween);

    internal double Now(TweenClock clock) => clock switch
    {
        TweenClock.Scaled => time.Scaled,
        TweenClock.Unscaled => time.Unscaled,
        _ => simulated,
    };

    private void Advance(bool isFixed)
    {
        for (var i = 0; i < running.Count; i++) // a callback may add tweens
            if (running[i].Clock is TweenClock.Fixed == isFixed) running[i].Advance();
        running.RemoveAll(static tween => tween.IsKilled || tween.IsNested);
    }
}

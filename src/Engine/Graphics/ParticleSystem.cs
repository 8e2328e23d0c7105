using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>
/// Particle system: emits sprites such as dust, sparks, leaves or an impact's burst. The simulation is the same with and without a
/// window. Systems on child objects play, stop and clear with it.
/// </summary>
public sealed class ParticleSystem : Effect
{
    private const int MostParticles = 500;

    private Particle[] particles = [];
    private Matrix4x4 place;
    private float owed;

    public Sprite Sprite { get; set; } = Sprite.Glow;

    /// <summary>Length of the emission in seconds, and whether it loops.</summary>
    public float Duration { get; set; } = 1;
    public bool Loops { get; set; }

    /// <summary>Particles per second while it emits.</summary>
    public float Rate { get; set; }

    /// <summary>Particles emitted at once, at a number of seconds after the start.</summary>
    public IReadOnlyList<Burst> Bursts { get; set; } = [];

    /// <summary>Ranges of a particle's random start values: seconds, metres per second, metres, degrees, degrees per second.</summary>
    public (float Least, float Most) Lifetime { get; set; } = (1, 1);
    public (float Least, float Most) Speed { get; set; } = (1, 1);
    public (float Least, float Most) Size { get; set; } = (0.1f, 0.1f);
    public (float Least, float Most) Angle { get; set; }
    public (float Least, float Most) Spin { get; set; }

    /// <summary>Each particle gets a random colour of this gradient.</summary>
    public Gradient Colors { get; set; } = Color.White;

    public EmitterShape Shape { get; set; } = EmitterShape.Point;

    /// <summary>Downward acceleration in metres per second squared, and the share of speed lost per second.</summary>
    public float Gravity { get; set; }
    public float Drag { get; set; }

    /// <summary>Factors over a particle's lifetime, applied to its start values.</summary>
    public Curve SizeOverLife { get; set; } = 1;
    public Gradient ColorOverLife { get; set; } = Color.White;

    /// <summary>Aligns sprites to their velocity and lengthens them by so many seconds of it; with 0 they face the camera.</summary>
    public float Stretch { get; set; }

    /// <summary>Turns particles over while they fall, like leaves and paper.</summary>
    public bool Flutters { get; set; }

    /// <summary>Simulates in local space: particles move with the object instead of staying where they were emitted.</summary>
    public bool IsLocal { get; set; }

    public bool PlaysAtOnce { get; set; } = true;

    /// <summary>What to do after the end, when the last particle is gone.</summary>
    public StopAction WhenDone { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds since the start.</summary>
    public float Time { get; private set; }

    /// <summary>The living particles. They can be changed in place.</summary>
    public Span<Particle> Particles => particles.AsSpan(0, Count);
    public int Count { get; private set; }

    /// <summary>Whether it emits or has living particles, including systems on child objects.</summary>
    public bool IsAlive => IsAliveAlone || Below(static system => system.IsAliveAlone);

    /// <summary>Like <see cref="IsAlive"/>, without the child objects.</summary>
    public bool IsAliveAlone => IsPlaying || Count > 0;

    public void Play(bool withBelow = true)
    {
        if (!IsPlaying) (IsPlaying, Time, owed) = (true, 0, 0);
        if (withBelow) Below(static system => { system.Play(false); return false; });
    }

    /// <summary>Stops the emission. Existing particles live on unless they are cleared.</summary>
    public void Stop(bool withBelow = true, bool clears = false)
    {
        IsPlaying = false;
        if (clears) Count = 0;
        if (withBelow) Below(clears ? static system => { system.Stop(false, true); return false; } : static system => { system.Stop(false); return false; });
    }

    /// <summary>Emits particles immediately.</summary>
    public void Emit(int count)
    {
        place = Transform.ToWorld;
        while (count-- > 0) Emit();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (PlaysAtOnce) Play(false);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Stop(false, clears: true);
    }

    protected override void OnUpdate()
    {
        var delta = Delta;
        Move(delta);
        if (IsPlaying) SendOut(delta);
        else if (Count == 0 && WhenDone is not StopAction.None) Finish();
    }

    public override void Draw(QuadBatch quads, in View view)
    {
        var toWorld = IsLocal ? Transform.ToWorld : Matrix4x4.Identity;
        foreach (ref readonly var particle in Particles)
        {
            var age = particle.Age;
            var size = particle.Size * SizeOverLife[age] / 2;
            var color = particle.Color * ColorOverLife[age];
            if (size <= 0 || color.A <= 0) continue;
            var center = Vector3.Transform(particle.Position, toWorld);
            if (Stretch > 0)
            {
                var along = Vector3.TransformNormal(particle.Velocity, toWorld);
                var length = MathF.Max(along.Length(), 1e-4f);
                var side = QuadBatch.Section.SideOf(along, center, view.Eye);
                quads.Add(center, along / length * (size + length * Stretch / 2), side * size, color, Sprite, Glow);
                continue;
            }
            var (sin, cos) = MathF.SinCos(particle.Angle * MathF.PI / 180);
            var turned = Flutters ? 0.55f + 0.45f * MathF.Sin(particle.Angle * 0.04f + particle.Lifetime * 40) : 1;
            quads.Add(center, (view.Right * cos + view.Up * sin) * size, (view.Up * cos - view.Right * sin) * (size * turned), color, Sprite, Glow);
        }
    }

    private void Move(float delta)
    {
        var kept = MathF.Max(0, 1 - Drag * delta);
        for (var i = 0; i < Count; i++)
        {
            ref var particle = ref particles[i];
            particle.Remaining -= delta;
            if (particle.Remaining <= 0)
            {
                particles.AsSpan(i + 1, Count - i - 1).CopyTo(particles.AsSpan(i)); // keeps the order, as callers refer to particles by their index
                Count--;
                i--;
                continue;
            }
            particle.Velocity.Y -= Gravity * delta;
            particle.Velocity *= kept;
            particle.Position += particle.Velocity * delta;
            particle.Angle += particle.Spin * delta;
        }
    }

    private void SendOut(float delta)
    {
        var before = Time;
        Time += delta;
        for (var i = 0; i < Bursts.Count; i++)
            if (Bursts[i].After >= before && Bursts[i].After < Time) Emit(Bursts[i].Count);
        owed += Rate * Math.Min(delta, Math.Max(0, Duration - before));
        var whole = (int)owed;
        owed -= whole;
        Emit(whole);
        if (Time < Duration) return;
        Time = 0;
        IsPlaying = Loops;
    }

    private void Emit()
    {
        if (Count == MostParticles) return;
        if (Count == particles.Length) Array.Resize(ref particles, Math.Min(MostParticles, Math.Max(16, Count * 2)));
        var chance = Stage.Chance;
        var (from, direction) = Shape.Next(chance);
        var lifetime = Pick(Lifetime);
        Particle particle = new()
        {
            Position = from,
            Velocity = direction * Pick(Speed),
            Lifetime = lifetime,
            Remaining = lifetime,
            Size = Pick(Size),
            Color = Colors[chance.Unit()],
            Angle = Pick(Angle),
            Spin = Pick(Spin),
        };
        if (!IsLocal)
        {
            particle.Position = Vector3.Transform(particle.Position, place);
            particle.Velocity = Vector3.TransformNormal(particle.Velocity, place);
        }
        particles[Count++] = particle;

        float Pick((float Least, float Most) range) => range.Least == range.Most ? range.Least : chance.Range(range.Least, range.Most);
    }

    private void Finish()
    {
        if (IsAlive) return;
        if (WhenDone is StopAction.Destroy) Object.Destroy();
        else Object.Active = false;
    }

    /// <summary>Calls the systems on child objects until one returns true.</summary>
    private bool Below(Func<ParticleSystem, bool> tell) => Tell(Object, tell);

    private static bool Tell(SceneObject parent, Func<ParticleSystem, bool> tell)
    {
        foreach (var child in parent.Children)
            if (child.Active && (child.Get<ParticleSystem>() is { } system && tell(system) || Tell(child, tell))) return true;
        return false;
    }

    public readonly record struct Burst(int Count, float After = 0);

    public enum StopAction { None, Deactivate, Destroy }
}

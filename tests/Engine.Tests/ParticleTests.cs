using System.Numerics;
using Farshot.Engine.Graphics;
using Xunit;

namespace Farshot.Engine.Tests;

public class ParticleTests
{
    [Fact]
    public void Burst_ends_and_destroys_its_object()
    {
        using HeadlessGame game = new();
        game.Host.Install();
        ParticleSystem dust = new() { Bursts = [new(5), new(3, After: 0.5f)], Lifetime = (0.4f, 0.4f), WhenDone = ParticleSystem.StopAction.Deactivate };
        SceneObject effect = new("Effect") { Components = { dust } };
        game.World.Open(new("Scene") { Children = { effect } });

        game.Step(3);
        Assert.Equal(5, dust.Count);
        game.Step(30);
        Assert.Equal(3, dust.Count); // the first are gone, the second burst has come
        game.Step(30);
        Assert.True(effect is { Active: false } && !dust.IsAlive);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Emission_rate_is_kept_and_stopping_lets_live_particles_finish()
    {
        using HeadlessGame game = new();
        game.Host.Install();
        ParticleSystem below = new() { Rate = 60, Loops = true, Lifetime = (0.5f, 0.5f) };
        ParticleSystem smoke = new() { Rate = 60, Loops = true, Lifetime = (0.5f, 0.5f) };
        game.World.Open(new("Smoke") { Components = { smoke }, Children = { new("Below") { Components = { below } } } });
        game.Step(150);
        Assert.InRange(smoke.Count, 28, 31);

        smoke.Stop();
        game.Step(10);
        Assert.True(smoke is { IsPlaying: false, IsAlive: true, Count: > 0 } && !below.IsPlaying);
        smoke.Stop(clears: true);
        Assert.False(smoke.IsAlive);
    }

    [Fact]
    public void Live_particles_can_be_moved_by_other_code()
    {
        using HeadlessGame game = new();
        game.Host.Install();
        ParticleSystem coins = new() { Bursts = [new(4)], Lifetime = (1, 1), Gravity = 10 };
        game.World.Open(new("Coins") { Components = { coins } });
        game.Step(5);
        foreach (ref var coin in coins.Particles) (coin.Position, coin.Velocity) = (new(7, 8, 9), Vector3.Zero);
        game.Step();
        foreach (var coin in coins.Particles) Assert.Equal(0, Vector3.Distance(coin.Position, new(7, 8, 9)), 0.01f);
    }

    [Fact]
    public void Particles_simulate_in_world_or_local_space()
    {
        using HeadlessGame game = new();
        game.Host.Install();
        ParticleSystem free = new() { Bursts = [new(1)], Speed = (0, 0), Lifetime = (9, 9) };
        ParticleSystem bound = new() { Bursts = [new(1)], Speed = (0, 0), Lifetime = (9, 9), IsLocal = true };
        Trail trail = new() { Seconds = 0.5f };
        SceneObject arrow = new("Arrow") { Components = { free, bound, trail } };
        arrow.Transform.Position = new(1, 0, 0);
        game.World.Open(arrow);
        game.Step(2);
        for (var i = 0; i < 60; i++)
        {
            arrow.Transform.Position += new Vector3(0.2f, 0, 0);
            game.Step();
        }
        Assert.Equal(1, free.Particles[0].Position.X, 3);
        Assert.Equal(0, bound.Particles[0].Position.X, 3);
        Assert.InRange(trail.PointCount, 28, 33); // half a second of the way
        trail.IsEmitting = false;
        game.Step(40);
        Assert.Equal(0, trail.PointCount);
    }
}

using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Gallery;

/// <summary>A reward that flies into its counter.</summary>
internal static class FlightFilm
{
    public static FilmEntry Film => new("reward-flies", Start, [.. Enumerable.Range(0, 8).Select(static i => 0.35 + i * 0.16)]);

    private static Task Start(HeadlessGame game)
    {
        var counter = Counters.Currency(CurrencyIcons.Gems, "365", 264);
        counter.Require<Placement>().Hang(1, 1, -60, -60);
        counter.Add(new Counter());
        MovingParticles gems = new() { Icon = CurrencyIcons.Gems };
        ParticlesPlayer player = new() { MovingParticles = gems };
        game.World.Open(new("Screen")
        {
            Components = { Placement.Fill(), new CanvasLayer(), new Surface { Skin = new StageSkin() }, player },
            Children = { counter, new("Gems") { Active = false, Components = { Placement.At(0.5f, 0.4f, 0, 0, 10, 10), gems } } },
        });
        player.Play(counter.Require<Counter>()).Forget();
        return Task.CompletedTask;
    }

    private sealed class Counter : Component, IParticlesTarget
    {
        private Tween? pop;

        public Transform ParticlesTarget => Object.Find("Icon")!.Transform;

        public void HandleParticlesHit()
        {
            pop?.Complete();
            pop = ParticlesTarget.PunchScale(new(0.2f), 0.15f).While(this);
        }
    }
}

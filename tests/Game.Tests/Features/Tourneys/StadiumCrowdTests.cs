using Farshot.Engine;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Core.Events;
using Farshot.Game.Features.Tourneys.Stadium;
using Xunit;

namespace Farshot.Game.Tests.Features.Tourneys;

public sealed class StadiumCrowdTests
{
    [Fact]
    public void Stadium_crowd_reacts_to_the_players_duel_with_one_sound_at_a_time()
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        game.World.Open(new("Stadium") { Components = { new StadiumCrowd() } });
        var events = game.Get<EventsManager>();

        Assert.Equal([], After(new CharacterProjectileHitEvent(IsPlayer: true, IsBackgroundMatch: true, IsFighterStruck: true)));
        Assert.Equal(["crowd_sigh"], After(new CharacterProjectileHitEvent(IsPlayer: true, IsBackgroundMatch: false)));
        Assert.Equal(["crowd_gasp"], After(new CharacterProjectileHitEvent(IsPlayer: false, IsBackgroundMatch: false, IsFighterStruck: true)));
        Assert.Equal(["crowd_roar"], After(new HeadshotMadeEvent(IsPlayerMadeHeadshot: true, new())));
        Assert.Equal(["crowd_roar"], After(new CharacterProjectileHitEvent(IsPlayer: true, IsBackgroundMatch: false, IsFighterStruck: true)));

        string[] After<T>(T signal) where T : notnull
        {
            game.Loop.Enter(() => events.Fire(signal));
            game.Step(30);
            return [.. game.Host.Mixer.Playing.Where(static voice => voice.IsPlaying && voice.Name.StartsWith("crowd", StringComparison.Ordinal))
                .Select(static voice => voice.Name)];
        }
    }
}

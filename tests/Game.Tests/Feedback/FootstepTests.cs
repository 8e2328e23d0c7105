using Farshot.Engine;
using Farshot.Engine.Audio;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Tests.Combat;
using Xunit;

namespace Farshot.Game.Tests.Feedback;

public class FootstepTests
{
    [Theory]
    [InlineData("autumn_forest", "grass")]
    [InlineData("city_roofs", "stone")]
    public void Footsteps_and_dust_match_the_ground(string arena, string surface)
    {
        using Duel duel = new(arena: arena);
        NavMeshPositionChangeStrategy strategy = new(new(), duel.Game.Host.Time, duel.Game.Host.Tweens);
        HashSet<Voice> heard = [];
        var hasDust = false;
        duel.Game.Play(async () =>
        {
            foreach (var spot in duel.Scene.Require<Arena>().PlayerSpots)
            {
                var walk = strategy.Execute(duel.Player, new(spot), 0, static () => { });
                while (!walk.IsCompleted)
                {
                    heard.UnionWith(duel.Game.Host.Mixer.Playing);
                    hasDust |= duel.Player.Object.GetAllInTree<ParticleSystem>().Exists(static particles => particles is { Object.Name: "Dust", Count: > 0 });
                    await Wait.NextFrame();
                }
            }
        });
        var sounds = heard.CountBy(static voice => voice.Name).ToDictionary();
        Assert.Equal([$"air_{arena}", "jump", "jump_air", $"step_{surface}"], sounds.Keys.Order(StringComparer.Ordinal));
        Assert.Equal(1, sounds["jump"]);
        Assert.InRange(sounds[$"step_{surface}"], 10, 80);
        Assert.True(hasDust);
    }
}

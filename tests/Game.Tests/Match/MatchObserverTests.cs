using Farshot.Game.Combat.Hits;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Match.Flow;
using Farshot.Game.Modes;
using Farshot.Game.Tests.Combat;
using Xunit;

namespace Farshot.Game.Tests.Match;

public sealed class MatchObserverTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Match_statistics_count_the_players_actions_for_all_features(bool isOpen)
    {
        using Duel duel = new();
        var events = duel.Game.Get<EventsManager>();
        var experience = duel.Game.Get<ILeaguesExperienceHandler>();
        Beside beside = new(isOpen);
        LevelStateManager state = new();
        state.CreateState();
        var counts = state.PlayerLevelState!;
        duel.Game.Loop.Enter(() =>
        {
            MatchObserver observer = new(events, beside, experience, beside, state);
            observer.Start(duel.Player);
            events.Fire(new DamageMadeEvent(new(12.9f, isPlayers: true), null!));
            events.Fire(new DamageMadeEvent(new(40, isPlayers: false), null!));
            events.Fire(new HeadshotMadeEvent(true, new(30.7f, isPlayers: true)));
            events.Fire(new HeadshotMadeEvent(false, new(50, isPlayers: false)));
            observer.Dispose();
            events.Fire(new DamageMadeEvent(new(99, isPlayers: true), null!));
        });
        Assert.Equal((12, 1, 30), (counts.DamageDealt, counts.Headshots, counts.LevelHeadshotDamage));
        Assert.Equal(isOpen ? (12, 30) : (0, 0), (experience.TemporaryExp, beside.Score));
    }

    /// <summary>Leagues and an event, both unlocked or both locked.</summary>
    private sealed class Beside(bool isOpen) : ILeaguesSystem, IHeadshotEvent
    {
        public int Score { get; private set; }
        public bool IsUnlocked => isOpen;
        public bool IsReadyToBeUnlocked => isOpen;
        public bool IsActive => isOpen;
        public void AddScore(int score, string placement) => Score += score;
    }
}

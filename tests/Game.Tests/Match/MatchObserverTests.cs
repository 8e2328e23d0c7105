using Farshot.Game.Combat.Hits;
using Farshot.Game.Core.Attributes;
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
        var events = duel.Game.Host.Services.Get<EventsManager>();
        var experience = duel.Game.Host.Services.Get<ILeaguesExperienceHandler>();
        Beside beside = new(isOpen);
        LevelStateManager state = new();
        state.CreateState();
        var counts = state.PlayerLevelState!;
        duel.Game.Loop.Enter(() =>
        {
            MatchObserver observer = new(events, beside, experience, beside, state);
            observer.Start(duel.Player);
            events.Fire(new DamageMadeEvent(Hit(12.9f, ofPlayer: true), null!));
            events.Fire(new DamageMadeEvent(Hit(40, ofPlayer: false), null!));
            events.Fire(new HeadshotMadeEvent(true, Hit(30.7f, ofPlayer: true)));
            events.Fire(new HeadshotMadeEvent(false, Hit(50, ofPlayer: false)));
            observer.Dispose();
            events.Fire(new DamageMadeEvent(Hit(99, ofPlayer: true), null!));
        });
        Assert.Equal((12, 1, 30), (counts.DamageDealt, counts.Headshots, counts.LevelHeadshotDamage));
        Assert.Equal(isOpen ? (12, 30) : (0, 0), (experience.TemporaryExp, beside.Score));
    }

    private static DamageData Hit(float damage, bool ofPlayer)
    {
        DamageData data = new();
        DamageAttribute amount = new();
        amount.SetValue(damage);
        data.AddAttribute<DynamicsTag>(amount);
        if (ofPlayer) data.AddAttribute<DynamicsTag, PlayerBelongAttribute>();
        return data;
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

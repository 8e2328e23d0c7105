using Farshot.Engine;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Items.Chests;
using Farshot.Game.Match.Progress;
using Newtonsoft.Json;

namespace Farshot.Game.Quests;

/// <summary>Base of conditions that count events of the event bus.</summary>
public abstract class SignalCondition : BiggerOrEqualCondition
{
    [Inject] private readonly EventsManager events = null!;

    protected void On<TSignal>(Action<TSignal> hear) => AddSubscription(events.Subscribe(hear));
}

/// <summary>Matches played, won or lost.</summary>
public sealed class GamesPlayedCondition : SignalCondition
{
    protected override void Listen()
    {
        On<GameLostEvent>(_ => IncreaseCurrentValue(1));
        On<GameWonEvent>(_ => IncreaseCurrentValue(1));
    }
}

/// <summary>Matches played in one arena, or in one tourney.</summary>
public sealed class GamesPlayedSpecificTournamentCondition : SignalCondition
{
    [JsonProperty("_tournamentId")] public string? TournamentId { get; init; }

    protected override void Listen()
    {
        On<GameLostEvent>(lost => Count(lost.TournamentId));
        On<GameWonEvent>(won => Count(won.TournamentId));
    }

    private void Count(string tournamentId)
    {
        if (tournamentId == TournamentId) IncreaseCurrentValue(1);
    }
}

public sealed class HeadshotsCountCondition : SignalCondition
{
    protected override void Listen() => On<HeadshotMadeEvent>(shot =>
    {
        if (shot.IsPlayerMadeHeadshot) IncreaseCurrentValue(1);
    });
}

/// <summary>Money earned by wins.</summary>
public sealed class ReceiveWinMoneyCondition : SignalCondition
{
    protected override void Listen() => On<ReceiveWinMoneyEvent>(received => IncreaseCurrentValue(received.Amount));
}

/// <summary>Consecutive wins.</summary>
public sealed class WinInRowCondition : SignalCondition
{
    protected override void Listen()
    {
        On<GameLostEvent>(_ => SetCurrentValue(0));
        On<GameWonEvent>(_ => IncreaseCurrentValue(1));
    }
}

/// <summary>Steps of the chest that fills with wins.</summary>
public sealed class WinPodsOpenCondition : SignalCondition
{
    protected override void Listen() => On<WinPodOpenedEvent>(_ => IncreaseCurrentValue(1));
}

/// <summary>All wins on the ladder, including those before the condition was created.</summary>
public sealed class GlobalWinsCountCondition : SignalCondition
{
    [Inject] private readonly IGameplayManager games = null!;

    protected override bool IsValueCopied => true;

    public override void Initialize()
    {
        CurrentValue = games.GlobalGamesWon;
        base.Initialize();
    }

    protected override void Listen() => On<GameWonEvent>(_ => SetCurrentValue(games.GlobalGamesWon));
}

/// <summary>Base of conditions that count certain wins.</summary>
public abstract class WinsCondition : SignalCondition
{
    protected abstract bool Counts(GameWonEvent won);

    protected override void Listen() => On<GameWonEvent>(won =>
    {
        if (Counts(won)) IncreaseCurrentValue(1);
    });
}

public sealed class WinsCountCondition : WinsCondition
{
    protected override bool Counts(GameWonEvent won) => true;
}

/// <summary>Wins with at least a given share of health left.</summary>
public sealed class WinWithHealthPercentCondition : WinsCondition
{
    [JsonProperty("_healthPercent")] public int HealthPercent { get; init; }

    protected override bool Counts(GameWonEvent won) => won.HealthPercent >= HealthPercent;
}

/// <summary>Wins with at most a given number of shots.</summary>
public sealed class WinsInShotsCondition : WinsCondition
{
    [JsonProperty("_shotsCount")] public int ShotsCount { get; init; }

    protected override bool Counts(GameWonEvent won) => won.ShotsCount <= ShotsCount;
}

public sealed class WinsWithWeaponCountCondition : WinsCondition
{
    [JsonProperty("_weaponTypeAttribute")] public WeaponTypeAttribute? WeaponType { get; set; }

    protected override bool Counts(GameWonEvent won) => won.WeaponTypeAttribute is { } weapon && weapon.GetType() == WeaponType?.GetType();
}

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>End of a tourney's duel. Settling comes first, so that leaving early costs nothing.</summary>
public interface IRoundEnd
{
    /// <summary>Records the result and pays its rewards.</summary>
    void Settle();

    /// <summary>Shows the result, then continues with the next round or the return to the menu.</summary>
    Task Show();
}

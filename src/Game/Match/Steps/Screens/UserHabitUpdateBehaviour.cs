using Farshot.Engine;
using Farshot.Game.App.Habits;

namespace Farshot.Game.Match.Steps.Screens;

/// <summary>Counts the match among those of today.</summary>
public sealed class UserHabitUpdateBehaviour : InstantBehaviour
{
    [Inject] private readonly UserHabitService habits = null!;

    protected override void Execute() => habits.IncrementPlays();
}

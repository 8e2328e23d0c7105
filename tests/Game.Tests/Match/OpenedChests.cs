using Farshot.Game.Core;
using Farshot.Game.Items.Chests;

namespace Farshot.Game.Tests.Match;

/// <summary>All chests for wins count as opened, so that none covers the lobby.</summary>
internal sealed class OpenedChests(IGameplayManager games) : ILevelingCases
{
    private const int Step = 5;

    public int PreviousLvlCase => games.GlobalGamesWon / Step * Step;
    public int CurrentLvlCase => PreviousLvlCase + Step;
    public Task<bool> TryOpenLevelingCase() => Task.FromResult(false);
}

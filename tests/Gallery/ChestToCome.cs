using Farshot.Game.Core;
using Farshot.Game.Items.Chests;

namespace Farshot.Gallery;

/// <summary>The chests for earlier wins count as opened, so that none covers a picture.</summary>
internal sealed class ChestToCome(IGameplayManager games) : ILevelingCases
{
    private const int Step = 5;

    public int PreviousLvlCase => games.GlobalGamesWon / Step * Step;
    public int CurrentLvlCase => PreviousLvlCase + Step;
    public Task<bool> TryOpenLevelingCase() => Task.FromResult(false);
}

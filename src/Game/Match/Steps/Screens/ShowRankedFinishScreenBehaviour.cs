using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Match.Results;

namespace Farshot.Game.Match.Steps.Screens;

/// <summary>Shows the result of a match that is part of something larger. There a defeat costs more than on the ladder.</summary>
/// <typeparam name="TDefeat">Tells the defeat.</typeparam>
public sealed class ShowRankedFinishScreenBehaviour<TDefeat>(Player player) : ShowFinishScreenBehaviour(player) where TDefeat : LoseGameViewControllerBase
{
    [Inject] private readonly TDefeat defeat = null!;

    protected override Task ShowDefeat() => defeat.Show();
}

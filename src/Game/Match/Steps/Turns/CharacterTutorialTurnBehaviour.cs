using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Match.Flow;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Steps.Turns;

/// <summary>The player's turn in the tutorial: he gets control when the introduction is over, and a line that shows how to aim.</summary>
public sealed class CharacterTutorialTurnBehaviour(Player player, Line guide) : IGameplayBehaviour
{
    [Inject] private readonly ITutorialIntroduction introduction = null!;

    public async Task<bool> Execute(CancellationToken cancel)
    {
        await Wait.Until(() => introduction.IsFinished, cancel);
        if (player.Components.Get<AimGuides>() is { } guides) guides.ClassicTutorialGuide = guide;
        guide.Enabled = true;
        var isAlive = await new MatchCharacterTurnHandler(player).Execute(cancel);
        guide.Enabled = false;
        return isAlive;
    }
}

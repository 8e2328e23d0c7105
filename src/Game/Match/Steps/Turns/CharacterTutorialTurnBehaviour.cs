using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Config.Remote;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Remote;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Steps.Turns;

/// <summary>The player's turn in the tutorial: he gets control when the introduction is over, and a line that shows how to aim.</summary>
public sealed class CharacterTutorialTurnBehaviour(Player player, Line guide) : IGameplayBehaviour
{
    [Inject] private readonly ITutorialIntroduction introduction = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;

    public async Task<bool> Execute(CancellationToken cancel)
    {
        await Wait.Until(() => introduction.IsFinished, cancel);
        var controller = player.PlayerController!;
        controller.Enabled = true;
        if (player.Components.Get<AimGuides>() is { } guides) guides.ClassicTutorialGuide = guide;
        guide.Object.Active = guide.Enabled = true;
        var isAlive = await new MatchCharacterTurnHandler(player).Execute(cancel);
        if (!isAlive) return false;
        guide.Enabled = false;
        if (!configs.Get<AimingTutorialRemoteConfig>().IsEnabled) await PutAway(controller, cancel);
        return true;
    }

    /// <summary>Until his next turn the player watches. His arms come down first.</summary>
    private static async Task PutAway(PlayerController controller, CancellationToken cancel)
    {
        await Wait.AtMost(3, Wait.Until(() => controller.IsReturnToIdle, cancel));
        controller.Enabled = false;
    }
}

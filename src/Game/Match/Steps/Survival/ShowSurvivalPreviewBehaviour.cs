using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Steps.Survival;

/// <summary>Presents both fighters, each as he stands there.</summary>
public sealed class ShowSurvivalPreviewBehaviour(Character player, Character enemy) : IGameplayBehaviour
{
    [Inject] private readonly ISurvivalPreview preview = null!;

    public async Task<bool> Execute(CancellationToken cancel)
    {
        await preview.Show(player, enemy, cancel);
        return true;
    }
}

using Farshot.Engine;
using Farshot.Game.Core.Attributes.Handlers;
using Farshot.Game.Items.Persons;

namespace Farshot.Game.Combat.Customization;

/// <summary>Base of components that apply a customization choice to a figure.</summary>
public abstract class CustomizationAttributeHandler : AttributeHandler
{
    /// <summary>Source of the rivals' names and faces.</summary>
    protected EnemyPersonalizationManager EnemyPersonalizationManager { get; private set; } = null!;

    [Inject]
    private void Construct(EnemyPersonalizationManager enemyPersonalizationManager) => EnemyPersonalizationManager = enemyPersonalizationManager;
}

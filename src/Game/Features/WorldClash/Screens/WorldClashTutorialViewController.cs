using Farshot.Engine;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Controller of the tutorial screen: shows the week's two teams above the rules.</summary>
public sealed class WorldClashTutorialViewController : Component
{
    [Inject] private readonly WorldClashDataModel model = null!;

    protected override void OnEnable() => Object.Require<WorldClashTutorialView>().Show(WorldClashTeamLook.Of(model.Teams));
}

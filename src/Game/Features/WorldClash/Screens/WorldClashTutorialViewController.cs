using Farshot.Engine;
using Farshot.Game.Events;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Controller of the tutorial screen: shows the week's two teams above the rules, and closes it at the end of the week.</summary>
public sealed class WorldClashTutorialViewController : Component
{
    [Inject] private readonly WorldClashDataModel model = null!;
    [Inject] private readonly WorldClashTimeModel time = null!;

    private WorldClashTutorialView View => Object.Require<WorldClashTutorialView>();

    protected override void OnCreate() => Object.Add(new EverySecond(() =>
    {
        if (!time.IsActiveByTime) View.Close();
    }));

    protected override void OnEnable() => View.Show(WorldClashTeamLook.Of(model.Teams));
}

using Farshot.Engine;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Items.Views;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>Provides the limit up to which energy regenerates.</summary>
public sealed class SurvivalMaxEnergyAmountProvider : ItemAmountProvider
{
    [Inject] private readonly SurvivalConfigsProvider configs = null!;

    public override int Provide() => configs.Energy.Max;
}

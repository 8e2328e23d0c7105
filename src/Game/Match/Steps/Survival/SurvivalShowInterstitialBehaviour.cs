using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Steps.Survival;

/// <summary>Makes room for a video in some rounds. The match does not wait for it.</summary>
public sealed class SurvivalShowInterstitialBehaviour(params int[] rounds) : InstantBehaviour
{
    [Inject] private readonly IAdvertisementsManager advertisements = null!;
    [Inject] private readonly ISurvivalRankedManager survival = null!;

    protected override void Execute()
    {
        if (rounds.Contains(survival.CurrentRound)) advertisements.ShowInterstitial(Constants.AdPlacements.WinSurvivalFsPlacement);
    }
}

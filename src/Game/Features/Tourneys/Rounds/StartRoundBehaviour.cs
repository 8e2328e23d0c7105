using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Steps;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Counts down on the bracket when everybody is there, and lifts it.</summary>
public sealed class StartRoundBehaviour(params Character[] fighters) : IGameplayBehaviour
{
    private const double MostSecondsToGather = 8;
    private const float SecondsCovered = 0.5f;

    [Inject] private readonly LoadingManager loading = null!;
    [Inject] private readonly World world = null!;

    public async Task<bool> Execute(CancellationToken cancel)
    {
        try
        {
            await FighterSetup.WaitUntilReady(cancel, fighters);
            if (world.GetAll<RankedLoadingScreen>() is not [.., var bracket]) return true;
            await Wait.AtMost(MostSecondsToGather, Wait.Until(() => bracket.IsInitialized, cancel));
            await bracket.StartTimer().Completion(cancel);
            foreach (var crowd in world.GetAll<StadiumCrowd>()) crowd.Greet();
        }
        finally { loading.HideLoadingScreens(SecondsCovered); }
        return true;
    }
}

using Farshot.Game.Features.WorldClash.Config;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Multiplier of the league points on the win screen while the player's team has the boost.</summary>
public sealed class WinScreenWorldClashLeaguePointsMultiplier(
    WorldClashStatusProvider status,
    WorldClashConfigsProvider configs,
    ILeaguesExperienceHandler points) : IWorldClash
{
    public bool IsCompetingWithTeam => status.IsCompetingWithTeam;

    public float MultiplyLeaguePoints()
    {
        if (!status.IsOnBoostTeam) return 1;
        var factor = configs.BoostConfigRemote.BaseBoostModifier;
        var bonus = (int)MathF.Round((factor - 1) * points.TemporaryExp);
        points.AddTemporaryExp(bonus);
        points.AddExp(bonus, new(Placements.WorldClashBoost));
        return factor;
    }
}

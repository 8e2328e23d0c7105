using Farshot.Game.Core;
using Farshot.Game.Events;
using Farshot.Game.Features.WorldClash.Config;
using Newtonsoft.Json;

namespace Farshot.Game.Features.WorldClash.Teams;

/// <summary>Save data of a team's bots, without the player. It stays the same for the whole week.</summary>
public sealed record TeamData(TeamSettings Settings, IReadOnlyList<BotData> Bots)
{
    /// <summary>Reads a save, also an older one with the name of the team instead of its settings.</summary>
    [JsonConstructor]
    private TeamData(TeamSettings? settings, IReadOnlyList<BotData>? bots, WorldClashTeam teamName)
        : this(settings ?? new(teamName, bots?.Count ?? 0, 0, 0, 0), bots ?? []) { }

    [JsonIgnore] public WorldClashTeam TeamName => Settings.TeamName;

    /// <summary>Id of a member: the player, or a bot by its number.</summary>
    public static int IdOf(WorldClashTeam team, string member) => StableHash.Of($"{team}_{member}");
}

/// <summary>Save data of the settings from which a team was made.</summary>
/// <param name="MinBotScore">Final score of the last bot.</param>
/// <param name="MaxBotScore">Final score of the best bot.</param>
/// <param name="ScorePower">Exponent of the scores between them.</param>
public sealed record TeamSettings(WorldClashTeam TeamName, int BotCount, int MinBotScore, int MaxBotScore, float ScorePower);

/// <summary>Save data of one bot in a team.</summary>
/// <param name="Id">Unique in both teams.</param>
/// <param name="InitialFinalScore">Score at the end of the competition, without any boost.</param>
/// <param name="Setting">Distribution of the points over the competition.</param>
public sealed record BotData(int Id, int InitialFinalScore, DistributionSetting Setting);

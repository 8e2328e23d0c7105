using Farshot.Game.Features.WorldClash.Config;

namespace Farshot.Game.Features.WorldClash.Teams;

/// <summary>Save data of a team's bots, without the player. It stays the same for the whole week.</summary>
public sealed record TeamData(WorldClashTeam TeamName, IReadOnlyList<BotData> Bots);

/// <summary>Save data of one bot in a team.</summary>
/// <param name="Id">Unique in both teams.</param>
/// <param name="InitialFinalScore">Score at the end of the competition, without any boost.</param>
/// <param name="Setting">Distribution of the points over the competition.</param>
public sealed record BotData(int Id, int InitialFinalScore, DistributionSetting Setting);

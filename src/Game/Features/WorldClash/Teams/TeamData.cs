using Farshot.Game.Features.WorldClash.Config;

namespace Farshot.Game.Features.WorldClash.Teams;

/// <summary>A team without the player. It stays the same for the whole week.</summary>
public sealed record TeamData(WorldClashTeam TeamName, IReadOnlyList<BotData> Bots);

/// <param name="Id">Nobody else has it, in either team.</param>
/// <param name="InitialFinalScore">What he has in the end, without any boost.</param>
/// <param name="Setting">How he comes there.</param>
public sealed record BotData(int Id, int InitialFinalScore, DistributionSetting Setting);

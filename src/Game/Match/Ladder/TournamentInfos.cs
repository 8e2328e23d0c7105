using Farshot.Game.Core.Saving;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Match.Ladder;

/// <summary>How the player does in each arena, kept in one save.</summary>
public sealed class TournamentInfos(DatabaseManager database) : IDatabaseClientString
{
    private const string Key = "TournamentsInfo";

    private readonly Dictionary<string, TournamentInfo> infos = Read(database);

    string IDatabaseClient.Id => "TournamentsManager";
    string IDatabaseClient.DatabaseKey => Key;

    /// <summary>The record of an arena; a new one for an arena where the player has not been yet.</summary>
    public TournamentInfo Get(string arenaId)
    {
        if (!infos.TryGetValue(arenaId, out var info)) infos.Add(arenaId, info = new() { Id = arenaId });
        return info;
    }

    public void Save() => database.Provide(this);

    string IDatabaseClientString.GetData() => JsonConvert.SerializeObject(infos);

    private static Dictionary<string, TournamentInfo> Read(DatabaseManager database) => database.ReceiveRecord<Dictionary<string, TournamentInfo>>(Key) ?? [];
}

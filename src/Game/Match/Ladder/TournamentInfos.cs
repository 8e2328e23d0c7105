using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Saving;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Match.Ladder;

/// <summary>Save data of the player's progress in all arenas.</summary>
public sealed class TournamentInfos(DatabaseManager database, RemoteConfigsManager configs) : IDatabaseClientString
{
    private const string Key = "TournamentsInfo";

    private readonly Dictionary<string, TournamentInfo> infos = database.ReceiveRecord<Dictionary<string, TournamentInfo>>(Key) ?? [];

    string IDatabaseClient.Id => nameof(TournamentsManager);
    string IDatabaseClient.DatabaseKey => Key;

    /// <summary>The record of an arena, created on first access.</summary>
    public TournamentInfo Get(string arenaId)
    {
        if (infos.GetValueOrDefault(arenaId) is { } info) return info;
        var initial = configs.Get<TournamentsConfig>().JsonText.GetInitialInfo(arenaId);
        return infos[arenaId] = new()
        {
            Id = arenaId,
            WonLevelsCount = initial.WonLevelsCount,
            PlayedLevelsCount = initial.PlayedLevelsCount,
            LastSmurfLevel = initial.LastSmurfLevel,
        };
    }

    public void Save() => database.Provide(this);

    string IDatabaseClientString.GetData()
    {
        var saved = JObject.FromObject(infos);
        saved.AddFirst(new JProperty("$type", nameof(TournamentInfos))); // type name of the file; never read
        return saved.ToString(Formatting.None);
    }
}

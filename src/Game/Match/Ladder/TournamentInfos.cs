using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Saving;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Match.Ladder;

/// <summary>Save data of the player's progress in all arenas.</summary>
public sealed class TournamentInfos(DatabaseManager database, TournamentsDatabase arenas, RemoteConfigsManager configs) : IDatabaseClientString, IInitialize
{
    private const string Key = "TournamentsInfo";

    private readonly Dictionary<string, TournamentInfo> infos = database.ReceiveRecord<Dictionary<string, TournamentInfo>>(Key) ?? [];

    string IDatabaseClient.Id => nameof(TournamentsManager);
    string IDatabaseClient.DatabaseKey => Key;

    /// <summary>Adds a record for each arena that the save lacks. Only these start with the served progress.</summary>
    public void Initialize()
    {
        var added = arenas.Ids.Where(id => infos.GetValueOrDefault(id) is null).Select(configs.Get<TournamentsConfig>().JsonText.GetInitialInfo).ToList();
        foreach (var served in added)
            infos[served.Id!] = new() { Id = served.Id!, WonLevelsCount = served.WonLevelsCount, LastSmurfLevel = served.LastSmurfLevel };
        if (added.Count > 0) Save();
    }

    /// <summary>The record of an arena. One that only a served ladder knows gets it on first access.</summary>
    public TournamentInfo Get(string arenaId) => infos.GetValueOrDefault(arenaId) ?? (infos[arenaId] = new() { Id = arenaId });

    public void Save() => database.Provide(this);

    string IDatabaseClientString.GetData()
    {
        var saved = JObject.FromObject(infos);
        saved.AddFirst(new JProperty("$type", nameof(TournamentInfos))); // type name of the file; never read
        return saved.ToString(Formatting.None);
    }
}

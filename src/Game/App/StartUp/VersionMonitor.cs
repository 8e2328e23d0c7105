using Farshot.Engine;
using Farshot.Game.Core.Saving;

namespace Farshot.Game.App.StartUp;

/// <summary>Saves the version of the player's last session: it is logged, and later versions can use it for migrations.</summary>
public sealed class VersionMonitor(DatabaseManager database) : IInitialize, IDatabaseClientString
{
    private readonly string version = typeof(VersionMonitor).Assembly.GetName().Version!.ToString(3);

    public string Id => nameof(VersionMonitor);
    public string DatabaseKey => "GameVersion";
    public string GetData() => version;

    public void Initialize()
    {
        if (database.ReceiveString(DatabaseKey) is { Length: > 0 } before && before != version) Log.Info($"The game was updated from {before} to {version}");
        database.Provide(this);
    }
}

using Farshot.Engine;
using Farshot.Game.Core.Saving;

namespace Farshot.Game.App.StartUp;

/// <summary>Keeps the version with which the player was here last, and knows whether he comes back to a larger update.</summary>
public sealed class VersionMonitor(DatabaseManager database) : IInitialize, IDatabaseClientString
{
    /// <summary>The running game's version: major, minor, build.</summary>
    public Version GameVersion { get; } = Version.Parse(typeof(VersionMonitor).Assembly.GetName().Version!.ToString(3));

    /// <summary>The major or the minor number has grown since the last start.</summary>
    public bool MajorUpdateDetected { get; private set; }

    public string Id => nameof(VersionMonitor);
    public string DatabaseKey => "GameVersion";
    public string GetData() => GameVersion.ToString();

    public void Initialize()
    {
        if (Version.TryParse(database.ReceiveString(DatabaseKey), out var before))
            MajorUpdateDetected = before.Major < GameVersion.Major || before.Minor < GameVersion.Minor;
        database.Provide(this);
    }
}

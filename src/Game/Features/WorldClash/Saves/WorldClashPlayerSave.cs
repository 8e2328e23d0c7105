using Farshot.Game.Core.Saving;
using Farshot.Game.Features.WorldClash.Teams;

namespace Farshot.Game.Features.WorldClash.Saves;

public sealed class WorldClashPlayerSaveManager(DatabaseManager database) : TypedSaveManager<WorldClashPlayerSave>(database)
{
    protected override string Key => "WorldClash_Player";
}

public sealed class WorldClashPlayerSave
{
    /// <summary>Null while the player has no team.</summary>
    public PlayerData? Player { get; set; }
}

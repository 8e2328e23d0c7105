using Farshot.Game.Core.Saving;
using Farshot.Game.Features.WorldClash.Teams;

namespace Farshot.Game.Features.WorldClash.Saves;

public sealed class WorldClashTeamSaveManager(DatabaseManager database) : TypedSaveManager<WorldClashTeamSave>(database)
{
    protected override string Key => "WorldClash_Team";
}

/// <summary>Save data of the week's two teams.</summary>
public sealed class WorldClashTeamSave
{
    public TeamData? Team1 { get; set; }
    public TeamData? Team2 { get; set; }
}

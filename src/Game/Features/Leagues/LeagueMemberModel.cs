using Farshot.Engine.Canvas;
using Newtonsoft.Json;

namespace Farshot.Game.Features.Leagues;

/// <summary>Somebody in the table of a league.</summary>
public abstract class LeagueMemberModel
{
    public long ExpPoints { get; set; }

    /// <summary>Says who a rival is; 0 for the player.</summary>
    public int PersonId { get; set; }

    [JsonIgnore] public string Name { get; set; } = "";
    [JsonIgnore] public Picture? Avatar { get; set; }

    public abstract bool IsPlayer { get; }
}

/// <summary>A rival. His points stay as they are as long as the player is in this league.</summary>
public sealed class LeagueBotModel : LeagueMemberModel
{
    public override bool IsPlayer => false;
}

public sealed class LeaguePlayerModel : LeagueMemberModel
{
    public override bool IsPlayer => true;
}

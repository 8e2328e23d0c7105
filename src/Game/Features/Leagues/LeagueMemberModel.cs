using Farshot.Engine.Canvas;
using Newtonsoft.Json;

namespace Farshot.Game.Features.Leagues;

/// <summary>Base of the entries in a league's table.</summary>
public abstract class LeagueMemberModel
{
    public long ExpPoints { get; set; }

    /// <summary>Identifies a bot's name and portrait; 0 for the player.</summary>
    public int PersonId { get; set; }

    [JsonIgnore] public string Name { get; set; } = "";
    [JsonIgnore] public Picture? Avatar { get; set; }

    public abstract bool IsPlayer { get; }
}

/// <summary>A bot. Its points stay the same while the player is in this league.</summary>
public sealed class LeagueBotModel : LeagueMemberModel
{
    public override bool IsPlayer => false;
}

public sealed class LeaguePlayerModel : LeagueMemberModel
{
    public override bool IsPlayer => true;
}

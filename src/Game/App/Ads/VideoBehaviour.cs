namespace Farshot.Game.App.Ads;

/// <summary>What becomes of a video that somebody asks for.</summary>
public enum VideoBehaviour
{
    Plays,

    /// <summary>It plays, and does not count although it was watched.</summary>
    Fails,

    /// <summary>None comes.</summary>
    StaysAway,
}

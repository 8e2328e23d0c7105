namespace Farshot.Game.App.Ads;

/// <summary>Result of a requested video, for tests.</summary>
public enum VideoBehaviour
{
    Plays,

    /// <summary>Plays, but gives no reward even when watched to the end.</summary>
    Fails,

    /// <summary>No video is available.</summary>
    StaysAway,
}

namespace Farshot.Game.App.Quality;

/// <summary>The player's setting for the picture quality.</summary>
public enum PictureChoice
{
    /// <summary>The best quality that the machine renders smoothly.</summary>
    Automatic = 0,

    High = 1,
    Medium = 2,
    Low = 3,
}

namespace Farshot.Game.App.Quality;

/// <summary>How rich the player wants the picture.</summary>
public enum PictureChoice
{
    /// <summary>As rich as the machine can draw it well.</summary>
    Automatic = 0,

    High = 1,
    Medium = 2,
    Low = 3,
}

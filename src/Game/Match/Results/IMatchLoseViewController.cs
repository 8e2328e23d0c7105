namespace Farshot.Game.Match.Results;

/// <summary>Shows a match that was lost.</summary>
public interface IMatchLoseViewController
{
    /// <summary>A match was lost: from now on its money belongs to the player, however he leaves.</summary>
    void Owe();

    /// <summary>Pays what is owed, at the latest when the screen goes.</summary>
    void Pay();

    /// <summary>Ends when the screen is to be seen.</summary>
    Task Show();
}

namespace Farshot.Game.Core;

/// <summary>Turns the key of a text into that text in the player's language.</summary>
public interface ILocalization
{
    string GetTranslation(string key);
}

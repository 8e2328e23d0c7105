using Farshot.Engine;

namespace Farshot.Game.App.Sharing;

/// <summary>Shows pages of the net in the system's browser. An address that is none starts nothing.</summary>
public sealed class PageOpener(Action<Uri> open)
{
    public static bool IsPage(string? address) => Find(address) is not null;

    /// <summary>False when there is no such page, or no browser to show it.</summary>
    public bool Open(string? address)
    {
        if (Find(address) is not { } page) return false;
        try
        {
            open(page);
            return true;
        }
        catch (Exception error)
        {
            Log.Warning($"{page} cannot be shown: {error.Message}");
            return false;
        }
    }

    private static Uri? Find(string? address) => Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "https" or "http" ? page : null;
}

using Farshot.Engine;

namespace Farshot.Game.App.Sharing;

/// <summary>Opens web pages in the system's browser. Invalid addresses are ignored.</summary>
public sealed class PageOpener(Action<Uri> open)
{
    public static bool IsPage(string? address) => Find(address) is not null;

    /// <summary>Returns false for an invalid address, or when there is no browser.</summary>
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

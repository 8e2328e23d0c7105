namespace Farshot.Engine.Text;

/// <summary>Helpers for labels whose text may contain tags.</summary>
public static class RichText
{
    /// <summary>Escapes text that players write themselves, such as names, so that it is shown literally.</summary>
    public static string Plain(string text) => text.Replace("<", "<\u200B"); // a zero-width space: no tag begins with one
}

namespace Farshot.Engine.Text;

/// <summary>Texts that labels read tags in.</summary>
public static class RichText
{
    /// <summary>A text that shows as it is written. For everything that players write themselves: names, messages.</summary>
    public static string Plain(string text) => text.Replace("<", "<\u200B"); // a space without width: no tag begins with one
}

using System.Runtime.InteropServices;

namespace Farshot.Engine.Desktop;

/// <summary>Language and country of the operating system. .NET does not provide them in invariant globalization mode.</summary>
public static partial class SystemLocale
{
    private const int LongestName = 85;

    public static unsafe string Name
    {
        get
        {
            if (!OperatingSystem.IsWindows())
                return new[] { "LC_ALL", "LC_MESSAGES", "LANG" }.Select(Environment.GetEnvironmentVariable)
                    .FirstOrDefault(static name => !string.IsNullOrEmpty(name)) ?? "";
            var name = stackalloc char[LongestName];
            string language = new(name, 0, Math.Max(0, LCIDToLocaleName(GetUserDefaultUILanguage(), name, LongestName, 0) - 1));
            string formats = new(name, 0, Math.Max(0, GetUserDefaultLocaleName(name, LongestName) - 1)); // of dates and numbers
            return $"{language}-{formats.Split('-')[^1]}";
        }
    }

    [LibraryImport("kernel32")]
    private static partial ushort GetUserDefaultUILanguage();

    [LibraryImport("kernel32")]
    private static unsafe partial int LCIDToLocaleName(uint language, char* name, int length, uint flags);

    [LibraryImport("kernel32")]
    private static unsafe partial int GetUserDefaultLocaleName(char* name, int length);
}

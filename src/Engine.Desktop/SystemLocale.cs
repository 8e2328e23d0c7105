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
            var length = GetUserDefaultLocaleName(name, LongestName);
            return length > 0 ? new(name, 0, length - 1) : "";
        }
    }

    [LibraryImport("kernel32")]
    private static unsafe partial int GetUserDefaultLocaleName(char* name, int length);
}

using System.Globalization;

namespace Farshot.Game.Config.Remote;

/// <summary>Version of a remote configuration item: three numbers of the app and one of the settings, separated by dots.</summary>
public readonly record struct ConfigVersion(int AppVersion1, int AppVersion2, int AppVersion3, int ConfigNumber) : IComparable<ConfigVersion>
{
    /// <summary>Parses a version. Invalid text, and 0.0.0.0, give the default, which is older than any other.</summary>
    public static ConfigVersion FromString(string? text)
    {
        var parts = text?.Split('.') ?? [];
        if (parts.Length < 4) return default;
        Span<int> numbers = stackalloc int[4];
        for (var i = 0; i < 4; i++)
            if (!int.TryParse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out numbers[i])) return default;
        return new(numbers[0], numbers[1], numbers[2], numbers[3]);
    }

    public bool IsValid => this != default;

    public int CompareTo(ConfigVersion other) => (AppVersion1, AppVersion2, AppVersion3, ConfigNumber).CompareTo((other.AppVersion1, other.AppVersion2, other.AppVersion3, other.ConfigNumber));
}

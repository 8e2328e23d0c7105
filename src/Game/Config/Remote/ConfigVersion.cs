using System.Globalization;

namespace Farshot.Game.Config.Remote;

/// <summary>Version of a remote configuration item: three numbers of the app and one of the settings, separated by dots.</summary>
public readonly record struct ConfigVersion(int App1, int App2, int App3, int Config) : IComparable<ConfigVersion>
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

    public int CompareTo(ConfigVersion other) => (App1, App2, App3, Config).CompareTo((other.App1, other.App2, other.App3, other.Config));
}

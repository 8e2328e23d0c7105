namespace Farshot.Engine.Audio;

/// <summary>A mixer group: a common volume for its voices, multiplied with that of the group above.</summary>
public sealed class AudioGroup(string name, AudioGroup? parent = null)
{
    /// <summary>The level, in decibels, at which nothing is heard.</summary>
    public const float Silence = -80;

    public string Name => name;

    /// <summary>In decibels: 0 is as recorded, -80 is silence.</summary>
    public float Level { get; set; }

    /// <summary>Linear factor for samples, groups above included.</summary>
    public float Gain => ToGain(Level) * (parent?.Gain ?? 1);

    public static float ToGain(float level) => level <= Silence ? 0 : MathF.Pow(10, level / 20);
}

namespace Farshot.Engine.Audio;

/// <summary>Voices that grow loud and quiet together, and with the group above them.</summary>
public sealed class AudioGroup(string name, AudioGroup? parent = null)
{
    /// <summary>From here down nothing is heard.</summary>
    public const float Silence = -80;

    public string Name => name;

    /// <summary>In decibels: 0 is as recorded, -80 is silence.</summary>
    public float Level { get; set; }

    /// <summary>What samples are multiplied with, the groups above included.</summary>
    public float Gain => ToGain(Level) * (parent?.Gain ?? 1);

    public static float ToGain(float level) => level <= Silence ? 0 : MathF.Pow(10, level / 20);
}

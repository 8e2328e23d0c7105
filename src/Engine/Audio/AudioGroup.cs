namespace Farshot.Engine.Audio;

/// <summary>A mixer group: a common volume for its voices, multiplied by that of the parent group.</summary>
public sealed class AudioGroup(string name, AudioGroup? parent = null)
{
    /// <summary>Decibels at which nothing can be heard.</summary>
    public const float Silence = -80;

    public string Name => name;

    /// <summary>In decibels: 0 is as recorded, -80 is silence.</summary>
    public float Level { get; set; }

    /// <summary>Linear factor for samples, including the parent groups.</summary>
    public float Gain => ToGain(Level) * (parent?.Gain ?? 1);

    public static float ToGain(float level) => level <= Silence ? 0 : MathF.Pow(10, level / 20);
}

namespace Farshot.Benchmarks.Lives;

/// <summary>Who plays.</summary>
/// <param name="IsEager">
/// He watches every video, takes every gift and spends his gems. A frugal player takes only what he has earned, and saves his gems for a dull evening.
/// </param>
/// <param name="Luck">Another number is another life of the same player.</param>
internal sealed record Gamer(Skill Skill, bool IsEager, int Luck = 0)
{
    public string Name => $"{Skill.Name}, {(IsEager ? "eager" : "frugal")}";

    public int Seed => Luck * 1000;
}

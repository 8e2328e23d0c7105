namespace Farshot.Benchmarks.Lives;

/// <summary>Who plays.</summary>
/// <param name="IsEager">He watches every video and takes every gift. A frugal player takes only what he has earned, and buys nothing.</param>
/// <param name="Luck">Another number is another life of the same player.</param>
internal sealed record Gamer(Skill Skill, bool IsEager, int Luck = 0)
{
    public string Name => $"{Skill.Name}, {(IsEager ? "eager" : "frugal")}";

    public int Seed => Luck * 1000;
}

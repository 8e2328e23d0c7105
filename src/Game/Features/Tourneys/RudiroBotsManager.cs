using Farshot.Engine;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Features.Tourneys.Config;
using Farshot.Game.Features.Tourneys.Saves;
using Farshot.Game.Items.Persons;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Keeps the roster of the Ring Cup: a hundred rivals with their scores, drawn once and saved.</summary>
public sealed class RudiroBotsManager(RudiroSaveDataManager saves, IPersonsProvider people, RandomSource random) : IInitialize
{
    public const int BotsAmount = 100;
    public const int MaxScore = 999;
    public const int MaxPlacement = 50;

    private const float NoProgressChance = 0.1f;

    private readonly RandomSource chance = random.Fork(); // separate, so that the roster does not change the random numbers of a duel

    public IReadOnlyList<RudiroBotData> Bots => saves.SaveData.Bots;

    private IPersonsHolder Persons => people.GetPersonsHolder(PersonsUsagePlace.Rudiro);

    public void Initialize()
    {
        if (saves.SaveData.Bots is { Count: > 0 }) return;
        saves.SaveData.Bots = [.. Persons.GetRandomIds(BotsAmount).Select(Create)];
        saves.Save();
    }

    /// <summary>The first rivals of the roster.</summary>
    /// <returns>Name, portrait, place and score, under the statics tag.</returns>
    public IReadOnlyList<IAttributable> GetBotsAttributes(int amount)
    {
        if (Bots.Count < amount) Log.Error($"{nameof(RudiroBotsManager)} don't have requested {amount} of bots");
        return [.. Bots.Take(amount).Select(Describe)];
    }

    private Attributable Describe(RudiroBotData bot)
    {
        var person = Persons.GetPerson(bot.PersonId);
        Attributable rival = new();
        rival.AddAttribute<StaticsTag>(new NameAttribute(person.Name));
        rival.AddAttribute<StaticsTag>(new SpriteAttribute(person.Avatar!));
        rival.AddAttribute<StaticsTag>(new PlacementNumberAttribute(bot.PlacementNumber, MaxPlacement));
        rival.AddAttribute<StaticsTag>(new RankedScoreAttribute(bot.Score, MaxScore));
        return rival;
    }

    private RudiroBotData Create(int person) =>
        new(person, chance.Range(0f, 1f) <= NoProgressChance ? 0 : chance.Range(1, MaxScore), chance.Range(0, MaxPlacement));
}

using Farshot.Engine;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core;
using Farshot.Game.Items.Persons;
using Farshot.Game.Match.Progress;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Brings fighters together for a tourney.</summary>
public sealed class RankedMembers(IPersonsProvider persons, RudiroBotsManager roster, EnemyDatabase fighters, GameplayManager games, MyAvatarManager portrait, RandomSource random)
{
    public Bracket Draw(PersonsUsagePlace place, int rounds)
    {
        List<EnemyData> kinds = [.. fighters.WithFace];
        random.Shuffle(kinds);
        var amount = (1 << rounds) - 1;
        IReadOnlyList<(PersonInfo Person, RudiroBotData? Bot)> others = place is PersonsUsagePlace.Rudiro
            ? [.. roster.Draw(amount)] : [.. persons.GetPersonsHolder(place).GetRandomPersons(amount).Select(static person => (person, (RudiroBotData?)null))];
        return new([new RankedPlayerData(games, portrait), .. others.Select((one, i) =>
        {
            var kind = kinds[i % kinds.Count];
            return new RankedEnemyData(one.Person, kind)
            {
                Score = one.Bot?.Score,
                Worn = new(null, kind.Draw(EquipmentSlotType.Glasses, random), kind.Draw(EquipmentSlotType.Uniform, random)),
            };
        })]);
    }
}

using Farshot.Engine;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core;
using Farshot.Game.Items.Persons;
using Farshot.Game.Match.Progress;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Brings fighters together for a tourney.</summary>
public sealed class RankedMembers(IPersonsProvider persons, EnemyDatabase fighters, GameplayManager games, MyAvatarManager portrait, RandomSource random)
{
    public Bracket Draw(PersonsUsagePlace place, int rounds)
    {
        List<EnemyData> kinds = [.. fighters.WithFace];
        random.Shuffle(kinds);
        var others = persons.GetPersonsHolder(place).GetRandomPersons((1 << rounds) - 1);
        return new([new RankedPlayerData(games, portrait), .. others.Select((person, i) =>
        {
            var kind = kinds[i % kinds.Count];
            return new RankedEnemyData(person, kind)
            {
                Worn = new(null, kind.Draw(EquipmentSlotType.Glasses, random), kind.Draw(EquipmentSlotType.Uniform, random)),
            };
        })]);
    }
}

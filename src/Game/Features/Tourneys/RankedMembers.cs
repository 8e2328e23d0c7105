using Farshot.Engine;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Items.Persons;
using Farshot.Game.Match.Progress;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Draws the bots of a tourney.</summary>
public sealed class RankedMembers(IPersonsProvider persons, EnemyDatabase fighters, GameplayManager games,
    MyAvatarManager portrait, MemberPhotographs photographs, RandomSource random)
{
    private const string PlayerBody = "robin";

    /// <param name="set">Id of the set from which the bots' equipment is drawn; null for all opponents.</param>
    public Bracket Draw(PersonsUsagePlace place, int rounds, string? set)
    {
        photographs.Clear();
        List<EnemyData> kinds = [.. set is null ? fighters.WithFace : fighters.GetSet(set)];
        random.Shuffle(kinds);
        var amount = (1 << rounds) - 1;
        var spare = amount + 2; // one may look like the player, and one may have the same name
        var others = persons.GetPersonsHolder(place).GetRandomPersons(spare)
            .Where(person => person.Body != PlayerBody && person.Name != games.PlayerName).Take(amount);
        List<RankedEnemyData> bots = [.. others.Select((person, i) => new RankedEnemyData(person, kinds[i % kinds.Count]))];
        bots.ForEach(bot => bot.Dress(random));
        return new([new RankedPlayerData(games, portrait), .. bots]);
    }
}

using Farshot.Engine.Assets;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Persons;
using SkiaSharp;
using Xunit;

namespace Farshot.Game.Tests.Items.Persons;

public class PersonsTests
{
    private readonly People people = new();

    [Theory]
    [InlineData(PersonsUsagePlace.Tournaments, 7)]
    [InlineData(PersonsUsagePlace.Leagues, 99)]
    [InlineData(PersonsUsagePlace.Rudiro, 100)]
    [InlineData(PersonsUsagePlace.Headshot, 60)]
    [InlineData(PersonsUsagePlace.Survival, 40)]
    [InlineData(PersonsUsagePlace.WorldClash, 619)]
    [InlineData(PersonsUsagePlace.NoAvatars, 30)]
    [InlineData(PersonsUsagePlace.ActionTournament, 49)]
    public void Every_place_has_enough_people_and_repeats_no_face_early(PersonsUsagePlace place, int amount)
    {
        var holder = new EnemyPersonalizationManager(people, new(3)).GetPersonsHolder(place);
        var drawn = holder.GetRandomPersons(amount);
        Assert.Equal(amount, drawn.DistinctBy(static person => person.Name).Count());
        Assert.All(drawn, person => Assert.Equal(person, holder.GetPerson(person.Id)));
        var faces = drawn.Select(static person => person.Avatar).OfType<object>().ToList();
        if (faces.Count <= people.Bodies.Count) Assert.Distinct(faces);
    }

    [Fact]
    public void Person_ids_are_continuous_and_large_requests_return_everyone()
    {
        var all = new EnemyPersonalizationManager(people, new(3)).GetPersonsHolder(PersonsUsagePlace.WorldClash);
        Assert.Equal(Enumerable.Range(0, 740), all.GetRandomIds(10_000).Order());
    }

    [Fact]
    public void Rivals_without_a_duel_wear_a_uniform_and_something_on_the_head()
    {
        Wardrobe wardrobe = new();
        var rivals = new EnemyPersonalizationManager(people, new(3)).GetPersonsHolder(PersonsUsagePlace.Headshot).GetRandomPersons(60);
        Assert.All(rivals.Select(rival => new PersonClothes(wardrobe).Of(rival)), worn => Assert.Equal(
            (EquipmentSlotType.Glasses, EquipmentSlotType.Uniform), (wardrobe.Looks[worn.Glasses!.ItemId].Slot, wardrobe.Looks[worn.Uniform!.ItemId].Slot)));
    }

    [Fact]
    public void Every_person_has_a_body_and_fits_the_portrait_sheet()
    {
        Assert.Empty(people.Bodies.Except(new Wardrobe().Bodies));
        using var sheet = SKCodec.Create(AssetFolder.PathOf(People.Sheet));
        Assert.Equal(People.PortraitSize * People.Columns, sheet.Info.Width);
        Assert.InRange(sheet.Info.Height / People.PortraitSize * People.Columns, people.Bodies.Count, int.MaxValue);
    }
}

using Farshot.Engine.Assets;
using Farshot.Game.Items;
using SkiaSharp;
using Xunit;

namespace Farshot.Game.Tests.Items;

public class PeopleTests
{
    [Fact]
    public void Everybody_in_a_long_list_of_rivals_has_a_face_and_a_name_of_his_own()
    {
        People people = new();
        var rivals = people.Draw(people.Bodies.Count, new(3));
        Assert.Equal((60, 60), (rivals.DistinctBy(static rival => rival.Body).Count(), rivals.DistinctBy(static rival => rival.Name).Count()));
        Assert.Empty(people.Bodies.Except(new Wardrobe().Bodies));
        using var sheet = SKCodec.Create(AssetFolder.PathOf(People.Sheet));
        Assert.Equal(People.PortraitSize * People.Columns, sheet.Info.Width);
        Assert.InRange(sheet.Info.Height / People.PortraitSize * People.Columns, people.Bodies.Count, int.MaxValue);
    }
}

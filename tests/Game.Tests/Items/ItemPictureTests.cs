using Farshot.Engine.Assets;
using Farshot.Game.Items;
using Xunit;

namespace Farshot.Game.Tests.Items;

public class ItemPictureTests
{
    [Fact]
    public void Every_item_has_its_own_picture()
    {
        var paths = new Wardrobe().Looks.Keys.Select(ItemPicture.PathOf).ToList();
        Assert.Equal(paths.Count, paths.Distinct().Count());
        Assert.All(paths, static path => Assert.True(File.Exists(AssetFolder.PathOf(path)), $"art/build pictures makes {path}"));
    }
}

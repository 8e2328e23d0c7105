using Farshot.Engine;
using Farshot.Game.App.StartUp;
using Farshot.Game.Core.Saving;
using Xunit;

namespace Farshot.Game.Tests.App;

public class VersionTests
{
    [Theory]
    [InlineData(null, false)]
    [InlineData("0.9.7", true)]
    [InlineData("1.0.0", false)]
    [InlineData("1.0.0.12", false)]
    [InlineData("a save of another game", false)]
    public void A_large_update_is_noticed_once(string? before, bool isNoticed)
    {
        using HeadlessGame game = new();
        File.WriteAllText(Directory.CreateDirectory(game.Host.Data.Path).FullName + "/GameVersion.database", before ?? "");
        game.Host.Install(GameScope.Install);
        Assert.Equal(isNoticed, game.Host.Services.Get<VersionMonitor>().MajorUpdateDetected);
        game.Step(60);
        Assert.Equal("1.0.0", game.Host.Services.Get<DatabaseManager>().ReceiveString("GameVersion"));
    }
}

using Farshot.Engine.Audio;
using Farshot.Engine.Canvas;
using Farshot.Engine.Storage;
using Farshot.Game.App.Sharing;
using Farshot.Game.Config.Remote;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Menu.Settings;
using Farshot.Game.Tests.UI;
using Farshot.Game.UI.Kit.Icons;
using Xunit;

namespace Farshot.Game.Tests.Menu;

public sealed class SettingsTests : IDisposable
{
    private readonly DataFolder folder = new(Path.Combine(Path.GetTempPath(), $"settings-{Guid.NewGuid():N}"));

    public void Dispose() => Directory.Delete(folder.Path, recursive: true);

    [Fact]
    public void Settings_survive_a_restart()
    {
        using (Interface ui = new(folder))
        {
            var screen = ui.ShowScreen<SettingsScreen>(SettingsScreen.AssetName);
            ui.Game.Step(30);
            ui.Tap(screen.Music.Object);
            ui.Tap(screen.Vibration.Object);
            ui.Tap(screen.PreviousPicture.Object); // the last one is before "automatic"
            Assert.Equal((AudioGroup.Silence, 0), (ui.Game.Host.Mixer.Music.Level, ui.Game.Host.Mixer.Interface.Level));
            ui.Game.Quit();
        }
        using Interface later = new(folder);
        var reopened = later.ShowScreen<SettingsScreen>(SettingsScreen.AssetName);
        Assert.Equal(AudioGroup.Silence, later.Game.Host.Mixer.Music.Level);
        Assert.False(later.Game.Get<VibrationManager>().IsVibrationEnabled);
        Assert.Equal("Tier5", later.Game.Host.Stage.Quality.Name);
        Assert.Equal((false, true, false), (reopened.Music.IsOn, reopened.Sounds.IsOn, reopened.Vibration.IsOn));
    }

    [Fact]
    public void Arrow_buttons_change_the_language_of_every_text_and_the_flag()
    {
        using Interface ui = new(folder);
        var screen = ui.ShowScreen<SettingsScreen>(SettingsScreen.AssetName);
        ui.Game.Step(30);
        var texts = screen.Object.GetAllInTree<Label>(inactive: false);
        string[] before = [.. texts.Select(static label => label.Text)];
        ui.Tap(screen.NextLanguage.Object);
        Assert.Equal(FlagIcons.All["ES"], screen.Flag.Picture);
        Assert.Equal(before.Length, texts.Select(static label => label.Text).Except(before).Count());
        ui.Tap(screen.PreviousLanguage.Object);
        Assert.Equal(before, texts.Select(static label => label.Text));
        Assert.Empty(ui.Game.Errors);
    }

    [Theory]
    [InlineData("https://players.example/farshot", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("", false)]
    public void Community_button_opens_its_page_or_is_hidden_without_one(string address, bool isPage)
    {
        List<Uri> opened = [];
        using Interface ui = new(folder, services => services.Add(new PageOpener(opened.Add)));
        ui.Game.Get<RemoteConfigsManager>().Change<SettingsScreenRemoteConfig>(config => config with { CommunityUrl = address });
        var screen = ui.ShowScreen<SettingsScreen>(SettingsScreen.AssetName);
        ui.Game.Step(30);
        Assert.Equal(isPage, screen.Community.Object.Active);
        if (isPage) ui.Tap(screen.Community.Object);
        Assert.Equal(isPage ? [new(address)] : [], opened);
    }

    [Fact]
    public void Privacy_dialog_explains_the_stored_data_and_opens_its_folder()
    {
        List<string> opened = [];
        using Interface ui = new(folder, services => services.Add(new FolderOpener(opened.Add)));
        var screen = ui.ShowScreen<SettingsScreen>(SettingsScreen.AssetName);
        ui.Game.Step(30);
        ui.Tap(screen.Privacy.Object);
        ui.Game.Step(30);
        ui.Game.Click("Open folder");
        Assert.Equal([folder.Path + Path.DirectorySeparatorChar], opened);
    }
}

using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Storage;
using Farshot.Game.App.Sharing;
using Farshot.Game.Publisher;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Menu.Settings;

/// <summary>Privacy dialog: tells the player which data the game stores, opens their folder, and lets the player forbid the event file.</summary>
public sealed class PrivacyNotice(Dialogs dialogs, FolderOpener folders, DataFolder data, PrivacyChoices choices)
{
    public async Task Show()
    {
        if (await dialogs.Ask(CreateQuestion(choices))) return;
        try { folders.Open(data.Path); }
        catch (Exception error) { Log.Warning($"The folder {data.Path} cannot be shown: {error.Message}"); }
    }

    public static Question CreateQuestion(PrivacyChoices choices)
    {
        var notes = SettingsTemplate.Switch(SignIcons.Pen, "Privacy.Notes");
        notes.Require<ToggleButton>().IsOn = choices.HasAnalyticsConsent;
        notes.Require<ToggleButton>().OnToggleSwitched += isOn => choices.HasAnalyticsConsent = isOn;
        var place = Placement.At(0.5f, 0, 0, 180, 800, SettingsTemplate.RowHeight);
        place.Pivot = new(0.5f, 0);
        SceneObject rows = new("Choices") { Components = { place, new VerticalGroup() }, Children = { notes } };
        return new("Settings.Privacy", "Settings.PrivacyText", "Dialog.Ok")
        {
            No = "File.OpenFolder",
            BackKeyAnswer = true,
            Topic = SignIcons.Lock,
            Content = rows,
            ContentHeight = SettingsTemplate.RowHeight + 20,
        };
    }
}

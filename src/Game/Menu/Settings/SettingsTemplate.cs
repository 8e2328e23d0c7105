using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Menu.Settings;

/// <summary>Template of the settings: a tile for each on/off option, and a row for each option with more values.</summary>
public static class SettingsTemplate
{
    private const float RowWidth = 800;
    internal const float RowHeight = 128;
    private const float Gap = 26;
    private const float TileHeight = 206;
    private const float TileWidth = (RowWidth - Gap) / 2;

    private static readonly TextStyle ChoiceStyle = new(34) { MinSize = 22 };
    private static readonly TextStyle TileStyle = new(38) { MinSize = 24, Side = TextSide.Left };

    public static SceneObject Build()
    {
        var (music, sounds) = (Tile(SignIcons.Music, Tone.Violet, "Settings.Music"), Tile(SignIcons.Sound, Tone.Blue, "Settings.Sounds"));
        var (gameplay, vibration) = (Tile(PlaceIcons.Duel, Tone.Gold, "Settings.Gameplay"), Tile(SignIcons.Vibration, Tone.Red, "Settings.Vibration"));
        var (language, previous, next) = Choice(PlaceIcons.Globe, "Settings.Language");
        var flag = Parts.Icon("Flag", FlagIcons.All["EN"], Placement.At(1, 0.5f, -314, 0, 62, 62));
        language.Children.Add(flag);
        language.Children.Add(Parts.Label("Name", "", ChoiceStyle with { Side = TextSide.Left }, Placement.At(1, 0.5f, -120, 0, 184, 80))
            .Translate("Settings.LanguageName"));

        var (picture, lower, higher) = Choice(ArenaIcons.Beach, "Settings.Picture");
        var level = Parts.Label("Level", "", ChoiceStyle, Placement.At(1, 0.5f, -118, 0, 262, 80)).Translate("Settings.Picture.Automatic");
        picture.Children.Add(level);

        var privacy = Buttons.Text("", Tone.Dusk, TileWidth, RowHeight).Translate("Settings.Privacy");
        var community = Buttons.Text("", Tone.Violet, TileWidth, RowHeight).Translate("Settings.Community");

        SceneObject[] rows = [Pair(TileHeight, music, sounds), Pair(TileHeight, gameplay, vibration), language, picture, Pair(RowHeight, privacy, community)];
        var window = Panels.Popup("", RowWidth + 100, 172 + rows.Sum(static row => row.Require<Placement>().SizeDelta.Y + Gap) + TrainerPanel.Height);
        window.Ribbon.Translate("Settings.Title");
        TrainerPanel.AddTo(window, TrainerMood.Greets, PlaceIcons.Settings);
        var content = window.Content;
        content.Add(new VerticalGroup { Spacing = Gap, Alignment = new(0.5f, 1), Padding = new(0, 10) });
        foreach (var row in rows) content.Children.Add(row);

        return Panels.Screen(window, new SettingsScreen
        {
            Music = music.Require<ToggleButton>(),
            Sounds = sounds.Require<ToggleButton>(),
            Gameplay = gameplay.Require<ToggleButton>(),
            Vibration = vibration.Require<ToggleButton>(),
            PreviousLanguage = previous,
            NextLanguage = next,
            Flag = flag.Image,
            PreviousPicture = lower,
            NextPicture = higher,
            Picture = level.Translator,
            Privacy = privacy.Button,
            Community = community.Button,
            CloseButton = window.AddClose(),
        });
    }

    private static SceneObject Pair(float height, SceneObject left, SceneObject right) => new("Pair")
    {
        Components = { Placement.Sized(RowWidth, height), new HorizontalGroup { Spacing = Gap } },
        Children = { left, right },
    };

    /// <summary>The whole tile reacts to clicks, not only the switch.</summary>
    private static SceneObject Tile(Picture icon, Tone tone, string key)
    {
        var control = Controls.Switch(true).Hang(1, 1, -26, -42);
        return new("Tile")
        {
            Components =
            {
                Placement.Sized(TileWidth, TileHeight), new BitmapCache(), new Surface { Skin = new RowSkin() },
                new ToggleButton { Look = control.Require<SwitchLook>() },
            },
            Children =
            {
                Parts.Surface("Disc", new DiscSkin(tone), Placement.At(0, 1, 22, -18, 112, 112)),
                Parts.Icon("Icon", icon, Placement.At(0, 1, 36, -32, 84, 84)),
                control,
                Parts.Label("Title", "", TileStyle, Placement.AlongBottom(62, new(24, 0, 20, 8))).Translate(key),
            },
        };
    }

    private static ListRow Row(Picture icon, string key) => Rows.Plain(icon, "", width: RowWidth, height: RowHeight).Translate(key);

    /// <summary>The whole row reacts to clicks, not only the switch.</summary>
    internal static SceneObject Switch(Picture icon, string key)
    {
        var (row, control) = (Row(icon, key), Controls.Switch(true));
        control.Require<Placement>().Hang(1, 0.5f, -34, 0);
        row.Children.Add(control);
        row.Add(new ToggleButton { Look = control.Require<SwitchLook>() });
        return row;
    }

    /// <summary>A row with arrows on both sides of the selected value, which can also be swiped.</summary>
    private static (SceneObject Row, Button Previous, Button Next) Choice(Picture icon, string key)
    {
        var row = Row(icon, key);
        var title = row.Label.Object.Require<Placement>();
        title.AnchorMin = title.AnchorMax = title.Pivot = new(0, 0.5f);
        title.Position = new(RowHeight + 8, 0);
        title.SizeDelta = new(184, 80);
        var (previous, next) = (Arrow(SignIcons.Back, -386), Arrow(SignIcons.Forward, -26));
        Swipeable value = new();
        value.OnSwiped += way => (way.X < 0 ? next : previous).PointerClick(default);
        row.Children.Add(new("Value") { Components = { Placement.At(1, 0.5f, -118, 0, 262, RowHeight), new HitArea(), value } });
        return (row, previous, next);

        Button Arrow(Picture icon, float x)
        {
            var button = Buttons.Icon(icon, Tone.Blue, 84).Hang(1, 0.5f, x, 0);
            row.Children.Add(button);
            return button.Button;
        }
    }
}

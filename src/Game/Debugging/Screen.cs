using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.App.Sharing;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Debugging;

/// <summary>Builder for the widgets of a debug page. Each call adds a widget below the last one and returns it.</summary>
public sealed class Screen(CustomDebugger debugger, SceneObject column, ClipboardWriter? clipboard = null)
{
    /// <summary>Leaves the field of <see cref="ButtonWithIntegerInput"/> empty.</summary>
    public const int NoValue = int.MinValue;

    private const float RowHeight = 104;
    private const int LongLabel = 30; // beyond that, a button beside a field needs two lines
    private const int MostLetters = 10_000; // enough for pasting whole files

    private static readonly TextStyle Text = TextStyles.Body with { Side = TextSide.Left };
    private static readonly TextStyle Warning = Text with { IsBold = true };
    private static readonly TextStyle ButtonText = TextStyles.Button with { Size = 38, Outline = 4, Drop = 3 };

    private readonly List<Action> refreshes = [];
    private SceneObject? foldout;
    private List<DebugRadioButton>? radioGroup;
    private bool isSetUp;

    /// <summary>Refreshes the page before it is shown, or builds it.</summary>
    public void Update()
    {
        if (isSetUp && !debugger.ReSetupScreenOnShown) RefreshWidgets();
        else ReSetupScreen();
    }

    /// <summary>Clears and rebuilds the page.</summary>
    public void ReSetupScreen()
    {
        while (column.Children.Count > 0) column.Children[^1].Destroy();
        refreshes.Clear();
        (foldout, radioGroup, isSetUp) = (null, null, true);
        try { debugger.SetupScreen(this); }
        catch (Exception error) { Log.Error($"The page {debugger} of the testers' panel has failed", error); }
    }

    /// <summary>Updates the values of all widgets.</summary>
    public void RefreshWidgets()
    {
        foreach (var refresh in refreshes.ToArray()) refresh();
    }

    /// <summary>Scrolls to the lower end of the page as soon as its widgets are laid out.</summary>
    public async Task ScrollToEnd()
    {
        await Wait.NextFrame();
        column.GetInParents<ScrollView>()?.Progress = default;
    }

    public SceneObject Space(int height = 10) => Add(new("Space") { Components = { Placement.Sized(0, height) } });

    public SceneObject Label(string text, string value = "") => Label(text, () => value);

    /// <param name="value">Called now, and whenever the page is refreshed.</param>
    /// <param name="isWarning">Shows the text in bold red.</param>
    public SceneObject Label(string text, Func<string> value, bool isWarning = false)
    {
        Label label = new() { Style = isWarning ? Warning : Text, Color = isWarning ? Color.Parse("red") : KitColors.Ink };
        Refresh(() => label.Text = string.Join("  ", new[] { text, value() }.Where(static part => part.Length > 0).Select(RichText.Plain)));
        return Add(new("Label") { Components = { new Placement { Fit = Fit.Height }, label } });
    }

    /// <summary>A text with a button that copies it to the clipboard.</summary>
    public SceneObject CopyToClipboard(string label, Func<string> text)
    {
        Label(label, text);
        return Button("Copy", () => clipboard?.Write(text()));
    }

    /// <summary>A row of a table.</summary>
    public SceneObject RowLabel(string name, params IReadOnlyList<string> values)
    {
        SceneObject row = new("Row") { Components = { Placement.Sized(0, 52), new HorizontalGroup { Spacing = 12 } } };
        foreach (var cell in values.Prepend(name))
            row.Children.Add(Parts.Label("Cell", RichText.Plain(cell), Text with { Wraps = false }, new() { SizeDelta = new(0, 52), Share = 1 }));
        return Add(row);
    }

    /// <param name="callback">Without it, the button cannot be pressed.</param>
    public SceneObject Button(string label, Action? callback)
    {
        var button = MakeButton(label, callback);
        button.Require<Button>().IsInteractable = callback is not null;
        return Add(button);
    }

    /// <summary>A button that changes the contents of the page.</summary>
    public SceneObject ChangeButton(string label, Action change) => Button(label, () =>
    {
        change();
        RefreshWidgets();
    });

    /// <summary>A button with a text field beside it; the callback receives its text.</summary>
    /// <param name="refresh">Returns the text of the field, now and whenever the page is refreshed.</param>
    public SceneObject ButtonWithInput(string label, string placeholder, Action<string> callback, Func<string>? refresh = null)
    {
        var field = MakeField(placeholder, refresh);
        var button = MakeButton(label, () => callback(field.Require<InputField>().Text));
        if (label.Length > LongLabel) button.GetInTree<Label>()!.Style = ButtonText with { Size = 28, Wraps = true };
        return Add(MakeRow(field, button));
    }

    /// <summary>A button with a field for a whole number, which keeps what was typed when the page is refreshed. Invalid input is ignored.</summary>
    public SceneObject ButtonWithIntegerInput(string label, int value, Action<int> callback)
    {
        var row = ButtonWithInput(label, "Set number value", Read);
        if (value != NoValue) row.GetInTree<InputField>()!.Text = value.ToString(CultureInfo.InvariantCulture);
        return row;

        void Read(string text)
        {
            if (int.TryParse(text, CultureInfo.InvariantCulture, out var number)) callback(number);
        }
    }

    /// <summary>A text field; the callback is called when the input is finished.</summary>
    public SceneObject InputField(string label, string placeholder, Action<string> callback, Func<string>? refresh = null)
    {
        var field = MakeField(placeholder, refresh);
        field.Require<InputField>().Submitted += callback;
        return Add(MakeRow(Parts.Label("Label", RichText.Plain(label), Text, new() { SizeDelta = new(0, RowHeight), Share = 1 }), field));
    }

    /// <param name="refresh">Called whenever the page is refreshed; a changed state triggers the callback like a click.</param>
    public SceneObject Toggle(string label, bool value, Action<bool> callback, Func<bool>? refresh = null)
    {
        var control = Controls.Switch(value).Hang(1, 0.5f, -30, 0);
        ToggleButton toggle = new() { Look = control.Require<SwitchLook>() };
        toggle.OnToggleSwitched += callback;
        if (refresh is not null) refreshes.Add(Follow);
        return Add(new(label)
        {
            Components = { Placement.Sized(0, RowHeight), new Surface { Skin = new RowSkin(false) }, toggle },
            Children = { Parts.Label("Text", RichText.Plain(label), Text, Placement.Fill(new(30, 0, 200, 0))), control },
        });

        void Follow()
        {
            var isOn = refresh();
            if (isOn == toggle.IsOn) return;
            toggle.IsOn = isOn;
            callback(isOn);
        }
    }

    /// <summary>Starts a collapsible section. It contains all following widgets until <see cref="CloseFoldout"/>.</summary>
    public SceneObject OpenFoldout(string title, bool opened = true)
    {
        CloseFoldout();
        SceneObject body = new("Body") { Active = opened, Components = { new Placement { Fit = Fit.Height }, MakeColumn(new(30, 0, 0, 0)) } };
        var header = MakeButton("", null, Tone.Dusk);
        header.Button.OnPointerClick += () => Show(!body.Active);
        Show(opened);
        var section = Add(new(title) { Components = { new Placement { Fit = Fit.Height }, MakeColumn() }, Children = { header, body } });
        foldout = body;
        return section;

        void Show(bool isOpen)
        {
            body.Active = isOpen;
            header.Label.Text = RichText.Plain($"{(isOpen ? "–" : "+")} {title}");
        }
    }

    public void CloseFoldout() => foldout = null;

    /// <summary>Starts a group of radio buttons.</summary>
    public void CreateRadioGroup() => radioGroup = [];

    /// <param name="callback">Receives true when the button is selected, and false when another one is.</param>
    public DebugRadioButton RadioButton(string label, Action<bool> callback)
    {
        if (radioGroup is null) throw new InvalidOperationException("Trying to create a new radio button without a group. Call 'CreateRadioGroup' before");
        var button = MakeButton(label, null, Tone.Blue);
        DebugRadioButton radio = new() { Group = radioGroup, Look = button.Require<ButtonLook>(), Switched = callback };
        button.Require<Button>().OnPointerClick += () => radio.SetValue(!radio.IsOn);
        button.Add(radio);
        radioGroup.Add(radio);
        Add(button);
        return radio;
    }

    public void CloseRadioGroup() => radioGroup = null;

    internal static VerticalGroup MakeColumn(Padding padding = default) =>
        new() { Spacing = 18, FillsAcross = true, Alignment = new(0.5f, 1), Padding = padding };

    private SceneObject Add(SceneObject widget)
    {
        (foldout ?? column).Children.Add(widget);
        return widget;
    }

    private void Refresh(Action refresh)
    {
        refresh();
        refreshes.Add(refresh);
    }

    private static TextButton MakeButton(string label, Action? callback, Tone? tone = null)
    {
        var button = Buttons.Text(RichText.Plain(label), tone ?? Tone.Blue, 420, RowHeight, ButtonText);
        button.Name = label;
        if (callback is not null) button.Button.OnPointerClick += callback;
        return button;
    }

    private SceneObject MakeField(string placeholder, Func<string>? refresh)
    {
        var field = Controls.Field(placeholder, 0, MostLetters);
        field.Require<Placement>().Share = 1;
        if (refresh is not null) Refresh(() => field.Require<InputField>().Text = refresh());
        return field;
    }

    private static SceneObject MakeRow(SceneObject left, SceneObject right) =>
        new("Input") { Components = { Placement.Sized(0, RowHeight), new HorizontalGroup { Spacing = 20 } }, Children = { left, right } };
}

using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.GetMore;

/// <summary>Popup for a player who cannot pay: lists the available sources of the currency, with navigation to each.</summary>
public sealed class GetMorePopupController : UiScreenBase
{
    public const string AssetName = "GetMorePopup";

    private const float RowWidth = 820;
    private const float RowHeight = 148;
    private const float Gap = 26;

    public required Placement Window { get; set; }
    public required Label Prompt { get; set; }
    public required SceneObject Sources { get; set; }
    public required Button CloseButton { get; set; }

    public static SceneObject Build()
    {
        var window = Panels.Popup("", 920, 600);
        TrainerPanel.AddTo(window, TrainerMood.Greets, FeatureIcons.ShopMoney);
        var sources = window.Content;
        sources.Add(new VerticalGroup { Spacing = Gap, Alignment = new(0.5f, 1), Padding = new(0, 10) });
        return Panels.Screen(window, new GetMorePopupController
        {
            Window = window.Require<Placement>(),
            Prompt = window.Ribbon.Label,
            Sources = sources,
            CloseButton = window.AddClose(),
        });
    }

    /// <summary>Fills the popup; its height follows the number of rows.</summary>
    public void Initialize(string prompt, IReadOnlyList<GetMoreRowModel> rows)
    {
        Prompt.Text = prompt;
        foreach (var old in Sources.Children.ToArray()) old.Destroy();
        foreach (var row in rows) Sources.Children.Add(Build(row));
        Window.SizeDelta = Window.SizeDelta with { Y = 172 + TrainerPanel.Height + rows.Count * (RowHeight + Gap) };
    }

    protected override void OnCreate() => CloseButton.OnPointerClick += Close;

    private static SceneObject Build(GetMoreRowModel source)
    {
        var row = Rows.Plain(source.Icon, source.Title, source.Description, RowWidth, RowHeight, roomAtEnd: 244);
        var go = Buttons.Text("", Tone.Green, 196, 106).Translate(Constants.Localization.GET_MORE_BUTTON_GO).Hang(1, 0.5f, -24, 0);
        go.Button.OnPointerClick += source.Go;
        row.Children.Add(go);
        return row;
    }
}

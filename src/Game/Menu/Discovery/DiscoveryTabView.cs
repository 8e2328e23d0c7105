using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Menu.Discovery;

public sealed class DiscoveryTabView : MainMenuViewBase
{
    public required Button UpgradeButton { get; set; }
    public required Label UpgradePrice { get; set; }
    public required Label DrawsCounter { get; set; }
    public required SceneObject ItemsContainer { get; set; }

    /// <summary>Seen while the player has draws, and while he has none.</summary>
    public required SceneObject HasDraws { get; set; }
    public required SceneObject HasNoDraws { get; set; }

    public event Action? OnUpgradeRequested;

    public void Configure(IReadOnlyList<DiscoveryItemDto> items, int upgradePrice, int availableDraws, bool hasEnoughMoney)
    {
        foreach (var old in ItemsContainer.Children.ToArray()) old.Destroy();
        foreach (var item in items) ItemsContainer.Children.Add(DiscoveryItem.Build(item));
        UpgradeButton.IsInteractable = availableDraws > 0;
        HasDraws.Active = availableDraws > 0;
        HasNoDraws.Active = availableDraws <= 0;
        if (availableDraws <= 0) return;
        UpgradePrice.Text = upgradePrice.ToString("N0", CultureInfo.InvariantCulture);
        UpgradePrice.Color = hasEnoughMoney ? Color.White : Tone.Red.Top;
        DrawsCounter.Text = availableDraws.ToString(CultureInfo.InvariantCulture);
    }

    protected override void OnCreate() => UpgradeButton.OnPointerClick += () => OnUpgradeRequested.Raise(this);
}

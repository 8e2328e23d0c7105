using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Menu.Discovery;

public sealed class DiscoveryTabView : MainMenuViewBase
{
    private const float TurnDelay = 0.25f; // it comes into sight first
    private const float TurnSeconds = 0.35f;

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
        UpgradePrice.Text = upgradePrice.ToString("N0");
        UpgradePrice.Color = hasEnoughMoney ? Color.White : Tone.Red.Top;
        DrawsCounter.Text = availableDraws.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Brings the card that was just drawn into sight, and turns it over.</summary>
    public void TurnOver(int index)
    {
        var card = ItemsContainer.Children[index];
        ItemsContainer.GetInParents<ScrollView>()?.BringIntoView(card.Require<Placement>());
        card.Transform.Scale = new(0, 1, 1);
        new Sequence().For(this)
            .Wait(TurnDelay)
            .Append(card.Transform.ScaleTo(1, TurnSeconds).With(Ease.OutBack));
    }

    protected override void OnCreate() => UpgradeButton.OnPointerClick += () => OnUpgradeRequested.Raise(this);
}

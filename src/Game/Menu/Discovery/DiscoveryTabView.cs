using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Menu.Discovery;

/// <summary>View of the feats page: the cards of all feats, and the button that draws a new one.</summary>
public sealed class DiscoveryTabView : MainMenuViewBase
{
    private const float TurnDelay = 0.25f; // the card is scrolled into view first
    private const float TurnSeconds = 0.35f;

    public required Button UpgradeButton { get; set; }
    public required SimpleTextAnim UpgradePrice { get; set; }
    public required Label DrawsCounter { get; set; }
    public required SceneObject ItemsContainer { get; set; }

    /// <summary>Shown while the player has draws.</summary>
    public required SceneObject HasDraws { get; set; }

    /// <summary>Shown otherwise: explains how to get draws, or that all feats are discovered.</summary>
    public required SceneObject HasNoDraws { get; set; }

    public event Action? OnUpgradeRequested;

    public void Configure(IReadOnlyList<DiscoveryItemDto> items, int upgradePrice, int availableDraws, bool hasEnoughMoney, bool isComplete)
    {
        foreach (var old in ItemsContainer.Children.ToArray()) old.Destroy();
        foreach (var item in items) ItemsContainer.Children.Add(DiscoveryItem.Build(item));
        UpgradeButton.IsInteractable = availableDraws > 0;
        HasDraws.Active = availableDraws > 0;
        HasNoDraws.Active = availableDraws <= 0;
        HasNoDraws.Require<Translator>().Key = isComplete ? "Menu.FeatsComplete" : "Menu.NoDraws";
        if (availableDraws <= 0) return;
        UpgradePrice.Follow(upgradePrice);
        UpgradePrice.Text.Color = hasEnoughMoney ? Color.White : new Color(1, 0, 0);
        DrawsCounter.Text = availableDraws.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Scrolls to the card that was just drawn, and flips it.</summary>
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

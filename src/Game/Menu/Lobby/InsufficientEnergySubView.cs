using Farshot.Engine;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Menu.Lobby;

/// <summary>Offers energy. Whoever puts it into the lobby says how much, and what it takes.</summary>
public sealed class InsufficientEnergySubView : InsufficientSubView
{
    public event Action? OnMainButtonClicked;

    public void Initialize(int amount) => ShowAmount(amount);

    protected override void OnCreate() => MainButton.OnPointerClick += () => OnMainButtonClicked.Raise(this);

    public static SceneObject Build() => Build(CurrencyIcons.SurvivalEnergy, static (button, amount, replacement) =>
        new InsufficientEnergySubView { MainButton = button, AmountLabel = amount, ReplaceOfferContainer = replacement });
}

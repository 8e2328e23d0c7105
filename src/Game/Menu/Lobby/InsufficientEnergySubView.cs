using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Menu.Lobby;

/// <summary>Lobby panel that offers energy for a rewarded video. Its owner decides what a click does.</summary>
public sealed class InsufficientEnergySubView : InsufficientSubView
{
    public event Action? OnMainButtonClicked;

    public static SceneObject Build(Placement place, SceneObject usual) => Build("Energy", place, CurrencyIcons.SurvivalEnergy,
        (button, amount) => new InsufficientEnergySubView { MainButton = button, AmountLabel = amount, ReplaceOfferContainer = usual });

    public void Initialize(int amount) => AmountLabel.Text = $"{amount}";

    protected override void OnStart() => MainButton.OnPointerClick += () => OnMainButtonClicked.Raise(this);
}

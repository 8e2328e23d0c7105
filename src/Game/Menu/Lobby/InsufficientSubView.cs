using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Menu.Lobby;

/// <summary>
/// Base of the lobby's panels that offer a currency for a rewarded video while the player is short of it. Otherwise the usual content
/// of the place is shown.
/// </summary>
public abstract class InsufficientSubView : Component
{
    public required Button MainButton { get; set; }
    public required Label AmountLabel { get; set; }

    /// <summary>Container of the usual content.</summary>
    public required SceneObject ReplaceOfferContainer { get; set; }

    /// <summary>Shows the panel, or the usual content if there is any.</summary>
    public void SetState(bool isHidden)
    {
        Object.Active = !isHidden;
        if (!isHidden) ReplaceOfferContainer.Active = false;
        else if (ReplaceOfferContainer.Children.Count > 0) ReplaceOfferContainer.Active = true;
    }

    /// <param name="make">Creates the panel for its button and the label of the amount.</param>
    private protected static SceneObject Build(string name, Placement place, Picture currency, Func<Button, Label, InsufficientSubView> make)
    {
        var button = Buttons.IconText(SignIcons.Video, "", Tone.Violet, LobbyWidget.Width, 100).Hang(0.5f, 0, 0, 0);
        var amount = Counters.Pill(currency, "", 60).Hang(0.5f, 1, 0, -20);
        return new(name)
        {
            Active = false,
            Components = { place, make(button.Button, amount.Label) },
            Children = { amount, button },
        };
    }
}

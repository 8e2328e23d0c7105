using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Menu.Lobby;

/// <summary>A place in the lobby with two faces: help for somebody who has too little of something, or whatever else stands there.</summary>
public abstract class InsufficientSubView : Component
{
    public required Button MainButton { get; set; }
    public required Label AmountLabel { get; set; }

    /// <summary>Seen while the player needs no help, if there is anything in it.</summary>
    public required SceneObject ReplaceOfferContainer { get; set; }

    public void SetState(bool hasEnough)
    {
        MainButton.SetActive(!hasEnough);
        if (!hasEnough) ReplaceOfferContainer.Active = false;
        else if (ReplaceOfferContainer.Children.Count > 0) ReplaceOfferContainer.Active = true;
    }

    protected void ShowAmount(int amount) => AmountLabel.Text = string.Create(CultureInfo.InvariantCulture, $"+{amount}");

    protected static SceneObject Build(Picture icon, Func<Button, Label, SceneObject, InsufficientSubView> make)
    {
        var button = Buttons.IconText(icon, "", Tone.Green, 260, 110);
        SceneObject replacement = new("Replacement") { Components = { Placement.Fill() } };
        return new("Help")
        {
            Components = { Placement.At(0.5f, 0, -410, 440, 260, 110),
                make(button.Require<Button>(), button.Find("Face/Text")!.Require<Label>(), replacement) },
            Children = { replacement, button },
        };
    }
}

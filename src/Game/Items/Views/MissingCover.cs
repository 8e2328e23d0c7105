using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Items.Views;

/// <summary>Overlay for the card of an item that the player does not own: a faint picture, a lock, and the name in place of levels and stars.</summary>
public sealed class MissingCover : Component
{
    private const float Faintness = 0.5f;

    public required Group Card { get; set; }

    /// <summary>Parts that are only shown for owned items.</summary>
    public required IReadOnlyList<SceneObject> OwnedParts { get; set; }

    public required Translator Name { get; set; }

    public static SceneObject Build(Group card, params IReadOnlyList<SceneObject> ownedParts)
    {
        var name = Parts.Label("Name", "", TextStyles.Number with { Size = 36, MinSize = 20, Wraps = true }, Placement.AlongBottom(84, new(14, 0, 14, 14)))
            .Translate("");
        return new("Missing")
        {
            Active = false,
            Components = { Placement.Fill(), new MissingCover { Card = card, OwnedParts = ownedParts, Name = name.Require<Translator>() } },
            Children = { Parts.Icon("Lock", SignIcons.Lock, Placement.At(1, 1, -12, -12, 60, 60)), name },
        };
    }

    public void Show(GearLook look)
    {
        Name.Key = look.Name;
        Object.Active = look.IsMissing;
        Card.Alpha = look.IsMissing ? Faintness : 1;
        foreach (var part in OwnedParts) part.Active = !look.IsMissing;
    }
}

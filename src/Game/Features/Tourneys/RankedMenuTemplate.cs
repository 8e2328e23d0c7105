using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Menu.Pages;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Layout of the list of tourneys: one card below the other, each with a view of its arena.</summary>
public static class RankedMenuTemplate
{
    public static SceneObject Build()
    {
        SceneObject cards = new("Cards") { Components = { Placement.Fill(new(0, 190, 0, Tabs.Height + 40)), new VerticalGroup { Spacing = 46 } } };
        var ring = RankedMatchTemplate.Build();
        var sky = BracketLook.Stadium.Sky;
        return new(nameof(RankedTabView))
        {
            Components = { Placement.Fill(), new RankedTabView(), new RankedMenu { Cards = cards, Ring = ring } },
            Children =
            {
                new("Stadium") { Components = { Placement.Fill(), new Backdrop { File = "pictures/tourneys/lanes.webp" } } },
                Parts.Surface("Light", new FadeSkin(sky.Bottom.WithAlpha(0.4f), sky.Lip.WithAlpha(0.8f)), Placement.Fill()),
                cards,
                ring,
            },
        };
    }
}

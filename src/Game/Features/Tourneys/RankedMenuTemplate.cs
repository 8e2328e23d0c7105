using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Tourneys;

/// <summary>The page of all tourneys: one window below the other, into the stadium and out to the pillars.</summary>
public static class RankedMenuTemplate
{
    /// <param name="attempts">What is left of today's attempts.</param>
    public static SceneObject Build(string attempts = "2/3", string prize = "2,450", string energy = "3/5", string time = "2d 14h")
    {
        var ring = TourneyCard.Build("pictures/tourneys/cup.webp", 0.36f, "GetMore.RudiroName", Tone.Violet, Counters.Pill(CurrencyIcons.Money, prize, 60), Counters.Pill(SignIcons.Retry, attempts, 60));
        var survival = TourneyCard.Build("pictures/tourneys/pillars.webp", 0.5f, "Ranked.Survival", Tone.Red, Counters.Pill(CurrencyIcons.SurvivalEnergy, energy, 60), Counters.Pill(SignIcons.Clock, time, 60));
        ring.Children.Add(Badges.OnCorner("!", 76));
        return new("Tourneys")
        {
            Components = { Placement.Fill() },
            Children =
            {
                new("Stadium") { Components = { Placement.Fill(), new Backdrop { File = "pictures/tourneys/lanes.webp" } } },
                Parts.Surface("Night", FadeSkin.To(FadeSkin.Night.WithAlpha(0.94f), 0.1f, 0.9f), Placement.Fill()),
                new("Cards")
                {
                    Components = { Placement.Fill(new(0, 190, 0, Tabs.Height + 40)), new VerticalGroup { Spacing = 46 } },
                    Children = { ring, survival },
                },
            },
        };
    }
}

using Farshot.Game.Features.Survey;
using Farshot.Game.Shop.Providers;

namespace Farshot.Game.Debugging.Cheats;

/// <summary>Cheats that reset the waiting times of offers.</summary>
public sealed class OfferCheats(OfferProviders offers, SurveySaveManager survey)
{
    public void Draw(Screen screen)
    {
        screen.OpenFoldout("Store / RV Offers");
        screen.Button("Reset Money RV offer", () =>
        {
            offers.Gift.ResetCooldown();
            offers.Money.ResetCooldown();
        });
        screen.Button("Reset Gem RV offer", offers.Gems.ResetCooldown);

        screen.OpenFoldout("Survey");
        screen.Button("Reset survey save data", () =>
        {
            survey.SaveData.Reset();
            survey.SaveData.LastSeenCampaignId = "";
            survey.Save();
        });
        screen.CloseFoldout();
    }
}

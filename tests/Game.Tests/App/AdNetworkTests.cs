using Farshot.Game.App.Ads.Network;
using Farshot.Game.Publisher;
using Farshot.Game.Tests.Items;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.App;

public sealed class AdNetworkTests : IDisposable
{
    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void Without_consent_the_network_learns_the_version_and_with_it_what_was_seen()
    {
        using (var game = player.Start())
        {
            var services = game.Host.Services;
            var (signals, privacy) = (services.Get<NobraPublisherSignals>(), services.Get<PrivacyChoices>());
            game.Step(2);
            Assert.Single(JObject.Parse(signals.LastCollectedSignals!).Properties());
            game.Loop.Enter(() =>
            {
                privacy.HasAdsConsent = true;
                signals.HandleLoaded(AdFormat.RewardedAd, "seen");
                services.Get<NobraSdk>().HandleClosed(AdFormat.RewardedAd, TimeSpan.FromSeconds(1.9), isRewarded: false);
                services.Get<NobraSdk>().IsTestAdsEnabled = true;
            });
        }
        using (var game = player.Start())
        {
            var signals = JObject.Parse(game.Host.Services.Get<NobraPublisherSignals>().LastCollectedSignals!);
            var ad = Assert.Single(signals["prev_x_session_desc"]!, static ad => (bool)ad["IsShown"]!);
            Assert.Equal(("seen", 1, true), ((string?)ad["Id"], (int)ad["Duration"]!, (bool)ad["IsSkipped"]!));
            Assert.True(game.Host.Services.Get<NobraSdk>().IsTestAdsEnabled);
        }
    }
}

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
                signals.HandleLoaded(AdFormat.RewardedAd, new("", "seen", "", 0, ""));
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

    [Theory]
    [InlineData("""{ "name": "OnRewardedAdHiddenEvent", "id": "a" }""", "hidden a True")]
    [InlineData("""{ "name": "OnRewardedAdHiddenEvent", "id": "a", "rewardUser": false }""", "hidden a False")]
    [InlineData("""{ "name": "OnRewardedAdLoadFailedEvent", "errorCode": "12.0" }""", "failed 12")]
    [InlineData("""{ "name": "OnBannerLoadedEvent" }""", "")]
    [InlineData("no event", "")]
    public void The_networks_texts_become_events_in_the_next_frame(string text, string expected)
    {
        using var game = player.Start();
        var heard = "";
        var callbacks = game.Host.Services.Get<NobraSdk>().Callbacks!;
        callbacks.Rewarded.OnAdHidden += (isRewarded, ad) => heard = $"hidden {ad.Id} {isRewarded}";
        callbacks.Rewarded.OnAdLoadFailed += error => heard = $"failed {error.Code}";
        callbacks.ForwardEvent(text);
        Assert.Equal("", heard);
        game.Step(2);
        Assert.Equal(expected, heard);
    }
}

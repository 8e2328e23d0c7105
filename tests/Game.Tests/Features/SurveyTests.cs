using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Rating;
using Farshot.Game.Features.Survey;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Tests.Items;
using Farshot.Game.Tests.Match;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class SurveyTests : IDisposable
{
    private const string Question = "Tell us what you think";

    private readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void Survey_is_paid_once_even_if_the_game_closes_meanwhile()
    {
        Serve("https://example.org/survey");
        player.Changes = static services => services.Add<OpenedChests>();
        long before;
        using (var game = player.Start())
        {
            Win(game, 2);
            Assert.False(game.Shows(Question)); // too early
            Win(game, 1);
            game.Click("Later");
            Win(game, 1);
            Assert.False(game.Shows(Question)); // just declined
            Win(game, 1);
            before = GemsOf(game);
            game.Click("Answer");
            game.Step(60);
            Assert.Contains(game.Lines, static line => line.Contains("https://example.org/survey"));
            Assert.True(game.Shows("Claim"));
            Assert.Equal(before, GemsOf(game));
            Assert.Empty(game.Errors);
        }
        using var again = player.Start();
        again.Step(5);
        Assert.Equal(before + 50, GemsOf(again));
        Win(again, 5);
        Assert.False(again.Shows(Question));
    }

    [Fact]
    public void Survey_request_appears_in_the_lobby_after_a_win()
    {
        Serve("https://example.org/survey", wins: 1);
        using LadderGame game = new(1, services => services.Add(new SettingsFolders(player.Settings)));
        game.Play(async () =>
        {
            await game.LeaveLobby();
            await game.PlayMatch(hitChance: 0);
            await game.Continue();
            await Wait.Until(() => game.Game.Shows(Question));
        });
    }

    [Fact]
    public void Only_web_addresses_are_accepted_as_surveys()
    {
        Serve("file:///bin/sh");
        using var game = player.Start();
        Win(game, 5);
        Assert.False(game.Shows(Question));
    }

    private void Serve(string address, int wins = 3)
    {
        player.Serve(nameof(AppRaterRemoteConfig), "{ \"IsEnabled\": true, \"TriggerLevels\": [1000] }"); // one question at a time
        player.Serve(nameof(SurveyRemoteConfig),
            $$"""{ "IsEnabled": true, "CampaignId": "spring", "MinimumLevelRequirement": {{wins}}, "RetriggerThreshold": 2, "MaxDismissals": 3, "SurveyURL": "{{address}}", "ItemId": "Gems", "Amount": 50 }""");
    }

    private static long GemsOf(HeadlessGame game) => game.Get<InventoryManager>().GemsWallet.Balance;

    /// <summary>Wins matches and returns to the lobby.</summary>
    private static void Win(HeadlessGame game, int matches)
    {
        var services = game.Host.Services;
        game.Loop.Enter(() =>
        {
            services.Get<GameStateManager>().SetState(GameState.Match);
            for (; matches > 0; matches--) services.Get<GameplayManager>().AddWin(null, "", 100, 3, GameType.Regular);
            services.Get<GameStateManager>().SetState(GameState.MainMenu);
            services.Get<SurveyManager>().SchedulePopup();
            services.Get<GameStateManager>().TriggerMainMenuEntered();
        });
        game.Step(60);
    }
}

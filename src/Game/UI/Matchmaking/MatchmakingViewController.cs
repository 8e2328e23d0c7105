using Farshot.Engine;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Loading;
using Farshot.Game.Config.Scheduling;
using Farshot.Game.Config.Texts;
using Farshot.Game.Core;
using Farshot.Game.Core.Registry;
using Farshot.Game.Feedback.Input;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.Match.Progress;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.UI.Matchmaking;

/// <summary>
/// Leads into the next match: its screen covers what is there, the arena is loaded behind it, and the duel waits until it has
/// gone. Whatever fails on the way, the player is back in the lobby and can try again.
/// </summary>
public sealed class MatchmakingViewController(
    UIService screens,
    LoadingManager loading,
    TournamentsManager ladder,
    GameplayManager games,
    ItemsCombatHelper combat,
    EnemyDatabase enemies,
    Wardrobe wardrobe,
    IInputManager input,
    GameStateManager states,
    DataManager registry,
    TinyMessages messages,
    Localization texts) : IMatchmakingViewController
{
    public const string AssetName = "MatchmakingView";

    private const double MostSecondsForFighters = 20;
    private const string PlayerBody = "robin";

    public bool IsWorking { get; private set; }

    public async Task<bool> FindMatch()
    {
        if (IsWorking) return true; // it is already on its way
        IsWorking = true;
        MatchmakingView? view = null;
        try
        {
            games.SetGameplayActive(true);
            var match = ladder.ComputeTemporaryLevelInfo();
            match.AllowsMovement = true;
            view = screens.CreateScreen<MatchmakingView>(AssetName);
            view.Initialize(Describe(match));
            screens.ShowScreen(view, UILayer.MiddleUI);
            await Wait.NextFrame();
        }
        catch
        {
            games.SetGameplayActive(false);
            End(view);
            throw;
        }
        LeadIntoMatch(view).Forget();
        return true;
    }

    private async Task LeadIntoMatch(MatchmakingView view)
    {
        using CancellationTokenSource left = new();
        loading.OnMainMenuLoadStarted += left.Cancel;
        try
        {
            using var locked = input.Lock();
            await Open(left.Token);
            await Wait.While(() => loading.IsCovering, left.Token);
            await view.Present(left.Token);
            End(view);
        }
        catch (Exception error)
        {
            games.SetGameplayActive(false);
            End(view);
            if (left.IsCancellationRequested) return; // somebody else leads to the lobby
            Log.Error("Matchmaking did not lead to a match", error);
            await ReturnToLobby();
        }
        finally { loading.OnMainMenuLoadStarted -= left.Cancel; }
    }

    /// <summary>Loads the arena and ends when both fighters stand in it.</summary>
    private async Task Open(CancellationToken cancel)
    {
        var level = ladder.GetSelectedLevelData() ?? throw new InvalidOperationException("The next match has no level.");
        do await Wait.While(() => loading.IsLoading, cancel);
        while (!await loading.LoadHidden(level.LoadingData));
        if (!await Wait.AtMost(MostSecondsForFighters, registry.WaitUntilSet(["Player", "Enemy"], cancel)))
            throw new TimeoutException("Nobody came to the match.");
        cancel.ThrowIfCancellationRequested();
    }

    private void End(MatchmakingView? view)
    {
        screens.DestroyScreen(view);
        IsWorking = false;
    }

    private async Task ReturnToLobby()
    {
        messages.ShowTinyMessage(texts.GetTranslation("Loading.Failed"));
        if (loading.IsInMainMenu) states.SetState(GameState.MainMenu);
        else await loading.LoadMainMenuScene();
    }

    private MatchmakingInitializeData Describe(TemporaryLevelInfo match)
    {
        BattleItemsSet enemyItems = new(match.EnemyWeaponData, match.EnemyGlassesData, match.EnemyUniformData);
        return new(
            match.WeaponType,
            new(games.PlayerName, match.PlayerPower, PlayerBody, combat.GetPlayerBattleItems(match.WeaponType)),
            new(games.EnemyName ?? "", match.EnemyPower, match.Enemy?.Body ?? PlayerBody, enemyItems),
            DrawAvatars(new(games.GlobalGamesPlayed)));
    }

    /// <summary>Other people of the ladder. Their chance is not that of the game: it must not change who wins.</summary>
    private IReadOnlyList<Outfit> DrawAvatars(RandomSource random)
    {
        var choice = enemies.Enemies.Values.Where(static enemy => enemy.Body.Length > 0).DistinctBy(static enemy => enemy.Body).ToList();
        random.Shuffle(choice);
        return [.. choice.Select(enemy => wardrobe.Dress(enemy.Body, new[] { enemy.Draw(EquipmentSlotType.Uniform, random), enemy.Draw(EquipmentSlotType.Glasses, random) }.OfType<EquipmentData>().Select(static gear => gear.ItemId)))];
    }
}

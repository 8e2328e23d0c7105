using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Features.Tourneys.Screens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Match.Cameras;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Results;
using Farshot.Game.Modes;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Tourneys.Stadium;

/// <summary>Winners' ceremony of a tourney: places the best three on the podium in their equipment and shows the player's prizes.</summary>
public sealed class WinnersCeremony(WinPodium podium, ItemsCombatHelper combat, UiManager ui, SoundManager sounds, MenuMusicController music,
    IReadOnlyList<IWinPoints> points)
{
    private const double MostSecondsToDress = 4;
    private const double BeforeFanfare = 1.2; // seconds in which only the winners are seen
    private const double BeforeResult = 0.15;

    private static readonly Tone[] Tones = [Tone.Gold, Tone.Grey, new(Color.Parse("#f0b27a"), Color.Parse("#c8793a"), Color.Parse("#8a4c1c"))];

    /// <param name="winners">The best first.</param>
    /// <param name="title">The text key of the player's place.</param>
    /// <param name="fill">Fills in the prizes; null for none.</param>
    /// <param name="leave">Leaves the ceremony.</param>
    /// <param name="isSurvival">
    /// The names have the colours of the player and the rivals, not of the places; the prizes appear one after the other, and the score of the
    /// headshot event can be doubled for a video.
    /// </param>
    public async Task Show(MatchTemplate.Duel duel, IReadOnlyList<IRankedMember> winners, string title, Action<RankedWinScreen>? fill, Func<Task<bool>> leave,
        CancellationToken cancel, bool isSurvival)
    {
        var stage = await Gather(duel, winners, cancel);
        if (stage is not null)
        {
            duel.Player.Object.Root.Children.Add(ConfettiRain.Build(stage.At));
            sounds.Play("cannon");
        }
        await Wait.Seconds(BeforeFanfare, cancel: cancel);
        music.PlayJingle(winners[0].IsPlayer ? "cup_won" : "victory");
        await Wait.Seconds(BeforeResult, cancel: cancel);
        var screen = ui.ShowUiElement<RankedWinScreen>(UILayer.FrontUI);
        foreach (var (winner, place, tone) in winners.Zip(stage?.Places ?? [], Tones))
            screen.AddName(winner.Nickname, place, !isSurvival ? tone : winner.IsPlayer ? Tone.Green : Tone.Red);
        screen.Show(title, fill is null ? null : won =>
        {
            fill(won);
            ShowPoints(won, isSurvival);
        }, leave, isStepwise: isSurvival).Forget();
        await Wait.Until(() => screen.IsDestroyed || duel.Player.IsDestroyed);
        screen.Dispose(); // the match was left in another way
    }

    /// <summary>Equips the winners and places them on the podium while the view is dark.</summary>
    private async Task<ArenaData.Stage?> Gather(MatchTemplate.Duel duel, IReadOnlyList<IRankedMember> winners, CancellationToken cancel)
    {
        using var dark = await podium.Darken();
        List<Character> fighters = [];
        // Fighters who have not fought come first.
        Queue<Character> free = new(duel.Others.SelectMany(static pair => new[] { pair.BotA, pair.BotB }).OrderBy(static bot => bot.Object.Active));
        foreach (var winner in winners)
            fighters.Add(winner.IsPlayer && !duel.Player.IsDead ? duel.Player : Dress(free.Dequeue(), winner));
        foreach (var pair in duel.Pairs)
            foreach (var fighter in new Character[] { pair.BotA, pair.BotB })
                if (!fighters.Contains(fighter)) fighter.Object.Active = false;
        fighters.ForEach(PullOutProjectiles);
        await Wait.AtMost(MostSecondsToDress,
            Wait.Until(() => fighters.TrueForAll(static fighter => fighter.Components.RenderingComponents is not { IsDressed: false }), cancel));
        return podium.Show(fighters);
    }

    private static void PullOutProjectiles(Character fighter)
    {
        foreach (var stuck in fighter.Object.GetAllInTree<StuckProjectile>()) stuck.Object.Active = false;
        foreach (var wound in fighter.Object.GetAllInTree<Projectile>().Where(static projectile => projectile.IsFake)) wound.Object.Active = false;
    }

    private void ShowPoints(RankedWinScreen screen, bool doublesScore)
    {
        foreach (var row in new[] { screen.LeaguePoints, screen.HeadshotScore }) row.Active = false;
        foreach (var kind in points)
        {
            var row = kind.ItemId switch
            {
                Constants.Currencies.LeaguePoints => screen.LeaguePoints,
                Constants.Currencies.HeadshotScore => screen.HeadshotScore,
                _ => null
            };
            if (row is null || kind.GetWon() is not { Reward.Amount: > 0 } won) continue;
            if (row == screen.HeadshotScore && !doublesScore) won = won with { Multiplier = 1 };
            RankedWinScreen.Write(row, won, kind.HandleMultiplied);
        }
        screen.LeaguePoints.Parent!.Active = screen.LeaguePoints.Active || screen.HeadshotScore.Active;
    }

    private Character Dress(Character fighter, IRankedMember member)
    {
        fighter.Object.Active = true;
        var worn = member.IsPlayer ? combat.GetPlayerBattleItems(EquipmentSlotType.Bow) : member.Worn;
        if (fighter.Components.RenderingComponents is { } looks)
        {
            looks.IsRival = !member.IsPlayer;
            looks.SetBody(member.EnemyData?.Body ?? "robin");
        }
        fighter.SetEquipment(null, worn?.Uniform, worn?.Glasses);
        return fighter;
    }
}

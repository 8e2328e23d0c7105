using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Lobby tile of the tournament: its emblem, the player's points and the remaining time.</summary>
public sealed class TournamentTile : Component
{
    private const float LongestSeconds = 0.85f;

    private int? score;
    private int shown;

    public required EventTile Tile { get; set; }
    public required TextPart Rewards { get; set; }

    public static SceneObject Build()
    {
        var tile = EventTile.Build(LookOf(TournamentLook.BullseyeBlitz));
        var rewards = Badges.OnCorner("", 50);
        tile.Children.Add(rewards);
        tile.Add(new TournamentTile { Tile = tile.Require<EventTile>(), Rewards = rewards });
        return tile;
    }

    public void ShowLocked(TournamentLook look, string unlockWins)
    {
        Tile.Look = LookOf(look);
        Tile.ShowLocked(unlockWins);
        Rewards.Active = false;
    }

    /// <summary>Shows an invitation, or a reward that can be claimed at the end.</summary>
    public void ShowCall(TournamentLook look, string word, bool hasReward)
    {
        Tile.Look = LookOf(look);
        if (hasReward) Tile.ShowReward(word);
        else Tile.ShowCall(word);
        Rewards.Active = false;
    }

    /// <param name="text">The remaining time.</param>
    /// <param name="seen">The points last shown; the difference is animated.</param>
    /// <param name="unclaimed">Number of unclaimed rewards.</param>
    public void Show(TournamentLook look, string text, int seen, int points, int unclaimed = 0)
    {
        Tile.Look = LookOf(look);
        if (score is null || points < score) shown = Math.Min(seen, points); // with fewer points, it is a new tournament
        Tile.ShowRunning(text, score: $"{shown:N0}");
        Rewards.Active = unclaimed > 0;
        Rewards.Label.Text = $"{unclaimed}";
        if (points != score) Count(points);
    }

    /// <summary>Animates the points, with up to a tenth of a second for each.</summary>
    private void Count(int to)
    {
        var from = shown;
        score = to;
        if (from == to) return;
        Tile.Face.Object.PlayMotion("card_swell");
        Tween.Run(this, (tile, part) => tile.Write(from + (int)((to - from) * part)), Math.Min(Math.Abs(to - from) / 10f, LongestSeconds)).After(0.3f)
            .With(Ease.Linear); // also while a table covers the lobby
    }

    private void Write(int points)
    {
        shown = points;
        Tile.Score.Text = $"{points:N0}";
    }

    private static EventLook LookOf(TournamentLook look) => new(look.Emblem, look.NameKey, look.Sky with { Lip = look.Accent.Lip });
}

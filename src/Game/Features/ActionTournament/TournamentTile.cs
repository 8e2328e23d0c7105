using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>The tournament in the lobby: its emblem, the player's points and the time that is left.</summary>
public sealed class TournamentTile : Component
{
    private const float LongestSeconds = 0.85f;

    public required EventTile Tile { get; set; }
    public required SceneObject Rewards { get; set; }

    public static SceneObject Build()
    {
        var tile = EventTile.Build(LookOf(TournamentLook.BullseyeBlitz));
        var rewards = Badges.OnCorner("", 50);
        tile.Children.Add(rewards);
        tile.Add(new TournamentTile { Tile = tile.Require<EventTile>(), Rewards = rewards });
        return tile;
    }

    /// <param name="text">The time that is left, or the wins that open it.</param>
    /// <param name="unclaimed">The rewards that wait.</param>
    public void Show(TournamentLook look, string text, int unclaimed = 0, bool isLocked = false)
    {
        Tile.Look = LookOf(look);
        if (isLocked) Tile.ShowLocked(text);
        else Tile.ShowRunning(text, score: "0");
        Rewards.Active = unclaimed > 0;
        Rewards.Find("Text")!.Require<Label>().Text = unclaimed.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>New points roll in, up to a tenth of a second for each.</summary>
    public void Count(int from, int to)
    {
        Tile.Score.Text = Write(Math.Min(from, to));
        if (from >= to) return;
        Tile.Face.Transform.PunchScale(new(0.14f), 0.4f, 2).While(this);
        Tween.Run(Tile.Score, (shown, part) => shown.Text = Write(from + (int)((to - from) * part)), Math.Min((to - from) / 10f, LongestSeconds)).After(0.3f).With(Ease.Linear).While(this);
    }

    private static EventLook LookOf(TournamentLook look) => new(look.Emblem, look.NameKey, look.Sky with { Lip = look.Accent.Lip });

    private static string Write(int points) => points.ToString("N0", CultureInfo.InvariantCulture);
}

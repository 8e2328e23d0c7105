using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>World Clash's tile in the lobby: both animals on their colours, and below them the score or the player's next action.</summary>
public sealed class WorldClashTile : Component
{
    private static readonly EventLook Look = new(null, "GetMore.WorldClashName", WorldClashTeamLook.Cold, WorldClashTeamLook.Hot);
    private static readonly Color Shade = Color.Parse("#8d82b4"); // tint of the animals while the event is locked

    private const float LeftHeight = 22; // of the left animal above the middle

    public required EventTile Tile { get; set; }
    public required FilePicture Left { get; set; }
    public required FilePicture Right { get; set; }

    /// <summary>The player's team, above the animals while it waits for the competition.</summary>
    public required Label Team { get; set; }

    public static SceneObject Build()
    {
        var tile = EventTile.Build(Look);
        var (left, right) = (Animal("Left", 0.27f, LeftHeight), Animal("Right", 0.73f, -2));
        left.Transform.Scale = new(-1, 1, 1);
        var team = Parts.Label("Team", "", TextStyles.Number with { Size = 29, MinSize = 18 }, Placement.AlongTop(44, new(12, 0)));
        var face = tile.Require<EventTile>().Face.Object;
        face.Children.Add(left);
        face.Children.Add(right);
        face.Children.Add(team);
        (left.SiblingIndex, right.SiblingIndex) = (0, 1); // behind the lock
        tile.Add(new WorldClashTile
        {
            Tile = tile.Require<EventTile>(),
            Left = left.Require<FilePicture>(),
            Right = right.Require<FilePicture>(),
            Team = team.Label,
        });
        return tile;

        static SceneObject Animal(string name, float side, float height) =>
            FilePicture.Build(name, "", new() { AnchorMin = new(side, 0.5f), AnchorMax = new(side, 0.5f), Position = new(0, height), SizeDelta = new(108) });
    }

    /// <param name="text">A time, the player's next action, or the wins that unlock the event.</param>
    /// <param name="caption">Stands above a time.</param>
    /// <param name="share">The left team's part of all points; null while there are none.</param>
    /// <param name="isLeftBoosted">Null while neither team has the boost.</param>
    /// <param name="isCalling">The player has to choose a team.</param>
    /// <param name="hasReward">The week is over, and rewards can be claimed.</param>
    /// <param name="team">The player's team, shown above the animals.</param>
    public void Show(WorldClashTeamLook left, WorldClashTeamLook right, string text, string caption = "",
        float? share = null, bool? isLeftBoosted = null, bool isCalling = false, bool hasReward = false, string team = "")
    {
        ShowTeams(left, right, Color.White, isLeftBoosted);
        Team.Text = team;
        var place = Left.Object.Require<Placement>();
        place.Position = place.Position with { Y = team.Length > 0 ? 0 : LeftHeight }; // its ears would be behind the name
        if (hasReward) Tile.ShowReward(text);
        else if (isCalling) Tile.ShowCall(text);
        else if (share is { } part) Tile.ShowRunning(text, caption, part);
        else Tile.ShowWaiting(text, caption);
    }

    /// <summary>Shows the locked event with the number of wins that unlock it.</summary>
    public void ShowLocked(WorldClashTeamLook left, WorldClashTeamLook right, string wins)
    {
        ShowTeams(left, right, Shade);
        Tile.ShowLocked(wins);
    }

    private void ShowTeams(WorldClashTeamLook left, WorldClashTeamLook right, Color tint, bool? isLeftBoosted = null)
    {
        Tile.Look = Look with { Tone = left.Tone, Rival = right.Tone };
        Left.Path = isLeftBoosted == true ? left.Furious : left.Idle;
        Right.Path = isLeftBoosted == false ? right.Furious : right.Idle;
        foreach (var animal in new[] { Left, Right }) animal.Object.Require<Image>().Color = tint;
    }
}

using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.Leagues.Config;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.Leagues.Screens;

/// <summary>View of the list of all leagues and of the promotion ceremony.</summary>
public sealed class AllLeaguesView : Component
{
    private const float StageHeight = -330; // from the middle of the screen

    private readonly List<LeagueStep> leagues = [];

    public required Surface Sky { get; set; }
    public required Surface Head { get; set; }
    public required SceneObject Steps { get; set; }
    public required ScrollView List { get; set; }
    public required Translator Title { get; set; }
    public required Button BackButton { get; set; }

    /// <summary>Shown during the ceremony: the cheering player behind the new league, with a light.</summary>
    public required SceneObject Stage { get; set; }
    public required Group StageFade { get; set; }
    public required FighterPortrait Hero { get; set; }
    public required Placement Winner { get; set; }
    public required Placement Sun { get; set; }
    public required Placement Glow { get; set; }

    /// <summary>From the lowest to the highest.</summary>
    public IReadOnlyList<LeagueStep> Leagues => leagues;

    public LeagueStep Add()
    {
        var step = LeagueStep.Build();
        Steps.Children.Add(step);
        leagues.Add(step.Require<LeagueStep>());
        return leagues[^1];
    }

    /// <summary>Scrolls so that there is room for the player's fighter above a league, even beyond the end of the list.</summary>
    public void MakeRoomAbove(LeagueStep league)
    {
        List.Enabled = false; // it would spring back
        var height = List.Transform.ToLocalPoint(league.Transform.WorldPosition).Y;
        Steps.Require<Placement>().Position += new Vector2(0, StageHeight - height);
    }

    /// <param name="league">Beyond the last index when the player has completed all leagues.</param>
    public void ShowCurrent(int league)
    {
        Sky.Skin = ((SummitSkin)Sky.Skin!) with { Sky = LeagueLook.Of(league) };
        var sky = LeagueLook.Of(league).Bottom;
        Head.Skin = new FadeSkin(sky, sky.WithAlpha(0), 0.55f); // the list fades away below the title
        for (var i = 0; i < leagues.Count; i++)
            leagues[i].Show(i < league ? LeagueStep.Status.Passed : i == league ? LeagueStep.Status.Current : LeagueStep.Status.Upcoming);
    }
}

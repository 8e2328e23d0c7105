using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Leagues;

/// <summary>The parts of the screen of the player's league.</summary>
public sealed class LeagueScreenView : Component
{
    public required FighterPortrait Hero { get; set; }
    public required Surface Sky { get; set; }
    public required Image Crest { get; set; }
    public required Label League { get; set; }
    public required Label Player { get; set; }

    /// <summary>The board with the way to the next league.</summary>
    public required SceneObject Way { get; set; }
    public required SceneObject Bar { get; set; }
    public required Image From { get; set; }
    public required Image To { get; set; }
    public required Button PromoteButton { get; set; }
    public required Placement Table { get; set; }
    public required SceneObject Rows { get; set; }
    public required ScrollView List { get; set; }

    /// <summary>The player's row once more, always in sight.</summary>
    public required PersonRow Own { get; set; }
    public required Button CloseButton { get; set; }
    public required Button AllLeaguesButton { get; set; }
    public required float RowWidth { get; set; }

    /// <param name="name">The league's name, as the player reads it.</param>
    public void ShowLeague(int league, string name, string player)
    {
        Sky.Skin = ((SummitSkin)Sky.Skin!) with { Sky = LeagueLight.Of(league) };
        Crest.Picture = From.Picture = LeagueIcons.All[league];
        To.Picture = LeagueIcons.All[Math.Min(league + 1, LeagueIcons.All.Count - 1)];
        From.Object.Find("Number")!.Require<Label>().Text = $"{league + 1}";
        To.Object.Find("Number")!.Require<Label>().Text = $"{league + 2}";
        League.Text = name;
        Player.Text = player;
    }

    /// <param name="share">How much of the league lies behind the player, from 0 to 1.</param>
    public void ShowProgress(float share, long points)
    {
        Bar.Find("Fill")!.Require<BarFill>().FillAmount = share;
        Bar.Find("Text")!.Require<Label>().Text = LeagueLight.Write(points);
    }

    /// <summary>The end of the league is reached: the way up takes the place of the small rewards.</summary>
    public void ShowPromotion(bool isPossible)
    {
        PromoteButton.Object.Active = isPossible;
        Bar.Require<Placement>().Position = new(0, isPossible ? 60 : 6);
        foreach (var milestone in Bar.GetAllInTree<RewardBubble>()) milestone.Object.Active = !isPossible;
    }

    /// <summary>The highest league has no next one: its own crest stands at the end, ticked.</summary>
    public void ShowLast()
    {
        To.Picture = Crest.Picture;
        To.Object.Find("Tick")!.Active = true;
        To.Object.Find("Number")!.Active = false;
    }

    /// <summary>There is no way any more, only the table.</summary>
    public void ShowEnd()
    {
        Way.Active = false;
        var rise = LeagueScreenTemplate.BoardHeight;
        Table.SizeDelta += new Vector2(0, rise);
        Table.Position += new Vector2(0, rise / 2);
    }

    /// <param name="share">Where in the league it lies, from 0 to 1.</param>
    public RewardBubble AddMilestone(float share, bool isBelow)
    {
        var milestone = RewardBubble.Build(share, "Rewards.Claim", isBelow);
        Bar.Children.Add(milestone);
        return milestone.Require<RewardBubble>();
    }

    public PersonRow AddMember(bool isOwn = false)
    {
        var row = PersonRow.Build(RowWidth, isOwn: isOwn);
        Rows.Children.Add(row);
        return row.Require<PersonRow>();
    }
}

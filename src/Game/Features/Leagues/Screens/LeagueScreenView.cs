using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Leagues.Screens;

/// <summary>View of the league screen.</summary>
public sealed class LeagueScreenView : Component
{
    public required FighterPortrait Hero { get; set; }
    public required Surface Sky { get; set; }
    public required Image Crest { get; set; }
    public required Translator League { get; set; }
    public required Label Player { get; set; }

    /// <summary>The board with the progress to the next league.</summary>
    public required SceneObject Way { get; set; }
    public required ProgressBar Bar { get; set; }
    public required LeagueRewardsBlock Rewards { get; set; }
    public required LeagueEnd From { get; set; }
    public required LeagueEnd To { get; set; }
    public required Button PromoteButton { get; set; }
    public required Placement Table { get; set; }
    public required SceneObject Rows { get; set; }
    public required ScrollView List { get; set; }

    /// <summary>A copy of the player's row that is always visible.</summary>
    public required PersonRow Own { get; set; }
    public required Button CloseButton { get; set; }
    public required Button AllLeaguesButton { get; set; }

    /// <param name="isLast">There is no next league: its own crest is shown at the end, ticked.</param>
    public void ShowLeague(int league, bool isLast)
    {
        Sky.Skin = ((SummitSkin)Sky.Skin!) with { Sky = LeagueLook.Of(league) };
        if (LeagueLook.NameOf(league) is { } name) League.Key = name;
        Crest.Picture = From.Crest.Picture = LeagueLook.CrestOf(league);
        To.Crest.Picture = LeagueLook.CrestOf(isLast ? league : league + 1);
        From.Number.Text = $"{league + 1}";
        To.Number.Text = isLast ? "" : $"{league + 2}";
        To.Tick.Active = isLast;
    }

    /// <param name="share">Progress through the league, from 0 to 1.</param>
    public void ShowProgress(float share, long points)
    {
        Bar.Fill.FillAmount = share;
        Bar.Label.Text = LeagueLook.Write(points);
    }

    /// <summary>Shows the promotion button instead of the small rewards when the end of the league is reached.</summary>
    /// <param name="isLast">There is no league above: the player only gets the prize.</param>
    public void ShowPromotion(bool isPossible, bool isLast)
    {
        PromoteButton.Object.Translate(isLast ? "Rewards.Claim" : "Leagues.Promote");
        PromoteButton.Object.Active = isPossible;
        Bar.Require<Placement>().Position = new(0, isPossible ? 60 : 6);
        Rewards.Object.Active = !isPossible;
    }

    /// <summary>Hides the progress when the last league is completed; only the table is left.</summary>
    public void ShowEnd()
    {
        if (!Way.Active) return;
        Way.Active = false;
        var rise = LeagueScreenTemplate.BoardHeight;
        Table.SizeDelta += new Vector2(0, rise);
        Table.Position += new Vector2(0, rise / 2);
    }

    public PersonRow AddMember(bool isOwn = false)
    {
        var row = PersonRow.Build(LeagueScreenTemplate.RowWidth, isOwn: isOwn);
        Rows.Children.Add(row);
        return row.Require<PersonRow>();
    }
}

/// <summary>An end of the bar: a league with its number, ticked when nothing follows.</summary>
public sealed record LeagueEnd(Image Crest, Label Number, SceneObject Tick);

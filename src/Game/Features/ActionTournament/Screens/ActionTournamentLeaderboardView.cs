/*
 * Builds the leaderboard page once as a tree of scene objects and fills its changing parts
 * afterwards. Build lays out the static frame and gives the view references to the lists, labels
 * and buttons inside it. The controller then calls SetPlaces for the table, SetOwn for the fixed
 * row at the foot and SetUnclaimed for the claim buttons, and drives the progress bar through
 * Thresholds. Both kinds of rows come from BuildRow, so a change there affects the table and the
 * own row alike.
 */
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Leaderboard screen of a tournament: fifty places with their rewards, and above them the progress of the rewards for points.</summary>
public sealed class ActionTournamentLeaderboardView : ActionTournamentBaseView
{
    private const float Width = 1016;
    /// <summary>
    /// The 44 is twice the side inset of 22 that the table's window has in Build, which makes a row
    /// 972 wide. Change both together, or the rows no longer fit the window.
    /// </summary>
    private const float RowWidth = Width - 44;
    private const float RowHeight = 118;

    public required TournamentLook Look { get; set; }
    public required SceneObject Places { get; set; }
    public required SceneObject OwnPlace { get; set; }
    public required ActionTournamentThresholdProgressBar Thresholds { get; set; }

    /// <summary>Buttons for claiming a reward, shown while one is available.</summary>
    public required SceneObject Claim { get; set; }
    public required Label Unclaimed { get; set; }
    public required Button ClaimButton { get; set; }
    public required Button DoubleButton { get; set; }

    public required FighterPortrait Figure { get; set; }
    public required Button CostumeButton { get; set; }
    public required Button HelpButton { get; set; }

    public static SceneObject Build(TournamentLook look)
    {
        var head = EventHeader.Build(look.NameKey);
        FighterPortrait figure = new() { Size = (800, 800), Eye = new(0.75f, 1.3f, 2.55f), Target = new(0.09f, 1.2f, 0) };
        // The picture is 540 high and hangs from the top of a window of 440, so the mask cuts off
        // its lowest 100 units.
        SceneObject window = new("Window") // ends behind the button
        {
            Components = { Placement.At(1, 1, 46, -214, 540, 440), new Mask() },
            Children = { Parts.Film("Figure", figure, Placement.At(0.5f, 1, 0, 0, 540, 540)) },
        };
        var thresholds = ActionTournamentThresholdProgressBar.Build(look, 630).Hang(0, 1, 32, -326);
        var costume = Buttons.IconText(look.Shard, "", Tone.Violet, 330, 112, TextStyles.Button with { Size = 44 }).Translate("AT.Costume");
        // The button begins 596 below the top and is 112 high, so it reaches down to 708. The
        // figure's window ends at 214 + 440 = 654, within that span, which hides the cut edge.
        // Move the two together.
        costume.Require<Placement>().Hang(1, 1, -44, -596);

        var claim = Buttons.Text("", Tone.Gold, 330, 124, TextStyles.Button).Translate("AT.Claim");
        var twice = Buttons.IconText(SignIcons.Video, "x2", Tone.Violet, 240, 124);
        var badge = Badges.OnCorner("1", 56);
        // The badge sits on the claim button and its label becomes Unclaimed, so the "1" stands
        // only until SetUnclaimed writes the real count.
        claim.Children.Add(badge);
        SceneObject claims = new("Claim")
        {
            Components = { Placement.At(0, 1, 56, -516, 600, 130), new HorizontalGroup { Spacing = 24 } },
            Children = { claim, twice },
        };

        var places = Columns.Build("Places");
        SceneObject table = new("Table")
        {
            Components =
            {
                Placement.Column(0.5f, 0, Width, bottom: 206, top: 738),
                new Surface { Skin = new PanelSkin() },
            },
            Children = { Columns.Window(places, Placement.Fill(new(22, 20)), 26) },
        };
        // The row covers 60 to 178 from the bottom and the table starts at 206, which leaves a gap
        // of 28.
        SceneObject own = new("Own place") // as wide as the table, its row as wide as those in it
        {
            Components = { Placement.At(0.5f, 0, 0, 60, Width, RowHeight), new Surface { Skin = new RowSkin(IsOwn: true) } },
        };
        // CloseButtons has to be filled here, because the base class subscribes Exit to its
        // buttons once, in OnCreate.
        ActionTournamentLeaderboardView view = new()
        {
            Look = look,
            Places = places,
            OwnPlace = own,
            Thresholds = thresholds.Require<ActionTournamentThresholdProgressBar>(),
            Claim = claims,
            Unclaimed = badge.Label,
            ClaimButton = claim.Button,
            DoubleButton = twice.Button,
            Figure = figure,
            CostumeButton = costume.Button,
            Timer = head.AddTimer(),
            HelpButton = head.AddHelp(),
            CloseButtons = [head.AddClose()],
        };
        // Takes the placement from the figure's own object, so the figure must already be part of
        // the window built above.
        TournamentBackdrop backdrop = new() { Look = look, Behind = figure.Object.Require<Placement>(), Reach = 254 };
        // The window comes first and the costume button last, so that the button lies over the
        // lower edge of the figure.
        return Panels.Page(view, new("Backdrop") { Components = { Placement.Fill(), backdrop } },
            Panels.Frame(window, head, thresholds, claims, table, own, costume));
    }

    /// <param name="places">From the first to the last.</param>
    public void SetPlaces(IReadOnlyList<TournamentPlace> places)
    {
        Places.Clear();
        // Stripes follow the place number, not the position in the list: place 1 is dark, place 2
        // light. The player's row gets its own skin instead of a stripe.
        foreach (var place in places) Places.Children.Add(BuildRow(place, place.IsPlayer ? new RowSkin(IsOwn: true) : new StripeSkin(place.Number % 2 == 1)));
    }

    public void SetOwn(TournamentPlace place)
    {
        OwnPlace.Clear();
        // The surrounding object already has the skin of the player's row, so the row inside it
        // takes the light stripe.
        OwnPlace.Children.Add(BuildRow(place, new StripeSkin(IsDark: false)));
    }

    /// <param name="count">Number of unclaimed rewards for points.</param>
    public void SetUnclaimed(int count)
    {
        // Claim holds both buttons, so a count of 0 hides the plain and the doubled claim
        // together.
        Claim.Active = count > 0;
        Unclaimed.Text = $"{count}";
    }

    private SceneObject BuildRow(TournamentPlace place, Skin ground)
    {
        var built = PersonRow.Build(RowWidth, RowHeight, place.IsPlayer, 345, ground);
        var row = built.Require<PersonRow>();
        row.Show(place.Number, place.Name, "", place.Face);
        row.AddLine($"{place.Score:N0}", Look.Points);
        built.Children.Add(Prizes.Row(place.Prizes, 16));
        return built;
    }
}

/// <summary>Leaderboard row of a participant.</summary>
public sealed record TournamentPlace(int Number, string Name, Picture? Face, int Score, IReadOnlyList<Prize> Prizes, bool IsPlayer = false);

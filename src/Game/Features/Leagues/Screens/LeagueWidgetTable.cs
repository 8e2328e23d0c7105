using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core;
using Farshot.Game.Menu.Header;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Leagues.Screens;

/// <summary>Scrolling table of all members in the league widget. It creates only a few rows, and reuses them for the visible members.</summary>
public sealed class LeagueWidgetTable : Component
{
    private const float RowHeight = 68;
    private const float Step = RowHeight + 8;
    private const int RowsInSight = 7; // including those about to scroll into view

    private readonly List<PersonRow> others = [];
    private IReadOnlyList<LeagueMemberModel> members = []; // without the player, the best first

    /// <summary>The column of all members, as high as if all rows existed.</summary>
    public required Placement Rows { get; set; }
    public required ScrollView Scroll { get; set; }

    /// <summary>The player's row; null before the first members.</summary>
    public PersonRow? Own { get; private set; }

    /// <summary>The player's place, counted from 0; fractional while the row moves.</summary>
    public float Place { get; private set; }
    public long Points { get; private set; }

    /// <summary>The player's place, counted from 1.</summary>
    public int Number => NumberOf(Place);

    /// <summary>Whether rows of other members are visible, too.</summary>
    public bool HasOthers { get; set; }

    /// <summary>The player's own row was pressed.</summary>
    public event Action? PlayerClicked;

    /// <param name="rivals">All other members of the league, the best first.</param>
    public void SetMembers(IReadOnlyList<LeagueMemberModel> rivals, string playerName)
    {
        members = rivals;
        if (Own is null) BuildRows();
        Own!.Name.Text = playerName;
        Rows.SizeDelta = Rows.SizeDelta with { Y = (members.Count + 1) * Step };
    }

    /// <summary>Moves the player to a place, and scrolls the table so that the row is in its middle.</summary>
    /// <param name="written">The place written on the row, if the row is not there yet.</param>
    public void Show(float place, long points, float? written = null)
    {
        (Place, Points) = (place, points);
        var window = Object.Require<Placement>().Size.Y;
        Rows.Position = new(0, Math.Clamp(Place * Step + RowHeight / 2 - window / 2, 0, Math.Max(0, Rows.SizeDelta.Y - window)));
        Own!.Medal.Show(NumberOf(written ?? place));
        Own.Score.Text = LeagueLook.Write(Points);
        Put(Own, Place);
        ShowRowsInSight();
    }

    /// <summary>Makes the rows above and below the player's recoil briefly.</summary>
    public void Recoil()
    {
        foreach (var row in others)
        {
            var away = row.Transform.Position.Y > Own!.Transform.Position.Y ? 1 : -1;
            if (row.Object.Active) row.Transform.PunchPosition(new(0, 14 * away, 0), 0.3f, vibrato: 7).While(this);
        }
    }

    protected override void OnCreate() => Scroll.Scrolled += ShowRowsInSight;

    /// <summary>Assigns the rows to the visible members. Bots that the player passes make room.</summary>
    private void ShowRowsInSight()
    {
        var (top, window) = (Rows.Position.Y, Object.Require<Placement>().Size.Y);
        var first = Math.Max(0, (int)(top / Step) - 1);
        for (var i = first; i < first + others.Count; i++)
        {
            var row = others[i % others.Count];
            var place = i + Math.Clamp(i + 1 - Place, 0, 1);
            row.Object.Active = HasOthers && i < members.Count && place * Step + RowHeight > top && place * Step < top + window;
            if (!row.Object.Active) continue;
            row.Show(NumberOf(place), members[i].Name, LeagueLook.Write(members[i].ExpPoints), members[i].Avatar);
            Put(row, place);
        }
    }

    private static int NumberOf(float place) => 1 + (int)MathF.Round(place);

    private static void Put(PersonRow row, float place) => row.Object.Require<Placement>().Position = new(0, -place * Step);

    private void BuildRows()
    {
        for (var i = 0; i < RowsInSight; i++) others.Add(Add(isOwn: false));
        Own = Add(isOwn: true);
        Own.Object.Add(new AvatarView { Face = Own.Face });
        Own.Object.Add(new Button());
        Own.Object.Require<Button>().OnPointerClick += () => PlayerClicked.Raise(this);
    }

    private PersonRow Add(bool isOwn)
    {
        var row = PersonRow.Build(LeagueWidgetTemplate.Width - (isOwn ? 48 : 56), RowHeight, isOwn);
        row.Require<Placement>().Hang(0.5f, 1, 0, 0);
        Rows.Object.Children.Add(row);
        return row.Require<PersonRow>();
    }
}

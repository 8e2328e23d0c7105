using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Menu.Header;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.Leagues;

/// <summary>
/// The league in the lobby. Folded it says where the player stands. When he has won points it unfolds to a small table, and he
/// climbs past everybody he has overtaken.
/// </summary>
public sealed class LeagueWidgetView : Component
{
    public const float FoldedHeight = 84;
    public const float ArrowDown = 90; // degrees

    private const float UnfoldedHeight = 346; // the player between two others
    private const float LockedWidth = 500;
    private const float RowHeight = 68;
    private const float Step = RowHeight + 8;
    private const float FoldSeconds = 0.3f;
    private const float AutoFoldSeconds = 3;
    private const float ClimbSeconds = 1.5f;

    private static readonly Color Shade = Color.Parse("#8d82b4"); // on the crest while it is not the player's

    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly Localization texts = null!;

    private readonly List<PersonRow> others = []; // by their points, highest first
    private PersonRow? own;
    private float place; // the player's, between two others while he climbs
    private long points;
    private int firstPlace; // of the others, counted from 0
    private bool hasOthers; // until the table is folded again
    private Sequence? climbing;
    private Tween? folding;
    private Tween? resting;

    public required Image Crest { get; set; }
    public required SceneObject Lock { get; set; }
    public required Translator Name { get; set; }
    public required Label OwnPlace { get; set; }

    /// <summary>Seen for the rest of the visit in which he has climbed.</summary>
    public required SceneObject Risen { get; set; }
    public required Image Prize { get; set; }

    /// <summary>Says that the player can move up, or that a reward waits for him.</summary>
    public required SceneObject Call { get; set; }
    public required SceneObject Rows { get; set; }
    public required Placement List { get; set; }
    /// <summary>Lets new points fly to the player's row.</summary>
    public required LeagueParticleAnimator Points { get; set; }
    public required Button Button { get; set; }
    public required Button FoldButton { get; set; }
    public required SequenceTweener Arrow { get; set; }

    public bool IsUnfolded { get; private set; }

    public void ShowLeague(int league, Picture prize)
    {
        Crest.Picture = LeagueLight.CrestOf(league);
        Name.Key = LeagueLight.NameOf(league);
        Prize.Picture = prize;
    }

    /// <summary>Not open yet: so many wins open it.</summary>
    public void ShowLocked(int wins)
    {
        Object.Require<Placement>().SizeDelta = new(LockedWidth, FoldedHeight);
        (Name.Key, OwnPlace.Text, Prize.Picture) = ("Menu.Leagues", texts.Format("HomeScreen.LockedFor", wins), PlaceIcons.Trophy);
        (Crest.Picture, Crest.Color) = (FeatureIcons.Leagues, Shade);
        Lock.Active = true;
        FoldButton.SetActive(false);
    }

    /// <param name="key">The key of what the player is called for; null when there is nothing.</param>
    public void ShowCall(string? key)
    {
        Call.Active = key is not null;
        if (key is not null) Call.Find("Text")!.Require<Translator>().Key = key;
    }

    /// <param name="members">Those whom the player passes, and who stand round them; the best first.</param>
    /// <param name="first">How many stand before the first of them.</param>
    public void ShowMembers(IReadOnlyList<LeagueMemberModel> members, LeaguePlayerModel player, int first)
    {
        Rows.Clear();
        others.Clear();
        foreach (var member in members) others.Add(Add(member));
        own = Add(player);
        firstPlace = first;
        Show(members.Count(member => member.ExpPoints > player.ExpPoints), player.ExpPoints);
    }

    /// <summary>Unfolds or folds the table; the player's row stays in its middle.</summary>
    public Tween Fold(bool isUnfolded)
    {
        if (isUnfolded != IsUnfolded) new SequenceTweenerReference(Arrow, Reverse: !isUnfolded).Play();
        IsUnfolded = isUnfolded;
        events.Fire(new LobbyLeaguePanelFoldChanged(isUnfolded));
        var board = Object.Require<Placement>();
        return folding = Tween.To(board, static b => b.SizeDelta.Y, Resize, isUnfolded ? UnfoldedHeight : FoldedHeight, FoldSeconds).With(Ease.OutCubic);

        void Resize(Placement shown, float height)
        {
            shown.SizeDelta = shown.SizeDelta with { Y = height };
            Rows.Active = height > FoldedHeight;
            hasOthers = height > FoldedHeight + 1;
            Show(place, points);
        }
    }

    /// <summary>The player's row lifts, the table runs by below it while its points count up, and it drops into its new place.</summary>
    /// <param name="placeAfter">In the league, counted from 0.</param>
    /// <param name="wonAt">Where on the canvas the points come from.</param>
    public Sequence Climb(long pointsAfter, int placeAfter, Vector3 wonAt)
    {
        var (before, from, to) = (points, place, placeAfter - firstPlace);
        Points.SpawnParticles(wonAt, own!.Score.Transform).Forget();
        return climbing = new Sequence()
            .Append(Fold(isUnfolded: true)).Join(own.Transform.ScaleTo(new Vector3(1.03f, 1.08f, 1), FoldSeconds).With(Ease.OutBack))
            .Call(() => sounds.Play("Progress", force: true))
            .Append(Tween.Run(this, (_, share) => Show(from + (to - from) * share, before + (long)((pointsAfter - before) * (double)share)), ClimbSeconds)
                .With(Ease.InOutQuad))
            .Call(() => sounds.Stop("Progress"))
            .Append(own.Transform.ScaleTo(0.95f, 0.12f).With(Ease.InQuad))
            .Call(Land)
            .Call(() => Risen.Active = to < from)
            .Append(own.Transform.ScaleTo(1, 0.3f).With(Ease.OutBack))
            .Wait(0.9f)
            .Call(() => Fold(isUnfolded: false))
            .For(this);
    }

    /// <summary>Stars fly, and the rows above and below give way for a moment.</summary>
    private void Land()
    {
        sounds.Play("End");
        StarSparks.Burst(own!.Object, 900);
        foreach (var row in others)
        {
            var away = row.Transform.Position.Y > own.Transform.Position.Y ? 1 : -1;
            if (row.Object.Active) row.Transform.PunchPosition(new(0, 14 * away, 0), 0.3f, vibrato: 7).While(this);
        }
    }

    /// <summary>Whom the player passes makes room for him.</summary>
    public void Show(float newPlace, long newPoints)
    {
        (place, points) = (newPlace, newPoints);
        var window = List.Size.Y;
        var top = place * Step + RowHeight / 2 - window / 2; // what has run out above
        for (var i = 0; i < others.Count; i++)
        {
            var slot = i + Math.Clamp(i + 1 - place, 0, 1);
            others[i].Object.Active = hasOthers && slot * Step + RowHeight > top && slot * Step < top + window;
            Put(others[i], slot);
            others[i].Medal.Show(PlaceAt(slot));
        }
        Put(own!, place);
        own!.Medal.Show(PlaceAt(place));
        own.Score.Text = LeagueLight.Write(points);
        OwnPlace.Text = $"#{PlaceAt(place)}";

        int PlaceAt(float slot) => firstPlace + 1 + (int)MathF.Round(slot);
        void Put(PersonRow row, float slot) => row.Object.Require<Placement>().Position = new(0, top - slot * Step);
    }

    protected override void OnCreate() => FoldButton.OnPointerClick += ToggleFold;

    protected override void OnDisable()
    {
        sounds.Stop("Progress");
        if (IsUnfolded) events.Fire(new LobbyLeaguePanelFoldChanged(false));
    }

    /// <summary>Nobody folds the table while the player climbs. One that was left open folds by itself.</summary>
    private void ToggleFold()
    {
        if (climbing is { IsKilled: false }) return;
        folding?.Kill();
        resting?.Kill();
        Fold(!IsUnfolded);
        if (IsUnfolded) resting = new Sequence().Wait(AutoFoldSeconds).Call(() => Fold(isUnfolded: false)).For(this).On(TweenClock.Unscaled);
    }

    private PersonRow Add(LeagueMemberModel member)
    {
        var built = PersonRow.Build(LeagueWidgetTemplate.Width - (member.IsPlayer ? 48 : 56), RowHeight, member.IsPlayer);
        built.Require<Placement>().Hang(0.5f, 1, 0, 0);
        var row = built.Require<PersonRow>();
        row.Show(1, member.Name, LeagueLight.Write(member.ExpPoints), member.Avatar);
        if (member.IsPlayer) built.Add(new Portrait { Face = row.Face });
        Rows.Children.Add(built);
        return row;
    }
}

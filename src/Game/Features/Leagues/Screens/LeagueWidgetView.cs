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

namespace Farshot.Game.Features.Leagues.Screens;

/// <summary>
/// The league widget of the lobby. Folded it shows the player's row. It unfolds to a table; when the player has gained places it
/// unfolds automatically and animates the climb.
/// </summary>
public sealed class LeagueWidgetView : Component
{
    public const float HeaderHeight = 84;
    public const float FoldedHeight = 180; // with the player's row
    public const float ArrowDown = 90; // degrees

    private const float UnfoldedHeight = 340; // the player between two others
    private const float LockedWidth = 500;
    private const float FoldSeconds = 0.3f;
    private const float AutoFoldSeconds = 3;
    private const float CountSeconds = 0.7f;
    private const float MoveSeconds = 0.8f;

    private static readonly Color Shade = Color.Parse("#8d82b4"); // tint of the crest while the league is not unlocked

    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly EventsManager events = null!;

    private Sequence? climbing;
    private Tween? folding;
    private Tween? resting;

    public required Image Crest { get; set; }
    public required SceneObject Lock { get; set; }
    public required Translator Name { get; set; }

    /// <summary>The wins that unlock the leagues.</summary>
    public required SceneObject Requirement { get; set; }

    /// <summary>Shown for the rest of the visit after the player has gained places.</summary>
    public required SceneObject Risen { get; set; }
    public required Image Prize { get; set; }

    /// <summary>Call to action for an available promotion or reward.</summary>
    public required TextPart Call { get; set; }

    public required LeagueWidgetTable Table { get; set; }

    /// <summary>Animates new points that fly to the player's row.</summary>
    public required LeagueParticleAnimator Points { get; set; }
    public required Button Button { get; set; }
    public required Button FoldButton { get; set; }
    public required SequenceTweener Arrow { get; set; }

    public bool IsUnfolded { get; private set; }

    public void ShowLeague(int league, Picture prize)
    {
        Crest.Picture = LeagueLook.CrestOf(league);
        if (LeagueLook.NameOf(league) is { } name) Name.Key = name;
        Prize.Picture = prize;
    }

    /// <summary>Shows the number of wins that unlock the leagues.</summary>
    public void ShowLocked(int wins)
    {
        Object.Require<Placement>().SizeDelta = new(LockedWidth, HeaderHeight);
        (Name.Key, Prize.Picture) = ("Menu.Leagues", PlaceIcons.Trophy);
        Requirement.Translate("HomeScreen.LockedFor", wins);
        (Crest.Picture, Crest.Color) = (FeatureIcons.Leagues, Shade);
        Lock.Active = true;
        FoldButton.SetActive(false);
    }

    /// <param name="key">The text key of the call to action; null for none.</param>
    public void ShowCall(string? key)
    {
        Call.Active = key is not null;
        if (key is not null) Call.Translator.Key = key;
    }

    /// <param name="rivals">All other members of the league, the best first.</param>
    public void ShowMembers(IReadOnlyList<LeagueMemberModel> rivals, LeaguePlayerModel player)
    {
        Table.SetMembers(rivals, player.Name);
        Table.Show(rivals.Count(member => member.ExpPoints > player.ExpPoints), player.ExpPoints);
    }

    /// <summary>Unfolds or folds the table, with the player's row in its middle.</summary>
    public Tween Fold(bool isUnfolded)
    {
        if (!isUnfolded && Arrow.IsPlaying) Arrow.Sequence!.PlayBackwards(); // from where it is, not from the end
        else if (isUnfolded != IsUnfolded) new SequenceTweenerReference(Arrow, Reverse: !isUnfolded).Play();
        resting?.Kill();
        Table.Scroll.Enabled = IsUnfolded = isUnfolded;
        events.Fire(new LobbyLeaguePanelFoldChanged(isUnfolded));
        var board = Object.Require<Placement>();
        return folding = Tween.To(board, static b => b.SizeDelta.Y, Resize, isUnfolded ? UnfoldedHeight : FoldedHeight, FoldSeconds).With(Ease.OutCubic);

        void Resize(Placement shown, float height)
        {
            shown.SizeDelta = shown.SizeDelta with { Y = height };
            Table.HasOthers = height > FoldedHeight + 1;
            Table.Show(Table.Place, Table.Points);
        }
    }

    /// <summary>
    /// The player's row lifts while its points and its place are counted, the table runs by below it, and it drops into its new place. Points
    /// that bring no better place only count up in the folded widget.
    /// </summary>
    /// <param name="placeAfter">In the league, counted from 0.</param>
    /// <param name="wonAt">Where on the canvas the points come from.</param>
    public Sequence Climb(long pointsAfter, int placeAfter, Vector3 wonAt)
    {
        var own = Table.Own!;
        var before = Table.Points;
        var from = Table.Place;
        var to = placeAfter;
        Points.SpawnParticles(wonAt, own.Score.Transform).Forget();
        var counting = new Sequence()
            .Call(() => sounds.Play(SoundConstants.General.Progress, force: true))
            .Append(Tween.Run(this, (_, share) => Table.Show(from, before + (long)((pointsAfter - before) * (double)share), from + (to - from) * share), CountSeconds))
            .Call(() => sounds.Stop(SoundConstants.General.Progress));
        if (to >= from) return climbing = counting.For(this);
        return climbing = new Sequence()
            .Append(Fold(isUnfolded: true))
            .Append(counting).Join(own.Transform.ScaleTo(new Vector3(1.03f, 1.08f, 1), FoldSeconds).With(Ease.OutBack))
            .Append(Tween.Run(this, (_, share) => Table.Show(from + (to - from) * share, pointsAfter, to), MoveSeconds).With(Ease.InOutQuad))
            .Append(own.Transform.ScaleTo(0.95f, 0.12f).With(Ease.InQuad))
            .Call(Land)
            .Call(() => Risen.Active = true)
            .Append(own.Transform.ScaleTo(1, 0.3f).With(Ease.OutBack))
            .Wait(0.9f)
            .Call(() => Fold(isUnfolded: false))
            .For(this);
    }

    protected override void OnCreate()
    {
        FoldButton.OnPointerClick += ToggleFold;
        Table.Scroll.Scrolled += FoldLater;
    }

    protected override void OnDisable()
    {
        sounds.Stop(SoundConstants.General.Progress);
        if (IsUnfolded) events.Fire(new LobbyLeaguePanelFoldChanged(false));
    }

    /// <summary>Ignored while the player climbs. An unfolded table folds automatically after a while.</summary>
    private void ToggleFold()
    {
        if (climbing is { IsKilled: false }) return;
        folding?.Kill();
        Fold(!IsUnfolded);
        FoldLater();
    }

    private void FoldLater()
    {
        resting?.Kill();
        if (IsUnfolded) resting = new Sequence().Wait(AutoFoldSeconds).Call(() => Fold(isUnfolded: false)).For(this).On(TweenClock.Unscaled);
    }

    /// <summary>Ends the climb: a burst of stars, and the other rows recoil.</summary>
    private void Land()
    {
        sounds.Play(SoundConstants.Leagues.End);
        StarSparks.Burst(Table.Own!.Object, 900);
        Table.Recoil();
    }
}

using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Leaderboard screen of both teams: the score, the boost, and the best members of each side.</summary>
public sealed class WorldClashLeaderboardView : AwaitableScreen
{
    public const int Places = 50;

    private const float CountDelay = 0.45f;
    private const float CountSeconds = 0.65f;
    private const float SparksSize = 420;
    private const float VisibleRoll = 0.005f; // share of the bar

    [Inject] private readonly SoundManager sounds = null!;

    private (int Own, int Other) shown;

    public required ClashBackdrop Backdrop { get; set; }
    public required WorldClashCorner Own { get; set; }
    public required WorldClashCorner Other { get; set; }
    public required WorldClashBalance Scale { get; set; }
    /// <summary>The own team's part of all players.</summary>
    public required BarFill Crowd { get; set; }
    public required BarFill OtherCrowd { get; set; }

    /// <summary>Remaining time of the race for the boost; hidden while a team has the boost.</summary>
    public required SceneObject Phase { get; set; }
    public required Label PhaseTimer { get; set; }

    public required PersonRow OwnRow { get; set; }
    public required Button RewardsButton { get; set; }

    /// <summary>Badge with the number of missions completed since the player last opened the rewards.</summary>
    public required TextPart News { get; set; }
    public required Button CloseButton { get; set; }
    public required Button HelpButton { get; set; }

    public void SetTeams(WorldClashTeamLook own, WorldClashTeamLook other, int ownPlayers, int otherPlayers)
    {
        Backdrop.Left = Scale.OwnFill.Tone = Crowd.Tone = own.Tone;
        Backdrop.Right = Scale.OtherFill.Tone = OtherCrowd.Tone = other.Tone;
        Own.Show(own, ownPlayers);
        Other.Show(other, otherPlayers);
        Crowd.FillAmount = (float)ownPlayers / (ownPlayers + otherPlayers);
    }

    /// <summary>
    /// Rolls the globe to the new balance and animates the totals, with sparks behind each that rises: both at once, or one after the other.
    /// </summary>
    public void SetPoints(int own, int other, bool animate = true)
    {
        var share = own + other < 1 ? 0.5f : (float)own / (own + other);
        Scale.MakeRoom(Number(own), Number(other));
        if (MathF.Abs(share - Scale.Share) > VisibleRoll) sounds.Play("globe");
        Tween.To(Scale, static s => s.Share, static (s, to) => s.Share = to, share, CountSeconds).With(Ease.OutBack).While(this);
        var later = CountDelay + CountSeconds;
        var (ownDelay, otherDelay) = (int)(3 * QuasiRandom.X((own + other) % 1000)) switch { 0 => (0, 0), 1 => (0, later), _ => (later, 0f) };
        Count(Scale.Own, shown.Own, own, CountDelay + ownDelay);
        Count(Scale.Other, shown.Other, other, CountDelay + otherDelay);
        shown = (own, other);

        void Count(Label label, int from, int to, float delay)
        {
            if (!animate || from >= to) label.Text = Number(to);
            else
                new Sequence().Wait(delay)
                    .Call(() => StarSparks.Burst(label.Object.Parent!, SparksSize))
                    .Append(Tween.Run(label, (text, part) => text.Text = Number(from + (int)((to - from) * (double)part)), CountSeconds).With(Ease.Linear))
                    .While(this);
        }
    }

    /// <summary>Shows flames and the remaining time for the boosted team.</summary>
    /// <param name="isOwn">Null while neither team has the boost.</param>
    public void SetBoost(bool? isOwn)
    {
        Own.SetBoost(isOwn);
        Other.SetBoost(!isOwn);
        Backdrop.IsStormy = isOwn is not null;
    }

    /// <param name="members">The whole team, from the first to the last.</param>
    public static void Fill(WorldClashCorner corner, IReadOnlyList<ClashMember> members)
    {
        var rows = corner.Rows.Children;
        while (rows.Count > Math.Min(Places, members.Count)) rows[^1].Destroy();
        for (var i = 0; i < Places && i < members.Count; i++)
        {
            if (i == rows.Count) rows.Add(ClashBoardTemplate.BuildRow());
            var row = rows[i].Require<PersonRow>();
            Show(row, i + 1, members[i]);
            row.Score.Color = corner.Tone.Lip;
            rows[i].Require<Surface>().Skin = members[i].IsPlayer ? new RowSkin(IsOwn: true) : new StripeSkin(i % 2 == 0);
        }
    }

    public void SetOwn(int place, ClashMember player) => Show(OwnRow, place, player);

    public void SetNews(int missions)
    {
        News.Active = missions > 0;
        News.Label.Text = $"{missions}";
    }

    protected override void OnCreate() => CloseButton.OnPointerClick += Close;

    private static void Show(PersonRow row, int place, ClashMember member) => row.Show(place, member.Name, Number(member.Score), member.Face);

    private static string Number(int value) => $"{value:N0}";
}

/// <summary>Leaderboard entry of a team member.</summary>
public sealed record ClashMember(string Name, Picture? Face, int Score, bool IsPlayer = false);

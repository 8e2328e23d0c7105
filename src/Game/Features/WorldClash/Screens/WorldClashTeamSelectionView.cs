using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.WorldClash.Teams;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Team selection screen: a tap on one half chooses the team and moves the lightning.</summary>
public sealed class WorldClashTeamSelectionView : AwaitableScreen
{
    private const float ArrivalSeconds = 0.45f;
    private const float Seconds = 0.35f;
    private const float Chosen = 0.59f; // the chosen team's part of the screen

    [Inject] private readonly SoundManager sounds = null!;

    private bool? isFirst;

    public required ClashBackdrop Backdrop { get; set; }
    public required TeamHalf First { get; set; }
    public required TeamHalf Second { get; set; }
    public required SceneObject Joined { get; set; }
    public required Translator Count { get; set; }
    public required Button StartButton { get; set; }

    /// <summary>Instruction in the place of the button, shown while no team is chosen.</summary>
    public required SceneObject Hint { get; set; }

    /// <summary>Tutorial hands for the first visit: one for choosing a team, the other for the button.</summary>
    public required SceneObject Hand { get; set; }
    public required SceneObject StartHand { get; set; }

    public required Button CloseButton { get; set; }
    public required Button HelpButton { get; set; }

    /// <summary>Raised with true for the first team, false for the second.</summary>
    public event Action<bool>? OnTeamChosen;

    public void SetTeams(BothTeams<WorldClashTeamLook> teams)
    {
        First.Show(teams.First);
        Second.Show(teams.Second);
    }

    /// <param name="isFirst">The player's present team; null for none.</param>
    public void Select(bool? isFirst, bool isMoving = true)
    {
        this.isFirst = isFirst;
        var seconds = isMoving ? Seconds : 0;
        var share = isFirst switch { true => Chosen, false => 1 - Chosen, _ => 0.5f };
        Tween.To(Backdrop, static b => b.Share, static (b, to) => b.Share = to, share, seconds).With(Ease.OutBack).While(this);
        First.SetChosen(isFirst, seconds);
        Second.SetChosen(!isFirst, seconds);
        StartButton.Object.Active = isFirst is not null;
        CloseButton.Object.Active = Hint.Active = isFirst is null;
        StartHand.Active |= Hand.Active && isFirst is not null;
        Hand.Active &= isFirst is null;
    }

    public void SetJoined(int players, params IReadOnlyList<ClashJoiner> newest)
    {
        Count.Values = [players];
        Joined.Clear();
        for (var i = 0; i < newest.Count; i++) Joined.Children.Add(TeamSelectionTemplate.BuildJoiner(newest[i], i % 2 == 0));
    }

    protected override void OnCreate()
    {
        First.Button.OnPointerClick += () => Choose(true);
        Second.Button.OnPointerClick += () => Choose(false);
        CloseButton.OnPointerClick += Close;
        StartButton.OnPointerClick += Close;
    }

    protected override void OnEnable()
    {
        StartButton.Transform.Scale = Vector3.One;
        Charge(First, -700);
        Charge(Second, 700);
        sounds.Play("bolt");
    }

    /// <summary>Opening animation of an animal, which charges towards the other one.</summary>
    private void Charge(TeamHalf half, float from)
    {
        var place = half.Object.Require<Placement>();
        place.Position = place.Position with { X = from };
        place.MoveTo(place.Position with { X = 0 }, ArrivalSeconds).With(Ease.OutBack).While(this);
    }

    /// <summary>Handles a tap on one of the halves.</summary>
    public void Choose(bool first)
    {
        if (isFirst == first) return;
        if (isFirst is null) StartButton.Transform.Scale = new(0.6f);
        sounds.Play("team_select");
        Select(first);
        StartButton.Transform.ScaleTo(1, 0.3f).With(Ease.OutBack).While(this);
        (first ? First : Second).Animal.Roar();
        OnTeamChosen.Raise(first, this);
    }
}

/// <summary>Entry of a member who has just joined a team.</summary>
public sealed record ClashJoiner(string Name, Picture? Face, WorldClashTeamLook Team);

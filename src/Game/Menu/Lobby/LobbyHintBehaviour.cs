using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Lobby;

/// <summary>Decides after the offers of an arrival whether the lobby shows the tutorial hand in this visit, and for which targets.</summary>
public sealed class LobbyHintBehaviour(PopUpBehaviour popUps) : ILobbyTabBehaviour
{
    private LobbyTabView? view;

    public Task ConfigureAsync(LobbyTabView view)
    {
        this.view = view;
        popUps.OnCompleted += Begin;
        return Task.CompletedTask;
    }

    public void Stop()
    {
        popUps.OnCompleted -= Begin;
        view = null;
    }

    private void Begin()
    {
        if (view.Live is not { } lobby || lobby.Object.GetInTree<LobbyHand>() is not null) return;
        var hints = lobby.Object.GetAllInTree<ILobbyHint>().Where(static hint => hint.Target is { IsActiveInTree: true }).ToList();
        if (hints.Count > 0) lobby.Object.Children.Add(LobbyHand.Build(hints));
    }
}

/// <summary>
/// Tutorial hand that follows the hints' present target. It is hidden during all other actions, especially lessons, which have a
/// hand of their own.
/// </summary>
public sealed class LobbyHand : Component
{
    private const float RoomForHand = 160;
    private const float Slant = 35; // degrees
    private const int AboveNavigation = (int)UILayer.MiddleUI;
    private const double SecondsOfCalm = 2.5;

    [Inject] private readonly SchedulerSystem scheduler = null!;
    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly Canvas canvas = null!;

    private double calmSince; // a lesson may start, or the player may be opening another page

    public required ILobbyHint[] Hints { get; set; }
    public required SceneObject Hand { get; set; }

    public static SceneObject Build(IEnumerable<ILobbyHint> hints)
    {
        var hand = LessonHand.Build();
        hand.Transform.Scale = new(0.75f);
        hand.Active = false;
        return new("Hint")
        {
            Components = { Placement.Fill(), new Group { BlocksHits = false }, new CanvasLayer { Order = AboveNavigation },
                new LobbyHand { Hints = [.. hints.OrderBy(static hint => hint.Order)], Hand = hand } },
            Children = { hand },
        };
    }

    protected override void OnEnable() => calmSince = time.Real;

    protected override void OnUpdate()
    {
        var target = scheduler.IsInIdle(true) && !scheduler.ArePopupsDelayed ? FindTarget() : null;
        if (!Object.Parent!.GetInParents<CanvasLayer>()!.Enabled) target = null; // another scene is using the whole screen
        if (target is not null && !canvas.IsOnTop(target)) target = null;
        if (target is null) calmSince = time.Real;
        Hand.Active = time.Real - calmSince > SecondsOfCalm;
        if (target is null) return;
        Span<Vector3> corners = stackalloc Vector3[4];
        target.Require<Placement>().WorldCorners(corners);
        var (low, high) = (corners[0], corners[2]);
        var isAtEdge = high.X > Transform.Placement!.Size.X - RoomForHand; // near the edge the hand comes from the other side
        Hand.Transform.WorldPosition = new(float.Lerp(low.X, high.X, isAtEdge ? 0.35f : 0.85f), float.Lerp(low.Y, high.Y, isAtEdge ? 0.05f : 0.35f), 0);
        Hand.Transform.Rotation = Turn.ByAngles(0, 0, isAtEdge ? -Slant : Slant);
    }

    private SceneObject? FindTarget()
    {
        foreach (var hint in Hints)
            if (hint.Target is { IsActiveInTree: true } target) return target;
        return null;
    }
}

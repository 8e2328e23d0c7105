using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Items.Views;

/// <summary>Particle animation of money and gems flying from their source to their counters. Must be drawn above everything on the way.</summary>
public sealed class ParticleController : Component
{
    private const int Pieces = 8;
    private const float PieceSize = 84;
    private const float Burst = 0.15f; // seconds
    private const float Flight = 0.3f;
    private const float Stagger = 0.05f / (Pieces - 1);

    [Inject] private readonly HapticsManager haptics = null!;

    /// <summary>The targets: the counters, or their icons.</summary>
    public Placement? Money { get; set; }
    public Placement? Gems { get; set; }

    /// <summary>Completes when all particles have arrived; at once when there is no such counter.</summary>
    /// <param name="from">Start position on the canvas.</param>
    public async Task RunAnimation(CurrencyType currency, Vector3 from)
    {
        if ((currency is CurrencyType.Gems ? Gems : Money).Live is not { } target) return;
        haptics.PlayAction(HapticsAction.UIFlyToInventory);
        for (var i = 0; i < Pieces; i++)
        {
            var piece = Parts.Icon("Piece", currency is CurrencyType.Gems ? CurrencyIcons.Gems : CurrencyIcons.Money, Placement.Sized(PieceSize, PieceSize));
            Object.Children.Add(piece);
            piece.Transform.WorldPosition = from;
            var (x, y) = MathF.SinCos(i * 2.4f); // the golden angle distributes them evenly
            piece.Transform.BurstAndFlyTo(target.Transform, new Vector2(x, y) * (50 + 12 * i), Burst, Flight)
                .After(i * Stagger).Then(piece.Destroy);
        }
        await Wait.Seconds(Burst + Flight + Stagger * (Pieces - 1), cancel: WhileAlive);
        target.Object.PlayMotion("coin_catch");
    }
}

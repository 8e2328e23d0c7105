using System.Numerics;
using Farshot.Engine.Models;

namespace Farshot.Engine.Animation;

/// <summary>Attaches its object to a joint of the figure that is its parent: a weapon in a hand, a hit zone on a head.</summary>
public sealed class Socket : Component
{
    private const float Lean = 0.9f; // radians between the weapon and the direction from the hand to the head
    private const float CrosswiseNearness = 0.5f; // cosine of the angle between them below which the weapon is turned less
    private const float SecondsToTurn = 0.2f;
    private static readonly Vector3 HeadCentre = new(0, 0.24f, 0.02f); // from the joint

    [Inject] private readonly FrameTime time = null!;

    private Figure? figure;
    private float turned; // from 0, as in the animation, to 1, turned away from the head completely

    public string Joint { get; set; } = "";

    /// <summary>
    /// The object is a weapon along its y axis. The physics of a falling body does not include it, so in a limp hand it is turned
    /// away from the head.
    /// </summary>
    public bool IsLong { get; set; }

    protected override void OnEnable()
    {
        figure = Object.Parent?.Get<Figure>() ?? throw new InvalidOperationException($"{this} hangs on no figure.");
        figure.Add(this);
        Follow(figure);
    }

    protected override void OnDisable() => figure?.Remove(this);

    protected override void OnUpdate()
    {
        if (IsLong) turned = Math.Clamp(turned + (figure!.IsLimp ? time.Delta : -time.Delta) / SecondsToTurn, 0, 1);
    }

    internal void Follow(Figure figure)
    {
        if (figure.Pose is not { } pose || pose.Skeleton.Find(Joint) is not (>= 0 and var joint)) return;
        var place = pose.InFigure(joint);
        Transform.Position = place.Position;
        Transform.Rotation = turned > 0 ? TurnFromHead(pose, joint, place) : place.Rotation;
    }

    /// <summary>Tilts the end near the head away from it and outwards, so that the weapon does not cover the face.</summary>
    private Quaternion TurnFromHead(Pose pose, int joint, in Place held)
    {
        var skeleton = pose.Skeleton;
        var isLeft = skeleton.Parents[joint] == skeleton.Find(HumanBone.LeftHand);
        var (head, left, right) = (skeleton.Find(HumanBone.Head), skeleton.Find(HumanBone.LeftUpperArm), skeleton.Find(HumanBone.RightUpperArm));
        if (head < 0 || left < 0 || right < 0) return held.Rotation;
        var skull = pose.InFigure(head);
        var towards = Vector3.Normalize(skull.Position + Vector3.Transform(HeadCentre, skull.Rotation) - held.Position);
        var outwards = (pose.InFigure(left).Position - pose.InFigure(right).Position) * (isLeft ? 1 : -1);
        outwards = Vector3.Normalize(outwards - Vector3.Dot(outwards, towards) * towards);
        var weapon = Vector3.Transform(Vector3.UnitY, held.Rotation);
        var nearness = Vector3.Dot(weapon, towards);
        if (nearness < 0) (weapon, nearness) = (-weapon, -nearness);
        var free = MathF.Cos(Lean) * towards + MathF.Sin(Lean) * outwards;
        var axis = Vector3.Cross(weapon, free);
        if (!(axis.Length() > 1e-4f)) return held.Rotation; // also when the hand is at the head
        var angle = MathF.Atan2(axis.Length(), Vector3.Dot(weapon, free));
        var part = Smooth.Step(turned) * Smooth.Step(nearness / CrosswiseNearness);
        return Quaternion.Normalize(Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), angle * part) * held.Rotation);
    }
}

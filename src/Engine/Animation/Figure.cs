using System.Numerics;
using Farshot.Engine.Models;

namespace Farshot.Engine.Animation;

/// <summary>
/// A skinned body. Each frame its animator, or physics, writes the joints' local placements; then constraints correct the
/// pose, the matrices are solved once, and the objects on its sockets follow.
/// </summary>
public sealed class Figure : Component
{
    [Inject] private readonly Animations animations = null!;

    private readonly List<Socket> sockets = [];
    private readonly List<PoseConstraint> constraints = [];
    private Place[] places = [];
    private Place[] lastPose = [];
    private float settling;
    private float settleSeconds;
    private bool areConstraintsKnown;

    public Skeleton? Skeleton
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Pose = value is null ? null : new(value);
            places = value is null ? [] : value.Rest.ToArray();
            lastPose = new Place[places.Length];
            settleSeconds = 0;
        }
    }

    /// <summary>The pose as it is drawn; null while there is no skeleton.</summary>
    public Pose? Pose { get; private set; }

    /// <summary>
    /// The joints' local placements before the constraints. They persist until something changes them: a ragdoll writes here
    /// while the animator is disabled.
    /// </summary>
    public Span<Place> Places => places;

    /// <summary>Physics moves the joints: constraints are ignored.</summary>
    [NotAuthored] public bool IsLimp { get; set; }

    protected override void OnEnable() => animations.Add(this);
    protected override void OnDisable() => animations.Remove(this);

    /// <summary>The child object that follows a joint; created at the first call.</summary>
    public SceneObject Socket(string joint)
    {
        foreach (var child in Object.Children)
            if (child.Get<Socket>() is { } known && known.Joint == joint) return child;
        Socket socket = new() { Joint = joint };
        SceneObject made = new(joint) { Components = { socket } };
        Object.Children.Add(made);
        socket.Follow(this);
        return made;
    }

    /// <summary>The child object that follows a bone, or null if the skeleton has no such bone.</summary>
    public SceneObject? Bone(HumanBone bone) =>
        Skeleton is { } skeleton && skeleton.Find(bone) is >= 0 and var joint ? Socket(skeleton.Names[joint]) : null;

    /// <summary>Blends from the present pose into the animation.</summary>
    public void Settle(float seconds)
    {
        places.CopyTo(lastPose, 0);
        (settling, settleSeconds) = (0, seconds);
    }

    /// <summary>Moves the object without moving the drawn body, for a fallen fighter that is about to get up.</summary>
    public void MoveUnderPose(Vector3 position, Quaternion rotation)
    {
        var before = Transform.ToWorld;
        Transform.WorldPosition = position;
        Transform.WorldRotation = rotation;
        if (Skeleton is not { } skeleton || !Matrix4x4.Invert(Transform.ToWorld, out var toFigure)) return;
        var move = before * toFigure;
        var turn = Quaternion.CreateFromRotationMatrix(move);
        for (var joint = 0; joint < places.Length; joint++)
        {
            if (skeleton.Parents[joint] >= 0) continue;
            Move(ref places[joint]);
            Move(ref lastPose[joint]);
        }
        Solve();

        void Move(ref Place place)
        {
            place.Position = Vector3.Transform(place.Position, move);
            place.Rotation = Quaternion.Normalize(turn * place.Rotation);
        }
    }

    internal void Add(Socket socket) => sockets.Add(socket);
    internal void Remove(Socket socket) => sockets.Remove(socket);

    /// <summary>Constraints are applied in the order of the tree, independent of the order in which they were enabled.</summary>
    internal void ForgetConstraints() => areConstraintsKnown = false;

    /// <summary>Updates the drawn pose. Only needed after joints were moved late in a frame.</summary>
    public void Solve()
    {
        if (Pose is not { } pose) return;
        places.CopyTo(pose.Local);
        BlendFromLastPose(pose.Local);
        foreach (var constraint in Constraints())
            if (!IsLimp && constraint.Weight > 0 && constraint.IsRunning) constraint.Apply(this, pose);
        pose.Solve();
        foreach (var socket in sockets) socket.Follow(this);
    }

    private void BlendFromLastPose(Span<Place> pose)
    {
        if (settleSeconds <= 0) return;
        settling += animations.Delta;
        var part = Smooth.Step(settling / settleSeconds);
        for (var joint = 0; joint < pose.Length; joint++) pose[joint] = Place.Lerp(in lastPose[joint], in pose[joint], part);
        if (part >= 1) settleSeconds = 0;
    }

    private List<PoseConstraint> Constraints()
    {
        if (areConstraintsKnown) return constraints;
        areConstraintsKnown = true;
        constraints.Clear();
        constraints.AddRange(Object.GetAllInTree<PoseConstraint>(inactive: false));
        return constraints;
    }
}

using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>
/// Places the camera on the same object by the live <see cref="VirtualCamera"/>, with a blend or a cut to the next one. An interrupted
/// blend continues below the new one, so that the picture never jumps.
/// </summary>
public sealed class CameraDirector : Component
{
    [Inject] private readonly CameraList cameras = null!;
    [Inject] private readonly FrameTime time = null!;

    private readonly List<CameraShot> shots = []; // all shots that are still visible, the live one last
    private readonly List<BlendRequest> requests = [];

    /// <summary>The blend between cameras without a rule.</summary>
    public CameraBlend Blend { get; set; } = CameraBlend.Soft(1);

    /// <summary>Distance in metres from which cameras without a rule cut instead of blending: a long movement would only show scenery.</summary>
    public float CutBeyond { get; set; } = float.PositiveInfinity;

    /// <summary>Blends between certain cameras; the first matching rule applies.</summary>
    public List<CameraBlendRule> Rules { get; set; } = [];

    /// <summary>The present virtual camera, or the target of the present blend.</summary>
    public VirtualCamera? Live => shots.Count > 0 ? shots[^1].Camera.Live : null;

    /// <summary>Overrides all blends until the result is disposed. The latest request applies.</summary>
    public IDisposable Request(CameraBlend blend)
    {
        BlendRequest request = new(blend);
        requests.Add(request);
        return new Release(() => requests.Remove(request));
    }

    protected override void OnEnable() => cameras.Add(this);

    protected override void OnDisable()
    {
        cameras.Remove(this);
        shots.Clear();
    }

    internal void Step()
    {
        var delta = time.Delta;
        if (cameras.Live is { } live && live != Live) Take(live, delta);
        if (shots.Count == 0) return;

        foreach (var shot in shots) shot.Camera.Step(delta, time.Frame);
        var state = shots[0].Camera.State;
        for (var i = 1; i < shots.Count; i++)
        {
            state = shots[i].Cover(in state, shots[i - 1].Camera, delta);
            if (!shots[i].IsComplete) continue;
            shots.RemoveRange(0, i); // fully covered
            i = 0;
        }
        Show(in state);
    }

    private void Take(VirtualCamera next, float delta)
    {
        if (!shots.Exists(shot => shot.Camera == next)) next.ForgetPast();
        next.Step(delta, time.Frame);
        var blend = shots.Count > 0 ? BlendBetween(shots[^1].Camera, next) : CameraBlend.Cut;
        if (blend.Seconds <= 0) shots.Clear();
        shots.Add(new(next, blend));
    }

    private CameraBlend BlendBetween(VirtualCamera from, VirtualCamera to)
    {
        if (requests.Count > 0) return requests[^1].Blend;
        foreach (var rule in Rules)
            if ((rule.From is null || rule.From == from) && (rule.To is null || rule.To == to)) return rule.Blend;
        return Vector3.Distance(Transform.WorldPosition, to.State.FinalPosition) > CutBeyond ? CameraBlend.Cut : Blend;
    }

    private void Show(in CameraState state)
    {
        var place = state.FinalPosition;
        foreach (var component in Object.Components)
            if (component is CameraLimit { IsRunning: true } limit) place = limit.Allow(place);
        Transform.WorldPosition = place;
        Transform.WorldRotation = state.FinalRotation;
        if (Object.Get<Camera>() is not { } camera) return;
        (camera.FieldOfView, camera.Near, camera.Far) = (state.FieldOfView, state.Near, state.Far);
    }

    private sealed class BlendRequest(CameraBlend blend)
    {
        public CameraBlend Blend => blend;
    }
}

using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Game.Match.Hud.Damage;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Tourneys;

/// <summary>A name label that follows a point of the 3D scene on the screen.</summary>
public sealed class NamePlate : Component
{
    [Inject] private readonly CameraList cameras = null!;
    [Inject] private readonly Canvas canvas = null!;

    public required Vector3 At { get; set; }

    public static SceneObject Build(string name, Vector3 at, Tone tone)
    {
        var plate = Plates.Fitting("Name", tone, 66, name);
        plate.Require<Placement>().AnchorMin = plate.Require<Placement>().AnchorMax = default;
        plate.Add(new Group());
        plate.Add(new NamePlate { At = at });
        return plate;
    }

    protected override void OnLateUpdate()
    {
        var seen = cameras.Main?.Find(At, canvas);
        Object.Require<Group>().Alpha = seen is null ? 0 : 1;
        if (seen is { } place) Object.Require<Placement>().Position = place;
    }
}

using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Match.Results;

/// <summary>
/// Layout of the fighter on a podium above the rewards of a match. The higher the list of rewards, the higher and smaller the fighter;
/// the feet and the podium always stay visible.
/// </summary>
public sealed class ResultStage : Component
{
    private const float Floor = 0.352f; // of the stage, as a share of the screen's height
    private const float Ceiling = 0.927f;
    private const float Crown = 0.852f; // top of the fighter's hair, below the ribbon
    private const float Gap = 68; // canvas units from the floor down to the podium's lower edge, at full size

    private const float LeastGap = 16;

    [Inject] private readonly FrameTime time = null!;

    private float floor = Floor;

    public required SceneObject Sheet { get; set; }
    public required SceneObject Podium { get; set; }

    /// <param name="extras">Decoration behind the fighter.</param>
    public static SceneObject Build(FighterPortrait fighter, Tone tone, SceneObject sheet, params ReadOnlySpan<SceneObject> extras)
    {
        var podium = Parts.Surface("Podium", new PodiumSkin(tone), Placement.At(0.5f, 0, 0, -43, 570, 184));
        SceneObject stage = new("Stage")
        {
            Components = { new Placement { AnchorMin = new(0.5f, Floor), AnchorMax = new(0.5f, Ceiling), SizeDelta = new(1300, 0) },
                new ResultStage { Sheet = sheet, Podium = podium } },
        };
        foreach (var extra in extras) stage.Children.Add(extra);
        stage.Children.Add(podium);
        stage.Children.Add(new("Fighter") { Components = { Placement.Fill(), new Image { KeepsShape = true, IsHitTarget = false }, fighter } });
        return stage;
    }

    protected override void OnUpdate()
    {
        var (sheet, stage) = (Sheet.Require<Placement>(), Object.Require<Placement>());
        var height = Object.Parent!.Require<Placement>().Size.Y;
        var gap = Gap / height / (Crown - Floor); // for each unit of height that the fighter loses
        var top = Sheet.Require<Group>().Alpha > 0 ? ((sheet.Position.Y + sheet.Size.Y + LeastGap) / height + gap * Crown) / (1 + gap) : 0;
        floor = float.Lerp(floor, Math.Max(Floor, top), 1 - MathF.Exp(-9 * time.UnscaledDelta));
        if (stage.AnchorMin.Y == floor) return;
        var size = (Crown - floor) / (Crown - Floor);
        (stage.AnchorMin, stage.AnchorMax) = (new(0.5f, floor), new(0.5f, Crown + (Ceiling - Crown) * size));
        Podium.Transform.Scale = new(size);
    }
}

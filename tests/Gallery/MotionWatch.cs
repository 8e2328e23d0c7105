using Farshot.Engine;
using Farshot.Game.UI.Tweening;

namespace Farshot.Gallery;

/// <summary>Hot reload of motion files: replays a file on all visible objects when it is saved.</summary>
internal sealed class MotionWatch : Component
{
    private const int FramesBetweenLooks = 10;

    [Inject] private readonly MotionFiles files = null!;
    [Inject] private readonly FrameTime time = null!;

    private Dictionary<string, DateTime> saved = [];

    protected override void OnStart() => saved = Look();

    protected override void OnUpdate()
    {
        if (time.Frame % FramesBetweenLooks != 0) return;
        var before = saved;
        saved = Look();
        var changed = saved.Where(file => before.GetValueOrDefault(file.Key) != file.Value).Select(static file => file.Key).ToList();
        if (changed.Count == 0) return;
        files.Forget();
        var isCurve = changed.Exists(static file => file.Contains(Path.DirectorySeparatorChar)); // any motion may share it
        foreach (var tweener in World.GetAll<SequenceTweener>())
        {
            if (tweener.Motion is not { } motion || (!isCurve && !changed.Contains($"{motion}.json"))) continue;
            tweener.Motion = motion;
            tweener.Object.PlayMotion(motion, tweener.Delay, tweener.Clock);
        }
    }

    private Dictionary<string, DateTime> Look() => Directory.EnumerateFiles(files.Folder, "*.json", SearchOption.AllDirectories)
        .ToDictionary(file => Path.GetRelativePath(files.Folder, file), File.GetLastWriteTimeUtc);
}

using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Tweening;

namespace Farshot.Gallery;

/// <summary>All motion files, each repeated on its own coin, with a list of its clips. A tap plays one immediately.</summary>
internal sealed class MotionSheet : Component
{
    private const float SecondsBetween = 1;

    [Inject] private readonly MotionFiles files = null!;

    public static SceneObject Build() => new("Motion")
    {
        Components = { Placement.Fill(), new MotionSheet(),
            new GridGroup { CellSize = new(344, 172), Spacing = new(8), Columns = 3, Alignment = new(0.5f, 1), Padding = new(14) } },
    };

    protected override void OnStart()
    {
        foreach (var motion in files.Names)
        {
            var coin = Parts.Icon("Coin", CurrencyIcons.Money, Placement.Around(0, 0.5f, 64, -14, 96));
            coin.Add(new Group());
            var clips = Parts.Label("Clips", "", TextStyles.Body with { Size = 22, MinSize = 14 }, Placement.Fill(new(124, 46, 8, 8)));
            Button button = new();
            Object.Children.Add(new(motion)
            {
                Components = { new Placement(), new Surface { Skin = new PanelSkin() }, button },
                Children = { coin, clips, Parts.Label("Name", motion, TextStyles.Number with { Size = 30 }, Placement.AlongTop(46)) },
            });
            button.OnPointerClick += () => _ = Play(coin, clips, motion);
            Repeat(coin, clips, motion).Forget();
        }
    }

    private async Task Repeat(SceneObject coin, SceneObject clips, string motion)
    {
        while (!IsDestroyed)
        {
            var tweener = Play(coin, clips, motion);
            do await tweener.WaitForCompletion();
            while (tweener.IsPlaying); // an idle movement restarts itself
            await Wait.Seconds(SecondsBetween, cancel: WhileAlive);
        }
    }

    private static SequenceTweener Play(SceneObject coin, SceneObject clips, string motion)
    {
        var tweener = coin.PlayMotion(motion);
        clips.Require<Label>().Text = string.Join("\n", tweener.ElementsAll.Select(element => $"{element.GetElementLabel(coin)}, {element.GetClip().Duration}\u00a0s"));
        return tweener;
    }
}

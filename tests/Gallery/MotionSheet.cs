using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Tweening;

namespace Farshot.Gallery;

/// <summary>Every motion file on a coin of its own, again and again, with a list of its clips. A tap plays it at once.</summary>
internal sealed class MotionSheet : Component
{
    private const float SecondsBetween = 2;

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
            var coin = Parts.Icon("Coin", CurrencyIcons.Money, Placement.At(0, 0.5f, 16, -14, 96, 96));
            coin.Add(new Group());
            var clips = Parts.Label("Clips", "", TextStyles.Body with { Size = 22, MinSize = 14 }, Placement.Fill(new(124, 46, 8, 8)));
            Button button = new();
            Object.Children.Add(new(motion)
            {
                Components = { new Placement(), new Surface { Skin = new PanelSkin() }, button },
                Children = { coin, clips, Parts.Label("Name", motion, TextStyles.Number with { Size = 30 }, Placement.AlongTop(46)) },
            });
            button.OnPointerClick += () => Play(coin, clips, motion);
            Repeat(coin, clips, motion).Forget();
        }
    }

    private async Task Repeat(SceneObject coin, SceneObject clips, string motion)
    {
        while (!IsDestroyed)
        {
            if (coin.Get<SequenceTweener>() is not { IsPlaying: true }) Play(coin, clips, motion);
            await Wait.Seconds(SecondsBetween, cancel: WhileAlive);
        }
    }

    private static void Play(SceneObject coin, SceneObject clips, string motion)
    {
        var tweener = coin.PlayMotion(motion);
        clips.Require<Label>().Text = string.Join("\n", tweener.ElementsAll.Select(element => $"{element.GetElementLabel(coin)}, {element.GetClip().Duration}\u00a0s"));
    }
}

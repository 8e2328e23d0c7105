using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.UI.Kit;

/// <summary>Mist over the upper or lower end of a list on paper, as long as more rows follow beyond it.</summary>
public sealed class ListEnd : Component
{
    private const float Height = 88;

    private Group mist = null!;

    public required ScrollView List { get; set; }
    public bool IsTop { get; set; }

    internal static SceneObject Build(ScrollView list, bool isTop) => new(isTop ? "Head" : "Foot")
    {
        Components =
        {
            isTop ? Placement.AlongTop(Height) : Placement.AlongBottom(Height),
            new Group { Alpha = 0 },
            new Surface
            {
                Skin = isTop ? new FadeSkin(KitColors.PaperTop, KitColors.PaperTop.WithAlpha(0), Begin: 0.1f) : FadeSkin.To(KitColors.PaperBottom, end: 0.9f),
                IsHitTarget = false,
            },
            new ListEnd { List = list, IsTop = isTop },
        },
    };

    protected override void OnCreate() => mist = Object.Require<Group>();

    protected override void OnUpdate()
    {
        var hidden = Math.Max(0, List.Content!.Size.Y - List.Object.Require<Placement>().Size.Y);
        var beyond = hidden * (IsTop ? 1 - List.Progress.Y : List.Progress.Y);
        var strength = Math.Clamp(beyond / Height, 0, 1);
        if (mist.Alpha != strength) mist.Alpha = strength;
    }
}

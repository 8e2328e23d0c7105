using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.UI.Kit;

/// <summary>
/// Header of an event's page. Children: "Title", the pill "Timer", and the buttons "Help" and "Close". A page without help shows
/// the event's "Emblem" instead.
/// </summary>
public static class EventHeaders
{
    public const float Height = 300;

    private static readonly TextStyle Title = TextStyles.Golden(108);

    public static SceneObject Build(string titleKey, Picture? emblem = null)
    {
        var timer = Counters.Pill(SignIcons.Clock, "", 58);
        timer.Name = "Timer";
        timer.Require<Placement>().Hang(0.5f, 1, 0, -206);
        return new("Head")
        {
            Components = { Placement.AlongTop(Height) },
            Children =
            {
                Parts.Label("Title", "", Title, Placement.At(0.5f, 1, 0, -52, emblem is null ? 750 : 690, 150)).Translate(titleKey),
                timer,
                emblem is null ? Buttons.Corner("Help", SignIcons.Question, Tone.Dusk, 0) : Parts.Icon("Emblem", emblem, Placement.At(0, 1, 18, -34, 142, 142)),
                Buttons.Close(),
            },
        };
    }
}

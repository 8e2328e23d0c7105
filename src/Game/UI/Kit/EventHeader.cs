using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.UI.Kit;

/// <summary>Title of an event's page. Pages add the other parts of the header that they need.</summary>
public sealed class EventHeader() : TextPart("Head")
{
    public const float Height = 300;

    private static readonly TextStyle Title = TextStyles.Golden(108);

    /// <param name="emblem">In the left corner, where other pages have the help button.</param>
    public static EventHeader Build(string titleKey, Picture? emblem = null)
    {
        EventHeader head = new()
        {
            Components = { Placement.AlongTop(Height) },
            Children = { Parts.Label("Title", "", Title, Placement.At(0.5f, 1, 0, -52, emblem is null ? 750 : 690, 150)).Translate(titleKey) },
        };
        if (emblem is not null) head.Children.Add(Parts.Icon("Emblem", emblem, Placement.At(0, 1, 18, -34, 142, 142)));
        return head;
    }

    public Button AddHelp() => Add(Buttons.Corner("Help", SignIcons.Question, Tone.Dusk, 0));
    public Button AddClose() => Add(Buttons.Close());

    /// <summary>Adds a pill for the remaining time, and returns its text.</summary>
    public Label AddTimer()
    {
        var timer = Counters.Pill(SignIcons.Clock, "", 58);
        timer.Name = "Timer";
        timer.Require<Placement>().Hang(0.5f, 1, 0, -206);
        Children.Add(timer);
        return timer.Label;
    }

    private Button Add(ButtonPart button)
    {
        Children.Add(button);
        return button.Button;
    }
}

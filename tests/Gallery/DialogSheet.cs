using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.Rating;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Gallery;

/// <summary>Dialogs and short messages over a menu.</summary>
internal static class DialogSheet
{
    public static SceneObject Build(Question question) => new("Dialog")
    {
        Components = { Placement.Fill(), new Stars() },
        Children = { MenuSheet.Build(), Dialogs.Build(question, static _ => { }) },
    };

    public static SceneObject BuildMessage() => new("Message") { Components = { Placement.Fill(), new Message() }, Children = { MenuSheet.Build() } };

    private sealed class Stars : Component
    {
        protected override void OnStart()
        {
            Object.GetInTree<StarRow>()?.Value = 4;
        }
    }

    private sealed class Message : Component
    {
        [Inject] private readonly TinyMessagePopup messages = null!;
        [Inject] private readonly Localization texts = null!;

        protected override void OnStart()
        {
            messages.ShowMessage(texts.GetTranslation("Notification.ActionTournamentEnd.Body"), 3, SignIcons.Clock,
                texts.GetTranslation("Notification.ActionTournamentEnd.Title"));
            messages.ShowMessage(texts.GetTranslation(Constants.Localization.TINY_MESSAGE_MONEY), 3);
        }
    }
}

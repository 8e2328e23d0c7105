using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.Survival;
using Farshot.Game.Features.WorldClash;

namespace Farshot.Gallery;

/// <summary>The smaller pages of the timed events: table, offers, waiting and explanations.</summary>
internal static class EventPagesSheet
{
    public static readonly Entry[] All =
    [
        new WorldEntry("headshot-reward", ChestScene.HeadshotReward, 4),
        new WorldEntry("clash-help", Help, 1),
    ];

    private static SceneObject Help()
    {
        var screen = ClashHelpView.Build();
        return Opened(screen, texts =>
        {
            var view = screen.Require<ClashHelpView>();
            view.Show(ClashTeamLook.Wolves, ClashTeamLook.Tigers);
            view.Timer.Text = texts.Format("Events.EndsIn", "1d 06h");
        });
    }

    private static SceneObject Opened(SceneObject screen, Action<Localization> show) =>
        new("Page") { Components = { Placement.Fill(), new CanvasLayer(), new Opening(show) }, Children = { screen } };

    private sealed class Opening(Action<Localization> show) : Component
    {
        [Inject] private readonly Localization texts = null!;

        protected override void OnStart() => show(texts);
    }
}

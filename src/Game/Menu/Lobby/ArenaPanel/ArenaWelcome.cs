using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Menu.Lobby.ArenaPanel;

/// <summary>Title card of a new arena: its name, large over the new scenery, then shrinking into the lobby's heading.</summary>
public sealed class ArenaWelcome : Component
{
    private const float Impact = 0.14f; // seconds
    private const float ReadingTime = 1.5f;
    private const float Return = 0.4f;

    [Inject] private readonly SoundManager sounds = null!;

    private bool isSkipped;

    public required Label Name { get; set; }
    public required Group Caption { get; set; }

    /// <summary>The rest of the lobby, hidden while the card is shown.</summary>
    public required Group Lobby { get; set; }

    public static SceneObject Build(Group lobby)
    {
        var caption = Parts.Label("Caption", "", TextStyles.Title with { Size = 66 }, Placement.At(0.5f, 1, 0, -236, 900, 84)).Translate("Arena.Next");
        caption.Add(new Group { Alpha = 0 });
        var name = Parts.Label("Name", "", TextStyles.Golden(168), Placement.At(0.5f, 1, 0, -316, 1000, 200));
        Clickable skip = new();
        ArenaWelcome welcome = new() { Name = name.Label, Caption = caption.Require<Group>(), Lobby = lobby };
        skip.Clicked += () => welcome.isSkipped = true;
        return new("Arena welcome") { Active = false, Components = { Placement.Fill(), new HitArea(), skip, welcome }, Children = { caption, name } };
    }

    /// <summary>Hides the lobby's controls before the loading screen lifts.</summary>
    public void Prepare() => (Lobby.Alpha, Lobby.IsInteractable) = (0, false);

    /// <summary>Shows the name until it has been read or the player taps, and brings the lobby's controls back.</summary>
    /// <param name="heading">The label that shows the same name at its usual size.</param>
    public async Task Show(Label heading)
    {
        Object.Active = true;
        try
        {
            Name.Text = heading.Text;
            await Strike();
            await Wait.AtMost(ReadingTime, Wait.Until(() => isSkipped, WhileAlive));
            Caption.FadeTo(0, Return / 2).On(TweenClock.Unscaled).While(this);
            Name.Transform.MoveTo(heading.Transform.WorldPosition, Return).With(Ease.InOutCubic).On(TweenClock.Unscaled).While(this);
            await Name.Transform.ScaleTo(WidthOf(heading) / WidthOf(Name), Return).With(Ease.InOutCubic).On(TweenClock.Unscaled).While(this).Completion(WhileAlive);
        }
        finally
        {
            Object.Active = false;
            Lobby.IsInteractable = true;
            Lobby.FadeTo(1, 0.2f).On(TweenClock.Unscaled);
        }
    }

    /// <summary>The width of the text as drawn: long texts are scaled down.</summary>
    private static float WidthOf(Label label) => Math.Min(label.WidthOf(label.Text), label.Transform.Placement!.Size.X);

    private async Task Strike()
    {
        Name.Transform.Scale = new(1.7f);
        await Name.Transform.ScaleTo(0.9f, Impact).With(Ease.InQuad).On(TweenClock.Unscaled).While(this).Completion(WhileAlive);
        sounds.Play("qualified");
        StarSparks.Burst(Name.Object, 1300);
        Name.Transform.ScaleTo(1, 0.3f).With(Ease.OutBack).On(TweenClock.Unscaled).While(this);
        Caption.Object.PopIn();
    }
}

using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Screens;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.UI.Popups;

/// <summary>Overlay while the camera introduces the participants; a tap anywhere skips that.</summary>
public sealed class WaitingForPlayersScreen : AbstractScreen
{
    private Action? skip;

    /// <summary>Everything visible. Fades with the camera.</summary>
    public required Group Content { get; set; }

    /// <summary>The name, above the fighters.</summary>
    public required TextPart Plate { get; set; }

    public static SceneObject Build()
    {
        var plate = Plates.Fitting("Name", Tone.Violet, 96).Hang(0.5f, 1, 0, -250);
        var hint = Parts.Label("Text", "", TextStyles.Title, new() { Fit = Fit.Both }).Translate("Match.TapToSkip");
        hint.Add(new Group());
        hint.Add(new SequenceTweener { Motion = "hint_breathe", Clock = TweenClock.Unscaled });
        Group content = new();
        return new("Waiting for players")
        {
            Components = { Placement.Fill(), new HitArea(), new WaitingForPlayersScreen { Content = content, Plate = plate } },
            Children =
            {
                new("Content")
                {
                    Components = { Placement.Fill(), content },
                    Children =
                    {
                        plate,
                        new("Hint")
                        {
                            Components =
                            {
                                Placement.At(0.5f, 0, 0, 50, 0, 110, Fit.Width),
                                new Surface { Skin = new ToastSkin(), IsHitTarget = false }, // the ground may be white
                                new HorizontalGroup { Padding = new(56, 0) },
                            },
                            Children = { hint },
                        },
                    },
                },
            },
        };
    }

    /// <param name="skip">Called on a tap.</param>
    public void Init(Action skip) => this.skip = skip;

    /// <summary>Shows the name of the participant in front of the camera.</summary>
    public void Introduce(string? name)
    {
        Plate.Active = name is { Length: > 0 };
        Plate.Label.Text = name ?? "";
    }

    protected override void OnCreate() => OnPointerClick += () => skip?.Invoke();
}

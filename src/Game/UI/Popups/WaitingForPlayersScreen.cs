using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;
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
    public required SceneObject Plate { get; set; }

    public static SceneObject Build()
    {
        var plate = Plates.Fitting("Name", Tone.Violet, 96);
        plate.Require<Placement>().Hang(0.5f, 1, 0, -250);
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
                                Placement.AlongBottom(110, new(60, 0, 60, 50)), new Group(),
                                new SequenceTweener { Motion = "hint_breathe", Clock = TweenClock.Unscaled },
                            },
                            Children = { Parts.Label("Text", "", TextStyles.Title, Placement.Fill()).Translate("Match.TapToSkip") },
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
        Plate.Find("Text")!.Require<Label>().Text = name ?? "";
    }

    protected override void OnCreate() => OnPointerClick += () => skip?.Invoke();
}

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

    /// <summary>The name, above the fighters.</summary>
    public required Group Plate { get; set; }

    public static SceneObject Build()
    {
        var plate = Plates.Fitting("Name", Tone.Violet, 96);
        plate.Require<Placement>().Hang(0.5f, 1, 0, -250);
        plate.Add(new Group());
        return new("Waiting for players")
        {
            Components = { Placement.Fill(), new HitArea(), new WaitingForPlayersScreen { Plate = plate.Require<Group>() } },
            Children =
            {
                plate,
                new("Hint")
                {
                    Components = { Placement.AlongBottom(110, new(60, 0, 60, 210)), new Group(), new SequenceTweener { Motion = "hint_breathe", Clock = TweenClock.Unscaled } },
                    Children = { Parts.Label("Text", "", TextStyles.Title, Placement.Fill()).Translate("Match.TapToSkip") },
                },
            },
        };
    }

    /// <param name="skip">Called on a tap.</param>
    public void Init(Action skip) => this.skip = skip;

    /// <summary>Shows the name of the participant in front of the camera.</summary>
    public void Introduce(string? name)
    {
        Plate.Object.Active = name is { Length: > 0 };
        Plate.Object.Find("Text")!.Require<Label>().Text = name ?? "";
    }

    protected override void OnCreate() => OnPointerClick += () => skip?.Invoke();
}

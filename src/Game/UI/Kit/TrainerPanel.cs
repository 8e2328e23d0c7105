using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.UI.Kit;

/// <summary>Mood of the trainer in a dialog.</summary>
public enum TrainerMood { Explains, Greets, Cheers, Regrets }

/// <summary>The trainer character in dialogs: a portrait above the text, beside a picture of the topic.</summary>
public static class TrainerPanel
{
    /// <summary>Additional height of a window with the trainer.</summary>
    public const float Height = 330;

    private const float PersonSize = 400;
    private const float Cut = 52; // lower margin of the picture, up to the outline

    /// <summary>Adds the trainer at the top of a popup, whose content moves down.</summary>
    public static void AddTo(Popup window, TrainerMood mood, Picture topic)
    {
        var content = window.Content.Require<Placement>();
        content.SizeDelta -= new Vector2(0, Height);
        content.Position -= new Vector2(0, Height / 2);
        var person = FilePicture.Build("Person", $"pictures/poses/{mood.ToString().ToLowerInvariant()}.webp",
            Placement.At(0.5f, 0, -130, -Cut, PersonSize, PersonSize));
        var icon = Parts.Icon("Topic", topic, Placement.Around(0.5f, 0.5f, 190, -24, 196, 196));
        icon.Transform.Rotation = Turn.ByAngles(0, 0, -7);
        SceneObject stage = new("Host")
        {
            Components = { Placement.AlongTop(Height + 42, new(34, 34, 34, 0)), new Surface { Skin = new StageSkin(44, ToneOf(mood)), IsHitTarget = false } },
            Children =
            {
                new("View")
                {
                    Components = { Placement.Fill(new(4)), new Mask { Radius = 40 } },
                    Children = { person, icon },
                },
            },
        };
        window.Children.Add(stage);
        stage.SiblingIndex = 0; // below the ribbon
    }

    private static Tone ToneOf(TrainerMood mood) => mood switch
    {
        TrainerMood.Greets => Tone.Blue,
        TrainerMood.Cheers => Tone.Gold,
        TrainerMood.Regrets => Tone.Dusk,
        _ => Tone.Violet,
    };
}

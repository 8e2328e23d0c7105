using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Picture of a team's animal, with an idle and a furious look. The furious one has animated flames behind it.</summary>
public sealed class ClashAnimal : Component
{
    [Inject] private readonly SoundManager sounds = null!;

    private WorldClashTeamLook? look;

    public required FilePicture Picture { get; set; }
    public required ClashFlames Flames { get; set; }

    public bool IsFurious
    {
        get => Flames.Object.Active;
        set
        {
            Flames.Object.Active = value;
            if (look is not null) Picture.Path = value ? look.Furious : look.Idle;
        }
    }

    /// <param name="room">Distance from the edges of the place to the flames.</param>
    /// <param name="looksRight">Mirrors the picture: all pictures look to the left.</param>
    public static SceneObject Build(Placement place, float room, bool looksRight)
    {
        ClashFlames flames = new();
        var picture = FilePicture.Build("Animal", "", Placement.Fill());
        picture.Add(new SequenceTweener { Motion = "roar" });
        if (looksRight) picture.Transform.Scale = new(-1, 1, 1);
        return new("Stand")
        {
            Components = { place, new ClashAnimal { Picture = picture.Require<FilePicture>(), Flames = flames } },
            Children = { new("Flames") { Components = { Placement.Fill(new(room)), flames } }, picture },
        };
    }

    /// <summary>Reverses the head rotation for a mirrored picture.</summary>
    protected override void OnCreate()
    {
        if (Picture.Transform.Scale.X < 0) Picture.Object.Require<SequenceTweener>().GetTweenSetupById("head")?.Punch.Direction *= -1;
    }

    public void Show(WorldClashTeamLook team, bool isFurious = false)
    {
        look = team;
        IsFurious = isFurious;
        Picture.Transform.Rotation = Quaternion.Identity; // the screen may have been closed during the roar animation
    }

    /// <summary>Plays the roar animation with a burst of light.</summary>
    public void Roar()
    {
        Picture.Object.PlayMotion("roar");
        StarSparks.Burst(Object, 1200);
        if (look is not null) sounds.Play(look.Call);
    }
}

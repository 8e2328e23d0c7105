using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Half of the screen with a team's animal, its name and whose team it is. The chosen animal comes forward and shows its teeth.</summary>
public sealed class TeamHalf : Component
{
    private const float Back = 0.8f; // the size of one that is not chosen

    [Inject] private readonly SoundManager sounds = null!;

    private ClashTeamLook? look;

    public required Button Button { get; set; }
    public required FilePicture Animal { get; set; }
    public required ClashFlames Flames { get; set; }
    public required Translator Name { get; set; }
    public required Translator Side { get; set; }

    /// <summary>The middle of the half, as a part of the screen's width, and the room beside it that the other one leaves.</summary>
    public required float Place { get; set; }

    public void Show(ClashTeamLook team)
    {
        look = team;
        Name.Key = team.NameKey;
        Animal.Path = team.Idle;
        Animal.Transform.Rotation = Quaternion.Identity; // somebody may have left in the middle of its roar
    }

    /// <summary>The animal throws its head back, and light bursts out behind it.</summary>
    public void Roar()
    {
        Animal.Transform.PunchRotation(new(0, 0, Place < 0.5f ? 16 : -16), 0.6f, vibrato: 6).While(this);
        StarSparks.Burst(Object, 1300);
        if (look is not null) sounds.Play(look.Call);
    }

    /// <param name="isChosen">Null while neither team is.</param>
    public void SetChosen(bool? isChosen, float seconds)
    {
        if (look is null) return;
        Animal.Path = isChosen == true ? look.Furious : look.Idle;
        Flames.Object.Active = isChosen == true;
        Side.Object.Parent!.Active = isChosen is not null;
        Side.Key = isChosen == true ? "WC.TeamIndication1" : "WC.TeamIndication2";
        Side.Object.Require<Label>().Color = isChosen == true ? Tone.Gold.Top : Color.White;
        var scale = isChosen switch { true => 1, false => Back, _ => 0.88f };
        Animal.Object.Parent!.Transform.ScaleTo(scale, seconds).With(Ease.OutBack).While(this);
        var aside = isChosen switch { true => 0.045f, false => -0.02f, _ => 0 } * (Place < 0.5f ? 1 : -1);
        var place = Object.Require<Placement>();
        Tween.To(place, static p => p.AnchorMin.X, static (p, x) => p.AnchorMin = p.AnchorMax = p.AnchorMin with { X = x }, Place + aside, seconds)
            .With(Ease.OutBack).While(this);
        Animal.Object.Require<Image>().ColorTo(isChosen == false ? Color.Parse("#d9d0ea") : Color.White, seconds).While(this);
    }
}

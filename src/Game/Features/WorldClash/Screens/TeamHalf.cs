using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>One half of the team selection: a team's animal, its name and its side. The chosen animal grows and becomes furious.</summary>
public sealed class TeamHalf : Component
{
    private const float Back = 0.8f; // scale of the team that is not chosen

    public required Button Button { get; set; }
    public required ClashAnimal Animal { get; set; }
    public required Translator Name { get; set; }
    public required Translator Side { get; set; }

    /// <summary>Horizontal middle of the half, as a part of the screen's width.</summary>
    public required float Place { get; set; }

    public void Show(WorldClashTeamLook team)
    {
        Name.Key = team.NameKey;
        Animal.Show(team);
    }

    /// <param name="isChosen">Null while no team is chosen.</param>
    public void SetChosen(bool? isChosen, float seconds)
    {
        Animal.IsFurious = isChosen == true;
        Side.Object.Parent!.Active = isChosen is not null;
        Side.Key = isChosen == true ? "WC.TeamIndication1" : "WC.TeamIndication2";
        Side.Object.Require<Label>().Color = isChosen == true ? Tone.Gold.Top : Color.White;
        var scale = isChosen switch { true => 1, false => Back, _ => 0.88f };
        Animal.Transform.ScaleTo(scale, seconds).With(Ease.OutBack).While(this);
        var aside = isChosen switch { true => 0.045f, false => -0.02f, _ => 0 } * (Place < 0.5f ? 1 : -1);
        var place = Object.Require<Placement>();
        Tween.To(place, static p => p.AnchorMin.X, static (p, x) => p.AnchorMin = p.AnchorMax = p.AnchorMin with { X = x }, Place + aside, seconds)
            .With(Ease.OutBack).While(this);
        Animal.Picture.Object.Require<Image>().ColorTo(isChosen == false ? Color.Parse("#d9d0ea") : Color.White, seconds).While(this);
    }
}

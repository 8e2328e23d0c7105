using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.WorldClash;

/// <summary>One side of the board: the animal, its fire, the way to the next boost, and the best of the team.</summary>
public sealed class ClashCorner : Component
{
    private ClashTeamLook? look;

    public required Tone Tone { get; set; }
    public required FilePicture Animal { get; set; }
    public required ClashFlames Flames { get; set; }
    public required Translator Name { get; set; }
    public required Translator Players { get; set; }

    /// <summary>"x2": what the boost does.</summary>
    public required SceneObject Sticker { get; set; }

    /// <summary>The points gathered for the next boost; during a boost, the time that is left of it.</summary>
    public required BarFill Bar { get; set; }
    public required Label BarText { get; set; }
    public required SceneObject BarIcon { get; set; }

    public required SceneObject Rows { get; set; }

    public void Show(ClashTeamLook team, int players)
    {
        look = team;
        Name.Key = team.NameKey;
        Players.Values = [players];
        Animal.Path = team.Idle;
    }

    /// <param name="isBoosted">Null while neither team is.</param>
    public void SetBoost(bool? isBoosted)
    {
        Flames.Object.Active = Sticker.Active = isBoosted == true;
        if (look is not null) Animal.Path = isBoosted == true ? look.Furious : look.Idle;
        Animal.Object.Parent!.Transform.Scale = new(isBoosted switch { true => 1.1f, false => 0.92f, _ => 1 });
        Bar.Tone = isBoosted == true ? Tone.Gold : Tone;
        Bar.Object.Active = BarText.Object.Active = isBoosted != false;
        BarIcon.Active = isBoosted != false;
    }

    /// <param name="amount">How much of the bar is full, from 0 to 1.</param>
    public void SetBar(float amount, string text) => (Bar.FillAmount, BarText.Text) = (amount, text);
}

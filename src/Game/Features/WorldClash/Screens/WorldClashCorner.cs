using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>One team's side of the leaderboard: the animal, the flames, the progress to the next boost, and the best members.</summary>
public sealed class WorldClashCorner : Component
{
    public required Tone Tone { get; set; }
    public required ClashAnimal Animal { get; set; }
    public required Translator Name { get; set; }
    public required Translator Players { get; set; }

    /// <summary>Badge with the boost's factor, such as "x2".</summary>
    public required SceneObject Sticker { get; set; }

    /// <summary>Progress of the points for the next boost; during a boost, its remaining time.</summary>
    public required BarFill Bar { get; set; }
    public required Label BarText { get; set; }
    public required SceneObject BarIcon { get; set; }

    public required SceneObject Rows { get; set; }

    public void Show(WorldClashTeamLook team, int players)
    {
        Tone = team.Tone;
        Name.Key = team.NameKey;
        Players.Values = [players];
        Animal.Show(team);
    }

    /// <summary>Shows whether this team has the boost. A team that has just won it plays the roar animation.</summary>
    /// <param name="isBoosted">Null while neither team has the boost.</param>
    public void SetBoost(bool? isBoosted)
    {
        var isNews = isBoosted == true && !Animal.IsFurious;
        Animal.IsFurious = Sticker.Active = isBoosted == true;
        Animal.Transform.ScaleTo(isBoosted switch { true => 1.1f, false => 0.92f, _ => 1 }, 0.35f).With(Ease.OutBack).While(this);
        Bar.Tone = isBoosted == true ? Tone.Gold : Tone;
        Bar.Object.Active = BarText.Object.Active = isBoosted != false;
        BarIcon.Active = isBoosted != false;
        if (!isNews) return;
        Animal.Roar();
        Animal.Flames.Object.PlayMotion("leap_in");
        Sticker.PlayMotion("leap_in", delay: 0.3f);
    }

    /// <param name="amount">Fill of the bar, from 0 to 1.</param>
    public void SetBar(float amount, string text) => (Bar.FillAmount, BarText.Text) = (amount, text);

    /// <summary>Resets the look, so that the roar animation plays again the next time.</summary>
    protected override void OnDisable() => Animal.IsFurious = false;
}

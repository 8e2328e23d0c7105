using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.UI.Kit;

/// <summary>Registers the icons that texts can contain, by the numbers and names that the texts use.</summary>
public sealed class InlineIcons(Canvas canvas) : IInitialize
{
    public const string Money = "<sprite=2>";
    public const string Gems = "<sprite=3>";
    public const string LeaguePoints = "<sprite=4>";
    public const string SurvivalTrophies = "<sprite=06>";
    public const string CombatPower = "<sprite=11>";
    public const string HeadshotScore = "<sprite=\"Bucks 2_5\">";

    public void Initialize()
    {
        canvas.Sprites["0"] = CurrencyIcons.TournamentPoints;
        canvas.Sprites["2"] = CurrencyIcons.Money;
        canvas.Sprites["3"] = CurrencyIcons.Gems;
        canvas.Sprites["4"] = CurrencyIcons.LeaguePoints;
        canvas.Sprites["6"] = CurrencyIcons.Card;
        canvas.Sprites["06"] = CurrencyIcons.SurvivalTrophy;
        canvas.Sprites["11"] = StatIcons.CombatPower;
        canvas.Sprites["Bucks 2_3"] = CurrencyIcons.Gems;
        canvas.Sprites["Bucks 2_4"] = CurrencyIcons.LeaguePoints;
        canvas.Sprites["Bucks 2_5"] = CurrencyIcons.HeadshotScore;
        canvas.Sprites["FontIcons_14"] = CurrencyIcons.SurvivalTrophy;
        canvas.Sprites["Info_0"] = SignIcons.Info;
    }
}

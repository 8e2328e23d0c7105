/*
 * Holds the numbers that pages return from GetOrderIndex, which DebuggerCanvas sorts in ascending
 * order, with the title deciding between equal ones. Only their relative size matters: the gap
 * between 11 and 15 leaves no hole in the list and has room for new pages.
 */
namespace Farshot.Game.Debugging;

/// <summary>Sort order of the pages in the debug panel.</summary>
public static class DebuggerOrdering
{
    public const int GameplayPreparation = 1;
    public const int GameProgressCustom = 2;
    public const int Connection = 3;
    public const int Advertisements = 4;
    public const int Items = 5;
    public const int Clc = 6;
    public const int DynamicDifficulty = 7;
    public const int Rudiro = 8;
    public const int Event = 10;
    public const int Offer = 11;
    public const int GameplayOptions = 15;
    public const int Movement = 16;
    public const int ActionFeats = 17;
    public const int IllegalItem = 997;
    public const int Migration = 998;
    public const int TimeOverride = 999;
    public const int Texts = 9980;
    public const int Files = 9985;
    public const int Quality = 9990;
    public const int LoadingMetrics = 9995;
    public const int AgeRange = 9999;
    public const int Playtest = 10000;
    public const int FeatureSettings = 10001;
}

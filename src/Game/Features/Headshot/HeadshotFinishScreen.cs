using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.UI;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Headshot;

/// <summary>Result row of a participant, with the part of the pool.</summary>
public sealed record Finisher(string Name, Picture? Face, int Money, string Share, bool IsPlayer = false);

/// <summary>Result screen of a climb: the first three on a podium, all others in a list below.</summary>
public sealed class HeadshotFinishScreen : AwaitableScreen
{
    public required Button NextButton { get; set; }
    public required SimpleTextAnim Pool { get; set; }
    public required Label Score { get; set; }
    public required IReadOnlyList<PodiumPlace> Podium { get; set; }

    /// <summary>The first place's item prize, besides money.</summary>
    public required Image Prize { get; set; }

    /// <summary>Rows from the fourth place on.</summary>
    public required SceneObject Places { get; set; }
    public required ScrollView List { get; set; }

    /// <param name="finishers">From the first to the last.</param>
    public void Show(IReadOnlyList<Finisher> finishers)
    {
        Places.Clear();
        for (var i = 0; i < finishers.Count; i++)
        {
            if (i < Podium.Count) Podium[i].Show(finishers[i]);
            else Places.Children.Add(HeadshotFinishTemplate.BuildRow(i, finishers[i]));
        }
    }

    public void ShowPool(int money, bool animate) => Pool.SetValue(money, animate, TextUtility.FormatMoney);

    protected override void OnCreate() => NextButton.OnPointerClick += Close;
}

/// <summary>One of the podium's three places: the fighter on a column with the prize on it.</summary>
/// <param name="OwnMark">Golden background of the player's own place, as in the list below.</param>
public sealed record PodiumPlace(FighterPortrait Figure, SimpleTextAnim Money, Label Share, SceneObject OwnMark)
{
    public void Show(Finisher finisher)
    {
        Money.SetValue(0, animate: false);
        Money.SetValue(finisher.Money, animate: true, TextUtility.FormatMoney);
        Share.Text = finisher.Share;
        OwnMark.Active = finisher.IsPlayer;
    }
}

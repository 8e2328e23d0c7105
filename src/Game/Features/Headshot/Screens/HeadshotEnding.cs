using Farshot.Engine;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items;
using Farshot.Game.Items.Persons;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Progress;
using Farshot.Game.UI;

namespace Farshot.Game.Features.Headshot.Screens;

/// <summary>Controller of the result screen at the end of a climb.</summary>
public sealed class HeadshotEnding : Component
{
    private static readonly string[] Dances = ["victory", "tap_dance", "tap_laugh"];

    [Inject] private readonly HeadshotScoreManager scores = null!;
    [Inject] private readonly HeadshotAnalyticService analytics = null!;
    [Inject] private readonly IPersonsProvider persons = null!;
    [Inject] private readonly PersonClothes clothes = null!;
    [Inject] private readonly Wardrobe wardrobe = null!;
    [Inject] private readonly RewardsHelper rewards = null!;
    [Inject] private readonly HeadshotFlow flow = null!;
    [Inject] private readonly ItemsCombatHelper equipment = null!;
    [Inject] private readonly GameplayManager games = null!;
    [Inject] private readonly SoundManager sounds = null!;

    /// <param name="standings">From the first to the last.</param>
    public void Show(IReadOnlyList<HeadshotParticipantData> standings)
    {
        var view = Object.Require<HeadshotFinishScreen>();
        var people = persons.GetPersonsHolder(PersonsUsagePlace.Headshot);
        var place = standings.ToList().FindIndex(static climber => climber.IsPlayer);
        view.Show([.. standings.Select(climber =>
        {
            var person = climber.IsPlayer ? null : people.GetPerson(climber.PersonId ?? 0);
            var share = $"{Numbers.Write(climber.Share * 100, "0.0")}%";
            return new Finisher(person?.Name ?? games.PlayerName, person?.Avatar, climber.Money, share, climber.IsPlayer);
        })]);
        view.ShowPool(0, animate: false);
        view.ShowPool(scores.PrizePool, animate: true);
        view.Score.Text = TextUtility.FormatNumberThousands(scores.Score);
        for (var i = 0; i < view.Podium.Count; i++)
            Dance(view.Podium[i], i, standings[i].IsPlayer ? null : people.GetPerson(standings[i].PersonId ?? 0)).Forget();
        ShowOwnPlace(view, place).Forget();
        flow.ShowFirstPrize(view.Prize).Forget();
        sounds.Play("applause");
        analytics.Report("screen_finish_popup", ("Place", $"{place + 1}"), ("HeadshotScore", $"{scores.Score}"), ("RewardValue", $"{standings[place].Money}"));
    }

    /// <summary>Shows a fighter on the podium. The winner holds the first prize if it is a weapon.</summary>
    private Task Dance(PodiumPlace place, int number, PersonInfo? person)
    {
        var firstPrize = rewards.GetNonOwnedRewardId(flow.FirstPrize);
        var weapon = number == 0 && wardrobe.Looks.GetValueOrDefault(firstPrize) is { Flight: not null } ? firstPrize : null;
        var items = person is null ? equipment.GetPlayerBattleItems(EquipmentSlotType.Bow) with { Weapon = weapon is null ? null : new(weapon) }
            : clothes.Of(person, weapon);
        return place.Figure.Show(person?.Body ?? "robin", Dances[number], items);
    }

    private async Task ShowOwnPlace(HeadshotFinishScreen view, int place)
    {
        await Wait.NextFrame(WhileAlive); // the rows need their layout first; a reused screen is prepared before it is enabled
        view.List.Progress = new(0, 1); // a reused screen stands where the player left it
        if (place >= view.Podium.Count)
            view.List.BringIntoView(view.Places.Children[place - view.Podium.Count].Require<Engine.Canvas.Placement>(), seconds: 0, margin: 180);
    }
}

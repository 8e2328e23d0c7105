using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.Core.Time;
using Farshot.Game.Events;
using Farshot.Game.Features.Headshot.Saves;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Items.Persons;
using Farshot.Game.Menu.Header;
using Farshot.Game.UI;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Headshot.Screens;

/// <summary>Controller of the tower screen: shows the climbers as the player last saw them, and then animates them to their present places.</summary>
public sealed class HeadshotClimb : Component
{
    private const double SecondsBefore = 1.34; // time for the player to find the own piece

    [Inject] private readonly HeadshotScoreManager scores = null!;
    [Inject] private readonly HeadshotSaveDataManager save = null!;
    [Inject] private readonly HeadshotFlow flow = null!;
    [Inject] private readonly HeadshotAnalyticService analytics = null!;
    [Inject] private readonly IPersonsProvider persons = null!;
    [Inject] private readonly TimeService time = null!;
    [Inject] private readonly Localization texts = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly Preferences preferences = null!;

    private readonly HapticsSequence steps = HapticPresets.Steps();
    private bool isOver = true; // the shown places are final, or none are shown yet

    private HeadshotMainScreen View => Object.Require<HeadshotMainScreen>();

    protected override void OnCreate()
    {
        Object.Add(steps);
        View.InfoButton.OnPointerClick += () => ShowLesson().Forget();
        Object.Add(new EverySecond(() =>
        {
            var left = scores.End - time.CurrentTimeStamp;
            View.Timer.Text = texts.GetTranslation("Events.TimeLeft").ToUpperInvariant()
                .Replace("{0}", texts.FormatTimespanDHM(TimeSpan.FromSeconds(left)));
            View.GoText.Key = left < 0 ? "Match.Next" : "Headshot.Climb";
            if (left >= 0 || isOver) return;
            Enabled = false; // the climb has ended while the player watches: shows the places that are paid
            Enabled = true;
        }));
    }

    protected override void OnEnable()
    {
        isOver = scores.End < time.CurrentTimeStamp;
        Open(WhileRunning).Forget();
        flow.ShowFirstPrize(View.Prize, lean: 22).Forget();
    }

    protected override void OnDisable() => sounds.Stop(SoundConstants.Headshot.Skulls);

    private async Task Open(CancellationToken cancel)
    {
        var (model, climbers) = (scores.Model, scores.GetStandings());
        var (place, player) = climbers.Index().First(static climber => climber.Item.IsPlayer);
        analytics.Report("screen_main_popup", ("OldScore", $"{player.Processed}"), ("Place", $"{place + 1}"),
            ("Rank", $"{model.GetRankFromScore(player.Score) + 1}"), ("PrizePool", save.SaveData.PrizePool));
        var pieces = ShowClimbers(model, climbers);
        ShowPlayer(model, player);
        ShowPool(save.SaveData.ProcessedPrizePool, animate: false);
        var isClimbing = player.Score > player.Processed;
        if (isClimbing) await Wait.Seconds(SecondsBefore, cancel: cancel);

        var pool = scores.PrizePool;
        MarkSeen(player.Score, pool);
        if (isClimbing)
        {
            sounds.Play(SoundConstants.Headshot.Skulls, true);
            View.Score.Duration = SecondsOf(player);
            View.ShowScore(player.Score, animate: true);
        }
        View.Pool.Duration = Math.Max(0.5f, climbers.Max(SecondsOf));
        ShowPool(pool, animate: true);
        await Task.WhenAll(climbers.Zip(pieces).Select((pair, number) => Math.Abs(number - place) <= 1 || SecondsOf(pair.First) == 0
            ? Climb(model, pair.First, pair.Second, number, cancel)
            : ClimbFarther(model, pair.First, pair.Second, number, cancel)));

        // a second for each rank
        float SecondsOf(HeadshotParticipantData climber) => model.GetHeight(climber.Score) - model.GetHeight(climber.Processed);
    }

    /// <summary>Places all climbers where the player last saw them.</summary>
    private IReadOnlyList<SceneObject> ShowClimbers(HeadshotCalculatedData model, IReadOnlyList<HeadshotParticipantData> climbers)
    {
        var people = persons.GetPersonsHolder(PersonsUsagePlace.Headshot);
        View.Board.SetRanks(model.RankDatas.Count);
        var pieces = View.Board.Show([.. climbers.Select((climber, place) => new Climber(
            climber.IsPlayer ? null : people.GetPerson(climber.PersonId ?? 0).Avatar,
            model.GetRankFromScore(climber.Processed), model.GetRankProgress(climber.Processed), climber.IsPlayer, place + 1))]);
        if (CheatLevelWin.IsShown(preferences)) View.Board.ShowRankSizes([.. model.RankDatas.Select(static rank => rank.RankSize)]);
        return pieces;
    }

    private void ShowPlayer(HeadshotCalculatedData model, HeadshotParticipantData player)
    {
        View.ShowScore(player.Processed, animate: false);
        View.ShowRank(model.GetRankFromScore(player.Processed), model.GetRankProgress(player.Processed));
        View.Reward.Text = TextUtility.FormatMoney(player.Money);
        View.Share.Text = $"{texts.GetTranslation("YourReward")} {Numbers.Write(player.Share * 100, "0.0")}%";
    }

    private void MarkSeen(int score, int pool)
    {
        var data = save.SaveData;
        (data.LastUpdateTimestamp, data.ProcessedScore, data.ProcessedPrizePool) = (time.CurrentTimeStamp, score, pool);
        save.Save();
    }

    /// <summary>Animates a climber who is smaller and paler meanwhile, so that the player and the neighbours stand out among fifty.</summary>
    private async Task ClimbFarther(HeadshotCalculatedData model, HeadshotParticipantData climber, SceneObject piece, int number, CancellationToken cancel)
    {
        RankBoard.Recede(piece, true);
        await Climb(model, climber, piece, number, cancel);
        RankBoard.Recede(piece, false);
    }

    /// <summary>Animates a climber through all ranks finished since then, up to the present place.</summary>
    private async Task Climb(HeadshotCalculatedData model, HeadshotParticipantData climber, SceneObject piece, int number, CancellationToken cancel)
    {
        var (rank, from) = (model.GetRankFromScore(climber.Processed), model.GetRankProgress(climber.Processed));
        var last = model.GetRankFromScore(climber.Score);
        if (rank > last) (rank, from) = (last, 0); // the clock was set back
        for (; rank < last; rank++, from = 0)
        {
            await Walk(1);
            View.Board.ShowRankUp(rank, model.PrizePerUp);
            if (!climber.IsPlayer) continue;
            View.Board.Walls.Skin = new RankTowerSkin(View.Board.Tower, rank + 1);
            sounds.Play("storey");
            if (rank + 1 == last) sounds.Stop(SoundConstants.Headshot.Skulls);
        }
        await Walk(model.GetRankProgress(climber.Score));
        if (climber.IsPlayer) sounds.Stop(SoundConstants.Headshot.Skulls);

        Task Walk(float to)
        {
            if (to == from) return Task.CompletedTask;
            var seconds = 0.75f + 0.5f * QuasiRandom.X(number * 11 + rank);
            return Tween.Run(piece, (_, part) => Put(from + (to - from) * part), seconds).While(this).Completion(cancel);
        }

        void Put(float progress)
        {
            View.Board.Put(piece, rank, progress);
            if (!climber.IsPlayer) return;
            View.ShowRank(rank, progress);
            steps.Tick();
        }
    }

    private void ShowPool(int money, bool animate) => View.ShowPool(money, Math.Clamp((float)money / save.SaveData.PrizePool, 0, 1), animate);

    /// <summary>Hides the tower while the lesson is shown. Afterwards an unfinished animation starts again.</summary>
    private async Task ShowLesson()
    {
        Object.Active = false;
        try { await flow.ShowLesson(); }
        finally { Object.Active = true; }
    }
}

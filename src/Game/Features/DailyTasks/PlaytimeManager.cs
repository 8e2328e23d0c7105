using Farshot.Engine;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Saving;

namespace Farshot.Game.Features.DailyTasks;

/// <summary>Counts the play time since the day's tasks were created, and reports it every few seconds.</summary>
public sealed class PlaytimeManager(DatabaseManager database, EventsManager events, FrameTime time) : IDatabaseClientString, IInitialize, ITick
{
    private const int SecondsBetweenNews = 5;
    private const int SecondsBetweenSaves = 60;

    private int secondsPlayed;
    private double rest; // fraction of a second

    string IDatabaseClient.Id => nameof(PlaytimeManager);
    string IDatabaseClient.DatabaseKey => "Playtime";
    string IDatabaseClientString.GetData() => $"{secondsPlayed}";

    public void Initialize()
    {
        _ = int.TryParse(database.ReceiveString("Playtime"), out secondsPlayed); // 0 for an invalid value
        events.Subscribe<DailyTaskConfigCreated>(Reset);
        events.Subscribe<TimeSpendRequestEvent>(Tell);
    }

    public void Tick()
    {
        for (rest += time.Delta; rest >= 1; rest--) CountSecond();
    }

    private void CountSecond()
    {
        secondsPlayed++;
        if (secondsPlayed % SecondsBetweenSaves == 0) database.Provide(this);
        else if (secondsPlayed % SecondsBetweenNews == 0) Tell();
    }

    private void Reset()
    {
        secondsPlayed = 0;
        database.Provide(this); // otherwise a restart would restore yesterday's play time
        Tell();
    }

    private void Tell() => events.Fire(new TimeSpendEvent(secondsPlayed));
}

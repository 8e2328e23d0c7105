using Farshot.Engine;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Saving;

namespace Farshot.Game.Features.DailyTasks;

/// <summary>Counts how long has been played since the day's tasks were given, and tells it every few seconds.</summary>
public sealed class PlaytimeManager(DatabaseManager database, EventsManager events, FrameTime time) : IDatabaseClientString, IInitialize, ITick
{
    private const int SecondsBetweenNews = 5;
    private const int SecondsBetweenSaves = 60;

    private int secondsPlayed;
    private double rest; // of a second

    string IDatabaseClient.Id => nameof(PlaytimeManager);
    string IDatabaseClient.DatabaseKey => "Playtime";
    string IDatabaseClientString.GetData() => $"{secondsPlayed}";

    public void Initialize()
    {
        _ = int.TryParse(database.ReceiveString("Playtime"), out secondsPlayed); // 0 when it makes no sense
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
        database.Provide(this); // or yesterday's minutes would be back after a restart
        Tell();
    }

    private void Tell() => events.Fire(new TimeSpendEvent(secondsPlayed));
}

using Farshot.Engine;
using Farshot.Game.Features.WorldClash.Teams;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Updates the teams' scores every few seconds while updates are requested, and raises an event when the boost phase changes.</summary>
public sealed class WorldClashAutoUpdater(WorldClashDataModel model, WorldClashTimeModel time)
{
    private const int UpdateTimeSeconds = 6;

    private bool isUpdating;
    private int untilNext;
    private long periodEnd;

    public event Action? OnUpdatedScores;

    /// <summary>Raised with the old and the new phase. The old phase is None for the first evaluation.</summary>
    public event Action<BoosterPhase, BoosterPhase>? OnBoosterPhaseChanged;

    public BoosterPhase LastBoostPhase { get; private set; }

    /// <summary>Null before the first update.</summary>
    public BothTeams<TeamScoreState>? LastTeamsScores { get; private set; }

    /// <summary>Updates the scores at once and periodically from now on.</summary>
    public void BeginAutoUpdate()
    {
        isUpdating = true;
        Update();
    }

    /// <summary>Called every second.</summary>
    public void DoUpdate()
    {
        if (isUpdating && (--untilNext <= 0 || time.CurrentTime >= periodEnd)) Update();
    }

    /// <summary>An exception leaves the last scores in place: it must not interrupt the lobby.</summary>
    private void Update()
    {
        try { Publish(); }
        catch (Exception error) { Log.Error("Error in AutoUpdateService", error); }
    }

    private void Publish()
    {
        (untilNext, periodEnd) = (UpdateTimeSeconds, time.CurrentActiveEnd);
        isUpdating &= time.IsActiveByTime; // scores are final after the end
        var scores = model.CalculateTeamsScores();
        LastTeamsScores = scores;
        var (before, phase) = (LastBoostPhase, scores.First.IsBoostActive || scores.Second.IsBoostActive ? BoosterPhase.Active : BoosterPhase.Score);
        LastBoostPhase = phase;
        if (before != phase) OnBoosterPhaseChanged.Raise(before, phase, this);
        OnUpdatedScores.Raise(this);
    }
}

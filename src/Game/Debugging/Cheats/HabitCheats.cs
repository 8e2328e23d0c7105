using System.Globalization;
using Farshot.Game.App.Habits;
using Farshot.Game.Events.Segments;

namespace Farshot.Game.Debugging.Cheats;

/// <summary>Cheats for the player's habits, and the settings of timed events that depend on them.</summary>
public sealed class HabitCheats(UserHabitService habits, ISegmentedSettingsProvider segments)
{
    public void Draw(Screen screen)
    {
        screen.OpenFoldout("User Habit");
        screen.ButtonWithInput("Set Forced User Habit", "Work if positive", text =>
        {
            if (float.TryParse(text, CultureInfo.InvariantCulture, out var habit)) habits.DebugValue = habit;
            screen.RefreshWidgets();
        }, () => $"{habits.GetHabit():F2}");
        screen.Label("Days", () => $"{habits.Days}");
        screen.Label("Battles", () => $"{habits.Battles}");
        screen.Label("Rewards", () => $"{habits.Rewards}");

        screen.OpenFoldout("Event segmentation");
        foreach (var type in Enum.GetValues<SegmentedEventType>())
        {
            var own = segments.GetSegmentOverrideData(type);
            screen.Label($"{type}");
            screen.RowLabel("Effort", own is null ? "N/A" : $"{own.Effort:F2}");
            if (own is null) screen.RowLabel("Prize pool", "N/A");
            else foreach (var (place, prize) in own.Prize.Index()) screen.RowLabel($"Prize {place}", $"{prize.Currency} = {prize.Prize:F2}");
        }
        screen.CloseFoldout();
    }
}

namespace Farshot.Game.Core.Texts;

/// <summary>Lengths of time as players read them: the two largest units that matter.</summary>
public static class LocalizationTool
{
    extension(Localization texts)
    {
        public string Time(TimeSpan span) => span switch
        {
            { TotalDays: >= 1 } => texts.Format("TimeRemainingDay", span.Days, span.Hours, span.Minutes),
            { TotalHours: >= 1 } => texts.Format("TimeRemainingHours", span.Hours, span.Minutes),
            { TotalMinutes: >= 1 } => texts.Format("TimeRemainingMinutes", span.Minutes, span.Seconds),
            { TotalSeconds: >= 1 } => texts.Format("TimeRemainingSeconds", span.Seconds),
            _ => "0",
        };
    }
}

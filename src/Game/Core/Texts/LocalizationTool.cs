namespace Farshot.Game.Core.Texts;

/// <summary>Formatting of time spans.</summary>
public static class LocalizationTool
{
    extension(Localization texts)
    {
        /// <summary>Formats a countdown: 2d 5h 3m, and 23h 59m 59s on the last day.</summary>
        public string FormatTimespanDHM(TimeSpan span) => span switch
        {
            { TotalSeconds: <= 0 } => texts.Join(("Time.Hours", 0), ("Time.Minutes", 0), ("Time.Seconds", 0)),
            { TotalDays: >= 1 } => texts.Join(("Time.Days", span.Days), ("Time.Hours", span.Hours), ("Time.Minutes", span.Minutes)),
            _ => texts.Join(("Time.Hours", span.Hours), ("Time.Minutes", span.Minutes), ("Time.Seconds", span.Seconds)),
        };

        /// <summary>The countdown to the end of an event, such as "Ends in 2d 5h 3m".</summary>
        public string FormatEnd(TimeSpan left) => $"{texts.GetTranslation("Events.EndsInNonFormat")} {texts.FormatTimespanDHM(left)}";

        /// <summary>Formats a time span by its two largest units: 2d 5h, 5h 3m, 4m 7s.</summary>
        public string FormatTimespan(TimeSpan span) => span switch
        {
            { TotalDays: >= 1 } => texts.Join(("Time.Days", span.Days), ("Time.Hours", span.Hours)),
            { TotalHours: >= 1 } => texts.Join(("Time.Hours", span.Hours), ("Time.Minutes", span.Minutes)),
            _ => texts.Join(("Time.Minutes", span.Minutes), ("Time.Seconds", span.Seconds)),
        };

        /// <summary>Formats a long time span without seconds: 2d 5h, 5h 3m, 0h 40m.</summary>
        public string FormatTimespanToMinutes(TimeSpan span) =>
            span.TotalDays >= 1 ? texts.FormatTimespan(span) : texts.Join(("Time.Hours", span.Hours), ("Time.Minutes", span.Minutes));
    }

    private static string Join(this Localization texts, params ReadOnlySpan<(string Unit, int Number)> parts)
    {
        var text = "";
        foreach (var (unit, number) in parts) text += $"{(text.Length > 0 ? " " : "")}{texts.Format(unit, number)}";
        return text;
    }
}

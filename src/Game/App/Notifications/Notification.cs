namespace Farshot.Game.App.Notifications;

/// <summary>Something the player should read at a certain time.</summary>
/// <param name="IsReminder">It calls back somebody who has not played for a while, and so means nothing to somebody who plays.</param>
public sealed record Notification(DateTime At, string Title, string Text, bool IsReminder);

namespace Farshot.Game.App.Notifications;

/// <summary>A scheduled notification.</summary>
/// <param name="IsReminder">Invites an absent player to return; removed while the player is in the game.</param>
public sealed record Notification(DateTime At, string Title, string Text, bool IsReminder);

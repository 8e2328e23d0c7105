namespace Farshot.Engine;

/// <summary>Marks a settable property as run-time state, which is not copied to clones.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class NotAuthoredAttribute : Attribute;

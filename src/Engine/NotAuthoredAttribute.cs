namespace Farshot.Engine;

/// <summary>On a settable property that is run-time state, not authored data: clones do not copy it.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class NotAuthoredAttribute : Attribute;

namespace Farshot.Engine;

/// <summary>Marks a private field, or a method named Construct, for dependency injection.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute;

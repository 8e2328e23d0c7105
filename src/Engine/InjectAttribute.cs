namespace Farshot.Engine;

/// <summary>Marks a private field, or a method (call it Construct), that a scope fills after construction.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute;

using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Customization;

/// <summary>Base of a figure's choices that are not equipment, under <see cref="CustomizationTag"/>.</summary>
public abstract class CustomizationAttribute : AttributeKind;

// Authored data of the available choices. Their content is the attributes in them.

public sealed class AvatarCustomizationData : Attributable;

public sealed class BodyColorCustomizationData : Attributable;

public sealed class HairCustomizationData : Attributable;

public sealed class NameCustomizationData : Attributable;

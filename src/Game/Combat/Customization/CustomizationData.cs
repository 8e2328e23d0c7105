using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Customization;

// What somebody can choose for his figure besides equipment. Each is a bag of attributes: an id, a name, a picture, a price.

public sealed class AvatarCustomizationData : Attributable;

public sealed class BodyColorCustomizationData : Attributable;

public sealed class HairCustomizationData : Attributable;

public sealed class NameCustomizationData : Attributable;

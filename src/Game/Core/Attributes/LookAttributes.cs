using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Engine.Text;

namespace Farshot.Game.Core.Attributes;

// How something looks. Copies share the colours and meshes, which nobody changes.

public sealed class ColorAttribute : ValueAttribute<Color>
{
    private const float Visible = 1e-10f; // squared

    public ColorAttribute() { }

    public ColorAttribute(Color color) => Value = color;

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is ColorAttribute { Value: var color } && IsDifferent(color)) Store(color);
    }

    private bool IsDifferent(Color other) => Vector4.DistanceSquared(new(other.R, other.G, other.B, other.A), new(Value.R, Value.G, Value.B, Value.A)) >= Visible;
}

/// <summary>The colours of a text, from corner to corner.</summary>
public sealed class VertexGradientAttribute : ValueAttribute<TextGradient?>
{
    public VertexGradientAttribute() { }

    public VertexGradientAttribute(TextGradient gradient) => Value = gradient;

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is VertexGradientAttribute other && other.Value != Value) Store(other.Value);
    }
}

/// <summary>The colours of a model.</summary>
public class MaterialAttribute : ObjectAttribute<Palette>;

public class MeshAttribute : ObjectAttribute<IReadOnlyList<MeshData>>;

/// <summary>The picture of an item on its card.</summary>
public sealed class CardSpriteAttribute : SpriteAttribute;

/// <summary>What lies behind an offer, or behind whatever shows the owner.</summary>
public sealed class BackgroundAttribute : SpriteAttribute;

/// <summary>The same in the store, and on the loading screen of a tourney.</summary>
public sealed class StoreBackgroundAttribute : SpriteAttribute;

public sealed class StoreDailyDealsSpriteAttribute : SpriteAttribute;

public sealed class StoreNamePanelBackgroundAttribute : SpriteAttribute;

/// <summary>Further pictures of the owner, by name.</summary>
public sealed class AdditionalSpritesAttribute : AttributeKind
{
    private Dictionary<string, Picture> sprites = [];

    public IReadOnlyDictionary<string, Picture> Sprites => sprites;

    /// <summary>Adds a picture under a name that is still free.</summary>
    public void AddSprite(string name, Picture sprite)
    {
        sprites.Add(name, sprite);
        RaiseChanged();
    }

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is not AdditionalSpritesAttribute other) return;
        sprites = other.sprites;
        RaiseChanged();
    }

    public override IAttribute CopyInstance() => new AdditionalSpritesAttribute { sprites = sprites };
}

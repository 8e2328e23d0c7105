using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;

namespace Farshot.Game.Core.Attributes.Handlers;

/// <summary>Gives a renderer the palette of an attribute whenever that changes. The palette at the beginning is not applied.</summary>
public sealed class MaterialAttributeHandler : ValueAttributeHandler<MaterialAttribute, Palette?>
{
    protected override void OnValueChangedHandler(Palette? value)
    {
        if (Find<RendererAttribute>()?.Value.Live is { } renderer && value is not null) renderer.Palette = value;
    }
}

/// <summary>Gives a renderer the meshes of an attribute whenever that takes over others. The meshes at the beginning are not applied.</summary>
public sealed class MeshAttributeHandler : ValueAttributeHandler<MeshAttribute, IReadOnlyList<MeshData>?>
{
    protected override void OnValueChangedHandler(IReadOnlyList<MeshData>? value)
    {
        if (Find<RendererAttribute>()?.Value.Live is { } renderer) renderer.Meshes = value ?? [];
    }
}

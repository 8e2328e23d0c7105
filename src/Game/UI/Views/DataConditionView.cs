using Farshot.Engine;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.UI.Views;

/// <summary>Lays something over what cannot be had yet.</summary>
public sealed class DataConditionView : BaseDataView
{
    public required SceneObject Blocker { get; set; }

    public override void Initialize(object? data)
    {
        if (data is not IAttributable described) return;
        LastData = data;
        Blocker.Active = described.GetAttribute<StaticsTag, ConditionAttribute>()?.Value is { IsSatisfying: false };
    }
}

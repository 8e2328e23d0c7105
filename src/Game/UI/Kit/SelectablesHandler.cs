using Farshot.Engine;

namespace Farshot.Game.UI.Kit;

/// <summary>One of several things of which the player chooses one: an avatar, a card, a size.</summary>
public interface ISelectable
{
    bool IsSelected { get; }

    /// <summary>Raised with the element itself.</summary>
    event Action<ISelectable>? OnSelected;
    void Deselect();
}

/// <summary>Lets go of the one that was selected when another one is.</summary>
public sealed class SelectablesHandler : Component
{
    public IReadOnlyList<ISelectable> Selectables { get; set; } = [];

    /// <summary>The one that is selected now; it stays while the group is switched off.</summary>
    [NotAuthored] public ISelectable? CurrentSelectable { get; private set; }

    protected override void OnEnable()
    {
        CurrentSelectable ??= Selectables.LastOrDefault(static element => element.IsSelected);
        foreach (var element in Selectables) element.OnSelected += Change;
    }

    protected override void OnDisable()
    {
        foreach (var element in Selectables) element.OnSelected -= Change;
    }

    private void Change(ISelectable selected)
    {
        if (selected == CurrentSelectable) return;
        var before = CurrentSelectable;
        CurrentSelectable = selected;
        before?.Deselect();
    }
}

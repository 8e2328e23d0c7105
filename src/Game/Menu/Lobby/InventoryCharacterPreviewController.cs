using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.Core.Registry;
using Farshot.Game.Core.Scheduling;

namespace Farshot.Game.Menu.Lobby;

/// <summary>Fighter preview of the armory, rendered as wide as the window.</summary>
public sealed class InventoryCharacterPreviewController : CharacterPreviewController
{
    [Inject] private readonly DataManager data = null!;

    public required ArmoryPreview Preview { get; set; }
    public required Studio Film { get; set; }

    protected override void OnStart()
    {
        base.OnStart();
        data.SetData(ArmoryPreview.PictureId, Film.Picture);
    }

    protected override void OnUpdate()
    {
        var (last, picture) = (Film.Picture, Preview.Fit(Film.Picture));
        if (picture == last) return;
        Film.Picture = picture;
        data.SetData(ArmoryPreview.PictureId, picture);
        last.Dispose();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        data.RemoveData(ArmoryPreview.PictureId, Film.Picture);
        Film.Picture.Dispose();
    }

    protected override void HandleTabChanged() => Film.Object.Active = PreviewPlayer.Active = StateManager.CurrentState is GameState.Armory;
}

using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Items;
using Farshot.Game.Match.Hud.Overlays;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Renders portraits of a tourney's bots in their clothes.</summary>
public sealed class MemberPhotographs(World world, AssetCache assets, Wardrobe wardrobe, EquipmentProvider equipment)
{
    private readonly List<CameraTexture> taken = [];

    /// <summary>Replaces the member's drawn portrait. If that fails, the member keeps it.</summary>
    public async Task Take(RankedEnemyData member)
    {
        if (member.Avatar is null) return; // this person has no portrait anywhere
        string[] worn = [.. new[] { member.Worn?.Uniform, member.Worn?.Glasses }.OfType<EquipmentData>().Select(static item => item.ItemId)];
        try
        {
            var outfit = wardrobe.Dress(member.EnemyData.Body, worn, isDetailed: true, equipment.PlayerClothes);
            var photo = await FighterFace.Photograph(world, assets, outfit, FighterFace.FaceAlone);
            taken.Add(photo);
            member.Photograph = new CameraPicture(photo) { IsStill = true };
        }
        catch (Exception error) when (error is not OperationCanceledException) { Log.Error($"{member.Nickname} could not be photographed", error); }
    }

    /// <summary>Frees the pictures of the last tourney.</summary>
    public void Clear()
    {
        taken.ForEach(static photo => photo.Dispose());
        taken.Clear();
    }
}

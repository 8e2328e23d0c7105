using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.UI.Kit;

/// <summary>Rank label: on gold, silver or bronze for the first three places, plain for all others.</summary>
public sealed class Medal : Component
{
    public static readonly IReadOnlyList<Tone> Metals =
    [
        Tone.Gold,
        new(Color.Parse("#eef3fb"), Color.Parse("#b4c2d8"), Color.Parse("#7788a6")),
        new(Color.Parse("#f7bd86"), Color.Parse("#d08344"), Color.Parse("#8a4c1c")),
    ];

    public required Surface Disc { get; set; }
    public required Label Number { get; set; }

    /// <summary>The colour of a number without a disc.</summary>
    public Color Plain { get; set; } = KitColors.SoftInk;

    public static SceneObject Build(Placement where, int place = 1)
    {
        var size = where.SizeDelta.Y;
        var disc = Parts.Surface("Disc", new DiscSkin(Tone.Gold), Placement.Fill());
        var number = Parts.Label("Number", "", new(size * 0.58f), Placement.Fill(new(-size * 0.14f, 0))); // a long number may exceed the disc
        Medal medal = new() { Disc = disc.Require<Surface>(), Number = number.Label };
        medal.Show(place);
        return new("Medal") { Components = { where, medal }, Children = { disc, number } };
    }

    /// <param name="place">Starts with 1.</param>
    public void Show(int place)
    {
        var hasDisc = Disc.Object.Active = place <= Metals.Count;
        Number.Text = $"{place}";
        Number.Style = (hasDisc ? TextStyles.Number : new(0)) with { Size = Number.Style.Size, MinSize = 18 };
        Number.Color = hasDisc ? Color.White : Plain;
        if (hasDisc) Disc.Skin = new DiscSkin(Metals[place - 1]);
    }
}

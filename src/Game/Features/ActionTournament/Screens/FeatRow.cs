using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Match.Feats;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Row of a scoring feat with its points.</summary>
public static class FeatRow
{
    public const float Height = 134;

    public static SceneObject Build(ActionFeatData feat, int points, TournamentLook look, float width)
    {
        var row = Rows.Plain(feat.Icon!, "", " ", width, Height, roomAtEnd: 232).Translate(feat.ActionFeatName.NameKey);
        row.Text!.Translate(feat.ActionFeatName.InstructionKey).Label.Style = new(30) { MinSize = 20, Side = TextSide.Left, IsBold = false };
        row.Children.Add(new("Points")
        {
            Components = { Placement.At(1, 0.5f, -20, 0, 200, 88), new Surface { Skin = new WellSkin(), IsHitTarget = false } },
            Children =
            {
                Parts.Icon("Icon", look.Points, Placement.At(0, 0.5f, -6, 2, 92, 92)),
                Parts.Label("Text", $"+{points}", TextStyles.Number with { Size = 50 }, Placement.Fill(new(78, 0, 14, 0))),
            },
        });
        return row;
    }
}

using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.UI.Kit;

/// <summary>Row of a ranking: place, portrait, name, and the score on the right. The player's own row is gold.</summary>
public sealed class PersonRow : Component
{
    public const float Height = 112;

    public required Medal Medal { get; set; }
    public required Image Face { get; set; }
    public required Label Name { get; set; }
    public required Label Score { get; set; }

    /// <param name="height">All parts scale with the height.</param>
    /// <param name="room">Width that the name leaves free on the right, in a row of the default height.</param>
    /// <param name="ground">Null for the default background.</param>
    public static SceneObject Build(float width, float height = Height, bool isOwn = false, float room = 280, Skin? ground = null)
    {
        var scale = height / Height;
        var (face, left) = (90 * scale, 218 * scale);
        var medal = Medal.Build(Placement.At(0, 0.5f, 20 * scale, 2, 68 * scale, 68 * scale));
        var portrait = PortraitFrames.Build(null, Placement.At(0, 0.5f, 108 * scale, 0, face, face));
        TextStyle style = new(MathF.Max(40 * scale, 30)) { MinSize = 18, IsCut = true };
        var name = Parts.Label("Name", "", style with { Side = TextSide.Left, MinSize = style.Size * 0.8f }, Placement.Fill(new(left, 0, room * scale, 0)));
        var score = Parts.Label("Score", "", style with { Side = TextSide.Right }, Placement.At(1, 0.5f, -24 * scale, 0, (room - 28) * scale, 70 * scale));
        if (isOwn) medal.Require<Medal>().Plain = KitColors.Ink;
        return new("Person")
        {
            Components =
            {
                Placement.Sized(width, height),
                new BitmapCache(),
                new Surface { Skin = ground ?? new RowSkin(isOwn) },
                new PersonRow
                {
                    Medal = medal.Require<Medal>(),
                    Face = portrait.Image,
                    Name = name.Label,
                    Score = score.Label,
                },
            },
            Children = { medal, portrait, name, score },
        };
    }

    /// <param name="place">Starts with 1.</param>
    /// <param name="face">Null for an unknown person.</param>
    public void Show(int place, string name, string score, Picture? face)
    {
        Medal.Show(place);
        (Name.Text, Score.Text, Face.Picture) = (name, score, face ?? SignIcons.Person);
    }

    /// <summary>Adds a second, less prominent line below the name.</summary>
    /// <param name="icon">Placed before the text.</param>
    public void AddLine(string text, Picture? icon = null)
    {
        var (name, height) = (Name.Object.Require<Placement>(), Object.Require<Placement>().SizeDelta.Y);
        (name.Position, name.SizeDelta) = (name.Position + new Vector2(0, height * 0.16f), name.SizeDelta - new Vector2(0, height * 0.4f));
        var left = height * 218 / Height;
        if (icon is not null) Object.Children.Add(Parts.Icon("Sign", icon, Placement.At(0, 0, left, height * 0.12f, height * 0.36f, height * 0.36f)));
        TextStyle style = new(height * 0.3f) { MinSize = 18, Side = TextSide.Left };
        Object.Children.Add(Parts.Label("Line", text, style,
            Placement.At(0, 0, left + (icon is null ? 0 : height * 0.43f), height * 0.12f, 300, height * 0.36f), KitColors.SoftInk));
    }
}

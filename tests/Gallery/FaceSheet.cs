using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.UI.Kit;

namespace Farshot.Gallery;

/// <summary>Facial expressions: three characters with six emotions each.</summary>
internal static class FaceSheet
{
    private const int Size = 300;
    private const int RowHeight = 312;

    private static readonly (string Feeling, string Ground)[] Rows =
    [
        ("calm", "#58b6f2"), ("aiming", "#9a78e0"), ("pain", "#f2785f"), ("joy", "#f5b83a"), ("dismay", "#5f7fb8"), ("surprise", "#4fc09a"),
    ];

    private static readonly (string Body, string[] Wears)[] People =
    [
        ("robin", ["RegularUniformUncommon"]), ("imani", ["SportsUniformRare"]), ("old_tom", ["ChristmasCostume"]),
    ];

    public static SceneObject Build()
    {
        SceneObject scene = new("Faces") { Components = { Placement.Fill(), new CanvasLayer(), new Surface { Skin = new PaperSkin() } } };
        for (var row = 0; row < Rows.Length; row++)
        {
            var height = (2.5f - row) * RowHeight;
            for (var column = 0; column < People.Length; column++)
                Show(scene, Rows[row], People[column], Placement.At(0.5f, 0.5f, (column - 1) * (Size + 34), height - 20, Size, 258));
            scene.Children.Add(Parts.Label("Name", Rows[row].Feeling, TextStyles.Title with { Size = 38 }, Placement.At(0.5f, 0.5f, 0, height + 133, 400, 50)));
        }
        return scene;
    }

    private static void Show(SceneObject scene, (string Feeling, string Ground) row, (string Body, string[] Wears) who, Placement place)
    {
        CameraTexture picture = new(Size * 2, Size * 2);
        var person = Cast.Fighter(who.Body, "idle", true, who.Wears);
        var clips = Cast.Clips.Clips;
        person.Components.Add(new Animator
        {
            Machine = new(
                new StateLayer("Body") { States = [new("Stand", clips["idle"])] },
                new StateLayer("Face") { States = [new(row.Feeling, clips[$"face_{row.Feeling}"])], Mask = [FighterMoves.FaceJoint] }),
        });
        scene.Children.Add(new("Cell")
        {
            Components = { place, new Surface { Skin = new GroundSkin(Color.Parse(row.Ground)) } },
            Children =
            {
                new("Frame")
                {
                    Components = { Placement.Fill(), new Mask { Radius = 44 } },
                    Children = { new("Face") { Components = { Placement.Sized(Size, Size), new Image { Picture = new CameraPicture(picture) } } } },
                },
            },
        });
        scene.Children.Add(new("Studio")
        {
            Components = { new Studio { Picture = picture, Eye = new(0.3f, 1.47f, 2.1f), Target = new(0, 1.46f, 0), FieldOfView = 19.5f } },
            Children = { person },
        });
    }

    private sealed record PaperSkin : Skin
    {
        public override void Draw(Painter painter, float width, float height) =>
            painter.Box(0, 0, width, height, 0, Color.Parse("#3a2b78"), Color.Parse("#241a52"));
    }

    private sealed record GroundSkin(Color Ground) : Skin
    {
        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(0, 0, width, height, 44, Ground);
            painter.Glow(width / 2, height * 0.4f, width * 0.5f, Color.White.WithAlpha(0.4f));
        }
    }
}

using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;
using SkiaSharp;

namespace Farshot.Game.Menu.Portraits;

/// <summary>Crop control: a square viewport in which the player drags a picture.</summary>
public sealed class PictureCrop : Component, IDraggable
{
    private SKImage? picture;
    private Vector2 middle; // of the picture, relative to the centre of the square

    public required Image Shown { get; set; }

    /// <summary>Side length of the square, in canvas units.</summary>
    public required float Size { get; set; }

    /// <summary>1 shows as much as possible.</summary>
    [NotAuthored]
    public float Zoom
    {
        get;
        set
        {
            middle *= value / Math.Max(1, field);
            field = value;
            Arrange();
        }
    } = 1;

    /// <summary>The visible part, in the picture's own pixels.</summary>
    public SKRectI Square
    {
        get
        {
            var corner = (new Vector2(picture!.Width, picture.Height) * Scale - new Vector2(Size)) / 2 + new Vector2(-middle.X, middle.Y);
            return SKRectI.Create(Pixels(corner.X), Pixels(corner.Y), Pixels(Size), Pixels(Size));
        }
    }

    private float Scale => Size / Math.Min(picture!.Width, picture.Height) * Zoom;

    /// <summary>Takes over a picture, and frees it when another one is shown.</summary>
    public void Show(SKImage shown)
    {
        Free();
        (picture, middle, Zoom) = (shown, default, 1);
        Shown.Picture = new PhotoPicture(shown);
        Arrange();
    }

    protected override void OnDisable() => Free();

    /// <summary>A photograph takes a hundred megabytes, of which the garbage collector knows nothing.</summary>
    private void Free()
    {
        if (picture is null) return;
        Shown.Picture = null;
        picture.Dispose();
        picture = null;
        var place = Shown.Object.Require<Placement>();
        (place.SizeDelta, place.Position) = (new(Size), default); // the present portrait is shown there next
    }

    bool IDraggable.Follows(Vector2 way) => picture is not null;

    void IDraggable.Drag(in Pointer pointer)
    {
        middle += pointer.Delta;
        Arrange();
    }

    void IDraggable.Drop(in Pointer pointer) { }

    private int Pixels(float units) => (int)Math.Round(units / Scale);

    /// <summary>Limits the position, so that the picture always fills the square.</summary>
    private void Arrange()
    {
        if (picture is null) return;
        var size = new Vector2(picture.Width, picture.Height) * Scale;
        var room = (size - new Vector2(Size)) / 2;
        middle = Vector2.Clamp(middle, -room, room);
        var place = Shown.Object.Require<Placement>();
        (place.SizeDelta, place.Position) = (size, middle);
    }
}

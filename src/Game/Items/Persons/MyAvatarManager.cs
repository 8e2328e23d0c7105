using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Storage;
using SkiaSharp;

namespace Farshot.Game.Items.Persons;

/// <summary>The player's portrait: a photograph of the fighter, or a picture of the player's own that is stored beside the saves.</summary>
public sealed class MyAvatarManager(DataFolder folder, People people) : IInitialize
{
    public const string AvatarName = "avatar.png";
    public const int AvatarSize = 384;

    private const string Body = "robin";
    private const int MostPixels = 8192; // on each side

    private string SavePath => folder.PathOf(AvatarName);

    public event Action? OnAvatarChanged;

    /// <summary>Null while the player has chosen no picture.</summary>
    public Picture? CurrentAvatar { get; private set; }

    /// <summary>A photograph of the player's fighter and the clothes on it; null until one has been taken.</summary>
    public (string Clothes, Picture Picture)? Photograph { get; set; }

    public Picture FighterFace => Photograph?.Picture ?? people.PortraitOf(Body);

    /// <summary>The chosen picture, or else the fighter's face.</summary>
    public Picture Shown => CurrentAvatar ?? FighterFace;

    public void Initialize()
    {
        if (File.Exists(SavePath) && Read(SavePath) is { } picture) CurrentAvatar = new Avatar(picture);
    }

    /// <summary>Opens a picture file to cut the portrait from; null for a file that is no picture.</summary>
    public static SKImage? Read(string path)
    {
        try
        {
            using var coded = SKCodec.Create(path);
            if (coded is not { Info: { Width: > 0 and <= MostPixels, Height: > 0 and <= MostPixels } size }) return null;
            using SKBitmap pixels = new(size.WithColorType(SKColorType.Rgba8888));
            if (coded.GetPixels(pixels.Info, pixels.GetPixels()) is not SKCodecResult.Success) return null;
            return Upright(pixels, coded.EncodedOrigin);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"[{nameof(MyAvatarManager)}] Failed to load image from: {path}. {error}");
            return null;
        }
    }

    /// <summary>Deletes the chosen picture and shows the photograph of the fighter again.</summary>
    public void Forget()
    {
        CurrentAvatar = null;
        OnAvatarChanged.Raise(this);
        try { File.Delete(SavePath); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Error("The player's portrait could not be deleted", error); }
    }

    /// <summary>Makes a square of a picture the player's portrait, and announces it when it is saved.</summary>
    /// <param name="square">In the picture's pixels; clipped to its bounds.</param>
    public async Task Choose(SKImage picture, SKRectI square)
    {
        square.Left = Math.Clamp(square.Left, 0, picture.Width - 1);
        square.Top = Math.Clamp(square.Top, 0, picture.Height - 1);
        square.Right = Math.Clamp(square.Right, square.Left + 1, picture.Width);
        square.Bottom = Math.Clamp(square.Bottom, square.Top + 1, picture.Height);
        using var surface = SKSurface.Create(new SKImageInfo(AvatarSize, AvatarSize, SKColorType.Rgba8888));
        surface.Canvas.DrawImage(picture, square, SKRect.Create(AvatarSize, AvatarSize), new SKSamplingOptions(SKCubicResampler.Mitchell));
        var portrait = surface.Snapshot();
        CurrentAvatar = new Avatar(portrait);
        try
        {
            await Wait.Work(() =>
            {
                using var coded = portrait.Encode(SKEncodedImageFormat.Png, 100);
                AtomicFile.Write(SavePath, coded.AsSpan());
                return true;
            });
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Error("The player's portrait could not be written", error); }
        OnAvatarChanged.Raise(this);
    }

    /// <summary>Rotates a photograph according to its EXIF orientation.</summary>
    private static SKImage Upright(SKBitmap pixels, SKEncodedOrigin origin)
    {
        var stored = SKImage.FromBitmap(pixels);
        if (origin is SKEncodedOrigin.TopLeft) return stored;
        var (width, height) = (pixels.Width, pixels.Height);
        var turn = origin switch
        {
            SKEncodedOrigin.TopRight => new SKMatrix(-1, 0, width, 0, 1, 0, 0, 0, 1),
            SKEncodedOrigin.BottomRight => new SKMatrix(-1, 0, width, 0, -1, height, 0, 0, 1),
            SKEncodedOrigin.BottomLeft => new SKMatrix(1, 0, 0, 0, -1, height, 0, 0, 1),
            SKEncodedOrigin.LeftTop => new SKMatrix(0, 1, 0, 1, 0, 0, 0, 0, 1),
            SKEncodedOrigin.RightTop => new SKMatrix(0, -1, height, 1, 0, 0, 0, 0, 1),
            SKEncodedOrigin.RightBottom => new SKMatrix(0, -1, height, -1, 0, width, 0, 0, 1),
            _ => new SKMatrix(0, 1, 0, -1, 0, width, 0, 0, 1),
        };
        var isLying = origin >= SKEncodedOrigin.LeftTop;
        using var surface = SKSurface.Create(pixels.Info.WithSize(isLying ? height : width, isLying ? width : height));
        surface.Canvas.SetMatrix(turn);
        using (stored) surface.Canvas.DrawImage(stored, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
        return surface.Snapshot();
    }

    private sealed class Avatar(SKImage pixels) : Picture
    {
        public override float Width => AvatarSize;
        public override float Height => AvatarSize;
        protected override SKImage PixelsFor(Painter painter, float pixelWidth) => pixels;
    }
}

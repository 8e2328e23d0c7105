using Farshot.Game.Items.Persons;
using SkiaSharp;

namespace Farshot.Pictures;

/// <summary>How a portrait is taken: a row of the table of people.</summary>
/// <param name="Id">Who it is, a body of the wardrobe.</param>
internal sealed record PortraitPlan(string Id, IReadOnlyList<string> Wears, string Face, string Ground);

/// <summary>Lays portraits side by side, each before a ground of its own colour.</summary>
internal sealed class PortraitSheet(int count)
{
    private readonly SKSurface sheet = SKSurface.Create(new SKImageInfo(
        People.Columns * People.PortraitSize, (count + People.Columns - 1) / People.Columns * People.PortraitSize, SKColorType.Rgba8888, SKAlphaType.Premul));
    private int number;

    public void Add(SKImage photo, string ground)
    {
        var (row, column) = Math.DivRem(number++, People.Columns);
        var box = SKRect.Create(column * People.PortraitSize, row * People.PortraitSize, People.PortraitSize, People.PortraitSize);
        var color = SKColor.Parse(ground);
        using SKPaint paint = new()
        {
            Shader = SKShader.CreateRadialGradient(
                new(box.MidX, box.MidY - box.Height * 0.1f), box.Width * 0.75f,
                    [Mix(color, SKColors.White, 0.45f), color, Mix(color, new(0x2a, 0x1c, 0x52), 0.25f)], [0, 0.6f, 1], SKShaderTileMode.Clamp),
        };
        sheet.Canvas.DrawRect(box, paint);
        sheet.Canvas.DrawImage(photo, box, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    public void Save(string path)
    {
        using var file = File.Create(path);
        sheet.Snapshot().Encode(SKEncodedImageFormat.Webp, 88).SaveTo(file);
    }

    private static SKColor Mix(SKColor from, SKColor to, float part) => new(
        (byte)(from.Red + (to.Red - from.Red) * part), (byte)(from.Green + (to.Green - from.Green) * part), (byte)(from.Blue + (to.Blue - from.Blue) * part));
}

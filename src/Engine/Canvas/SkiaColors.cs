using SkiaSharp;

namespace Farshot.Engine.Canvas;

public static class SkiaColors
{
    extension(Color color)
    {
        public SKColor ToSkia()
        {
            var packed = color.Packed;
            return new((byte)packed, (byte)(packed >> 8), (byte)(packed >> 16), (byte)(packed >> 24));
        }
    }
}

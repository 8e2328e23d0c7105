using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Gallery;

internal static class CutTexts
{
    extension(World world)
    {
        /// <summary>The texts that are larger than the room they have been given.</summary>
        public IEnumerable<string> FindCutTexts() =>
            from label in world.GetAll<Label>()
            where label.IsRunning && label.Text.Length > 0 && label.Alpha > 0 && !label.HasRoom
            select $"no room for \"{label.Text}\" in {label.Object.Path}";
    }
}

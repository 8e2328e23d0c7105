using Farshot.Engine;

namespace Farshot.Game.Core;

public static class Lists
{
    extension<T>(List<T> list)
    {
        /// <summary>Moves an element so that it stands right before the one that is at the target now.</summary>
        public void ChangeElementIndex(int currentIndex, int targetIndex)
        {
            foreach (var (name, index) in new[] { (nameof(currentIndex), currentIndex), (nameof(targetIndex), targetIndex) })
            {
                if (index >= 0 && index < list.Count) continue;
                Log.Error($"Error: {name} {index} is out of range.");
                return;
            }
            var moved = list[currentIndex];
            list.RemoveAt(currentIndex);
            list.Insert(targetIndex > currentIndex ? targetIndex - 1 : targetIndex, moved);
        }
    }
}

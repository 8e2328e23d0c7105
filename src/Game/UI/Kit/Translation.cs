using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;

namespace Farshot.Game.UI.Kit;

public static class Translation
{
    /// <summary>
    /// Binds the first text of a template, such as the one on a button or a ribbon, to a localization key. It follows the player's
    /// language.
    /// </summary>
    public static T Translate<T>(this T template, string key, params IReadOnlyList<object> values) where T : SceneObject
    {
        var label = template.RequireInTree<Label>();
        if (label.Object.Get<Translator>() is { } translator) (translator.Key, translator.Values) = (key, values);
        else label.Object.Add(new Translator { Key = key, Values = values });
        return template;
    }
}

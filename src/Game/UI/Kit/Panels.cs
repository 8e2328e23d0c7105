using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Feedback.Input;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.UI.Kit;

/// <summary>A popup with its title on a ribbon.</summary>
public sealed class Popup() : SceneObject("Popup")
{
    public required SceneObject Content { get; init; }
    public required TextPart Ribbon { get; init; }

    /// <summary>Adds a cross in the corner, and returns it.</summary>
    public Button AddClose()
    {
        var close = Buttons.Close();
        close.Require<Placement>().Pivot = new(0.5f);
        close.Require<Placement>().Position = new(-18, -20);
        Children.Add(close);
        return close.Button;
    }
}

/// <summary>Builds panels, popups and pages.</summary>
public static class Panels
{
    public static readonly TextGradient Gilt = new(Color.White, Color.Parse("#ffe08a"));

    public static Popup Popup(string title, float width, float height)
    {
        SceneObject content = new("Content") { Components = { Placement.Fill(new(50, 110, 50, 50)) } };
        TextPart ribbon = new("Ribbon")
        {
            Components =
            {
                Placement.At(0.5f, 1, 0, 66, Math.Min(width - 170, 760), 150),
                new Surface { Skin = new RibbonSkin(Tone.Red), IsHitTarget = false },
            },
            Children = { Parts.Label("Title", title, TextStyles.Title with { Gradient = Gilt }, Placement.Fill(new(96, 0, 96, 26))) },
        };
        return new()
        {
            Components = { Placement.Sized(width, height), new Surface { Skin = new PanelSkin(60) }, new Interactable { IsInteractable = false } },
            Children = { content, ribbon },
            Content = content,
            Ribbon = ribbon,
        };
    }

    /// <summary>Makes a screen from a window: adds a dimmed background and the opening and closing animation.</summary>
    public static SceneObject Screen(SceneObject window, Component? screen = null)
    {
        Group group = new();
        SceneObject made = new(screen?.GetType().Name ?? "Screen")
        {
            Components = { Placement.Fill(), group, new Entrance { Group = group, Window = window.Get<Placement>() } },
            Children = { Dim(), window },
        };
        if (screen is not null) made.Add(screen);
        return made;
    }

    /// <summary>Makes a full-screen page from a view, with a fade in and out. The last part is drawn on top.</summary>
    public static SceneObject Page(Component view, params ReadOnlySpan<SceneObject> parts)
    {
        Group group = new();
        SceneObject page = new(view.GetType().Name)
        {
            Components = { Placement.Fill(), group, new Entrance { Group = group }, new HitArea(), new Interactable { IsInteractable = false }, view },
        };
        page.Children.AddRange(parts);
        return page;
    }

    /// <summary>Keeps a page's content together in a wide window: as wide as a phone, and as high as the screen.</summary>
    public static SceneObject Frame(params ReadOnlySpan<SceneObject> parts)
    {
        SceneObject frame = new("Frame")
        {
            Components = { new Placement { AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 1), SizeDelta = new(Canvas.Width, 0) } },
        };
        frame.Children.AddRange(parts);
        return frame;
    }

    /// <summary>A frame that moves to the right in a wide window.</summary>
    /// <param name="drift">Share of the additional width by which it moves.</param>
    public static SceneObject FrameAside(float drift, params ReadOnlySpan<SceneObject> parts)
    {
        var frame = Frame(parts);
        var place = frame.Require<Placement>();
        (place.AnchorMin, place.AnchorMax, place.Position) = (new(0.5f + drift, 0), new(0.5f + drift, 1), new(-drift * Canvas.Width, 0));
        return frame;
    }

    /// <summary>Dims everything behind a popup and blocks touches on it.</summary>
    public static SceneObject Dim() => new("Dim")
    {
        Components = { Placement.Fill(), new Surface { Skin = new DimSkin() }, new Interactable { IsInteractable = false } },
    };
}

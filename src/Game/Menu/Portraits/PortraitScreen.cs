using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.Items.Persons;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Screens;
using SkiaSharp;

namespace Farshot.Game.Menu.Portraits;

/// <summary>Portrait selection: the player picks a picture file and crops it to a square.</summary>
public sealed class PortraitScreen : AbstractScreen
{
    private const float Side = 560;
    private const float Thumb = 184;
    private const int ThumbPixels = 256;
    private const int ThumbsAtOnce = 48; // more follow when the player scrolls to their end
    private const float MostZoom = 4;

    [Inject] private readonly MyAvatarManager portrait = null!;
    [Inject] private readonly OwnPictures pictures = null!;
    [Inject] private readonly TinyMessagePopup messages = null!;
    [Inject] private readonly Localization texts = null!;

    private SKImage? picked;
    private string? lastTapped; // its picture may be loaded before those of earlier taps

    public required PictureCrop Crop { get; set; }
    public required Slider Zoom { get; set; }
    public required SceneObject Thumbs { get; set; }
    public required ScrollView List { get; set; }

    /// <summary>Names the folder that is searched; shown while there are no pictures.</summary>
    public required Translator Nothing { get; set; }
    public required Button UseButton { get; set; }
    public required Button CloseButton { get; set; }

    /// <summary>Restores the fighter's face; visible while the player has chosen a picture.</summary>
    public required Button OwnFaceButton { get; set; }
    public required Image OwnFace { get; set; }

    public static SceneObject Build()
    {
        var window = Panels.Popup("", 940, 1360);
        window.Ribbon.Translate("Portrait.Title");
        Image shown = new() { IsHitTarget = false };
        PictureCrop crop = new() { Shown = shown, Size = Side };
        SceneObject frame = new("Frame")
        {
            Components = { Placement.At(0.5f, 1, 0, -10, Side, Side), new Surface { Skin = new WellSkin(Side / 4) }, new Mask { Radius = Side / 4 }, crop },
            Children = { new("Picture") { Components = { Placement.Sized(Side, Side), shown } } },
        };
        var zoom = Controls.Slider(0, Side).Hang(0.5f, 1, 0, -Side - 66);
        SceneObject thumbs = new("Thumbs")
        {
            Components =
            {
                new Placement { AnchorMin = new(0, 1), AnchorMax = new(1), Pivot = new(0.5f, 1), SizeDelta = default, Fit = Fit.Height },
                new GridGroup { CellSize = new(Thumb), Spacing = new(18), Columns = 4, Alignment = new(0.5f, 1), Padding = new(0, 8) },
            },
        };
        var nothing = Parts.Label("Nothing", "", TextStyles.Body with { Size = 38 }, Placement.At(0.5f, 0, 0, 178, 760, 110), KitColors.SoftInk)
            .Translate("Portrait.Nothing", "");
        SceneObject places = new("Places") { Components = { Placement.At(0.5f, 1, 0, Thumb + 8, 790, Thumb), new HorizontalGroup { Spacing = 18 } } };
        for (var i = 0; i < 4; i++) places.Children.Add(EmptyPlace());
        nothing.Children.Add(places);
        var use = Buttons.Text("", Tone.Gold, 520, 150).Translate("Portrait.Use").Hang(0.5f, 0, 0, 0);
        var ownFace = Buttons.Icon(SignIcons.Person, Tone.Gold, 128, 0.84f).Hang(0, 1, -2, -Side + 118);
        var content = window.Content;
        var stage = Parts.Surface("Stage", new StageSkin(44, Tone.Blue), Placement.AlongTop(Side + 112, new(-16, -76, -16, 0)));
        var list = Columns.Window(thumbs, Placement.Fill(new(0, Side + 136, 0, 180)), 30);
        foreach (var part in new[] { stage, frame, ownFace, zoom, list, nothing, use })
            content.Children.Add(part);
        return Panels.Screen(window, new PortraitScreen
        {
            Crop = crop,
            Zoom = zoom.Require<Slider>(),
            Thumbs = thumbs,
            List = list.Require<ScrollView>(),
            Nothing = nothing.Translator,
            UseButton = use.Button,
            CloseButton = window.AddClose(),
            OwnFaceButton = ownFace.Button,
            OwnFace = ownFace.Icon,
        });
    }

    /// <summary>Placeholder for a picture.</summary>
    private static SceneObject EmptyPlace()
    {
        var person = Parts.Icon("Person", SignIcons.Person, Placement.Sized(104, 104));
        person.Image.Alpha = 0.4f;
        return new("Place")
        {
            Components = { Placement.Sized(Thumb, Thumb), new Surface { Skin = new WellSkin(44), IsHitTarget = false } },
            Children = { person },
        };
    }

    protected override void OnCreate()
    {
        Zoom.Changed += value => Crop.Zoom = 1 + value * (MostZoom - 1);
        UseButton.OnPointerClick += Use;
        CloseButton.OnPointerClick += () =>
        {
            Log.Warning($"[{nameof(MyAvatarManager)}] {(picked is null ? "No avatar selected!" : "cropping failed.")}");
            Close();
        };
        OwnFaceButton.OnPointerClick += () =>
        {
            portrait.Forget();
            Close();
        };
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        picked = null;
        Zoom.Value = 0;
        SetUsable(false);
        Crop.Shown.Picture = portrait.Shown;
        OwnFaceButton.Object.Active = portrait.CurrentAvatar is not null;
        OwnFace.Picture = portrait.FighterFace;
        List.Progress = new(0, 1);
        ShowThumbs().Forget();
    }

    /// <summary>Frees the pictures: who has scrolled far leaves hundreds of megabytes.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        Thumbs.Clear();
    }

    private async Task ShowThumbs()
    {
        var whileOpen = WhileRunning;
        var files = await Wait.Work(pictures.Find);
        whileOpen.ThrowIfCancellationRequested();
        Nothing.Values = [pictures.Folder];
        Nothing.Object.Active = files.Count == 0;
        foreach (var file in files)
        {
            if (Thumbs.Children.Count > 0 && Thumbs.Children.Count % ThumbsAtOnce == 0) await Wait.Until(() => List.Progress.Y < 0.1f, whileOpen);
            var small = await Wait.Work(() => Shrink(file));
            whileOpen.ThrowIfCancellationRequested();
            if (small is null) continue;
            var thumb = Buttons.Icon(new PhotoPicture(small), Tone.Blue, Thumb, 0.84f);
            thumb.Button.OnPointerClick += () => Pick(file).Forget();
            Thumbs.Children.Add(thumb);
        }
    }

    private async Task Pick(string file)
    {
        var whileOpen = WhileRunning;
        lastTapped = file;
        var picture = await Wait.Work(() => MyAvatarManager.Read(file));
        if (whileOpen.IsCancellationRequested || file != lastTapped)
        {
            picture?.Dispose();
            return;
        }
        if (picture is null)
        {
            Log.Warning($"[{nameof(MyAvatarManager)}] No avatar selected!");
            messages.ShowMessage(texts.GetTranslation("Portrait.Unreadable"), 2, icon: SignIcons.Close);
            return;
        }
        picked = picture;
        Crop.Show(picture);
        Zoom.Value = 0;
        SetUsable(true);
    }

    private void SetUsable(bool isPicked) => UseButton.IsInteractable = UseButton.Object.Require<ButtonLook>().IsUsable = isPicked;

    private void Use()
    {
        if (picked is null) return;
        portrait.Choose(picked, Crop.Square).Forget();
        Close();
    }

    /// <summary>Thumbnail of a picture's centre.</summary>
    private static SKImage? Shrink(string file)
    {
        using var picture = MyAvatarManager.Read(file);
        if (picture is null) return null;
        var side = Math.Min(picture.Width, picture.Height);
        using var surface = SKSurface.Create(new SKImageInfo(ThumbPixels, ThumbPixels, SKColorType.Rgba8888));
        var square = SKRect.Create((picture.Width - side) / 2, (picture.Height - side) / 2, side, side);
        surface.Canvas.DrawImage(picture, square, SKRect.Create(ThumbPixels, ThumbPixels), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return surface.Snapshot();
    }
}

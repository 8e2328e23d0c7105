using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.App.Quality;
using Farshot.Game.App.Sharing;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Settings;

/// <summary>Settings screen for sound, haptics and language. Each change is applied and saved at once.</summary>
public sealed class SettingsScreen : UiScreenBase
{
    public const string AssetName = "SettingsScreen";

    [Inject] private readonly AudioManager audio = null!;
    [Inject] private readonly VibrationManager vibrations = null!;
    [Inject] private readonly Localization texts = null!;
    [Inject] private readonly LocalizationManager languages = null!;
    [Inject] private readonly QualityManager quality = null!;
    [Inject] private readonly PrivacyNotice privacy = null!;
    [Inject] private readonly PageOpener pages = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;

    public required ToggleButton Music { get; set; }
    public required ToggleButton Sounds { get; set; }
    public required ToggleButton Gameplay { get; set; }
    public required ToggleButton Vibration { get; set; }
    public required Button PreviousLanguage { get; set; }
    public required Button NextLanguage { get; set; }
    public required Image Flag { get; set; }
    public required Button PreviousPicture { get; set; }
    public required Button NextPicture { get; set; }
    public required Translator Picture { get; set; }
    public required Button Privacy { get; set; }
    public required Button Community { get; set; }
    public required Button CloseButton { get; set; }

    private string CommunityUrl => configs.Get<SettingsScreenRemoteConfig>().CommunityUrl;

    protected override void OnCreate()
    {
        Music.OnToggleSwitched += isOn => audio.SetMusicVolume(LevelFor(isOn), save: true);
        Sounds.OnToggleSwitched += isOn => audio.SetSoundsVolume(LevelFor(isOn), save: true);
        Gameplay.OnToggleSwitched += isOn => audio.SetGameplayVolume(LevelFor(isOn), save: true);
        Vibration.OnToggleSwitched += vibrations.SetVibrationEnabled;
        PreviousLanguage.OnPointerClick += () => languages.SetLanguage(languages.GetPreviousLanguage());
        NextLanguage.OnPointerClick += () => languages.SetLanguage(languages.GetNextLanguage());
        PreviousPicture.OnPointerClick += () => ChoosePicture(-1);
        NextPicture.OnPointerClick += () => ChoosePicture(1);
        Privacy.OnPointerClick += () => privacy.Show().Forget();
        Community.OnPointerClick += () => pages.Open(CommunityUrl);
        CloseButton.OnPointerClick += Close;
        foreach (var toggle in (ToggleButton[])[Music, Sounds, Gameplay, Vibration])
        {
            toggle.OnToggleSwitched += _ =>
            {
                vibrations.PlaySelectionChanged();
                vibrations.PlayMedium();
            };
        }
        foreach (var button in (Button[])[PreviousLanguage, NextLanguage, PreviousPicture, NextPicture, Privacy, Community, CloseButton])
            button.OnPointerClick += vibrations.PlayMedium;
    }

    protected override void OnEnable()
    {
        Music.IsOn = !audio.IsMusicDisabled;
        Sounds.IsOn = !audio.IsSoundsDisabled;
        Gameplay.IsOn = !audio.IsGameplayDisabled;
        Vibration.IsOn = vibrations.IsVibrationEnabled;
        Community.Object.Active = PageOpener.IsPage(CommunityUrl);
        texts.LanguageChanged += ShowFlag;
        ShowFlag();
        ShowPicture();
    }

    protected override void OnDisable() => texts.LanguageChanged -= ShowFlag;

    private static float LevelFor(bool isOn) => isOn ? AudioManager.On : AudioManager.Off;

    private void ChoosePicture(int step)
    {
        var choices = Enum.GetValues<PictureChoice>().Length;
        quality.Choose((PictureChoice)(((int)quality.Choice + step + choices) % choices));
        ShowPicture();
    }

    private void ShowPicture() => Picture.Key = $"Settings.Picture.{quality.Choice}";

    private void ShowFlag() => Flag.Picture = FlagIcons.All.GetValueOrDefault(texts.LanguageCode, PlaceIcons.Globe);
}

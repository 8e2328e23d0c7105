using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Items.Economy;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Menu.Config;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Menu.Lobby.ArenaPanel;

/// <summary>Lower centre of the lobby: the main button for the next match, and the progress towards the next chest.</summary>
public sealed class ArenaSelectionSubView : Component, ILobbyHint
{
    private const float ChestFlight = 1; // seconds
    private const float FlownChestSize = 9;

    [Inject] private readonly LevelProgressionManager progression = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly TournamentsManager ladder = null!;
    [Inject] private readonly Localization texts = null!;
    [Inject] private readonly LockedFeatureMessage lockedMessage = null!;

    private (int Wins, int Needed) progress;

    public required Button PlayButton { get; set; }
    public required Label PlayButtonLabel { get; set; }

    /// <summary>Arena and number of the next match.</summary>
    public required Label ArenaName { get; set; }
    public required Label LevelName { get; set; }

    /// <summary>Start of the flight animation for the money of the last win.</summary>
    public required SceneObject MoneyStart { get; set; }

    public required ProgressBar ChestBar { get; set; }

    /// <summary>One step for each win.</summary>
    public required BarDividers Notches { get; set; }

    /// <summary>The chest beside the bar, the one that flies up to be opened, and the target of its flight.</summary>
    public required SceneObject RestingChest { get; set; }
    public required SceneObject FlyingChest { get; set; }
    public required SceneObject ChestEnd { get; set; }

    public event Action? OnMatchRequestPassed;

    int ILobbyHint.Order => 10;

    /// <summary>Points the tutorial hand at the main button until the player's first win.</summary>
    SceneObject? ILobbyHint.Target => progression.CurrentLevel == 1 && configs.Get<GameRemoteConfig>().MainMenuLevelHintEnabled ? PlayButton.Object : null;

    public void SetChestProgress(int wins, int needed)
    {
        progress = (Math.Min(wins, needed), needed);
        ChestBar.Fill.FillAmount = Math.Clamp(wins / (float)Math.Max(1, needed), 0, 1);
        Notches.Steps = needed;
        Translate();
    }

    /// <summary>Flight animation of the chest: it leaves its place and grows.</summary>
    public async Task FlyChest()
    {
        RestingChest.Active = false;
        FlyingChest.Active = true;
        FlyingChest.Transform.WorldPosition = RestingChest.Transform.WorldPosition;
        FlyingChest.Transform.Scale = new(1);
        FlyingChest.Transform.ScaleTo(FlownChestSize, ChestFlight).On(TweenClock.Unscaled);
        FlyingChest.Transform.MoveTo(ChestEnd.Transform.WorldPosition, ChestFlight).On(TweenClock.Unscaled);
        await Wait.Seconds(ChestFlight, Clock.Unscaled);
    }

    public void RestChest()
    {
        RestingChest.Active = true;
        FlyingChest.Active = false;
    }

    protected override void OnCreate()
    {
        RestChest();
        PlayButton.OnPointerClick += () => OnMatchRequestPassed.Raise(this);
        ChestBar.Require<Button>().OnPointerClick += () => lockedMessage.TryShow(progress.Needed - progress.Wins);
    }

    protected override void OnEnable()
    {
        texts.LanguageChanged += Translate;
        Translate();
    }

    protected override void OnDisable() => texts.LanguageChanged -= Translate;

    private void Translate()
    {
        if (texts is null) return;
        ArenaName.Text = texts.GetTranslation($"Arena.{ladder.SelectedTournamentId}");
        LevelName.Text = texts.Format(Constants.Localization.LEVEL_NUM, progression.CurrentLevel);
        PlayButtonLabel.Text = configs.Get<MainMenuConfig>().ShowPlayCaption ? texts.GetTranslation("Play") : LevelName.Text;
        ChestBar.Label.Text =
            string.Create(CultureInfo.InvariantCulture, $"{texts.GetTranslation("HomeScreen.Wins")} {progress.Wins}/{progress.Needed}");
    }
}

using Farshot.Engine;
using Farshot.Game.App.Connection;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Items;
using Farshot.Game.Items.Rewards;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Match.Results;

/// <summary>Result screen after a defeat: shows the consolation reward and offers another try for a rewarded video.</summary>
public sealed class LoseGameView : ResultView
{
    private const double InitialDelay = 1;
    private const double ItemsAppearDelay = 0.2;
    private const float LostTextAnimationDuration = 0.75f;

    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly MenuMusicController music = null!;
    [Inject] private readonly HapticsManager haptics = null!;
    [Inject] private readonly InternetCheckerPopup internet = null!;

    public required FighterPortrait Loser { get; set; }
    public required SceneObject Panel { get; set; }
    public required WinGameRewardView Reward { get; set; }
    public required Button RvButton { get; set; }
    public required SceneObject Hint { get; set; }

    /// <summary>Raised when the player clicks the button for the video.</summary>
    public event Action? OnRvClicked;

    /// <summary>Sets the texts of the offered video, or hides it.</summary>
    public void Localize(string buttonKey, string hintKey, bool isHidden)
    {
        RvButton.Object.Active = Hint.Active = !isHidden;
        RvButton.Object.GetInTree<Translator>()!.Key = buttonKey;
        Hint.Translate(hintKey);
    }

    /// <param name="clothes">The player's clothes in the match.</param>
    public void ShowLoser(BattleItemsSet clothes) => Loser.Show("robin", "defeat", clothes, "dismay").Forget();

    /// <param name="consolation">The reward for the defeat; null for none.</param>
    /// <param name="fromFeats">The part of it that feats have earned; it is counted up.</param>
    /// <param name="changes">Other changes of currencies; losses are negative.</param>
    /// <param name="multiply">Multiplies a reward for a rewarded video.</param>
    public Task Show(RewardOffer? consolation, int fromFeats, IReadOnlyList<ItemReward> changes, Func<WinGameRewardView.ItemsToMultiply, Task<bool>> multiply)
    {
        music.PlayJingle("defeat");
        haptics.PlayAction(HapticsAction.UIElementAppearanceMatchFail);
        Reward.Object.Active = consolation is not null;
        if (consolation is not null) Reward.Initialize(consolation, multiply);
        List<WinGameRewardView> rows = [.. changes.Select(AddRow)];
        Reward.Locked += isLocked => NextButton.IsInteractable = RvButton.IsInteractable = !isLocked;
        Reward.RewardDoubled += () => NextButton.IsInteractable = RvButton.IsInteractable = true;
        Panel.Conceal();
        return Reveal(async () =>
        {
            await Pause(InitialDelay);
            Panel.PopIn();
            foreach (var row in rows) row.CountTo(row.Offer!.Reward.Amount, LostTextAnimationDuration);
            if (consolation is null) return;
            sounds.Play("reward_appear");
            if (fromFeats > 0) Reward.ShowIncrease(fromFeats);
            await Pause(ItemsAppearDelay);
            await Wait.Seconds(configs.Get<LoseFlowRemoteConfig>().DismissHoldDuration, cancel: WhileAlive);
        });
    }

    /// <summary>Adds a row that counts from 0 to the change.</summary>
    private WinGameRewardView AddRow(ItemReward change)
    {
        var line = WinGameRewardView.Build();
        Panel.Children.Add(line);
        line.SiblingIndex = 1; // below the consolation
        var row = line.Require<WinGameRewardView>();
        row.Initialize(new(change), static _ => Task.FromResult(false));
        row.SetDisplayedAmount(0);
        return row;
    }

    public override void SetButtonsEnabled(bool isEnabled) =>
        NextButton.IsInteractable = RvButton.IsInteractable = Reward.DoubleButton.IsInteractable = isEnabled;

    protected override void OnCreate()
    {
        base.OnCreate();
        RvButton.OnPointerClick += () =>
        {
            if (!internet.TryShowPopup()) OnRvClicked.Raise(this);
        };
    }
}

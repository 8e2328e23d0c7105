using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Features.Leagues.Saves;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Menu.Header;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Leagues.Screens;

/// <summary>Screen of the player's league: progress, milestone rewards and the table of all members.</summary>
public sealed class LeagueScreen : AwaitableScreen
{
    [Inject] private readonly LeaguesSystem leagues = null!;
    [Inject] private readonly LeagueSaveDataManager saves = null!;
    [Inject] private readonly LeaguesExperienceManager experience = null!;
    [Inject] private readonly LeaguesPlayerPlaceCalculator places = null!;
    [Inject] private readonly LeaguesPromotePipelineController promotion = null!;
    [Inject] private readonly ItemsCombatHelper combat = null!;
    [Inject] private readonly UiManager screens = null!;
    [Inject] private readonly HapticsManager haptics = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly LeagueReports reports = null!;

    private const float Middle = 400; // padding above and below the player's row
    private const double SecondsToCover = 0.3;

    private readonly List<PersonRow> rivals = []; // the best first
    private PersonRow? own;
    private int scrolledRows;

    public required LeagueScreenView View { get; set; }

    /// <summary>Opens the table at the player's row instead of the first place.</summary>
    [NotAuthored] public bool StartsAtPlayer { get; set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        View.Own.Object.Add(new AvatarView { Face = View.Own.Face });
        View.Own.Object.Add(new Button());
        View.Own.Object.Require<Button>().OnPointerClick += () => ScrollToPlayer();
        View.List.Scrolled += HandleScrolled;
        View.PromoteButton.OnPointerClick += () => Promote().Forget();
        View.AllLeaguesButton.OnPointerClick += () => screens.ShowUiElement<AllLeaguesScreen>(UILayer.FrontPopup);
        View.CloseButton.OnPointerClick += () =>
        {
            reports.Send("main_screen_close");
            Close();
        };
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Refresh();
        StartAtPlayer().Forget();
        View.Hero.Show("robin", "bow_idle", combat.GetPlayerBattleItems(EquipmentSlotType.Bow)).Forget();
        sounds.Play("leaderboard_open");
        reports.Send("main_screen_open");
    }

    private async Task StartAtPlayer()
    {
        await Wait.NextFrame(WhileRunning); // a new screen is enabled before it is prepared
        if (StartsAtPlayer) ScrollToPlayer(seconds: 0);
    }

    private void ScrollToPlayer(float seconds = 0.4f) => View.List.BringIntoView(own!.Object.Require<Placement>(), seconds, Middle);

    /// <summary>Plays a haptic tick for each row that scrolls by.</summary>
    private void HandleScrolled()
    {
        var rows = (int)(View.Rows.Require<Placement>().Position.Y / PersonRow.Height);
        if (rows == scrolledRows) return;
        scrolledRows = rows;
        haptics.PlayAction(HapticsAction.UISubtitleTick);
    }

    private void Refresh()
    {
        var (save, player) = (saves.SaveData, leagues.GetPlayerData());
        player.ExpPoints = experience.Exp; // includes the points of the last duel, even while the lobby still counts them up: place and bar include them, too
        View.ShowLeague(save.LeagueIndex, leagues.IsMaxLevel);
        View.Player.Text = player.Name;
        View.ShowProgress(Math.Min(1, (float)experience.CurrentLeagueExperience / experience.Curve.SpanOf(save.LeagueIndex)), player.ExpPoints);
        View.Rewards.Refresh();
        View.ShowPromotion(experience.IsPromotionOpen, leagues.IsMaxLevel);
        if (save.FinalLeagueCompleted) View.ShowEnd();
        ShowTable(player, places.GetPlayerPlace());
        View.List.Progress = new(0, 1);
    }

    private void ShowTable(LeaguePlayerModel player, int place)
    {
        var bots = saves.SaveData.BotsMembers ?? [];
        if (own is null || rivals.Count != bots.Count) BuildRows(bots.Count);
        for (var i = 0; i < bots.Count; i++) Show(rivals[i], i < place ? i : i + 1, bots[i]);
        Show(own!, place, player);
        Show(View.Own, place, player);
        own!.Object.SiblingIndex = place;

        static void Show(PersonRow row, int place, LeagueMemberModel member)
        {
            row.Medal.Show(place + 1);
            (row.Name.Text, row.Score.Text) = (member.Name, LeagueLook.Write(member.ExpPoints));
            if (!member.IsPlayer) row.Face.Picture = member.Avatar ?? SignIcons.Person;
        }
    }

    private void BuildRows(int amount)
    {
        View.Rows.Clear();
        rivals.Clear();
        for (var i = 0; i < amount; i++) rivals.Add(View.AddMember());
        own = View.AddMember(isOwn: true);
        own.Object.Add(new AvatarView { Face = own.Face });
    }

    private async Task Promote()
    {
        View.PromoteButton.SetActive(false);
        await promotion.ExecutePromotePipeline();
        await Wait.Seconds(SecondsToCover, Clock.Unscaled, WhileRunning); // the ceremony shows the new league first
        Refresh();
    }
}

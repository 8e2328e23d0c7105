using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Engine.Storage;
using Farshot.Game.App.Connection;
using Farshot.Game.App.Quality;
using Farshot.Game.App.Sharing;
using Farshot.Game.Combat.Aiming;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Logging;
using Farshot.Game.Core.Time;
using Farshot.Game.Debugging;
using Farshot.Game.Events;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Features.Headshot.Saves;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Features.Tourneys.Config;
using Farshot.Game.Features.WorldClash;
using Farshot.Game.Features.WorldClash.Config;
using Farshot.Game.Features.WorldClash.Saves;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Feedback.Input;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Match.Hud.Cheats;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.Header;
using Farshot.Game.Publisher;
using Farshot.Game.Tests.UI;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Debugging;

public sealed class DebuggingTests : IDisposable
{
    private readonly DataFolder folder = new(Path.Combine(Path.GetTempPath(), $"panel-{Guid.NewGuid():N}"));
    private Interface ui;
    private string clipboard = "";

    public DebuggingTests() => ui = Start();

    private Scope Services => ui.Game.Host.Services;

    public void Dispose()
    {
        ui.Dispose();
        Directory.Delete(folder.Path, recursive: true);
    }

    [Fact]
    public void Every_debug_page_opens()
    {
        var pages = typeof(CustomDebugger).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(CustomDebugger)) && !type.IsAbstract).ToList();
        Assert.NotEmpty(pages);
        Open();
        foreach (var page in pages)
        {
            var title = Services.Make<CustomDebugger>(page).GetTitle();
            var entry = ui.Game.World.GetAll<Label>().Single(label => label.Text == title).Object;
            entry.GetInParents<ScrollView>()!.BringIntoView(entry.Require<Placement>(), seconds: 0); // the list is longer than the screen
            ui.Tap(entry);
            Assert.False(entry.IsActiveInTree);
            ui.Tap(ui.Game.World.GetAll<Label>().Single(label => label.Text == title && label.Object.Name == "Title").Object.Parent!.Find("Back")!);
        }
        Assert.Empty(ui.Game.Errors);
    }

    [Theory]
    [InlineData(0, 1, false)]
    [InlineData(1, 0, false)]
    [InlineData(1, 1, true)]
    public void Debug_button_is_only_visible_with_access(int access, int trusted, bool isSeen)
    {
        DataFolder folder = new(Path.Combine(Path.GetTempPath(), $"debug-{Guid.NewGuid():N}"));
        using (Preferences preferences = new(folder))
        {
            preferences.Set("accessButton", access);
            preferences.Set("trustedUser", trusted);
            preferences.Set(GameplayCheatsContainer.IsShownKey, true); // from an earlier run
        }
        using (Interface game = new(folder))
            Assert.Equal((isSeen, isSeen), (game.Game.Shows("DEBUG"), CheatLevelWin.IsShown(game.Game.Host.Services.Get<Preferences>())));
        Directory.Delete(folder.Path, recursive: true);
    }

    [Fact]
    public void Open_debug_panel_blocks_input_to_the_game()
    {
        List<bool> reached = [];
        var input = Services.Get<InputManager>();
        input.OnPointerDown += data => reached.Add(data.Interactable is null);
        TouchLowerEdge();
        Open();
        TouchLowerEdge();
        ui.Do(Services.Get<DebuggerCanvas>().TryClose);
        TouchLowerEdge();
        Assert.Equal([true, false, true], reached);

        void TouchLowerEdge()
        {
            ui.Game.Host.Pointers.Press(0, new(540, 1900));
            ui.Game.Step();
            ui.Game.Host.Pointers.Release(0, new(540, 1900));
            ui.Game.Step();
        }
    }

    [Fact]
    public void Debug_wins_count_and_pay()
    {
        OpenPage("Game Progress");
        ui.Game.Step(2);
        Assert.Equal(0, ui.Game.World.GetAll<Label>().First(static label => label.Text == "Complete levels").Object.GetInParents<ScrollView>()!.Progress.Y, 0.01);
        var amount = Field(beside: "Complete levels");
        amount.Text = "two";
        Press("Complete levels");
        Assert.True(ui.Game.Shows("The new level should be an integer"));
        Assert.Equal(0, Services.Get<GameplayManager>().GlobalGamesWon);

        amount.Text = "3";
        Press("Complete levels");
        ui.Game.Step(30);
        Assert.False(ui.Game.Shows("The new level should be an integer"));
        Assert.Equal(3, Services.Get<GameplayManager>().GlobalGamesWon);
        Assert.True(Services.Get<InventoryManager>().MoneyWallet.Balance > 0);
    }

    [Fact]
    public void Reopened_debug_page_shows_current_values()
    {
        OpenPage("Game Progress");
        Reopen(() => Services.Get<InventoryManager>().GemsWallet.Set(77));
        Assert.Equal("77", Field(beside: "Update gems amount").Text);
        Press("Back");
        Press("Dynamic Difficulty");
        Reopen(Services.Get<LevelDifficultyService>().RecordFailure);
        Assert.True(ui.Game.Shows("Lose streak:   1"));

        void Reopen(Action meanwhile)
        {
            ui.Game.Loop.Enter(Services.Get<DebuggerCanvas>().TryClose);
            ui.Game.Loop.Enter(meanwhile);
            Open();
        }
    }

    [Theory]
    [InlineData("2", "LifeguardAxe")] // the third weapon of the catalogue
    [InlineData("SkullBow", "SkullBow")]
    [InlineData("", "")]
    public void Debug_panel_forces_a_weapon_by_id_or_number(string written, string forced)
    {
        OpenPage("Items");
        Press("+ Forced Equipment");
        Field(beside: "Force Weapon Id").Text = written;
        Press("Force Weapon Id");
        Assert.Equal(forced, Services.Get<EquipmentProvider>().ForcedWeaponId);
    }

    [Fact]
    public void Debug_panel_selects_the_next_match_and_its_equipment()
    {
        var ladder = Services.Get<TournamentsManager>();
        Open();
        ui.Game.Click("Gameplay Preparation");
        ui.Game.Click("Axe");
        Field(beside: "Level number").Text = "3";
        ui.Game.Click("Level number");
        ui.Game.Click("Alaska");
        Assert.Equal("Axe AlaskaTournament al3", Prepare());
        Assert.Equal(EquipmentSlotType.Axe, Services.Get<ItemsManager>().GetItem(Services.Get<EquipmentProvider>()
            .GetPlayerEquipment(EquipmentSlotType.Axe)?.ItemId)?.SlotType); // a new player owns no axe
        ui.Game.Click(ui.Game.World.GetAll<Label>().First(static label => label.Text.StartsWith("None")).Object); // of the weapons, which come first
        Assert.Equal("Bow AlaskaTournament al3", Prepare());

        string Prepare()
        {
            var match = ui.Do(() => ladder.ComputeTemporaryLevelInfo());
            return $"{match.WeaponType} {match.ArenaId} {match.LevelId}";
        }
    }

    [Fact]
    public void Debug_panel_grants_inactive_items_and_upgrades_all_to_the_maximum()
    {
        Open();
        ui.Game.Click("Items");
        ui.Game.Click("+ Give all");
        ui.Game.Step(2);
        ui.Game.Click("Give inactive Items");
        ui.Game.Click("Upgrade All Items");
        var owned = Services.Get<InventoryManager>().GetItems();
        Assert.Equal(33, owned.Count); // 50 of the 80 items are available, of which a new player has 3
        Assert.All(owned, static item => Assert.True(item.IsOnMaxLevel));
        Assert.Empty(ui.Game.Errors);
    }

    [Fact]
    public void Debug_clock_continues_from_the_chosen_moment()
    {
        var time = Services.Get<TimeService>();
        var before = time.CurrentUtcTime;
        Open();
        var page = ui.Game.World.GetAll<Label>().Single(static label => label.Text == "Time Override");
        ui.Do(() => page.Object.GetInParents<ScrollView>()!.BringIntoView(page.Object.Require<Placement>(), seconds: 0));
        ui.Game.Step();
        ui.Game.Click("Time Override");
        ui.Game.Click("override");
        ui.Game.Click("+1.00:00:00");
        ui.Game.Click("+1.00:00:00");
        Assert.Equal(48, (time.CurrentUtcTime - before).TotalHours, 0.1);
    }

    [Fact]
    public void Video_failed_by_the_debug_panel_gives_no_reward()
    {
        Open();
        ui.Game.Click("Advertisements");
        ui.Game.Click("does not come");
        List<HapticsAction> felt = [];
        Services.Get<HapticsManager>().Played += felt.Add;
        ui.Game.Play(async () => Assert.False(await Services.Get<IAdvertisementsManager>().ShowRewarded("anywhere")));
        Assert.Equal([HapticsAction.UITapLocked], felt);
    }

    [Fact]
    public void Advertisement_state_can_be_copied_to_the_clipboard()
    {
        OpenPage("NOBRA Debugger");
        Press("Enable Test Ads");
        Press("Copy SDK Info");
        var state = JObject.Parse(clipboard);
        Assert.Equal((true, true, "off in the settings"), ((bool)state["IsTestAdsEnabled"]!, (bool)state["IsRewardedAvailable"]!, (string?)state["Interstitials"]));
    }

    [Fact]
    public void First_tap_on_an_active_switch_turns_it_off()
    {
        OpenPage("Connection");
        Press("Internet is reachable");
        Assert.False(Services.Get<Network>().IsReachable);
    }

    [Fact]
    public void Debug_copies_of_served_settings_take_effect()
    {
        OpenPage("Feature Settings");
        Press("+ World Clash");
        Press("Copy served WorldClashMainConfig");
        Press("Copy");
        var (served, copy) = (Services.Get<RemoteConfigsManager>().Get<WorldClashMainConfig>(), JObject.Parse(clipboard));
        Assert.True(JToken.DeepEquals(JObject.FromObject(served), copy));
        copy["UnlockWinsCount"] = 77;
        foreach (var json in new[] { copy.ToString(), "{ \"UnlockWinsCount\": \"many\" }" })
        {
            Field(beside: "Store WorldClashMainConfig").Text = json;
            Press("Store WorldClashMainConfig");
        }
        Assert.True(ui.Game.Shows("This JSON does not fit; the log says why."));
        Assert.NotEqual(77, Services.Get<WorldClashConfigsProvider>().MainConfigRemote.UnlockWinsCount);
        Press("World Clash: debug copies");
        Restart();
        Assert.Equal(77, Services.Get<WorldClashConfigsProvider>().MainConfigRemote.UnlockWinsCount);
    }

    [Fact]
    public void Exported_tables_can_be_served()
    {
        OpenPage("Files");
        foreach (var table in new[] { "levels", "opponents", "arenas", "equipment" })
        {
            Press($"Write {table}");
            Assert.NotEmpty(JArray.Parse(File.ReadAllText(folder.PathOf($"LogExport/{table}.json"))).SelectTokens("$[*].b"));
            ui.Game.Step(60);
            ui.Game.Click("Close");
            ui.Game.Step(60);
        }
    }

    [Fact]
    public void Answers_about_age_and_country_appear_above_the_panel()
    {
        OpenPage("AgeRange");
        Press("Enable Testing Android (Scenario ID 0-14)");
        ui.Game.Step(60);
        Assert.True(ui.Game.Shows("Android Testing Enabled"));
        ui.Game.Click("OK");
        ui.Game.Step(60);
        Press("Check Country Code Is Brazil");
        ui.Game.Step(60);
        Assert.Equal((false, true), (ui.Game.Shows("Android Testing Enabled"), ui.Game.Shows("RESULT: False")));
    }

    [Fact]
    public void Radio_group_has_one_selected_button()
    {
        List<string> told = [];
        SceneObject column = new("Column") { Components = { Placement.Fill(), new CanvasLayer() } };
        Screen screen = new(new Page(), column);
        screen.CreateRadioGroup();
        var (first, second) = (screen.RadioButton("First", isOn => told.Add($"first {isOn}")),
            screen.RadioButton("Second", isOn => told.Add($"second {isOn}")));
        first.SetValue(true);
        second.SetValue(true);
        Assert.Equal(["first True", "second False", "second True", "first False"], told);
        screen.CloseRadioGroup();
        Assert.Throws<InvalidOperationException>(() => screen.RadioButton("Third", static _ => { }));
    }

    [Fact]
    public void Deleting_all_data_deletes_the_saves_only()
    {
        OpenPage("Game Progress");
        Press("Complete levels");
        ui.Game.Step(60);
        Assert.NotEmpty(Directory.GetFiles(folder.Path, "*.database"));
        File.WriteAllText(folder.PathOf("avatar.png"), "");
        Press("Delete all Data");
        Assert.True(Services.Get<Lifecycle>().IsLeaving);
        ui.Game.Quit();
        ui.Dispose();
        Assert.Empty(Directory.GetFiles(folder.Path, "*.database"));
        Assert.NotEmpty(Directory.GetFiles(folder.Path, "preferences*"));
        Assert.NotEmpty(Directory.GetFiles(folder.Path, "*.png"));
        ui = Start();
        Assert.Equal(0, Services.Get<GameplayManager>().GlobalGamesWon);
    }

    [Fact]
    public void Retired_equipment_is_converted_at_the_next_start()
    {
        OpenPage("Migration");
        Press("Test EquipmentReductionV2Migration migration");
        Assert.True(Services.Get<InventoryManager>().HasItem("Buzzblade"));
        Restart();
        Assert.False(Services.Get<InventoryManager>().HasItem("Buzzblade"));
        Assert.Equal(InventoryState.CurrentVersion, Services.Get<InventoryManager>().SaveVersion);
    }

    [Fact]
    public void Copied_enrollment_gives_another_player_the_same_cohorts()
    {
        const string Chosen = """{"abTests":[{"abTestId":"aiming","cohortId":"aiming-near"},{"abTestId":"aiming","cohortId":"nowhere"}],"segmentIds":["bb4e0ec0-1d19-4235-bc0b-cc316e34eb87"]}""";
        var first = Apply(Chosen);
        Assert.DoesNotContain("nowhere", first);
        Apply("");
        Assert.Equal(first, Apply(first));
        Assert.Equal(first, Apply("no enrollment"));
        Assert.False(Services.Get<RemoteConfigsManager>().Get<AimingSystemRemoteConfig>().EnableCameraZoomIn);
        Restart();
        Assert.True(Services.Get<RemoteConfigsManager>().Get<AimingSystemRemoteConfig>().EnableCameraZoomIn);
        Assert.Equal(5, Services.Get<RemoteConfigsManager>().Get<QualityTierRemoteConfig>().Tier);
        Assert.Equal(QualityProfile.Tier5, Services.Get<QualityManager>().RealTier);

        string Apply(string json)
        {
            OpenPage("Playtest");
            Field(beside: "Apply JSON").Text = json;
            Press("Apply JSON");
            Press("Copy");
            Press("Back");
            return clipboard;
        }
    }

    [Fact]
    public void Debug_panel_opens_a_thousand_chests_and_reports_their_contents()
    {
        OpenPage("Game Progress");
        Press("+ Pods");
        Field(beside: "Open Pods").Text = "Gold Chest";
        Press("Open Pods");
        ui.Game.Step(60);
        var found = JObject.Parse(clipboard);
        Assert.Equal(found["CaseItemDatas"]!.Count(), Services.Get<InventoryManager>().GetItems().Count(item => clipboard.Contains($"\"{item.Id}\"")));
        Assert.Equal(found["CaseItemDatas"]!.Sum(static item => (int)item["Quantity"]!), found["ItemsByRarities"]!.Sum(static count => (int)count));
        Assert.All(found["ItemsByRarities"]!, static count => Assert.True((int)count > 0));
    }

    [Fact]
    public void Debug_panel_lists_the_rewards_of_offers_down_to_the_items_of_their_chests()
    {
        OpenPage("Offers");
        Press("+ Starter pack (1500 Money)");
        Assert.Equal((true, true), (ui.Game.Shows("[Rare][Bow] MSBowRare"), ui.Game.Shows("[Uncommon] Gems x20")));
    }

    [Fact]
    public void Debug_panel_ends_an_event_and_resets_the_ring_progress()
    {
        var (climb, time, tokens) = (Services.Get<HeadshotSaveDataManager>().SaveData, Services.Get<TimeService>(), Services.Get<RingTokens>());
        (climb.HasStarted, climb.PreviousEventStartTimestamp) = (true, time.CurrentTimeStamp - 100);
        OpenPage("Events");
        Press("+ Headshot");
        Press("End now (needs level/app reload)");
        Assert.Equal(EventState.CompleteRequired, Services.Get<HeadshotV2LifecycleController>().State);
        Open();
        Press("Back");
        Press("Rudiro");
        Field(beside: "Add Rudiro tokens").Text = "5";
        Press("Add 1 Rudiro token");
        Assert.Equal((1, "5"), (tokens.Count, Field(beside: "Add Rudiro tokens").Text)); // a typed number stays
        foreach (var isResetOn in new[] { false, true })
        {
            Services.Get<RemoteConfigsManager>().Change<RudiroRemoteConfig>(config => config with { EnableProgressResetFeature = isResetOn });
            Press("Force progress reset now");
            Assert.Equal(isResetOn ? 0 : 1, tokens.Count);
        }
    }

    [Fact]
    public void Debug_panel_steps_through_a_World_Clash_week()
    {
        var (controller, time) = (Services.Get<WorldClashLifecycleController>(), Services.Get<WorldClashTimeModel>());
        Services.Get<RemoteConfigsManager>().Change<WorldClashMainConfig>(static config => config with { UnlockWinsCount = 0 });
        OpenPage("Events");
        Press("+ World/wild clash");
        Press("End now"); // without the player, who can enter the next one
        Assert.Equal(0, Services.Get<WorldClashEventSaveManager>().SaveData.PrevEventStartTimestamp);
        Press("+ World/wild clash");
        Press("Reset without tutorial to MM");
        Assert.Equal((EventState.StartRequired, time.CurrentTime), (controller.State, time.EventStartTime));
        ui.Game.Loop.Enter(controller.SetStarted);
        Press("+ World/wild clash");
        Press("Start skipping MM");
        Assert.True(time.IsCompeting);
        Press("+ World/wild clash");
        Press("End now");
        Assert.Equal(EventState.StartRequired, controller.State); // it is Thursday: for the next one
    }

    [Fact]
    public void Shadow_distance_of_zero_disables_shadows_at_once()
    {
        OpenPage("Quality");
        var field = Field(beside: "Shadow Distance");
        ui.Do(() =>
        {
            field.Begin();
            field.Text = "0";
            field.End();
        });
        Assert.False(Services.Get<Stage>().Quality.HasShadows);
    }

    [Theory]
    [InlineData("Info: <b></b>: Hello")]
    [InlineData("Info: <b>[<color=#808080>Events</color>]</b>: Hello", DebugContext.Events)]
    [InlineData("Warning: <b>[<color=#808080>Events</color>][<color=#FF0000>Survival</color>]</b>: Hello", DebugContext.Events, DebugContext.Survival)]
    public void Log_lines_name_their_context(string line, params DebugContext[] contexts)
    {
        DebugConfig config = new()
        {
            ContextSettings = { [DebugContext.Events] = new(new(0.5f, 0.5f, 0.5f)), [DebugContext.Survival] = new(Color.Parse("red"), ForceWarningLog: true) },
        };
        ui.Game.Loop.Enter(() => new Debugger(config).Log("Hello", contexts));
        Assert.Equal(line, ui.Game.Lines[^1]);
    }

    private Interface Start() => new(folder, services => services.Add(new ClipboardWriter(text => clipboard = text)));

    private void Restart()
    {
        ui.Game.Quit();
        ui.Dispose();
        ui = Start();
    }

    private void OpenPage(string title)
    {
        Open();
        Press(title);
    }

    /// <summary>Scrolls to an element of the page and presses it.</summary>
    private void Press(string what)
    {
        ui.Game.Step(2);
        var target = what == "Back"
            ? ui.Game.World.GetAll<Label>().First(static label => label.Object.Name == "Title").Object.Parent!.Find(what)!
            : ui.Game.World.GetAll<Label>().First(label => label.Text == what && label.Object.Name != "Title").Object;
        ui.Do(() => target.GetInParents<ScrollView>()?.BringIntoView(target.Require<Placement>(), seconds: 0));
        ui.Game.Step();
        ui.Tap(target);
    }

    private void Open()
    {
        ui.Do(Services.Get<DebuggerCanvas>().Open);
        ui.Game.Step();
    }

    private InputField Field(string beside) =>
        ui.Game.World.GetAll<Label>().Single(label => label.Text == beside).Object.GetInParents<HorizontalGroup>()!.Object.GetAllInTree<InputField>().Single();

    private sealed class Page : CustomDebugger
    {
        public override string GetTitle() => "Page";
        public override int GetOrderIndex() => 0;
        public override void SetupScreen(Screen screen) { }
    }
}

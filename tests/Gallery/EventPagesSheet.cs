using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.Survival;
using Farshot.Game.Features.WorldClash;

namespace Farshot.Gallery;

/// <summary>The smaller pages of the timed events: table, offers, waiting and explanations.</summary>
internal static class EventPagesSheet
{
    public static readonly Entry[] All =
    [
        new WorldEntry("survival-table", static () => Table(), 2),
        new WorldEntry("survival-finished", static () => Table(isFinished: true), 2),
        new WorldEntry("survival-lesson", SurvivalLesson, 1),
        new WorldEntry("survival-climb", static () => Table(isClimbing: true), 1.2),
        new WorldEntry("survival-energy", Energy, 1),
        new WorldEntry("headshot-reward", ChestScene.HeadshotReward, 4),
        new WorldEntry("clash-help", Help, 1),
    ];

    private static SceneObject Table(bool isClimbing = false, bool isFinished = false)
    {
        var screen = SurvivalLobbyTemplate.Build();
        return Opened(screen, texts =>
        {
            var view = screen.Require<SurvivalLobbyScreen>();
            view.Table.Timer.Text = isFinished ? texts.GetTranslation("Events.Finished") : TimeUtility.FormatTimespanDHM(new(3, 21, 40, 0));
            view.ForceTab(2);
            view.Table.ShowKeys(5000, 3500, 2500, 1500);
            int[] people = [4, 8, 5, 0, 12, 1, 17, 9, 2, 3, 18, 6, 11, 16, 7, 13, 14, 10, 19];
            List<Survivor> all = [.. people.Select(static (person, i) => new Survivor(ClashSheet.Name(person), ClashSheet.Face(person), 1480 - 61 * i - i * i * 17 % 23))];
            all.Insert(6, new("Robin", ClashSheet.Portraits.PortraitOf("robin"), 1112, IsPlayer: true));
            view.Table.Show(all);
            view.Table.SetFinished(isFinished);
            if (isClimbing) view.Table.Climb(11, 7, 812, 1112);
            Stand(view, 0, "freya", "axe_idle", "ValkyrieAxe", "ValkyrieUniform", "ValkyrieCrown").Forget();
            Stand(view, 1, "samira", "spear_idle", "SpartanSpearUncommon", "SunKeeperUniform", "SunKeeperCrown").Forget();
            Stand(view, 2, "kenji", "bow_idle", "TraditionalEnglishBowUncommon", "DiamondUniformEpic", "AcademyStarPatch").Forget();
        });
    }

    private static Task Stand(SurvivalLobbyScreen view, int place, string body, string movement, string weapon, string uniform, string head) =>
        view.Table.Leaders[place].Show(body, movement, new(new(weapon), new(head), new(uniform)));

    private static SceneObject Energy()
    {
        var lobby = EventSheet.Survival(1);
        var screen = EnergyOffersScreen.Build();
        lobby.Children.Add(Opened(screen, texts =>
        {
            foreach (var (pack, energy, price) in screen.Require<EnergyOffersScreen>().Packs.Zip([12, 32, 60], ["30", "70", "120"])) pack.Show(energy, texts.Format("Survival.Matches", energy / 4), price);
        }));
        return lobby;
    }

    private static SceneObject SurvivalLesson()
    {
        var screen = SurvivalLessonScreen.Build();
        return Opened(screen, texts =>
        {
            var view = screen.Require<SurvivalLessonScreen>();
            view.Rivals.Values = [29];
            view.Status.Text = texts.Format("Events.EndsIn", "3d 21h 40m");
            view.Scenery.Show(
                ("robin", "bow_idle", new(new("TraditionalEnglishBowUncommon"), null, new("RegularUniformUncommon"))),
                ("kenji", "spear_idle", new(new("SpartanSpearUncommon"), new("AcademyStarPatch"), new("DiamondUniformEpic"))),
                ("freya", "axe_idle", new(new("ValkyrieAxe"), new("ValkyrieCrown"), new("ValkyrieUniform")))).Forget();
        });
    }

    private static SceneObject Help()
    {
        var screen = ClashHelpView.Build();
        return Opened(screen, texts =>
        {
            var view = screen.Require<ClashHelpView>();
            view.Show(ClashTeamLook.Wolves, ClashTeamLook.Tigers);
            view.Timer.Text = texts.Format("Events.EndsIn", "1d 06h");
        });
    }

    private static SceneObject Opened(SceneObject screen, Action<Localization> show) =>
        new("Page") { Components = { Placement.Fill(), new CanvasLayer(), new Opening(show) }, Children = { screen } };

    private sealed class Opening(Action<Localization> show) : Component
    {
        [Inject] private readonly Localization texts = null!;

        protected override void OnStart() => show(texts);
    }
}

/*
 * Builds one page that serves as invitation, announcement and help page. Build creates the parts
 * for all of these, with the lock pill hidden, and the page is an invitation unless
 * ShowAsAnnouncement or ShowAsHelp switches it. SetFeats fills the list of feats in each case. The
 * controllers attach the handler of the start button and fill the bar and the figure.
 */
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Core.Texts;
using Farshot.Game.Match.Feats;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Start page of a tournament: the scoring feats, the first rewards and the costume.</summary>
public sealed class ActionTournamentStartView : ActionTournamentBaseView
{
    private const float Width = 980;

    public required TournamentLook Look { get; set; }
    public required SceneObject Feats { get; set; }
    public required ActionTournamentThresholdProgressBar Thresholds { get; set; }
    public required FighterPortrait Figure { get; set; }
    public required Button StartButton { get; set; }

    /// <summary>Replaces the button while the event is locked: the number of wins that unlock it.</summary>
    public required SceneObject Unlock { get; set; }

    public static SceneObject Build(TournamentLook look)
    {
        var head = EventHeader.Build(look.NameKey, look.Emblem);
        // The cameras belong to the poses that ActionTournamentFeatsViewController chooses by the
        // same flag: the axe when IsHot is set, the bow otherwise. They look from opposite sides,
        // so a changed pose needs its camera checked as well.
        FighterPortrait figure = look.IsHot
            ? new() { Size = (1100, 1000), Eye = new(2.1f, 1, 2.7f), Target = new(0.02f, 1.16f, 0) }
            : new() { Size = (1100, 1000), Eye = new(-2.3f, 1, 3), Target = new(0, 1.22f, 0.08f) }; // farther, for the outstretched bow
        var stage = Parts.Film("Figure", figure, Placement.At(0.5f, 0, 0, 744, 1210, 1100));
        var thresholds = ActionTournamentThresholdProgressBar.Build(look, Width - 90);
        SceneObject feats = new("Feats") { Components = { new Placement { Fit = Fit.Both }, new VerticalGroup { Spacing = 18 } } };
        // The panel is given no height of its own (0 with Fit.Height) and takes it from its
        // contents, so it grows with the number of feats.
        SceneObject panel = new("Panel")
        {
            Components =
            {
                Placement.At(0.5f, 0, 0, 262, Width, 0, Fit.Height),
                new Surface { Skin = new GlassSkin(look.Accent, 50), IsHitTarget = false },
                new VerticalGroup { Spacing = 20, Padding = new(40, 34, 40, 30) },
            },
            Children =
            {
                feats,
                Parts.Label("Prize", "", TextStyles.Number with { Size = 38, MinSize = 24, Gradient = Panels.Gilt }, Placement.Sized(Width - 100, 60))
                    .Translate("AT.ClimbToTop"),
                thresholds,
            },
        };
        var start = Buttons.AtFoot("AT.Start");
        // Stands at the foot of the page, where the start button is, so the two must not be active
        // together. It stays hidden until ShowAsAnnouncement swaps them.
        var unlock = Counters.Pill(SignIcons.Lock, "", 104).Hang(0.5f, 0, 0, 92);
        unlock.Active = false;
        ActionTournamentStartView view = new()
        {
            Look = look,
            Feats = feats,
            Thresholds = thresholds.Require<ActionTournamentThresholdProgressBar>(),
            Figure = figure,
            Timer = head.AddTimer(),
            StartButton = start.Button,
            Unlock = unlock,
            CloseButtons = [head.AddClose()],
        };
        // Uses the stage's placement, so the backdrop is made after the stage.
        TournamentBackdrop backdrop = new() { Look = look, Behind = stage.Require<Placement>() };
        return Panels.Page(view, new("Backdrop") { Components = { Placement.Fill(), backdrop } }, Panels.Frame(stage, head, panel, start, unlock));
    }

    /// <summary>Switches the page to an announcement: the wins that unlock the tournament replace the button.</summary>
    public void ShowAsAnnouncement(int unlockWins)
    {
        // The objects are only deactivated, so the properties stay valid and a controller can
        // still reach them. The timer and the close button are left as they are.
        Thresholds.Object.Active = StartButton.Object.Active = false;
        Unlock.Active = true;
        Unlock.Translate("AT.Unlock", unlockWins);
    }

    /// <summary>Switches the page to a help page.</summary>
    public void ShowAsHelp()
    {
        // Unlike in the announcement, the button stays and only its text changes. What a click
        // does is up to the code that subscribes to it.
        Thresholds.Object.Active = false;
        StartButton.Object.Translate("Match.Next");
    }

    /// <param name="feats">The scoring feats with their points.</param>
    public void SetFeats(params IReadOnlyList<(ActionFeatData Feat, int Points)> feats)
    {
        // Removes the earlier rows first, so that a second call replaces the list and does not
        // extend it.
        Feats.Clear();
        // The row width of 980 - 80 = 900 is the panel's width without its side padding of 40 on
        // each side. Rows keep the order of the list.
        foreach (var (feat, points) in feats) Feats.Children.Add(FeatRow.Build(feat, points, Look, Width - 80));
    }
}

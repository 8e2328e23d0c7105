using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.Leagues.Screens;

/// <summary>Layout of the league widget in the lobby: a strip with the crest and the league's prize above the player's row, which unfolds to a small table.</summary>
public static class LeagueWidgetTemplate
{
    public const float Width = 584;

    private const float HeaderHeight = LeagueWidgetView.HeaderHeight;

    public static SceneObject Build()
    {
        var crest = Parts.Icon("Crest", LeagueIcons.All[0], Placement.Around(0, 1, 40, -HeaderHeight / 2, 136));
        var shut = Parts.Icon("Lock", SignIcons.Lock, Placement.Around(0, 1, 78, -62, 54));
        shut.Active = false;
        var name = Parts.Label("Name", "", TextStyles.Number with { Size = 40, MinSize = 26, Side = TextSide.Left, Gradient = Panels.Gilt },
            Placement.At(0, 1, 114, 0, 224, HeaderHeight)).Translate("Menu.Leagues");
        var risen = Parts.Icon("Risen", SignIcons.Up, Placement.Sized(46, 46));
        risen.Active = false;
        var requirement = Parts.Label("Requirement", "", TextStyles.Number with { Size = 40 }, new() { Fit = Fit.Both });
        SceneObject standing = new("Standing")
        {
            Components = { Placement.At(1, 1, -98, 0, 190, HeaderHeight), new HorizontalGroup { Spacing = 6, Alignment = new(1, 0.5f) } },
            Children = { risen, requirement },
        };
        var prize = Parts.Icon("Prize", ChestIcons.Silver, Placement.Around(1, 1, -46, -HeaderHeight / 2 + 4, 92));
        var call = Plates.Build("Call", Tone.Green, Placement.At(1, 1, 16, 30, 170, 52)).Translate("Rewards.Claim");
        call.Add(new HitArea()); // a part of it lies outside the board
        call.Active = false;

        SceneObject rows = new("Rows")
        {
            Components = { new Placement { AnchorMin = new(0.5f, 1), AnchorMax = new(0.5f, 1), Pivot = new(0.5f, 1), SizeDelta = new(Width - 28, 0) } },
        };
        ScrollView scroll = new() { Content = rows.Require<Placement>(), Enabled = false };
        LeagueWidgetTable table = new() { Rows = rows.Require<Placement>(), Scroll = scroll };
        SceneObject list = new("List")
        {
            Components = { Placement.Fill(new(0, HeaderHeight, 0, 22)), new Mask(), scroll, table },
            Children = { rows },
        };

        Button button = new();
        LeagueParticleAnimator points = new();
        var fold = Buttons.Icon(SignIcons.Back, Tone.Dusk, 58).Hang(0.5f, 0, 0, -40);
        fold.Icon.Transform.Rotation = Turn.ByAngles(0, 0, LeagueWidgetView.ArrowDown);
        var arrow = fold.Icon.Object.Add(new SequenceTweener { Motion = "arrow_turn" });
        return new("League")
        {
            Components =
            {
                Placement.Sized(Width, LeagueWidgetView.FoldedHeight),
                new Surface { Skin = new BoardSkin() },
                button,
                new LeagueWidgetView
                {
                    Crest = crest.Image, Lock = shut, Name = name.Translator, Requirement = requirement, Risen = risen,
                    Prize = prize.Image, Call = call, Table = table, Button = button, Points = points, FoldButton = fold.Button, Arrow = arrow,
                },
            },
            Children = { list, crest, shut, name, standing, prize, call, fold, new("Points") { Components = { Placement.Fill(), points } } },
        };
    }
}

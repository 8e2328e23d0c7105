using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.Leagues.Screens;

/// <summary>Layout of the list of all leagues, the highest on top.</summary>
public static class AllLeaguesTemplate
{
    internal const float Spacing = 30;

    public static SceneObject Build()
    {
        var sky = Parts.Surface("Sky", new SummitSkin(LeagueLook.Of(0), 0.5f, 0.34f, 0.7f), Placement.Fill());
        SceneObject steps = new("Steps")
        {
            Components =
            {
                new Placement { AnchorMin = new(0, 0), AnchorMax = new(1, 0), Pivot = new(0.5f, 0), SizeDelta = default, Fit = Fit.Height },
                new VerticalGroup { Spacing = Spacing, Padding = new(0, 250, 0, 60), Alignment = new(0.5f, 0), IsReversed = true },
            },
        };
        var list = Columns.Window(steps, Placement.Fill());
        var head = Parts.Surface("Head", new FadeSkin(Color.White, Color.White.WithAlpha(0), 0.55f), Placement.AlongTop(260));
        TextPart ribbon = new("Ribbon")
        {
            Components = { Placement.At(0.5f, 1, 0, -34, 770, 170), new Surface { Skin = new RibbonSkin(Tone.Red), IsHitTarget = false } },
            Children = { Parts.Label("Title", "", TextStyles.Golden(82), Placement.Fill(new(90, 4, 90, 34))).Translate("Leagues.All") },
        };
        var back = Buttons.Close();

        FighterPortrait hero = new() { Size = (1000, 1000), Eye = new(0.3f, 1.25f, 3.5f), Target = new(0, 1.2f, 0) };
        Group ceremony = new() { BlocksHits = false };
        var winner = Parts.Film("Winner", hero, new() { Pivot = new(0.5f, 0), SizeDelta = new(1000) });
        var sun = Parts.Sun(Placement.Sized(1900, 1900), Tone.Gold.Bottom);
        SceneObject glow = new("Glow") { Components = { Placement.Sized(1500, 1500), new Image { Picture = new GlowPicture(), IsHitTarget = false } } };
        SceneObject stage = new("Ceremony")
        {
            Active = false,
            Components = { Placement.Fill(), ceremony },
            Children = { new("Night")
            {
                Components = { Placement.Fill(),
                    new Surface { Skin = new FadeSkin(Color.Parse("#7a35f0").WithAlpha(0.9f), Color.Parse("#3a128c").WithAlpha(0.62f)), IsHitTarget = false } },
            }, sun, glow, new("Confetti") { Components = { Placement.Fill(), new Confetti() } }, winner },
        };
        SceneObject occluder = new("Occluder") { Active = false, Components = { Placement.Fill(), new HitArea() } };
        AllLeaguesView view = new()
        {
            Sky = sky.Require<Surface>(),
            Steps = steps,
            List = list.Require<ScrollView>(),
            Title = ribbon.Translator,
            BackButton = back.Button,
            Hero = hero,
            Stage = stage,
            StageFade = ceremony,
            Winner = winner.Require<Placement>(),
            Sun = sun.Require<Placement>(),
            Glow = glow.Require<Placement>(),
            Head = head.Require<Surface>(),
        };
        LeagueAdvance advance = new() { View = view, Occluder = occluder };
        var page = Panels.Page(new AllLeaguesScreen { View = view, Advance = advance }, sky, list, head, stage, ribbon, occluder, Panels.Frame(back));
        page.Add(view);
        page.Add(advance);
        return page;
    }

    /// <summary>Warm light round the player's fighter.</summary>
    private sealed class GlowPicture() : Drawing(256, 256)
    {
        protected override void Draw(Painter painter) => painter.Glow(128, 128, 128, Color.Parse("#ffd860"));
    }
}

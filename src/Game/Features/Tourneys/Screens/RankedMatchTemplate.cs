using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.Tourneys.Stadium;
using Farshot.Game.UI;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.Tourneys.Screens;

/// <summary>Layout of a tourney's page: the player beside the cup in a full stadium at night, with the progress and the play button below.</summary>
public static class RankedMatchTemplate
{
    private const float Ground = 0.395f; // height of the cup's base in the picture, from below
    private const float Door = 234; // from below: leaves room for the menu bar
    private const float Way = Door + 204;
    private const float MetreInUnits = 350;

    private static readonly TextStyle Name = TextStyles.Golden(124);
    private const float DoorWidth = 860;
    private const float RoomForWayBack = 80; // left of the play button
    private const float DoorHeight = 184;

    private static readonly TextStyle DoorText = TextStyles.Golden(100);
    private static readonly TextStyle Small = TextStyles.Number with { Size = 36, MinSize = 24 };

    public static SceneObject Build()
    {
        FighterPortrait fighter = new() { Size = (640, 800), Eye = new(0.9f, 1.2f, 4.2f), Target = new(0, 0.98f, 0) };
        var tokens = TokenBar.Build().Hang(0.5f, 0, 0, Way);
        var enter = BuildDoor(Buttons.Text("", Tone.Gold, DoorWidth, DoorHeight, DoorText).Translate("Tourney.Enter"));
        enter.Children.Add(FlashAnimation.Build(46));
        enter.Add(new Landmark { Name = "Ranked.Enter" });
        var refill = BuildDoor(Buttons.IconText(SignIcons.Video, "2/2", Tone.Violet, DoorWidth, DoorHeight, DoorText with { Gradient = null }));
        refill.Label.Color = Tone.Green.Top;
        var spent = Parts.Surface("No attempts", new GlassSkin(Tone.Grey, 46), Placement.Fill());
        spent.Children.Add(Parts.Label("Text", "", DoorText with { Size = 72 }, Placement.Fill(new(24, 0, 24, 50))).Translate("Tourney.NoAttempts"));
        refill.Active = spent.Active = false;
        var close = Buttons.Icon(SignIcons.Back, Tone.Blue, 142).Hang(0.5f, 0, -440, Door + 18);
        var attempts = Parts.Label("Attempts", "", Small, Placement.At(0.5f, 0, 0, 26, DoorWidth - 40, 50)).Translate("Tourney.Attempts", 3, 3);
        SceneObject door = new("Door") { Components = { Placement.At(0.5f, 0, RoomForWayBack, Door, DoorWidth, DoorHeight) }, Children = { enter, refill, spent, attempts } };
        var (plaque, prize, tokenPrize) = BuildPrize();
        var reset = Counters.Pill(SignIcons.Clock, "", 50).Translate("Tourney.Timer", "3d 14h");
        return new("Tourney")
        {
            Components =
            {
                Placement.Fill(),
                new RankedMatchScreen
                {
                    Fighter = fighter,
                    Tokens = tokens.Require<TokenBar>(),
                    Prize = prize,
                    TokenPrize = tokenPrize,
                    EnterButton = enter.Button,
                    CloseButton = close.Button,
                    RefillButton = refill.Button,
                    Refills = refill.Label,
                    NoAttempts = spent,
                    Attempts = attempts.Translator,
                    Reset = reset,
                    ResetTime = reset.Translator,
                },
            },
            Children =
            {
                new("Stadium") { Components = { Placement.Fill(), new Backdrop { File = "pictures/tourneys/cup.webp" } } },
                new("Stands")
                {
                    Components = { new Placement { AnchorMin = new(0, 0.67f), AnchorMax = new(1, 0.83f), SizeDelta = default }, new CrowdFlashes() },
                },
                Parts.Surface("Dusk", FadeSkin.To(RankedWinScreen.Evening, 0.56f, 0.72f), Placement.Fill()),
                Parts.Surface("Shade", new ShadeSkin(), OnGround(-262, -52, 400, 78)),
                Parts.Film("Fighter", fighter, OnGround(-262, -72, 2.25f * MetreInUnits * 0.8f, 2.25f * MetreInUnits)),
                BuildName(reset),
                plaque,
                tokens,
                close,
                door,
            },
        };
    }

    /// <summary>The play button. Its lower edge is left free for the attempts.</summary>
    private static TextButton BuildDoor(TextButton button)
    {
        var text = button.Label.Object.Require<Placement>();
        if (button.Face.Get<HorizontalGroup>() is { } row) row.Padding = new(24, 0, 24, 50);
        else (text.Position, text.SizeDelta) = (new(0, 25), new(-48, -50));
        return button;
    }

    private static SceneObject BuildName(SceneObject reset) => new("Name")
    {
        Components = { Placement.AlongTop(250, new(0, 168, 0, 0)) },
        Children =
        {
            Parts.Label("Title", "", Name, Placement.At(0.5f, 1, 0, 0, 760, 150)).Translate("GetMore.RudiroName"),
            new("Size")
            {
                Components = { Placement.At(0.5f, 1, 0, -150, 1040, 54), new HorizontalGroup { Spacing = 22 } },
                Children =
                {
                    Counters.Pill(SignIcons.Person, "", 50).Translate("Tourney.Players", 8),
                    Counters.Pill(PlaceIcons.Duel, "", 50).Translate("Tourney.Rounds", 3),
                    reset,
                },
            },
        },
    };

    /// <summary>A plate at the foot of the cup.</summary>
    private static (SceneObject Plaque, Label Prize, SceneObject Token) BuildPrize()
    {
        var amount = Parts.Label("Amount", "", TextStyles.Golden(72), new() { Fit = Fit.Both });
        SceneObject token = new("Token")
        {
            Components = { new Placement { SizeDelta = new(0, 90), Fit = Fit.Width }, new HorizontalGroup { Spacing = 2 } },
            Children =
            {
                Parts.Icon("Icon", CurrencyIcons.RingToken, Placement.Sized(92, 92)),
                Parts.Label("Text", "+1", TextStyles.Title with { Size = 58 }, new() { Fit = Fit.Both }),
            },
        };
        SceneObject plaque = new("Prize")
        {
            Components = { OnGround(206, -16, 470, 166), new Surface { Skin = new GlassSkin(Tone.Gold, 34), IsHitTarget = false } },
            Children =
            {
                Parts.Label("Title", "", Small with { Size = 32 }, Placement.AlongTop(46, new(20, 14, 20, 0)), Tone.Gold.Top).Translate("Tourney.Prize"),
                new("What")
                {
                    Components = { Placement.AlongBottom(100, new(16, 0, 16, 12)), new HorizontalGroup { Spacing = 8 } },
                    Children = { Parts.Icon("Money", CurrencyIcons.Money, Placement.Sized(84, 84)), amount, token },
                },
            },
        };
        return (plaque, amount.Label, token);
    }

    /// <summary>A placement on the ground beside the cup; x is the distance from the middle.</summary>
    private static Placement OnGround(float x, float y, float width, float height) => new()
    {
        AnchorMin = new(0.5f, Ground),
        AnchorMax = new(0.5f, Ground),
        Pivot = new(0.5f, 0),
        Position = new(x, y),
        SizeDelta = new(width, height),
    };

    private sealed record ShadeSkin : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Canvas.Save();
            painter.Canvas.Scale(1, height / width);
            painter.Glow(width / 2, width / 2, width / 2, KitColors.Shade.WithAlpha(0.85f));
            painter.Canvas.Restore();
        }
    }
}

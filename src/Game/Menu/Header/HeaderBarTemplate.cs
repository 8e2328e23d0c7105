using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Menu.Header;

/// <summary>Layout of the bar at the top of the main menu.</summary>
public static class HeaderBarTemplate
{
    private const float Top = -46;

    public static SceneObject Build()
    {
        var name = Parts.Label("Name", "", TextStyles.Number with { Size = 42, MinSize = 30, Side = TextSide.Left, IsCut = true }, Placement.Fill(new(78, 4, 16, 44)));
        var wins = Parts.Label("Wins", "", TextStyles.Number with { Size = 34, MinSize = 20, Side = TextSide.Left }, Placement.Fill(new(120, 46, 14, 4)), Tone.Gold.Top);
        var money = Counters.Wallet(CurrencyIcons.Money, "0", 264).Hang(1, 1, -384, Top - 10);
        var gems = Counters.Wallet(CurrencyIcons.Gems, "0", 216).Hang(1, 1, -132, Top - 10);
        var settings = Buttons.Icon(PlaceIcons.Settings, Tone.Dusk, 82).Hang(1, 1, -20, Top);
        var cheat = Buttons.Icon(PlaceIcons.Trophy, Tone.Violet, 60).Hang(1, 1, -31, Top - 86); // between the settings and the offers
        cheat.Active = false;
        ParticleController particles = new() { Money = money.Icon.Object.Require<Placement>(), Gems = gems.Icon.Object.Require<Placement>() };
        var ticks = HapticPresets.Coins();
        HeaderBarView view = new()
        {
            Ticks = ticks,
            Name = name.Label,
            Wins = wins.Label,
            Settings = settings.Button,
            WinCheat = cheat.Button,
            Money = money,
            Gems = gems,
            Particles = particles,
        };
        return new("Header")
        {
            Components = { Placement.Fill(), view, ticks },
            Children = { Player(name, wins), money, gems, settings, cheat, new("Flights") { Components = { Placement.Fill(), particles } } },
        };
    }

    private static SceneObject Player(SceneObject name, SceneObject wins) => new("Player")
    {
        Components = { Placement.At(0, 1, 90, Top, 290, 96), new Surface { Skin = new WellSkin(30, HasShadow: true), IsHitTarget = false } },
        Children =
        {
            name,
            Parts.Icon("Trophy", PlaceIcons.Trophy, Placement.At(0, 0, 74, 6, 40, 40)),
            wins,
            Portrait(),
        },
    };

    private static SceneObject Portrait()
    {
        Button key = new();
        var face = Parts.Icon("Face", SignIcons.Person, Placement.Fill(new(4, 4, 4, 16)));
        return new("Portrait")
        {
            Components = { Placement.At(0, 0.5f, -64, 0, 120, 122), new Surface { Skin = new ButtonSkin(Tone.Gold, 32, 12) }, key,
                new AvatarView { Face = face.Image, SelectButton = key } },
            Children =
            {
                new("Frame") { Components = { Placement.Fill(), new Mask { Radius = 30 } }, Children = { face } },
                new("Name area") { Components = { Placement.At(1, 0.5f, 226, 0, 226, 96), new HitArea() } },
            },
        };
    }
}

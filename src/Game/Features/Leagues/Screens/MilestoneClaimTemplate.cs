using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.Leagues.Screens;

/// <summary>Layout of the popup that claims a milestone reward.</summary>
public static class MilestoneClaimTemplate
{
    public static SceneObject Build()
    {
        var window = Panels.Popup("", 960, 880).Translate("YourReward");
        var plain = Offer("Plain", 0, new StageSkin(Tone: Tone.Blue), 190);
        var more = Offer("More", 1, new StageSkin(), 230);
        var sticker = Stickers.Multiplier(LeaguesConfigsProvider.RewardRvMultiplier, 150).Hang(1, 1, 22, 26);
        more.Children.Add(sticker);

        var take = Buttons.Text("", Tone.Gold, 390, 160).Translate("Rewards.Claim").Hang(0, 0, 4, 8);
        var video = Buttons.IconText(SignIcons.Video, "", Tone.Violet, 414, 160).Translate("Rewards.Claim").Hang(1, 0, -4, 8);
        video.Children.Add(FlashAnimation.Build(40));
        window.Content.Children.AddRange(plain, more, take, video);
        MilestoneClaimView view = new()
        {
            Plain = plain,
            More = more,
            TakeButton = take.Button,
            VideoButton = video.Button,
            CloseButton = window.AddClose(),
        };
        var screen = Panels.Screen(window, new MilestoneClaimScreen { View = view });
        screen.Add(view);
        return screen;
    }

    private static IconTextPart Offer(string name, float side, Skin skin, float size) => new(name)
    {
        Components =
        {
            Placement.At(side, 1, 0, 6, side == 0 ? 398 : 422, 490),
            new Surface { Skin = skin, IsHitTarget = false },
        },
        Children =
        {
            Parts.Icon("Icon", CurrencyIcons.Gems, new() { Position = new Vector2(0, 50), SizeDelta = new(size) }),
            Parts.Label("Amount", "", TextStyles.Golden(side == 0 ? 80 : 104),
                Placement.AlongBottom(120, new(20, 0, 20, 24))),
        },
    };
}

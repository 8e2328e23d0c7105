using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Store;

/// <summary>The store's offers in the lobby: little stalls below each other.</summary>
public static class LobbyOffers
{
    private const float Width = 150;
    private const float Height = 176;
    private const float Eaves = 14; // how far the awning rises above it

    private static readonly Tone Paper = new(KitColors.PaperTop, KitColors.PaperBottom, KitColors.PaperEdge);

    public sealed record Offer(Picture Picture, Price Price, bool IsNew = false)
    {
        /// <summary>Shown on the player's own face instead of the picture.</summary>
        public Costume? Costume { get; init; }
    }

    public static SceneObject Build(params IReadOnlyList<Offer> offers)
    {
        SceneObject column = new("Offers") { Components = { new Placement { Fit = Fit.Both }, new VerticalGroup { Spacing = LobbyWidget.Gap } } };
        for (var i = 0; i < offers.Count; i++) column.Children.Add(Stall(offers[i], i));
        return column;
    }

    private static SceneObject Stall(Offer offer, int number)
    {
        var stall = Buttons.Icon(offer.Picture, Paper, Width);
        stall.Name = "Offer";
        stall.Require<Placement>().Hang(0.5f, 1, 0, -Eaves);
        stall.Require<Placement>().SizeDelta = new(Width, Height);
        var icon = stall.Find("Face/Icon")!;
        (icon.Require<Placement>().Position, icon.Require<Placement>().SizeDelta) = (new(0, -2), new(100));
        if (offer.Costume is { } costume)
        {
            icon.Require<Placement>().SizeDelta = new(116);
            icon.Add(new CostumeFace { Costume = costume });
        }
        var shine = FlashAnimation.Build(36);
        var sweep = shine.Require<FlashAnimation>();
        (sweep.StartDelay, sweep.LoopDelay, sweep.Spread) = (1 + 0.7f * number, 5, 0); // one after another
        stall.Find("Face")!.Children.Add(shine);
        stall.Children.Add(Parts.Surface("Awning", new AwningSkin(34, IsRoof: true), Placement.At(0.5f, 1, 0, Eaves, Width + 18, 46)));
        var price = Counters.Pill(offer.Price.Icon, offer.Price.IsKey ? "" : offer.Price.Text, 44);
        if (offer.Price.IsKey) price.Translate(offer.Price.Text);
        price.Require<Placement>().Hang(0.5f, 0, 0, -18);
        stall.Children.Add(price);
        if (offer.IsNew)
        {
            var badge = Badges.OnCorner("", 44).Translate("Store.New");
            badge.Require<Placement>().Position = new(16, 14);
            stall.Children.Add(badge);
        }
        return new("Place") { Components = { Placement.Sized(LobbyWidget.Width, LobbyWidget.Height) }, Children = { stall } };
    }
}

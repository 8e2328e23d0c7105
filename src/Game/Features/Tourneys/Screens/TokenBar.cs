using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.Tourneys.Screens;

/// <summary>Progress bar of the Ring Cup's tokens, divided into segments with a chest at the end of each.</summary>
public sealed class TokenBar : Component
{
    public const float Width = 840;
    public const float Height = 272;

    private const float CardRoom = 168;
    private const float BarHeight = 42;
    private const float FillSeconds = 0.9f;
    private const float BurstSeconds = 0.3f;
    private const float FlightSeconds = 0.45f;

    [Inject] private readonly SoundManager sounds = null!;

    public required BarFill Fill { get; set; }
    public required Label Tokens { get; set; }
    public required Placement Token { get; set; }

    /// <summary>One for each chest, in order.</summary>
    [NotAuthored] public IReadOnlyList<MilestoneCard> Cards { get; private set; } = [];

    public static SceneObject Build()
    {
        var bar = Bars.Progress(Width, BarHeight, Tone.Gold, 0).Hang(0, 0, 72, 40);
        var token = Parts.Icon("Token", CurrencyIcons.RingToken, Placement.At(0, 0, 14, 0, 122, 122));
        var tokens = Parts.Label("Tokens", "", TextStyles.Golden(76), Placement.At(0, 0, 7, 128, 136, 84));
        SceneObject panel = new("Tokens")
        {
            Components = { Placement.Sized(Width + 180, Height), new Surface { Skin = new GlassSkin(Tone.Gold), IsHitTarget = false } },
            Children = { bar },
        };
        panel.Children.Add(token);
        panel.Children.Add(tokens);
        panel.Add(new TokenBar
        {
            Fill = bar.Fill,
            Tokens = tokens.Label,
            Token = token.Require<Placement>(),
        });
        return panel;
    }

    /// <summary>Divides the bar into equal segments, with a chest at the end of each.</summary>
    public void AddCards(int amount)
    {
        var room = Width / amount;
        List<MilestoneCard> cards = [];
        for (var i = 0; i < amount; i++)
        {
            var card = MilestoneCard.Build();
            card.Require<Placement>().AnchorMin = card.Require<Placement>().AnchorMax = default;
            card.Require<Placement>().Position = new(72 + room * (i + 1), 175);
            card.Transform.Scale = new(MathF.Min(1, room / CardRoom));
            Object.Children.Add(card);
            cards.Add(card.Require<MilestoneCard>());
        }
        Cards = cards;
    }

    /// <param name="filled">How full the bar is, from 0 to 1.</param>
    public void Show(int tokens, float filled) => (Tokens.Text, Fill.FillAmount) = ($"{tokens}", filled);

    /// <summary>Animates a new token that flies to the counter.</summary>
    /// <param name="from">Start position on the canvas.</param>
    public Tween Receive(Vector3 from)
    {
        var token = Parts.Icon("New token", CurrencyIcons.RingToken, Placement.Sized(Token.Size.X, Token.Size.Y));
        Object.Children.Add(token);
        token.Transform.WorldPosition = from;
        sounds.Play("reward_appear");
        var flight = token.Transform.BurstAndFlyTo(Token.Transform, new(0, 120), BurstSeconds, FlightSeconds);
        flight.Killed += token.Destroy; // at its end, and when the page is left before
        return flight;
    }

    /// <summary>Animates the bar and the counter to a new value.</summary>
    public Tween MoveOn(int tokens, float filled)
    {
        sounds.Play("token");
        Token.Object.PlayMotion("prize_leap");
        Tokens.Text = $"{tokens}";
        return Fill.FillTo(filled, FillSeconds).With(Ease.InOutQuad).While(this);
    }
}

using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Match.Hud;

/// <summary>Turn indicator: a disc between the fighters' plates that points at the active fighter and lights up that plate.</summary>
public sealed class TurnIndicator : Component
{
    private const float Seconds = 0.3f;

    private static readonly PointerPicture Unlit = new(Tone.Dusk);
    private static readonly PointerPicture ToPlayer = new(Tone.Gold);
    private static readonly PointerPicture ToEnemy = new(Tone.Red);

    private readonly List<Character> fighters = [];

    public required Image Pointer { get; set; }
    public required FighterPlate Player { get; set; }
    public required FighterPlate Enemy { get; set; }

    public static SceneObject Build(FighterPlate player, FighterPlate enemy)
    {
        Image pointer = new() { Picture = Unlit, IsHitTarget = false };
        return new("Turn")
        {
            Components = { Placement.At(0.5f, 1, 0, -66, 124, 124), new TurnIndicator { Pointer = pointer, Player = player, Enemy = enemy } },
            Children = { new("Pointer") { Components = { Placement.Sized(168, 168), pointer } }, Parts.Icon("Icon", PlaceIcons.Duel, Placement.Sized(74, 74)) },
        };
    }

    /// <summary>Subscribes to the turns of two fighters.</summary>
    public void Initialize(Character player, Character enemy)
    {
        Forget();
        fighters.AddRange([player, enemy]);
        foreach (var fighter in fighters)
        {
            fighter.Attributes.OnAttributeAdded += Turn;
            fighter.Attributes.OnAttributeRemoved += Turn;
        }
        Show();
    }

    protected override void OnDestroy() => Forget();

    private void Forget()
    {
        foreach (var fighter in fighters)
        {
            fighter.Attributes.OnAttributeAdded -= Turn;
            fighter.Attributes.OnAttributeRemoved -= Turn;
        }
        fighters.Clear();
    }

    private void Turn(Type tag, IAttribute attribute)
    {
        if (attribute is TurnEffectAttribute) Show();
    }

    private void Show()
    {
        // During a shot no fighter has the turn: the sign keeps pointing at the shooter.
        if (fighters.Find(static fighter => fighter.ContainAttribute<EffectsTag, TurnEffectAttribute>()) is not { } active) return;
        var isPlayer = active == fighters[0];
        Pointer.Picture = isPlayer ? ToPlayer : ToEnemy;
        Pointer.Transform.TurnLocalTo(new(0, 0, isPlayer ? 0 : 180), Seconds, TurnMode.Exact).With(Ease.OutBack).On(TweenClock.Unscaled);
        Player.Glow.FadeTo(isPlayer ? 1 : 0, Seconds).On(TweenClock.Unscaled);
        Enemy.Glow.FadeTo(isPlayer ? 0 : 1, Seconds).On(TweenClock.Unscaled);
    }
}

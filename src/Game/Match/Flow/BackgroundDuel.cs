using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Items;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Flow;

/// <summary>Controller of a bot duel beside the player's. It runs until one of the bots has fallen or the player's match is over.</summary>
public sealed class BackgroundDuel : Component
{
    private const int HitChance = 35; // per cent
    private const float MissHitChanceMultiplier = 0.2f;

    [Inject] private readonly CurrentMatch current = null!;
    [Inject] private readonly EnemyDatabase people = null!;
    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly RandomSource random = null!;

    public required BotPair Pair { get; set; }

    /// <summary>Whether there are fighters left for this duel.</summary>
    private bool IsFought => !Pair.BotA.ContainAttribute<EffectsTag, DisabledEffectAttribute>();

    /// <summary>Equips the fighters. Call it when the tourney's members are assigned to them.</summary>
    public void Prepare()
    {
        if (!IsFought) return;
        Prepare(Pair.BotA, Pair.BotB);
        Prepare(Pair.BotB, Pair.BotA);
    }

    /// <summary>Starts the first turn. Call it when the player's duel begins.</summary>
    public void Begin()
    {
        if (IsFought) Play().Forget();
    }

    private async Task Play()
    {
        using var decided = CancellationTokenSource.CreateLinkedTokenSource(WhileRunning);
        using var heard = events.Subscribe<PlayerCompleteMatchEvent>(decided.Cancel);
        await Wait.Seconds(random.Range(0f, 3f), cancel: decided.Token); // so that the duels do not shoot in step
        while (!Pair.BotA.IsDead && !Pair.BotB.IsDead)
        {
            await TakeTurn(Pair.BotA, decided.Token);
            await TakeTurn(Pair.BotB, decided.Token);
        }
    }

    /// <summary>Gives a bot the identity of a ladder opponent and a weapon of the match's kind.</summary>
    private void Prepare(Character fighter, Character opponent)
    {
        var member = fighter.GetAttribute<DynamicsTag, RankedMemberAttribute>()?.Value;
        var who = member?.EnemyData ?? random.Pick(people.WithFace);
        var match = current.LevelInfo;
        fighter.Components.RenderingComponents?.SetBody(who.Body);
        BattleItemsSet worn = new(
            Weapon: who.Draw(match?.WeaponType ?? EquipmentSlotType.Bow, random) ?? match?.EnemyWeaponData,
            Uniform: member?.Worn?.Uniform ?? who.Draw(EquipmentSlotType.Uniform, random),
            Glasses: member?.Worn?.Glasses ?? who.Draw(EquipmentSlotType.Glasses, random));
        member?.Worn = worn;
        fighter.SetEquipment(worn.Weapon, worn.Uniform, worn.Glasses);
        if (fighter.Components.Get<EnemyController>() is not { } controller) return;
        controller.SetTarget(opponent);
        controller.SetDifficulty(HitChance, MissHitChanceMultiplier);
    }

    private static async Task TakeTurn(Character fighter, CancellationToken cancel)
    {
        await new MatchCharacterTurnHandler(fighter).Execute(cancel);
        var shot = fighter.GetAttribute<DynamicsTag, ProjectileAttribute>()?.Value;
        await Wait.While(() => shot.Live is { IsFly: true }, cancel);
        await Wait.Seconds(1, cancel: cancel);
    }
}

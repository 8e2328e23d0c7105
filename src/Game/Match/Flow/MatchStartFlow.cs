using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items;

namespace Farshot.Game.Match.Flow;

/// <summary>Makes a match ready for its first shot: both fighters dressed, armed and in their places, and the view on them.</summary>
public sealed class MatchStartFlow(MatchGameplayDependencies match) : IDisposable
{
    private const double MostSecondsToWait = 10;
    private const float SecondsCovered = 0.5f;

    public async Task Execute()
    {
        SetPlaces();
        SetEquipment(match.Enemy, match.LevelInfo.EnemyWeaponData, match.LevelInfo.EnemyUniformData, match.LevelInfo.EnemyGlassesData);
        SetPlayerEquipment();
        SetTargets();
        await WaitForCameras();
        await Wait.Until(() => match.PlayerController.Weapon is { IsReady: true } && match.EnemyController.Weapon is { IsReady: true }, match.WhilePlayed);
        PlayAudio();
        match.LoadingManager.HideLoadingScreens(SecondsCovered);
        match.LevelStateManager.LevelState!.LevelType = LevelType.Tournament;
    }

    public void Dispose()
    {
    }

    private void SetPlaces()
    {
        if (match.DataManager.GetData<Arena>(Arena.Id) is not { } arena) return;
        Put(match.Player, arena.PlayerStart);
        Put(match.Enemy, arena.EnemyStart);
    }

    private static void Put(Character fighter, ArenaData.Stand stand)
    {
        fighter.Transform.WorldPosition = stand.At;
        fighter.Transform.WorldRotation = Turn.ByAngles(0, stand.Yaw);
    }

    private void SetPlayerEquipment()
    {
        SetEquipment(match.Player, Owned(match.LevelInfo.WeaponType), Owned(EquipmentSlotType.Uniform), Owned(EquipmentSlotType.Glasses));

        EquipmentData? Owned(EquipmentSlotType slot) =>
            match.InventoryManager.GetEquippedItemByType(slot) is { } item ? new(item.Id, item.Level, item.Stars) : null;
    }

    private static void SetEquipment(Character fighter, EquipmentData? weapon, EquipmentData? uniform, EquipmentData? glasses)
    {
        fighter.GetAttribute<EquipmentsTag, WeaponAttribute>()!.SetValue(weapon?.ItemId ?? "");
        fighter.GetAttribute<EquipmentsTag, ArmorAttribute>()!.SetValue(uniform?.ItemId ?? "");
        fighter.GetAttribute<EquipmentsTag, HelmetAttribute>()!.SetValue(glasses?.ItemId ?? "");
        fighter.GetAttribute<EquipmentsTag, WeaponUpgradeLevelAttribute>()!.SetValue(weapon?.UpgradeLevel ?? 1);
        fighter.GetAttribute<EquipmentsTag, ArmorUpgradeLevelAttribute>()!.SetValue(uniform?.UpgradeLevel ?? 1);
        fighter.GetAttribute<EquipmentsTag, HelmetUpgradeLevelAttribute>()!.SetValue(glasses?.UpgradeLevel ?? 1);
    }

    private void SetTargets()
    {
        match.EnemyController.SetTarget(match.Player);
        match.PlayerController.SetTarget(match.Enemy);
        match.EnemyController.SetPlayerData(match.PlayerController, match.Player.RagdollController);
        match.EnemyController.SetDifficulty(match.LevelInfo.HitChance, match.LevelInfo.MissHitChanceMultiplier);
    }

    private async Task WaitForCameras()
    {
        if (!await Wait.AtMost(MostSecondsToWait, match.DataManager.WaitUntilSet([ICamerasController.Id], match.WhilePlayed)))
            throw new TimeoutException("The match has got no cameras.");
    }

    private void PlayAudio()
    {
        if (match.DataManager.GetData<Arena>(Arena.Id) is { Music: { Length: > 0 } music }) match.Music.BattlePiece = music;
        match.Music.PlayMusic(MenuMusicLocation.Battle);
        match.Sounds.Play("match_start");
    }
}

using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>Shows the preview before a survival round, with live camera pictures of both fighters.</summary>
public sealed class SurvivalPreview(World world, UiManager ui, ISurvivalRankedManager survival, ILeaguesExperienceHandler points, ItemsCombatHelper power,
    TournamentsManager ladder, SurvivalConfigsProvider configs, Stage stage, RandomSource random) : ISurvivalPreview
{
    public async Task Show(Character player, Character enemy, CancellationToken cancel)
    {
        if (ladder.TemporaryLevelInfo is not { } match) return;
        var screen = ui.ShowUiElement<SurvivalEnemyPreviewScreen>(UILayer.MiddlePopup);
        SceneObject? first = null, second = null;
        using CameraTexture own = NewFilm(), other = NewFilm();
        try
        {
            first = Film(player, own, 1.3f);
            second = Film(enemy, other, -1.3f);
            screen.Player.Show(new CameraPicture(own), NameOf(player), survival.GetHealthNorm(player), power.CalculatePlayerCombatPower(match.WeaponType),
                points.TemporaryExp);
            screen.Enemy.Show(new CameraPicture(other), NameOf(enemy), survival.GetHealthNorm(enemy), power.CalculateEnemyCombatPower(match),
                DealtBy(enemy));
            await screen.AnimateIn().Completion(cancel);
            await screen.AnimateIdle(survival.IsPlayersFirstTurn).Completion(cancel);
            await screen.AnimateOut(survival.IsPlayersFirstTurn).Completion(cancel);
        }
        finally
        {
            first?.Destroy();
            second?.Destroy();
            screen.Dispose(); // the next round needs it in its initial state
        }
    }

    /// <summary>
    /// Simulated damage of a fighter in the earlier rounds. The defeated opponents are assumed to have had the same health, and to have been
    /// wounded already after the first round.
    /// </summary>
    private int DealtBy(Character fighter)
    {
        if (survival.CurrentRound == 1) return 0;
        var parts = 1f;
        for (var round = 2; round < survival.CurrentRound; round++)
        {
            var wounds = configs.HealthProjectile[Math.Min(round - 2, configs.HealthProjectile.Count - 1)];
            parts += random.Range(wounds.MinHealthNorm, wounds.MaxHealthNorm);
        }
        return (int)(parts * fighter.GetHealthData().Max);
    }

    private static CameraTexture NewFilm() => new((int)FighterSide.Width, (int)FighterSide.Height);

    private static string NameOf(Character fighter) => fighter.GetAttribute<DynamicsTag, RankedMemberAttribute>()?.Value?.Nickname ?? "";

    private SceneObject Film(Character fighter, CameraTexture picture, float aside)
    {
        var camera = FighterSide.BuildCamera(fighter.Transform, picture, aside, stage.Surroundings);
        world.Persistent.Children.Add(camera);
        return camera;
    }
}

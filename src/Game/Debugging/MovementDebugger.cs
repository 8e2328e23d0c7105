/*
 * Shows where both fighters of the running match stand and lets the user pick the spots they go
 * to. All of it works on the MatchPositionChangeHandler from the registry. A radio button stores
 * its spot in the handler as an override, and the Move button sends the fighter to the chosen spot
 * at once. AddSide builds the same controls for both sides, with a delegate that writes the
 * override of its side.
 */
using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of movement: selects where the fighters of the running match walk, after their next falls or at once.</summary>
public sealed class MovementDebugger(DataManager registry, ITournamentsManager ladder, DebuggerCanvas panel) : CustomDebugger
{
    /// <summary>
    /// The page holds on to the handler found during setup, so it has to be set up again to pick up
    /// another match.
    /// </summary>
    public override bool ReSetupScreenOnShown => true;
    public override string GetTitle() => "Movement";
    public override int GetOrderIndex() => DebuggerOrdering.Movement;
    public override Picture CreateSprite() => DebugIcons.Movement;

    public override void SetupScreen(Screen screen)
    {
        // The pattern fails for a missing handler, a missing player and a destroyed one, so match
        // can be used freely below.
        if (registry.GetData<MatchPositionChangeHandler>(MatchPositionChangeHandler.Id) is not { Player.IsDestroyed: false } match)
        {
            screen.Label("No movement spots found.");
            screen.Label("Enter a game level for this tool to work.");
            return;
        }
        screen.Label("Level:", ladder.TemporaryLevelInfo?.LevelId ?? "Unknown");
        // FindSpot ignores height by multiplying Y by 0: a spot 3 away in X and 4 in Z has the
        // squared distance 25 at whatever height. It names the nearest spot even if the fighter is
        // still on the way.
        screen.Label("Player at:", FindSpot(match.Player, match.Spots.PlayerPool));
        screen.Label("Enemy at:", FindSpot(match.Enemy, match.Spots.EnemyPool));
        screen.Button("Refresh", screen.ReSetupScreen);
        AddSide("Player", match.Player, match.Spots.PlayerPool, match.DebugPlayerSpotOverride, spot => match.DebugPlayerSpotOverride = spot);
        AddSide("Enemy", match.Enemy, match.Spots.EnemyPool, match.DebugEnemySpotOverride, spot => match.DebugEnemySpotOverride = spot);

        // The parameter chosen doubles as the state of this side: it starts with the stored
        // override, the radio buttons change it, and the Move button reads it.
        void AddSide(string side, Character fighter, MovementSpotPool pool, MovementSpot? chosen, Action<MovementSpot?> choose)
        {
            screen.Space();
            screen.Label($"── {side} Spots ──");
            screen.CreateRadioGroup();
            // The null in front becomes the "None" button, which clears the override; it is also
            // the one preselected when no override is set.
            foreach (var spot in pool.Spots.Prepend(null))
            {
                var button = screen.RadioButton(spot is null ? "None (let the game choose)" : NameOf(spot, pool), isOn =>
                {
                    // Acts only on the button that is switched on, so one that is switched off
                    // can't write its old spot back.
                    if (isOn) choose(chosen = spot);
                });
                if (spot == chosen) button.SetValue(true);
            }
            screen.CloseRadioGroup();
            screen.Button($"Move {side} Now", () =>
            {
                // With "None" chosen there is no target, so the panel stays open and nobody moves.
                if (chosen is null) return;
                panel.TryClose();
                match.Move(fighter, chosen).Forget();
            });
        }
    }

    /// <summary>The name of the nearest spot.</summary>
    private static string FindSpot(Character fighter, MovementSpotPool pool) =>
        pool.Spots.MinBy(spot => ((spot.Position - fighter.Transform.WorldPosition) * new Vector3(1, 0, 1)).LengthSquared()) is { } nearest
            ? NameOf(nearest, pool) : "No spots";

    /// <summary>
    /// Counts from 1 in the order of the pool, so the first spot is "Spot 1"; the numbers of the
    /// two sides are independent.
    /// </summary>
    private static string NameOf(MovementSpot spot, MovementSpotPool pool) => $"Spot {pool.Spots.ToList().IndexOf(spot) + 1}";
}

using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Models;

namespace Farshot.Game.Combat.Characters;

/// <summary>
/// Animation state machine of the fighters. The lowest layer has standing, walking, jumping, getting up and emotions. Above it each
/// weapon has a layer that raises, draws and shoots it, inactive between turns. Every clip includes the face; the highest layer
/// overrides it briefly with an emotion.
/// </summary>
public static class FighterMoves
{
    /// <summary>The object whose constraint turns the upper body with the aim.</summary>
    public const string AimObject = "Aim constraint";

    /// <summary>Parent joint of all moving parts of a face.</summary>
    public const string FaceJoint = "face";

    private const float WalkingSpeed = 0.2f; // metres a second
    private const float RunningSpeed = 2.2f;
    private const float GetUpSpeed = 1.45f; // as long as the turn towards the opponent

    public static StateMachine Build(IReadOnlyDictionary<string, Clip> clips) => new(
        Body(clips),
        Combat("Bow", "bow_release", clips),
        Combat("Axe", "axe_throw", clips),
        Combat("Spear", "spear_throw", clips),
        Face(clips));

    private static StateLayer Body(IReadOnlyDictionary<string, Clip> clips)
    {
        return new("Body")
        {
            States =
            [
                Rest("Idle", "idle"),
                Rest("Idle/Axe", "axe_idle"),
                Rest("Idle/Bow", "bow_idle"),
                Rest("Idle/Spear", "spear_idle"),
                new("Walk", clips["walk"]) { Exits = [.. Moving("Run", TransitionCondition.Above("LocomotionSpeed", RunningSpeed))] },
                new("Run", clips["run"]) { Speed = 1.7f, Exits = [.. Moving("Walk", TransitionCondition.Below("LocomotionSpeed", RunningSpeed * 0.8f))] },
                new("Jump Start", clips["jump_start"]) { Exits = [new("Jump") { AtEnd = true, Seconds = 0.1f }] },
                new("Jump", clips["jump_air"]) { Exits = [new("Jump Land", TransitionCondition.Not("IsJumping")) { Seconds = 0.08f }] },
                new("Jump Land", clips["jump_land"])
                {
                    Exits = [new("Run", TransitionCondition.Above("LocomotionSpeed", WalkingSpeed)) { Seconds = 0.2f }, .. Resting(atEnd: true)],
                },
                new("Stand Up/Back", clips["getup_back"]) { Speed = GetUpSpeed, Exits = [.. Resting(atEnd: true)] },
                new("Stand Up/Belly", clips["getup_belly"]) { Speed = GetUpSpeed, Exits = [.. Resting(atEnd: true)] },
                new("Stun", clips["stunned"]) { Exits = [.. Resting(TransitionCondition.Not("Stun"))] },
                new("Victory", clips["victory"]) { Exits = [new("Idle", TransitionCondition.Not("Victory")) { AtEnd = true, Seconds = 0.3f }] },
                // With an axe or a spear in this hand the fighter would hit its own face, so the cheer uses both hands.
                new("HandRaise", clips["hand_raise"])
                {
                    Exits =
                    [
                        .. new[] { 1, 3 }.Select(static weapon => new Transition("Victory", TransitionCondition.Is("Weapon", weapon)) { Seconds = 0.2f }),
                        .. Resting(atEnd: true),
                    ],
                },
                new("Crouch", clips["crouch"]) { Exits = [.. Resting(TransitionCondition.Not("Crouch"))] },
                Tap("Laugh", "tap_laugh"),
                Tap("Spin", "tap_spin"),
                Tap("Dance", "tap_dance"),
            ],
        };

        State Tap(string name, string clip) => new(name, clips[clip]) { Exits = [.. Resting(atEnd: true)] };

        State Rest(string name, string clip) => new(name, clips[clip])
        {
            Exits =
            [
                new("Jump Start", "IsJumping") { Seconds = 0.08f },
                new("Walk", TransitionCondition.Above("LocomotionSpeed", WalkingSpeed)) { Seconds = 0.2f },
                new("Stun", "Stun") { Seconds = 0.25f },
                new("Crouch", "Crouch") { Seconds = 0.3f },
                new("Victory", "Victory") { Seconds = 0.25f },
                new("HandRaise", "HandRaise"),
                new("Laugh", "Laugh"),
                new("Spin", "Spin"),
                new("Dance", "Dance"),
                .. Resting().Where(exit => exit.To != name),
            ],
        };
    }

    /// <summary>Transitions back to the idle state of the held weapon.</summary>
    private static IEnumerable<Transition> Resting(TransitionCondition? when = null, bool atEnd = false)
    {
        string[] rests = ["Idle", "Idle/Axe", "Idle/Bow", "Idle/Spear"]; // indexed by the weapon's slot
        for (var weapon = 0; weapon < rests.Length; weapon++)
        {
            TransitionCondition holds = TransitionCondition.Is("Weapon", weapon);
            yield return new(rests[weapon], when is { } also ? [also, holds] : [holds]) { AtEnd = atEnd, Seconds = 0.25f };
        }
    }

    private static IEnumerable<Transition> Moving(string other, TransitionCondition change) =>
    [
        new("Jump Start", "IsJumping") { Seconds = 0.08f },
        new(other, change) { Seconds = 0.2f, KeepsStep = true },
        .. Resting(TransitionCondition.Below("LocomotionSpeed", WalkingSpeed)),
    ];

    private static StateLayer Combat(string weapon, string shot, IReadOnlyDictionary<string, Clip> clips)
    {
        var name = weapon.ToLowerInvariant();
        return new($"Combat {weapon}")
        {
            Weight = 0,
            States =
            [
                new("Idle", clips[$"{name}_aim"]) { Exits = [new("Draw", "IsDraw") { Seconds = 0.08f }] },
                new("Draw", clips[$"{name}_draw"])
                {
                    Tracks = [Aiming(Curve.Straight((0, 0), (0.6f, 1)))],
                    Exits =
                    [
                        new("Shoot", "Shoot") { Seconds = 0.08f },
                        new("Idle", TransitionCondition.Not("IsDraw")) { Seconds = 0.3f },
                        new("Draw Finish") { AtEnd = true, Seconds = 0.05f },
                    ],
                },
                new("Draw Finish", clips[$"{name}_hold"])
                {
                    Tracks = [Aiming(1)],
                    Exits = [new("Shoot", "Shoot") { Seconds = 0.05f }, new("Idle", TransitionCondition.Not("IsDraw")) { Seconds = 0.35f }],
                },
                new("Shoot", clips[shot])
                {
                    Tracks = [Aiming(Curve.Straight((0, 1), (0.45f, 1), (0.9f, 0)))],
                    Exits = [new("Idle") { AtEnd = true, Seconds = 0.3f }],
                },
            ],
        };

        static Track Aiming(Curve curve) => new(AimObject, Channel.ConstraintWeight, curve);
    }

    private static StateLayer Face(IReadOnlyDictionary<string, Clip> clips)
    {
        return new("Face")
        {
            Mask = [FaceJoint],
            States = [new("Own"), Feeling("Pain", speed: 2), Feeling("Joy"), Feeling("Dismay"), Feeling("Surprise")],
            FromAny =
            [
                new("Pain", "Pain") { Seconds = 0 }, // the ragdoll takes over at once
                .. new[] { "Joy", "Dismay", "Surprise" }.Select(static feeling => new Transition(feeling, feeling)),
            ],
        };

        State Feeling(string name, float speed = 1) => new(name, clips[$"face_{name.ToLowerInvariant()}"])
        {
            Speed = speed,
            Exits = [new("Own") { AtEnd = true, Seconds = 0.3f }],
        };
    }
}
